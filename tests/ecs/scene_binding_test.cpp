/*
 * Loads a scene from JSON, binds its SceneEcsEntity objects to entities of the visual context, and
 * reads back what each bound Sign wrote. A Sign appends its object's name and the logic id of its
 * entity to VSign, so the text shows which components reached an entity and in what order. First
 * the whole scene is bound through its root, then one object by hand with a logic entity.
 */
#include "ecs/game_contexts.h"
#include "ecs/scene_binding.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_content.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace QEcs;
using testing::ElementsAre;

namespace {

struct VSign : ValueComponent<std::string> {};

class Sign : public Behaviour, public IEcsComponent {
public:
    static void Describe(TypeRegistry& types) {
        BehaviourType<Sign>(types, "Test.Sign").Field("_scope", &Sign::_scope);
    }
    ScopeBindType BindType() const override { return _scope; }
    void AddToEntity(Entity& visual) override {
        // The id and the logic entity are read while the component is being added, so the binder
        // must set both beforehand. The star marks a linked logic entity, as in "ByHand of Cart*;
        // ".
        const std::string thing = visual.GetValue<VLogicRefId>().Id() + (visual.GetValue<VLogicERef>() ? "*" : "");
        visual.Set<VSign>(visual.GetValue<VSign>() + Object().Name() + " of " + thing + "; ");
    }

private:
    // The scene may override this, as Bare does with Location, which keeps its sign out of a
    // binding for Mission.
    ScopeBindType _scope = ScopeBindType::Mission;
};

TEST(SceneBinding, GivesTheViewsOfASceneTheirEntities) {
    TestContent content;
    content.Add("scenes/quay.json", R"({"objects": [
        {"name": "Quay", "with": [{"type": "SceneEcsRoot", "_activeAtStart": false, "_additionalObjects": ["/Harbour"]}], "children": [
            {"name": "Mill", "with": [{"type": "SceneEcsEntity", "_logicId": "Mill_01", "_logicType": "Building",
                "_includeChildren": true, "_additionalComponents": ["/Far"]}, {"type": "Sign"}],
             "children": [{"name": "Roof", "active": false, "with": [{"type": "Sign"}]}]},
            {"name": "Bare", "with": [{"type": "SceneEcsEntity"}, {"type": "Sign", "_scope": ["Location"]}]},
            {"name": "ByHand", "with": [{"type": "SceneEcsEntity", "_autobind": false, "_logicId": "Cart", "_logicType": "Transporter"},
                {"type": "Sign"}]}]},
        {"name": "Harbour", "with": [{"type": "SceneEcsEntity"}, {"type": "Sign"}]},
        {"name": "Far", "with": [{"type": "Sign"}]}]})");
    ManualFrames frames;
    TypeRegistry types;
    // The types are described before the load, since the scene names them in its JSON.
    SceneEcsRoot::Describe(types);
    SceneEcsEntity::Describe(types);
    Sign::Describe(types);
    Scenes scenes(frames.Loop, types);
    Scenes::Load("quay", LoadMode::Single).Forget();
    frames.Run();
    Scenes::Wake();

    EcsContexts contexts = MakeContexts<VSign>();
    VisualEcsBinder binder(contexts.Visual);
    const Ref<SceneEcsRoot> root = Scenes::FindAll<SceneEcsRoot>().at(0);
    // The root is inactive, and its objects are bound all the same.
    EXPECT_FALSE(root->Object().IsActive());
    binder.ConvertAll(*root, ScopeBindType::Mission);
    std::vector<std::string> signs;
    for (Entity& visual : contexts.Visual.AllOf<VSign>()) signs.push_back(visual.GetValue<VSign>());
    // Mill collects the distant Far, its own sign and that of its inactive child Roof. Harbour
    // lies outside the root and comes in through its additional objects; having no logic id, it
    // leaves a gap after "of".
    EXPECT_THAT(signs, ElementsAre("Far of Mill_01; Mill of Mill_01; Roof of Mill_01; ", "Harbour of ; "));
    // Bare and ByHand get no entity here: one has a sign of another scope, the other has
    // autobinding switched off.
    EXPECT_EQ(contexts.Visual.Count(), 2);

    Entity& cart = contexts.Game.CreateEntity();
    // Objects keep the order of the scene, so 2 is ByHand after Mill and Bare. Binding it directly
    // works in spite of its autobind setting.
    SceneEcsEntity& byHand = *root->EcsObjects().at(2);
    Entity& visual = binder.ConvertToEntity(byHand, ScopeBindType::Mission, &cart);
    EXPECT_EQ(visual.GetValue<VSign>(), "ByHand of Cart*; ");
    EXPECT_EQ(VisualContext::FirstView<VSign>(cart), "ByHand of Cart*; ");
    EXPECT_EQ(ToText(byHand), "[/Quay/ByHand/ByHand: Transporter Cart]");
    byHand.SetNameFromLogic();
    EXPECT_EQ(byHand.Object().Name(), "Transporter [Cart]");
}

} // namespace

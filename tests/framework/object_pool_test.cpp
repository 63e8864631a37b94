/*
 * Checks the object pool with a scene whose single, inactive Crate serves as the model, and with
 * frames that are run by hand. Each Crate records when it is enabled, spawned and returned, so a
 * test can tell reuse from a new copy. LoadQuay replaces the scene and renews _crate and _shelf,
 * which also lets tests see what outlasts a scene. Most tests end by checking that the pool has
 * logged no errors beyond the expected ones.
 */
#include "engine/motion/tween.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"
#include "framework/assets/object_pool.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_content.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Crate : public Behaviour, public IPoolable {
public:
    static void Describe(TypeRegistry& types) { BehaviourType<Crate>(types, "Test.Crate"); }
    int Shown = 0;
    std::string Uses;     // a bracket for each begin and end that it has been active at
    Ref<SceneObject> Lid; // goes back with the crate

private:
    // A "?" would mean that the call came while the object was inactive, so "()(" shows both the
    // order of the calls and the state at each.
    void OnSpawn() override { Uses += IsActive() ? "(" : "?"; }
    void OnDespawn() override { Uses += IsActive() ? ")" : "?"; }
    void OnEnable() override { ++Shown; }
    void OnDisable() override {
        // The pool is called again from within the crate's own switching off. EndsWithTheScenes
        // leaves such a crate in use when its scene is replaced.
        if (Lid) ObjectPool::Recycle(Lid);
    }
};

class ObjectPoolTest : public testing::Test {
protected:
    ObjectPoolTest() {
        Crate::Describe(_types);
        Scenes::SetProjectServices(_project.get());
        // The odd place and scale show what a copy takes from its model: the scale of 3 is kept,
        // the place is not.
        _content.Add("scenes/quay.json", R"({"objects": [
            {"name": "Crate", "at": [9, 9, 9], "scale": [3, 3, 3], "active": false, "with": [{"type": "Crate"}]}]})");
        LoadQuay();
    }

    void LoadQuay() {
        const Task<> load = Scenes::Load("quay", LoadMode::Single);
        _frames.Run();
        load.Result();
        Scenes::Wake();
        // The model is inactive in the scene, so this relies on FindAll reaching inactive objects
        // too.
        _crate = Scenes::FindAll<Crate>().at(0);
        _shelf = NewObject("Shelf")->Tm();
        _shelf->SetLocalPosition({0, 0, 5});
    }

    TestContent _content;
    TypeRegistry _types;
    ManualFrames _frames;
    Container::Owner _project = Container::Create();
    Scenes _scenes{_frames.Loop, _types};
    Ref<Crate> _crate;
    Ref<Transform> _shelf;
    LogLines _errors;
};

TEST_F(ObjectPoolTest, EndsForOneModelOrForAll) {
    const Ref<SceneObject> other = NewObject("Barrel"), barrel = ObjectPool::Spawn(*other);
    const Ref<Crate> used = ObjectPool::Spawn(_crate), waiting = ObjectPool::Spawn(_crate, _shelf.Get());
    const Vec3 place = waiting->Tm().Position();
    // The crate leaves the shelf without moving, although the shelf's offset no longer applies to
    // it.
    ObjectPool::Recycle(waiting, 0, ObjectPool::ClearParentKeepWorld);
    EXPECT_EQ(_shelf->ChildCount(), 0);
    EXPECT_EQ(waiting->Tm().Position(), place);

    // Crates in use and crates waiting both go by the next frame. One spawned after the removal
    // but before that frame has to survive, as does the barrel of another model.
    ObjectPool::RemovePool(_crate->Object());
    const Ref<Crate> later = ObjectPool::Spawn(_crate);
    _frames.Run();
    EXPECT_TRUE(!used && !waiting && later && barrel);

    // The return is still pending when the pool is removed, and must cope with that once it falls
    // due.
    ObjectPool::Recycle(later, 0.01f);
    ObjectPool::RemovePool(_crate->Object(), false);
    _frames.Run(5);
    EXPECT_FALSE(later); // there was nothing to go back to

    // This ends the pools of every model, so the barrel goes as well, while a crate spawned in the
    // same frame stays.
    ObjectPool::DestroyPool();
    const Ref<Crate> last = ObjectPool::Spawn(_crate);
    _frames.Run();
    EXPECT_TRUE(!barrel && last);
}

TEST_F(ObjectPoolTest, GivesTheSameObjectAgainAsGoodAsNew) {
    const Ref<Crate> first = ObjectPool::Spawn(_crate, _shelf.Get());
    // Keep::World makes the place a world place; relative to the shelf it would end at (1, 2, 8).
    const Ref<Crate> second = ObjectPool::Spawn(_crate, _shelf.Get(), {1, 2, 3}, {}, Keep::World);
    EXPECT_NE(first, second);
    EXPECT_EQ(first->Tm().Position(), Vec3(0, 0, 5));
    EXPECT_EQ(second->Tm().Position(), Vec3(1, 2, 3));

    // A tween left running would go on moving the object while it waits or in its next use, so the
    // return has to end it.
    const Tween swing = Tweens::MoveLocal(first->Tm(), {0, 9, 0}, 1);
    first->Tm().SetLocalScale(Vec3(7));
    ObjectPool::Recycle(first);
    EXPECT_FALSE(swing.IsRunning());
    EXPECT_FALSE(first->IsActive());
    EXPECT_EQ(first->Tm().Parent(), _shelf.Get());

    // The second crate is still in use, so the first is the one to be given out, with its place
    // and scale reset.
    EXPECT_EQ(ObjectPool::Spawn(_crate, _shelf.Get()), first);
    EXPECT_EQ(first->Shown, 2);
    EXPECT_EQ(first->Uses, "()(");
    EXPECT_EQ(first->Tm().LocalPosition(), Vec3());
    EXPECT_EQ(first->Tm().LocalScale(), Vec3(3));
    // The second crate is still on the shelf, so index 1 is the last place: a reused object is put
    // behind its siblings as a new one would be.
    EXPECT_EQ(first->Tm().SiblingIndex(), 1);
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(ObjectPoolTest, ADelayedReturnMeansOnlyThatUse) {
    const Ref<Crate> crate = ObjectPool::Spawn(_crate);
    // Delays do not follow the time scale: the last return of this test falls due although scaled
    // time stands still.
    Clock::SetTimeScale(0);
    ObjectPool::Recycle(crate, 0.5f);
    _frames.Run(15);
    EXPECT_TRUE(crate->IsActive());

    // A return at once must cancel the pending one. Otherwise the old delay would run out during
    // the next 30 frames and take the crate from its new user.
    ObjectPool::Recycle(crate);
    EXPECT_EQ(ObjectPool::Spawn(_crate), crate);
    _frames.Run(30);
    EXPECT_TRUE(crate->IsActive());

    ObjectPool::Recycle(crate, 0.5f);
    _frames.Run(31);
    EXPECT_FALSE(crate->IsActive());
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(ObjectPoolTest, TakesBackWhatItKnowsOnce) {
    const Ref<Crate> crate = ObjectPool::Spawn(_crate, _shelf.Get());
    ObjectPool::Recycle(crate, 0, ObjectPool::ClearParent);
    EXPECT_EQ(_shelf->ChildCount(), 0);
    ObjectPool::Recycle(crate);
    EXPECT_THAT(
        _errors.Lines, ElementsAre(testing::StartsWith("You are trying to recycle a previously recycled object")));
    // If the second return had put the crate into the pool twice, both calls would give the same
    // object.
    EXPECT_NE(ObjectPool::Spawn(_crate), ObjectPool::Spawn(_crate));

    const Ref<SceneObject> stranger = NewObject("Stranger", _shelf.Get());
    ObjectPool::Recycle(ObjectPool::Spawn(_crate, _shelf.Get()));
    const Ref<Crate> last = ObjectPool::Spawn(_crate, _shelf.Get());
    // Clear returns the children that came from a pool and destroys the others, so the crate is
    // only inactive while the stranger is gone.
    ObjectPool::Clear(*_shelf);
    _frames.Run();
    EXPECT_EQ(_shelf->ChildCount(), 0);
    EXPECT_FALSE(stranger);
    EXPECT_FALSE(last->IsActive());
    EXPECT_EQ(_errors.Lines.size(), 1);
}

TEST_F(ObjectPoolTest, TheGlobalOneOutlastsTheScenes) {
    // LoadQuay points _crate at the model of the new scene, so the old model needs a reference of
    // its own.
    const Ref<Crate> model = _crate;
    Scenes::KeepAcrossScenes(model->Object());
    ObjectPool::CreatePool(model->Object(), 3, ObjectPool::DoNotDestroyOnLoad);
    const Ref<Crate> left = ObjectPool::Spawn(model), returned = ObjectPool::Spawn(model, _shelf.Get());
    // A lasting pool does not make its objects last while they are in use: left goes with the
    // scene, and this one stays because its own spawn asks for it.
    const Ref<Crate> lasting = ObjectPool::Spawn(model, nullptr, {}, {}, Keep::Local, ObjectPool::DoNotDestroyOnLoad);
    // Taken off the shelf, which goes with its scene and would take its children along.
    ObjectPool::Recycle(returned, 0, ObjectPool::ClearParent);

    LoadQuay();
    EXPECT_FALSE(left); // it was in use in the scene
    EXPECT_TRUE(lasting->IsActive());
    EXPECT_EQ(ObjectPool::Spawn(model, _shelf.Get()), returned);
    ObjectPool::Recycle(lasting);
    EXPECT_EQ(ObjectPool::Spawn(model), lasting);
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(ObjectPoolTest, EndsWithTheScenes) {
    ObjectPool::CreatePool(_crate->Object(), 2);
    const std::vector<Ref<Crate>> ready = Scenes::FindAll<Crate>();
    // The model and the two copies made ahead; those have never been enabled.
    EXPECT_EQ(ready.size(), 3);
    EXPECT_EQ(ready.at(1)->Shown, 0);
    const Ref<Crate> crate = ObjectPool::Spawn(_crate);
    // The spawn has used a waiting copy instead of making a fourth crate.
    EXPECT_EQ(Scenes::FindAll<Crate>().size(), 3);

    const Ref<SceneObject> model = NewObject("Model");
    Scenes::KeepAcrossScenes(*model);
    // The crate outlives the scene but its pool does not, so the later return destroys it without
    // an error.
    Scenes::KeepAcrossScenes(crate->Object());
    ObjectPool::Recycle(ObjectPool::Spawn(*model));
    ObjectPool::Spawn(_crate)->Lid = ObjectPool::Spawn(*model);
    LoadQuay();
    ObjectPool::Recycle(crate); // its pool is gone
    _frames.Run();
    EXPECT_FALSE(crate);
    // The lid went back while its scene was ending, and the pool must still give out a live object
    // afterwards.
    EXPECT_TRUE(ObjectPool::Spawn(*model)->IsActive());

    // One that was made between two sets of scenes does not last into the next
    Scenes::Unload();
    const Ref<SceneObject> between = ObjectPool::Spawn(*model);
    ObjectPool::Recycle(between, 0, ObjectPool::ClearParent);
    LoadQuay();
    EXPECT_NE(ObjectPool::Spawn(*model), between);
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

} // namespace

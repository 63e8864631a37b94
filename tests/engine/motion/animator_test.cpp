#include "engine/motion/animator.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"
#include "harness/checks/log_lines.h"
#include "harness/scene_test.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;

namespace {

std::vector<std::string> notes;

struct NoteState : StateBehaviour {
    void OnStateEnter(Animator&, float) override { notes.push_back("+" + Name); }
    void OnStateExit(Animator&, float) override { notes.push_back("-" + Name); }
    std::string Name;
};

class AnimatorTest : public SceneTest {};

TEST_F(AnimatorTest, PlaysStatesByTriggersNumbersAndTheirEnds) {
    notes.clear();
    Content.Add("animators/worker.json", R"({"states": {
        "idle": {"seconds": 2, "loop": true, "with": [{"type": "NoteState", "_name": "idle"}]},
        "load": {"seconds": 0.5, "next": "idle", "with": [{"type": "NoteState", "_name": "load"}]},
        "rest": {"seconds": 1, "on": {"Play": true, "Mood": 2}}}})");
    Content.Add("templates/Worker.json",
        R"({"object": {"name": "Worker", "with": [{"type": "Animator", "_controller": "worker"}]}})");
    Types.Describe<NoteState>("Test.NoteState").Base<StateBehaviour>().Member("_name", &NoteState::Name);

    const Ref<Animator> animator = Copy(Assets::Get<Template>("Worker"))->Find<Animator>();
    const auto current = [&] { return animator->Current().NameHash; };
    const int idle = Animator::Hash("idle"), load = Animator::Hash("load"), rest = Animator::Hash("rest");
    Frames.Run(3 * 60);
    EXPECT_EQ(current(), idle);
    EXPECT_NEAR(animator->Current().Share, 1.5f, 0.02f);
    EXPECT_EQ(animator->StateBehaviours().size(), 2);

    animator->SetTrigger(load);
    EXPECT_EQ(current(), load);
    animator->SetTrigger(load);
    EXPECT_EQ(current(), load);
    Frames.Run(31);
    EXPECT_EQ(current(), idle);
    EXPECT_THAT(notes, ElementsAre("+idle", "-idle", "+load", "-load", "+load", "-load", "+idle"));

    animator->SetTrigger(Animator::Hash("Play"));
    EXPECT_EQ(current(), idle);
    animator->SetInteger(Animator::Hash("Mood"), 2);
    EXPECT_EQ(current(), rest);
    animator->SetTrigger(Animator::Hash("nothing"));
    Frames.Run();
    EXPECT_EQ(current(), rest);
}

TEST_F(AnimatorTest, StaysInTheFirstStateThatNumbersChoose) {
    Content.Add("animators/flag.json", R"({"states": {
        "wave": {"seconds": 1, "next": "sink"},
        "storm": {"seconds": 1, "on": {"Wind": 2}},
        "rain": {"seconds": 1, "on": {"Water": 1}}}})");
    Content.Add("templates/Flag.json",
        R"({"object": {"name": "Flag", "with": [{"type": "Animator", "_controller": "flag"}]}})");

    const LogLines errors;
    const Ref<Animator> animator = Copy(Assets::Get<Template>("Flag"))->Find<Animator>();
    EXPECT_THAT(errors.Lines, ElementsAre("flag: wave: there is no state 'sink'"));
    animator->SetInteger(Animator::Hash("Water"), 1);
    EXPECT_EQ(animator->Current().NameHash, Animator::Hash("rain"));
    animator->SetInteger(Animator::Hash("Wind"), 2);
    EXPECT_EQ(animator->Current().NameHash, Animator::Hash("storm"));
    Frames.Run();
    EXPECT_EQ(animator->Current().NameHash, Animator::Hash("storm"));
    animator->SetTrigger(Animator::Hash("wave"));
    animator->SetInteger(Animator::Hash("Wind"), 0);
    animator->SetInteger(Animator::Hash("Water"), 0);
    EXPECT_EQ(animator->Current().NameHash, Animator::Hash("wave"));
}

} // namespace

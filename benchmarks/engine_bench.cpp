/*
 * Times the work of a frame up to what the cameras see, once for a plain ground with many objects
 * and once for the built third island. Ground loads small bodies from a temporary folder and lays
 * the objects out under a camera; SeeObjects moves some of them, updates the renderers and takes
 * the sight. RunBuiltIsland does the like for every camera of a running game, after a step of the
 * game itself. MultiplyAndTest is the baseline of both.
 */
#include "base/files/resource.h"
#include "base/time/date_time.h"
#include "built_island.h"
#include "compare.h"
#include "engine/drawing/renderers/mesh_renderer.h"
#include "engine/floor.h"
#include "engine/scene/camera.h"
#include "engine/scene/scenes.h"

#include <benchmark/benchmark.h>

#include <fstream>

using namespace Engine;

namespace {

constexpr int ObjectCount = 2000, MovingCount = 300;

// 2,000 crates, barrels and posts on the ground; the camera sees a fifth of them, as it does on an island.
struct Ground {
    Ground() {
        DescribeEngine(Types);
        const auto folder = std::filesystem::temp_directory_path() / "driftmill-bench";
        create_directories(folder / "bodies");
        for (const char* name : {"crate", "barrel", "post"})
            std::ofstream(folder / "bodies" / (std::string(name) + ".json"))
                << R"({"parts": [{"box": [0.5, 0.5, 0.5]}]})";
        // The three bodies are fetched while ContentFolder points to the temporary folder, and the
        // array holds them when the usual one is back.
        const auto usual = std::exchange(ContentFolder(), folder);
        Assets::Refresh();
        const Asset<Body> bodies[] = {
            Assets::Get<Body>("crate"), Assets::Get<Body>("barrel"), Assets::Get<Body>("post")};
        ContentFolder() = usual;
        Assets::Refresh();

        View = NewObject("Camera")->Add<Camera>();
        View->Layers = {Layer::World};
        View->Tm().SetPosition({0, 30, 0});
        View->Tm().SetAngles({90, 0, 0});
        for (int i = 0; i < ObjectCount; ++i) {
            Transform& place = NewObject("Thing")->Tm();
            // Fills rows of 50, with x from -10 to 9.6 and z from -20 to 19. Object 123 is number
            // 23 of row 2, so it stands at x = 23 * 0.4 - 10 = -0.8 and z = 2 - 20 = -18. The row
            // comes from a division of whole numbers.
            place.SetPosition({i % 50 * 0.4f - 10, 0, i / 50 - 20});
            place.Object().Add<MeshRenderer>()->SetMesh(bodies[i % 3]);
            Places.push_back(&place);
        }
    }

    // The order of the fields counts: Loop is built from Time, and All from Loop and Types. They
    // all exist before the constructor's body makes its first object.
    TypeRegistry Types;
    MachineTime Time;
    FrameLoop Loop{Time};
    Scenes All{Loop, Types};
    Ref<Camera> View;
    std::vector<Transform*> Places;
};

void SeeObjects(benchmark::State& state) {
    Ground ground;
    Sight sight;
    float height = 0;
    for (auto _ : state) {
        // Goes 1, 0, 1, 0, so the chosen objects really change their place in every pass.
        height = 1 - height;
        for (int i = 0; i < MovingCount; ++i) {
            // 2000 / 300 is 6 in whole numbers, so this moves objects 0, 6, 12 up to 1794: spread
            // over most of the ground and within the list.
            Transform& place = *ground.Places[i * (ObjectCount / MovingCount)];
            const Vec3 position = place.LocalPosition();
            place.SetLocalPosition({position.x, height, position.z});
        }
        Renderer::UpdateAll();
        sight.Take(*ground.View);
        benchmark::DoNotOptimize(sight.Groups().data());
    }
}

// All but the calls to the graphics card: systems, animation, layout, and what each camera sees.
void RunBuiltIsland(benchmark::State& state) {
    RunningGame game;
    BuildThirdIsland(game);
    // Asked for once, after the island is built, so the loop takes the same cameras in every pass.
    const std::vector<Ref<Camera>> cameras = Camera::InDrawingOrder();
    Sight sight;
    const auto step = [&] {
        game.StepUnseen();
        Renderer::UpdateAll();
        for (const Ref<Camera>& camera : cameras) sight.Take(*camera);
    };
    step(); // the sea is made when it is first seen
    for (auto _ : state) step();
}

} // namespace

void MultiplyAndTest(benchmark::State& state) {
    std::vector<glm::mat4> places(MovingCount, glm::mat4(1.5f)), moved(MovingCount);
    std::vector<Box> boxes;
    for (int i = 0; i < ObjectCount; ++i) {
        // The same places as in Ground, each with a box of half a unit.
        const Vec3 corner(i % 50 * 0.4f - 10, 0, i / 50 - 20);
        boxes.push_back({corner, corner + 0.5f});
    }
    const ViewBox view(glm::mat4(0.1f));
    std::vector<int> seen;
    for (auto _ : state) {
        for (int i = 0; i < MovingCount; ++i) moved[i] = places[0] * places[i];
        benchmark::DoNotOptimize(moved.data());
        // Keeps its memory, so later passes need not allocate while they collect the same boxes
        // again.
        seen.clear();
        for (int i = 0; i < ObjectCount; ++i) {
            if (view.Sees(boxes[i])) seen.push_back(i);
        }
        benchmark::DoNotOptimize(seen.data());
    }
}

void RegisterEngineBenchmarks() {
    Compare("Frame of 2,000 objects of which 300 move", 3, SeeObjects, MultiplyAndTest);
    Compare("Frame of the built island, without drawing", 15, RunBuiltIsland, MultiplyAndTest);
}

#include "built_island.h"
#include "compare.h"
#include "engine/app.h"
#include "engine/drawing/surfaces/material.h"
#include "game/quality/quality_service.h"
#include "scene/camera/camera_move.h"

#include <benchmark/benchmark.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <ctime>
#include <limits>

using namespace Engine;

namespace {

constexpr int Round = 20; // frames
constexpr int Rounds = 3;

// The first ones are dear: shaders are made, meshes and textures move to their places. The others differ, too, since
// what is kept of things at rest is drawn anew now and then. The quickest round is the one that the machine disturbed
// least.
void Measure(benchmark::State& state, const std::function<void()>& drawFrame) {
    const auto drawRound = [&] {
        for (int i = 0; i < Round; ++i) drawFrame();
    };
    drawRound();
    for (auto _ : state) {
        std::clock_t quickest = std::numeric_limits<std::clock_t>::max(); // of all threads: most of them draw
        for (int i = 0; i < Rounds; ++i) {
            const std::clock_t began = std::clock();
            drawRound();
            quickest = std::min(quickest, std::clock() - began);
        }
        state.SetIterationTime(static_cast<double>(quickest) / CLOCKS_PER_SEC);
    }
}

void StartFirstIsland(RunningGame& game) { game.Start(); }

template <void (*Prepare)(RunningGame&), Client::QualityType Quality> void DrawIsland(benchmark::State& state) {
    RunningGame game;
    Prepare(game);
    game.StartDrawing();
    Service<Client::QualityService>().SetQuality(Quality);
    Measure(state, [&] { game.Step(); });
}

// Back and forth, as far in each frame as a finger drags it.
void DrawUnderMovingCamera(benchmark::State& state) {
    RunningGame game;
    BuildThirdIsland(game);
    game.StartDrawing();
    const Transform& target = Service<Client::CameraTarget>().Tm();
    int frame = 0;
    Measure(state, [&] {
        const float way = frame++ % Round < Round / 2 ? 0.1f : -0.1f;
        Service<Client::CameraMove>().SetTarget(target.Position() + Vec3(way, 0, way / 2));
        game.Step();
    });
}

void DrawRectangles(benchmark::State& state) {
    App::SmoothEdges = true;
    const RunningGame window;
    Triangles square;
    for (const Vec2& corner : {Vec2(0, 1), Vec2(0, 0), Vec2(1, 0), Vec2(1, 1)})
        square.Vertices.push_back({{corner.x * 2 - 1, 1 - corner.y * 2, 0}, {0, 0, -1}, corner});
    square.Indices = {0, 1, 2, 0, 2, 3};
    const Mesh mesh(square);
    const Texture texture(Picture({512, 512}));
    const Material material("flat");
    const Asset<Shader> shader = Assets::Get<Shader>("flat");
    const Instance place;
    Shader::SetForAll("Camera", glm::mat4(1));
    glDisable(GL_DEPTH_TEST);
    glViewport(0, 0, App::ScreenSize.x, App::ScreenSize.y);
    Measure(state, [&] {
        shader->Use();
        shader->Set("_MainTex", texture);
        material.ApplyTo(*shader);
        for (int i = 0; i < 10; ++i) mesh.Draw({&place, 1});
        glFinish();
    });
}

} // namespace

void RegisterPictureBenchmarks() {
    using enum Client::QualityType;
    constexpr auto first = DrawIsland<StartFirstIsland, High>, built = DrawIsland<BuildThirdIsland, High>;
    Compare("Picture of the first island", 1, first, DrawRectangles, Counts::Told);
    Compare("Picture in low quality", 0.5, DrawIsland<StartFirstIsland, Low>, first, Counts::Told);
    Compare("Picture of the built island", 1.2, built, DrawRectangles, Counts::Told);
    Compare("Picture under a moving camera", 1.2, DrawUnderMovingCamera, DrawRectangles, Counts::Told);
    Compare("Picture of the built island in low quality", 0.5, DrawIsland<BuildThirdIsland, Low>, built, Counts::Told);
}

#include "compare.h"
#include "engine/app.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/surfaces/material.h"
#include "engine/input/touch.h"
#include "engine/scene/scenes.h"
#include "engine/types.h"
#include "engine/window.h"
#include "scene/types.h"

#include <benchmark/benchmark.h>
#include <epoxy/gl.h>

using namespace Engine;

namespace {

// The first island in a window of a phone's shape, drawn without a graphics card.
struct Island {
    Island() {
        DescribeEngine(Types);
        Client::DescribeScene(Types);
        Scenes::Load("Shore_1", LoadMode::Single).Forget();
        Scenes::Load("Works_1", LoadMode::Additive).Forget();
        while (!Scenes::IsLoaded("Works_1")) Loop.Step();
        Scenes::Wake();
    }

    TypeRegistry Types;
    MachineTime Time;
    FrameLoop Loop{Time};
    Touch Fingers{Loop};
    Window Own{Loop, Fingers, Screen::Memory};
    Drawing Pictures{Loop};
    Scenes All{Loop, Types};
};

void DrawIsland(benchmark::State& state) {
    Island island;
    for (int i = 0; i < 3; ++i) island.Loop.Step(); // meshes and textures move to their places
    for (auto _ : state) {
        island.Loop.Step();
        glFinish();
    }
}

void DrawRectangles(benchmark::State& state) {
    Island island;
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
    for (auto _ : state) {
        shader->Use();
        shader->Set("_MainTex", texture);
        material.ApplyTo(*shader);
        for (int i = 0; i < 10; ++i) mesh.Draw({&place, 1});
        glFinish();
    }
}

} // namespace

void RegisterPictureBenchmarks() {
    Compare("Picture of the first island", 3, DrawIsland, DrawRectangles, Counts::AllThreads);
}

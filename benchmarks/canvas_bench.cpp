/*
 * Measures what a frame costs for a screen full of cards, with and without new texts, against
 * copying the vertices of that same screen. Screen writes a scene and an icon to a temporary
 * folder, loads them through the engine and keeps the labels; Show then does the work of one
 * frame. Each benchmark builds its own Screen ahead of the timed loop, so writing and loading are
 * not measured.
 */
#include "base/files/resource.h"
#include "base/time/date_time.h"
#include "compare.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/graphics/label.h"
#include "engine/drawing/drawable.h"
#include "engine/floor.h"
#include "engine/scene/scenes.h"

#include <benchmark/benchmark.h>

#include <fstream>

using namespace Engine;

namespace {

constexpr int RowCount = 20, ImagesEach = 20, LabelsEach = 3;

// A list of 20 cards on the screen: 400 images and 60 labels.
class Screen {
public:
    Screen() {
        DescribeEngine(_types);
        const auto folder = std::filesystem::temp_directory_path() / "driftmill-bench-canvas";
        create_directories(folder / "scenes");
        create_directories(folder / "sprites/ui");
        std::ofstream(folder / "scenes/Screen.json") << Scene();
        std::ofstream(folder / "sprites/ui/icon.svg") << R"(<svg viewBox="0 0 8 8"></svg>)";
        // The temporary folder takes the place of the usual one just for the loading. Each change
        // of ContentFolder is followed by a Refresh, and the usual folder comes back once the
        // scene is there.
        const auto usual = std::exchange(ContentFolder(), folder);
        Assets::Refresh();
        // The load is not awaited. Nothing else steps the frames here, so the loop below does it
        // by hand until the scene has arrived.
        Scenes::Load("Screen", LoadMode::Single).Forget();
        while (!Scenes::IsLoaded("Screen")) _frames.Step();
        Scenes::Wake();
        ContentFolder() = usual;
        Assets::Refresh();
        Labels = Scenes::FindAll<Label>();
    }

    // What a frame has to do for it
    void Show() {
        Canvas::UpdateAll();
        _sight.Take(*Camera::Main());
        benchmark::DoNotOptimize(_sight.Groups().data());
    }

    // Reads the groups that the last Show has left in _sight, so Show has to run first.
    std::vector<Vertex> Vertices() const {
        std::vector<Vertex> all;
        for (const Sight::Group& group : _sight.Groups()) {
            const auto& own = group.Style.Shape->Triangles().Vertices;
            all.insert(all.end(), own.begin(), own.end());
        }
        return all;
    }

    std::vector<Ref<Label>> Labels;

private:
    static std::string Scene() {
        std::string rows;
        for (int row = 0; row < RowCount; ++row) {
            std::string parts;
            for (int i = 0; i < ImagesEach; ++i)
                parts += R"({"rect": {"size": [60, 60]}, "with": [{"type": "Image", "_sprite": "icon"}]},)";
            for (int i = 0; i < LabelsEach; ++i)
                parts +=
                    R"({"rect": {"size": [400, 50]}, "with": [{"type": "Label", "_text": "Upgrade 1000000/sec!"}]},)";
            // Takes off the comma after the last part, which JSON does not allow. This needs at
            // least one part, as pop_back on an empty string is undefined.
            parts.pop_back();
            rows += R"({"rect": {"size": [1400, 100]}, "row": {}, "children": [)" + parts + "]},";
        }
        rows.pop_back();
        return R"({"objects": [{"name": "Camera", "with": [{"type": "Camera", "_isMain": true, "_width": 1440, "_layers": ["World"]}]},
            {"rect": {}, "with": [{"type": "Canvas", "_camera": "/Camera"}], "column": {}, "children": [)" +
               rows + "]}]}";
    }

    // The order of the fields counts: _frames is built from _time, and _scenes from _frames and
    // _types.
    TypeRegistry _types;
    MachineTime _time;
    FrameLoop _frames{_time};
    Scenes _scenes{_frames, _types};
    Sight _sight;
};

void ShowScreenWithNewTexts(benchmark::State& state) {
    Screen screen;
    std::string text = "Upgrade 1000000/sec!";
    for (auto _ : state) {
        // Character 12 is the hundreds digit of the number: 1000000 becomes 1000100, then 1000200,
        // and after 1000900 it is 1000000 again. So the text differs from that of the pass before.
        text[12] = text[12] == '9' ? '0' : static_cast<char>(text[12] + 1);
        // Takes labels 0, 6, 12 and so on up to 54, which stays within the 60 of the screen.
        for (int i = 0; i < 10; ++i) screen.Labels[i * 6]->SetText(text);
        screen.Show();
    }
}

void ShowSameScreen(benchmark::State& state) {
    Screen screen;
    for (auto _ : state) screen.Show();
}

void CopyVertices(benchmark::State& state) {
    Screen screen;
    screen.Show();
    const std::vector<Vertex> vertices = screen.Vertices();
    std::vector<Vertex> copy(vertices.size());
    for (auto _ : state) {
        std::ranges::copy(vertices, copy.begin());
        benchmark::DoNotOptimize(copy.data());
    }
}

} // namespace

void RegisterCanvasBenchmarks() {
    Compare("Screen with ten new texts, to copying its vertices", 3, ShowScreenWithNewTexts, CopyVertices);
    Compare("Screen without changes, to copying its vertices", 1, ShowSameScreen, CopyVertices);
}

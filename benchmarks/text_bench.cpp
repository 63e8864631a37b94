/*
 * Times two kinds of text work, each against a simpler task: writing labels against copying
 * vertices, and making distance fields of letters against only drawing them. MakeLetters takes the
 * last step as a function, so both of its users load the font and draw the letters alike.
 */
#include "compare.h"
#include "engine/text/distance_field.h"
#include "engine/text/font_face.h"
#include "engine/text/rich_text.h"

#include <benchmark/benchmark.h>

#include <string>

using namespace Engine;

namespace {

constexpr int ScreenLabels = 60, ScreenGraphics = 400, Letters = 20;

// What a label does when its text has changed: lines, size, triangles.
void WriteTenLabels(benchmark::State& state) {
    RichText labels[10];
    Triangles triangles[10];
    std::string text = "Upgrade 1000000/sec!";
    int number = 0;
    for (auto _ : state) {
        for (std::size_t i = 0; i < std::size(labels); ++i) {
            // The index stays within the seven digits at 8 to 14, short of the slash at 15. Label
            // 8, for instance, writes to index 8 + 8 % 7 = 9.
            text[8 + i % 7] = static_cast<char>('0' + ++number % 10);
            labels[i].Write(text, {.Width = 1000});
            triangles[i].Vertices.clear();
            triangles[i].Indices.clear();
            labels[i].Draw(triangles[i], {}, Letters, false);
        }
        benchmark::DoNotOptimize(triangles);
    }
}

void CopyScreen(benchmark::State& state) {
    // Four corners each for 400 graphics and 60 * 20 letters make 6400 vertices.
    const std::vector<Vertex> vertices(4 * (ScreenGraphics + ScreenLabels * Letters));
    std::vector<Vertex> copy(vertices.size());
    for (auto _ : state) {
        std::ranges::copy(vertices, copy.begin());
        benchmark::DoNotOptimize(copy.data());
    }
}

// The letters of a language, when a screen shows it for the first time.
template <class Make> void MakeLetters(benchmark::State& state, Make make) {
    for (auto _ : state) {
        // Made anew in each iteration, so no face is carried over from the last one.
        const FontFace face("Comfortaa:bold");
        for (char32_t letter = U'А'; letter <= U'я'; ++letter) benchmark::DoNotOptimize(make(face.Draw(letter)));
    }
}
void MakeShapes(benchmark::State& state) {
    MakeLetters(state, [](const FontFace::Drawing& drawing) { return DistanceField(drawing.Covered); });
}
void DrawLetters(benchmark::State& state) {
    MakeLetters(state, [](FontFace::Drawing drawing) { return drawing; });
}

} // namespace

void RegisterTextBenchmarks() {
    Compare("Write ten labels, to copying a screen's vertices", 2, WriteTenLabels, CopyScreen);
    Compare("Shapes of 64 new letters, to drawing them once", 3, MakeShapes, DrawLetters);
}

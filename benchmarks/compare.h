#pragma once

#include <string>

namespace benchmark {
class State;
}

// Measures one thing beside a plain baseline of the same run, since machines are noisy. `limit` is how many times the
// baseline it may cost; ./bench fails when it costs more.
enum class Counts {
    OwnThread,
    Clock, // all time that passes: for what other programs do
    Told,  // what the benchmark says with SetIterationTime
};
void Compare(std::string name, double limit, void (*subject)(benchmark::State&), void (*baseline)(benchmark::State&),
    Counts counts = Counts::OwnThread);

// The baseline for whole frames: 300 products of matrices, and 2,000 boxes tested against a view.
void MultiplyAndTest(benchmark::State& state);

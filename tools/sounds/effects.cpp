#include "recipes.h"

namespace Sounds {

namespace {

Wave Wood(float pitch) { return Ring({{pitch, 1, 0.09f}, {pitch * 2.4f, 0.45f, 0.05f}, {pitch * 4.6f, 0.2f, 0.025f}}); }

Wave Bell(float pitch, float seconds) {
    return Ring({{pitch, 1, seconds}, {pitch * 2.01f, 0.5f, seconds * 0.7f}, {pitch * 2.76f, 0.25f, seconds * 0.4f},
        {pitch * 5.4f, 0.1f, seconds * 0.2f}});
}

// A sheet of canvas in the wind.
Mix Swish(float fromPitch, float toPitch, float peak) {
    constexpr float seconds = 0.22f;
    Mix mix;
    Vantor::Random random(7);
    mix.Add(0, Shape(Blow({{0, fromPitch}, {seconds, toPitch}}, 0.7f, random), {{0, 0}, {0.08f, 1}, {seconds, 0}}));
    mix.Finish(peak);
    return mix;
}

} // namespace

// A knuckle on a plank.
Mix Click() {
    Mix mix;
    mix.Add(0, Wood(430));
    mix.Finish(0.5f);
    return mix;
}

// A level is bought, maybe many times a second: a lighter knock, and one small coin.
Mix Hold() {
    Mix mix;
    mix.Add(0, Wood(640));
    mix.Add(0.015f, Bell(1318.5f, 0.2f), 0.5f);
    mix.Finish(0.42f);
    return mix;
}

// Two dull knocks, the second lower: no.
Mix Refusal() {
    Mix mix;
    mix.Add(0, Wood(233));
    mix.Add(0.1f, Wood(185));
    mix.Finish(0.45f);
    return mix;
}

Mix WindowIn() { return Swish(500, 1500, 0.24f); }
Mix WindowOut() { return Swish(1200, 450, 0.18f); }

// Two coins fall into a purse.
Mix Coin() {
    Mix mix;
    mix.Add(0, Bell(1760, 0.35f), 0.7f);
    mix.Add(0.06f, Bell(2217, 0.5f));
    mix.Finish(0.4f);
    return mix;
}

// The last nail, then a little fanfare on glasses.
Mix BuildingOpened() {
    Mix mix;
    mix.Add(0, Wood(300));
    mix.Add(0.13f, Wood(330));
    float at = 0.28f;
    for (const float pitch : {392.0f, 493.9f, 587.3f, 784.0f}) {
        mix.Add(at, Bell(pitch, 1.4f), 0.6f);
        at += 0.09f;
    }
    mix.Echo(0.25f, 0.9f);
    mix.Finish(0.6f, 0.3f);
    return mix;
}

// The lid knocks open, and everything in there glitters.
Mix Chest() {
    Mix mix;
    Vantor::Random random(4);
    mix.Add(0, Wood(210));
    mix.Add(0.09f, Wood(170), 0.8f);
    constexpr float pitches[] = {1174.7f, 1318.5f, 1568.0f, 1760.0f, 1975.5f, 2349.3f};
    for (int i = 0; i < 14; ++i) {
        const float rise = static_cast<float>(i) / 14 * 4;
        const float pitch = pitches[static_cast<int>(rise) + random.Int(0, 3)];
        mix.Add(0.2f + static_cast<float>(i) * 0.055f, Bell(pitch, 0.6f), random.Float(0.15f, 0.35f));
    }
    mix.Echo(0.3f, 1.1f);
    mix.Finish(0.5f, 0.4f);
    return mix;
}

// A card pops up like a cork, and a small glass answers.
Mix Card() {
    Mix mix;
    mix.Add(0, Shape(Sing({{0, 330}, {0.08f, 784}}, {1, 0.2f}), {{0, 0}, {0.008f, 1}, {0.08f, 0}}));
    mix.Add(0.05f, Bell(1568, 0.4f), 0.4f);
    mix.Finish(0.4f);
    return mix;
}

// Something bobs up beside the pier: two soft notes that ask for nothing.
Mix BonusOffer() {
    Mix mix;
    mix.Add(0, Shape(Sing({{0, 392}, {0.07f, 659}}, {1, 0.15f}), {{0, 0}, {0.01f, 1}, {0.07f, 0}}), 0.7f);
    mix.Add(0.07f, Bell(987.8f, 0.5f), 0.6f);
    mix.Add(0.19f, Bell(1318.5f, 0.7f), 0.6f);
    mix.Echo(0.2f, 0.7f);
    mix.Finish(0.25f, 0.2f);
    return mix;
}

// A quick run up the glasses.
Mix BonusTaken() {
    Mix mix;
    float at = 0;
    for (const float pitch : {587.3f, 784.0f, 987.8f, 1174.7f, 1568.0f}) {
        mix.Add(at, Bell(pitch, 0.9f), 0.6f);
        at += 0.06f;
    }
    mix.Echo(0.25f, 0.9f);
    mix.Finish(0.45f, 0.3f);
    return mix;
}

// The ship's bell, struck twice.
Mix OrderBell() {
    Mix mix;
    const Wave bell = Ring({{523.3f, 0.3f, 2}, {1046.5f, 1, 1.6f}, {1256, 0.35f, 1.1f}, {1570, 0.25f, 0.8f},
        {2093, 0.3f, 0.6f}, {2794, 0.12f, 0.3f}});
    mix.Add(0, bell);
    mix.Add(0.28f, bell, 0.75f);
    mix.Echo(0.2f, 1.2f);
    mix.Finish(0.35f, 0.5f);
    return mix;
}

// Two gulls, far out. Then they are quiet for half a minute, so that it can go round.
Mix Gulls() {
    struct Cry {
        float At, Pitch, Seconds, Loudness, Side;
    };
    constexpr Cry cries[] = {{0, 980, 0.42f, 1, -0.4f}, {0.5f, 1040, 0.34f, 0.9f, -0.4f},
        {0.9f, 1010, 0.3f, 0.6f, -0.4f}, {1.9f, 860, 0.5f, 0.45f, 0.5f}, {2.5f, 1120, 0.3f, 0.3f, 0.5f},
        {2.85f, 1090, 0.28f, 0.25f, 0.5f}};
    Mix mix;
    for (const auto& [at, pitch, seconds, loudness, side] : cries) {
        const Wave cry = Sing(
            {{0, pitch * 0.75f}, {seconds * 0.2f, pitch * 1.12f}, {seconds * 0.55f, pitch}, {seconds, pitch * 0.7f}},
            {1, 0.6f, 0.35f, 0.12f});
        mix.Add(at, Shape(cry, {{0, 0}, {seconds * 0.15f, 1}, {seconds * 0.6f, 0.6f}, {seconds, 0}}), loudness, side);
    }
    mix.Echo(0.8f, 1.8f);
    mix.Add(32, Wave{0});
    mix.Finish(0.25f);
    return mix;
}

// Small waves on a beach. It can go on for ever.
Mix Surf() {
    constexpr float seconds = 16;
    Mix mix;
    Vantor::Random random(11);
    mix.Add(0, Blow({{0, 140}, {seconds + 3, 140}}, 1.4f, random), 0.5f);
    for (const auto& [at, loudness] : {std::pair{0.0f, 1.0f}, {4.6f, 0.7f}, {8.3f, 0.9f}, {12.4f, 0.6f}}) {
        const Wave wave = Shape(Blow({{0, 300}, {1.8f, 1100}, {2.4f, 1500}, {5.5f, 600}}, 1.2f, random),
            {{0, 0}, {1.7f, 0.8f}, {2.2f, 1}, {3.2f, 0.45f}, {5.5f, 0}});
        mix.Add(at, wave, loudness, random.Float(-0.4f, 0.4f));
    }
    mix.CloseLoop(seconds);
    mix.Finish(0.3f, 0);
    return mix;
}

} // namespace Sounds

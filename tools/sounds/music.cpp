/*
 * Turns two pieces of music, written as text, into sound. Pitch reads a note, an instrument makes
 * a wave of it, and Band adds that wave to its Mix at the time of its step. Chords take the same
 * way, since Accompany only writes them out as notes for Play. Each theme lays its parts over one
 * common count of steps, and adds the echo and finishes the mix only when all parts are in.
 */
#include "recipes.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <sstream>
#include <stdexcept>
#include <string>

namespace Sounds {

namespace {

// "A4" is 440 Hertz, "F#5" the sharp F in the octave above.
float Pitch(const std::string& note) {
    // The place of a letter is its distance from C in semitones, with blanks where the sharps lie:
    // D is 2, E is 4, F is 5 and A is 9.
    constexpr std::string_view scale = "C D EF G A B";
    const std::size_t name = note.size() < 2 ? scale.npos : scale.find(note[0]);
    if (name == scale.npos) throw std::invalid_argument("'" + note + "' is no note");
    const int sharp = note[1] == '#' ? 1 : 0;
    const int octave = note.back() - '0';
    // Counts from A4, hence the 9 and the 4. C5 gives (0 - 9) / 12 + 1 = 0.25, and 440 * 2^0.25 is
    // about 523 Hertz. The place is cast to int first, as an unsigned number would wrap below
    // zero.
    return 440 *
           std::exp2(static_cast<float>(static_cast<int>(name) + sharp - 9) / 12 + static_cast<float>(octave - 4));
}

// Instruments

using Instrument = Wave (*)(float pitch, float seconds);

// A plucked string. High overtones die away first.
Wave Harp(float pitch, float) {
    std::vector<Ringing> tones;
    // Low strings ring longer: 2.6 seconds at 330 Hertz, but only 1.3 at 1320.
    const float length = 2.6f * std::sqrt(330 / pitch);
    for (int i = 1; i <= 14 && pitch * static_cast<float>(i) < 9000; ++i) {
        const auto k = static_cast<float>(i);
        // The overtones lie a little too high, as on a stiff string: the tenth by 2 percent. The
        // sine makes some of them weaker than others, and its sign does not matter for loudness.
        tones.push_back({pitch * k * (1 + 0.0002f * k * k), std::abs(std::sin(k * 0.75f)) / std::pow(k, 1.2f),
            length / std::pow(k, 0.9f)});
    }
    return Ring(tones);
}

// Takes no notice of the written length, like the harp and the glass bell. A struck or plucked
// note rings out over those that follow.
Wave Bass(float pitch, float) {
    return Ring({{pitch, 1, 1.8f}, {pitch * 2, 0.45f, 1.2f}, {pitch * 3, 0.18f, 0.7f}, {pitch * 4, 0.06f, 0.4f}});
}

// The second tone is 0.3 percent higher than the first, so the two beat slowly against each other,
// about 1.3 times a second at 440 Hertz.
Wave GlassBell(float pitch, float) {
    return Ring(
        {{pitch, 1, 2.4f}, {pitch * 1.003f, 0.5f, 2.2f}, {pitch * 3.01f, 0.16f, 0.8f}, {pitch * 5.2f, 0.05f, 0.3f}});
}

// A wooden flute: it comes in softly, and trembles when it stays.
Wave Flute(float pitch, float seconds) {
    Curve glide;
    // Runs 0.15 seconds past the written length, to leave room for the note to fade.
    for (float at = 0; at < seconds + 0.15f; at += 0.02f) {
        // Nothing for the first 0.35 seconds, then growing until 0.85, where it reaches 0.4
        // percent of the pitch. At 31 radians a second that is nearly five times a second.
        const float tremble = 0.004f * std::clamp(at - 0.35f, 0.0f, 0.5f) * 2 * std::sin(at * 31);
        // The last term starts the note 1.2 percent flat and is all but gone after a tenth of a
        // second.
        glide.emplace_back(at, pitch * (1 + tremble - 0.012f * std::exp(-at * 40)));
    }
    // The seed comes from the pitch, so a note sounds the same each time the piece is made.
    Vantor::Random random(static_cast<std::uint64_t>(pitch));
    Wave tone = Sing(glide, {1, 0.22f, 0.12f, 0.03f, 0.02f});
    const Wave breath = Blow(glide, 0.3f, random);
    // Tone and breath come from the same glide, and the loop relies on the breath being no shorter
    // than the tone.
    for (std::size_t i = 0; i < tone.size(); ++i) tone[i] += 0.05f * breath[i];
    // The times rise only if a note lasts longer than 0.25 seconds. The shortest flute note here
    // is one step of 0.31.
    return Shape(tone, {{0, 0}, {0.07f, 0.9f}, {0.25f, 1}, {seconds, 0.75f}, {glide.back().first, 0}});
}

// Two reeds that are not quite in tune, as in every harbour.
Wave Concertina(float pitch, float seconds) {
    // One reed is 0.15 percent flat and the other as much sharp, so the pitch between them stays
    // true.
    const std::vector<float> reed = {1, 0.5f, 0.36f, 0.2f, 0.14f, 0.08f, 0.05f, 0.03f};
    const float end = seconds + 0.25f;
    Wave tone = Sing({{0, pitch * 0.9985f}, {end, pitch * 0.9985f}}, reed);
    const Wave other = Sing({{0, pitch * 1.0015f}, {end, pitch * 1.0015f}}, reed);
    for (std::size_t i = 0; i < tone.size(); ++i) tone[i] += other[i];
    return Shape(tone, {{0, 0}, {0.3f, 0.7f}, {seconds * 0.6f, 1}, {seconds, 0.7f}, {end, 0}});
}

// Plays notes that are written in steps of equal length: "A4 - - B4 . G4" holds A4 for three steps and later rests for
// one. "|" is there for the eye.
class Band {
public:
    explicit Band(float stepSeconds) : _step(stepSeconds) {}

    void Play(Instrument instrument, int from, const std::string& notes, float loudness, float side = 0) {
        std::istringstream stream(notes);
        // A note can be played only when its end is known, that is, when the next note or rest
        // comes. In "A4 - - B4", A4 starts at step 0 and is played when B4 is read at step 3, so
        // it is three steps long. The rest at the beginning keeps the first call silent.
        std::string note = ".";
        int start = from, now = from;
        const auto playNote = [&] {
            if (note == ".") return;
            const Wave wave = instrument(Pitch(note), static_cast<float>(now - start) * _step);
            // A note may come up to 12 milliseconds late but never early, so one at step 0 does
            // not start before the mix does.
            const float at = static_cast<float>(start) * _step + _hand.Float(0, 0.012f);
            Sound.Add(at, wave, loudness * _hand.Float(0.88f, 1), side);
        };
        for (std::string next; stream >> next;) {
            if (next == "|") continue;
            if (next != "-") {
                playNote();
                note = next;
                start = now;
            }
            ++now;
        }
        // No note follows the last one, so it has to be played here.
        playNote();
    }

    // The same pattern over a row of chords: in it "1" is a chord's bass, and "2" to "4" are the notes above.
    void Accompany(Instrument instrument, int from, const std::string& chords, const std::string& pattern,
        float loudness, float side = 0) {
        // The order within a chord counts: the pattern's "1" takes the first note. A chord that is
        // not listed makes at() throw as soon as the pattern asks for one of its notes.
        static const std::map<std::string, std::array<std::string, 4>> known = {{"G", {"G2", "B3", "D4", "G4"}},
            {"Em", {"E3", "B3", "E4", "G4"}}, {"C", {"C3", "C4", "E4", "G4"}}, {"D", {"D3", "A3", "D4", "F#4"}},
            {"Am", {"A2", "C4", "E4", "A4"}}, {"Bm", {"B2", "B3", "D4", "F#4"}}, {"A", {"A2", "A3", "C#4", "E4"}}};
        std::string notes;
        std::istringstream stream(chords);
        for (std::string chord; stream >> chord;) {
            // Digits become notes, and everything else, blanks too, is copied. "Em" with ". . 2 .
            // 3 ." gives ". . B3 . E4 .".
            for (const char step : pattern)
                notes += step >= '1' && step <= '4' ? known.at(chord)[static_cast<std::size_t>(step - '1')]
                                                    : std::string(1, step);
            // Keeps the last step of this chord apart from the first step of the next.
            notes += ' ';
        }
        Play(instrument, from, notes, loudness, side);
    }

    Mix Sound;

private:
    const float _step;
    Vantor::Random _hand{3}; // nobody plays like a clock
};

} // namespace

// A waltz for a bright morning: harp, then flute, then both.
Mix MainTheme1() {
    constexpr int bar = 6;
    const std::string begin = "G C G D ", end = "G C G G ";
    const std::string calm = "G G C G  Em C D D  G G C G  Em D G G ";
    const std::string wide = "Em Em C G  Am Em C D  Em Bm C G  C D G G ";
    const std::string tune = R"(
        B4 - - A4 G4 - | D5 - - - B4 -  | C5 - - B4 A4 - | B4 - - - G4 -
        G4 - - A4 B4 - | E5 - - - C5 -  | A4 - - B4 A4 - | D4 - - - - -
        B4 - - A4 G4 - | D5 - - - B4 -  | C5 - - B4 A4 - | B4 - - - G4 -
        G4 - - A4 B4 - | C5 - A4 - F#4 - | G4 - - - - -  | . . . . . .)";
    const std::string answer = R"(
        E5 - - D5 B4 - | G4 - - - B4 -  | E5 - - D5 C5 -  | D5 - - - - -
        C5 - - B4 A4 - | B4 - - - G4 -  | A4 - - G4 E4 -  | A4 - - - - -
        E5 - - D5 B4 - | D5 - - - F#5 - | E5 - - F#5 G5 - | D5 - - - - -
        E5 - C5 - A4 - | D5 - C5 - A4 - | B4 - - - A4 -   | G4 - - - - -)";

    Band band(0.31f);
    // The rows have 4, 16, 16, 16 and 4 bars, 56 in all. Tune and answer fill 16 bars each, so the
    // parts below start at bars 4, 20 and 36, where calm, wide and calm begin. A row of another
    // length would move these starts.
    const std::string all = begin + calm + wide + calm + end;
    band.Accompany(Bass, 0, all, "1 - - - - -", 0.5f);
    band.Accompany(Harp, 0, all, ". . 2 . 3 .", 0.28f, -0.3f);
    band.Accompany(Harp, 0, all, ". . 3 . 4 3", 0.24f, -0.3f);
    // Play has one voice, so a chord that is held takes one call for each of its notes. The row
    // leaves out begin and the first calm, which is why it starts at bar 20.
    for (const char* note : {"2 - - - - -", "3 - - - - -", "4 - - - - -"})
        band.Accompany(Concertina, 20 * bar, wide + calm + end, note, 0.035f, 0.35f);
    band.Play(Harp, 4 * bar, tune, 0.6f, 0.1f);
    band.Play(Flute, 20 * bar, answer, 0.3f, 0.15f);
    band.Play(Flute, 36 * bar, tune, 0.24f, 0.15f);
    band.Play(Harp, 36 * bar, tune, 0.4f, 0.1f);
    band.Sound.Echo(0.3f, 1.8f);
    band.Sound.Finish(0.3f, 2);
    return band.Sound;
}

// The lanterns are lit: glass over a harp that never hurries.
Mix MainTheme2() {
    constexpr int bar = 8;
    const std::string calm = "D D Bm Bm  G G A A ", wide = "Em A D Bm  G D Em A ";
    const std::string tune = R"(
        F#5 - - - E5 - D5 - | A4 - - - - - - -  | B4 - - - D5 - E5 -  | F#5 - - - - - - -
        D5 - - - B4 - D5 -  | E5 - - - - - D5 - | E5 - - - C#5 - E5 - | A4 - - - - - - -)";
    const std::string answer = R"(
        G5 - F#5 - E5 - - - | C#5 - E5 - A5 - - - | F#5 - E5 - D5 - - -  | B4 - D5 - F#5 - - -
        D5 - E5 - G5 - - -  | F#5 - - - D5 - - -  | E5 - G5 - F#5 - E5 - | E5 - - - - - - -)";

    Band band(0.4f);
    // Here the rows have 2, 8, 8, 8 and 2 bars, so the melodies enter at bars 2, 10 and 18. A bar
    // is 8 steps of 0.4 seconds.
    const std::string all = "D G " + calm + wide + calm + "G D";
    band.Accompany(Bass, 0, all, "1 - - - - - - -", 0.45f);
    band.Accompany(Harp, 0, all, ". 2 3 4 3 2 3 4", 0.34f, -0.25f);
    for (const char* note : {"2 - - - - - - -", "4 - - - - - - -"})
        band.Accompany(Concertina, 0, all, note, 0.04f, 0.3f);
    band.Play(GlassBell, 2 * bar, tune, 0.34f, 0.2f);
    band.Play(Flute, 10 * bar, answer, 0.22f, 0.1f);
    // When the tune returns, bell and flute play it together from different sides.
    band.Play(GlassBell, 18 * bar, tune, 0.3f, 0.2f);
    band.Play(Flute, 18 * bar, tune, 0.14f, -0.1f);
    band.Sound.Echo(0.4f, 2.4f);
    band.Sound.Finish(0.3f, 2);
    return band.Sound;
}

} // namespace Sounds

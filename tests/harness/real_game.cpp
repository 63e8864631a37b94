/*
 * Runs the whole game inside a test, with frames, time and touches in the test's hands. The
 * constructor sets up phone and program, Launch builds the game, and Start also runs frames until
 * it has started. Quit and Die take it down so that it can be launched again on the same folder.
 * What needs a running game goes through Running, which throws when there is none. The destructor
 * puts back the state that all tests in the process share.
 */
#include "harness/real_game.h"

#include "app/game.h"
#include "base/files/preferences.h"
#include "base/text/text.h"
#include "data/save/player_profile_service.h"
#include "engine/canvas/graphics/label.h"
#include "engine/drawing/drawing.h"
#include "engine/sound/mixer.h"
#include "engine/text/texts.h"
#include "engine/window.h"
#include "game/missions/play_session.h"
#include "harness/shortcuts/passed_tutorial.h"
#include "harness/shortcuts/unasked_windows.h"
#include "scene/camera/camera_move.h"
#include "ui/screens/screen_manager.h"

#include <cstdlib>

using namespace Engine;

namespace {

// What a process keeps for all its life. A new one finds it as it was before the first test.
struct ProgramState {
    int FrameRate = App::FrameRate;
    bool VerticalSync = App::VerticalSync, SmoothEdges = App::SmoothEdges;
    int DetailLevel = Shader::DetailLevel();
    std::string Language = "English";

    void Restore() const {
        App::FrameRate = FrameRate;
        App::VerticalSync = VerticalSync;
        App::SmoothEdges = SmoothEdges;
        Shader::SetDetailLevel(DetailLevel);
        Texts::SetLanguage(Language);
        Mixer::Volume = 1;
        Mixer::IsPaused = false;
        Clock::SetTimeScale(1);
    }
};

// What a test may say about the phone. That holds over all its starts.
struct DeviceState {
    glm::ivec2 ScreenSize = App::ScreenSize;
    glm::ivec2 CoveredLowerLeft = App::CoveredLowerLeft, CoveredUpperRight = App::CoveredUpperRight;
    bool IsOnline = App::IsOnline;

    void Restore() const {
        App::ScreenSize = ScreenSize;
        App::CoveredLowerLeft = CoveredLowerLeft;
        App::CoveredUpperRight = CoveredUpperRight;
        App::IsOnline = IsOnline;
    }
};

const ProgramState usualProgram;
const DeviceState usualDevice;

std::string PictureFolder() {
    const char* folder = std::getenv("PICTURES");
    return folder ? folder : "";
}

// Two spaces for each level, so a hidden object at depth 2 begins with four spaces, its name and
// "(hidden)". Those with a RectTransform give size and middle in whole pixels, others their place
// in the scene.
void DumpInto(std::string& lines, const SceneObject& object, std::size_t depth) {
    lines += std::string(2 * depth, ' ') + object.Name() + (object.IsActiveSelf() ? "" : " (hidden)");
    if (const auto* rect = dynamic_cast<const RectTransform*>(&object.Tm())) {
        const glm::ivec2 size(glm::round(rect->Size())), middle(glm::round(TouchTarget(object).Point()));
        lines += Text::Format(" {0}x{1} at pixel {2},{3}", size.x, size.y, middle.x, middle.y);
    } else {
        const Vec3 place = object.Tm().Position();
        lines += Text::Format(" at {0},{1},{2}", place.x, place.y, place.z);
    }
    for (const Ref<Behaviour>& behaviour : object.FindAll<Behaviour>()) {
        const Behaviour& own = *behaviour;
        lines += " [" + TypeName(typeid(own)) + (own.IsEnabled() ? "]" : ", off]");
    }
    if (const Ref<Label> label = object.Find<Label>()) lines += " \"" + label->Text() + "\"";
    lines += '\n';
    for (const Ref<Transform>& child : object.Tm().Children()) DumpInto(lines, child->Object(), depth + 1);
}

} // namespace

RealGame::RealGame(const Options& options) : MissionRun(options.Seed, options.Utc), Hand(Frames()), _options(options) {
    App::ScreenSize = options.Screen;
    Frames().PerSecond = options.FramesPerSecond;
    // Launch hands the bindings to the game, so they have to be there before it.
    if (!options.Tutorial) AddBindings(BindPassedTutorial);
    ResetProgram();
}

// The game ends before the shared settings are put back, and errors are taken last, so that those
// logged at its end fail the test too.
RealGame::~RealGame() {
    _noFrames.End();
    _game.reset();
    usualProgram.Restore();
    usualDevice.Restore();
    for (const std::string& line : TakeErrors()) ADD_FAILURE() << "The game has logged an error: " << line;
}

// Resets the program's state alone. Screen size and connection belong to the phone and outlast a
// restart.
void RealGame::ResetProgram() const {
    ProgramState state = usualProgram;
    state.Language = _options.Language;
    state.Restore();
}

void RealGame::AddContent(const std::string& file, const std::string& text) {
    // Borrow is called once, with the first file. Later files join the same content.
    if (!_content) _content.emplace().Borrow();
    _content->Add(file, text);
}

// The program's life

void RealGame::Start() {
    Launch();
    RunUntil([this] { return HasStarted(); });
}

void RealGame::Launch() {
    if (_game) throw InvalidOperationError("The game is running already");
    if (!PictureFolder().empty()) OpenWindow(); // popups take pictures of their own, for their backdrops
    const auto all = [](const auto& calls) {
        // The lists are held by reference, so they have to live as long as the game may call
        // these.
        return [&calls](auto& argument) {
            for (const auto& call : calls) call(argument);
        };
    };
    _game =
        std::make_unique<Client::Game>(Frames().Loop, Data(), Client::Game::Additions{all(_describers), all(_binders)});
    // The flags are asked anew at each start of a session, so a test may change them up to then.
    _keepingWindowsAway = Project().Get<Client::PlaySession>().Started.Subscribe([this](bool) { KeepWindowsAway(); });
}

void RealGame::KeepWindowsAway() {
    if (!_isWelcomeAllowed) KeepWelcomeAway(Project());
    if (!_areOffersAllowed) KeepOffersAway(Project());
}

bool RealGame::HasStarted() const { return Running().HasStarted(); }

void RealGame::Quit() {
    // Ending this watch first lets a minimised game be quit and launched again without its next
    // frames being reported.
    _noFrames.End();
    _keepingWindowsAway.End();
    _game.reset();
    ResetProgram();
}

// The game has to end in good order all the same, so its folder is out of reach while it does.
void RealGame::Die() {
    Project().Get<PlayerProfileService>().Flush(); // else it would depend on the disk what is lost
    Project().Get<Preferences>().Flush();
    // The saves are moved aside as they stood after the flush. Whatever the ending game writes in
    // the usual place is removed and the saves come back, so the next start finds no trace of an
    // orderly end.
    const std::filesystem::path own = _folder / "player", aside = _folder / "aside";
    const std::vector<std::string> errors = Errors();
    rename(own, aside);
    Quit();
    // Drops what was logged while the folder was away, and keeps the earlier errors for the
    // destructor.
    _errors.Lines = errors;
    remove_all(own);
    rename(aside, own);
}

void RealGame::Minimise() {
    App::Paused.Raise(true);
    // A frame run before ComeBack fails the test, and ends the watch so that this is reported
    // once.
    _noFrames = Frames().Loop.At(FrameStep::Notices).Subscribe([this] {
        ADD_FAILURE() << "No frames run while the game is minimised: Pass the time, then ComeBack";
        _noFrames.End();
    });
}

// As with a window, the notice comes at the beginning of a frame.
void RealGame::ComeBack() {
    // Has to end before the frame below, which it would report.
    _noFrames.End();
    const Subscription notice = Frames().Loop.At(FrameStep::Notices).Subscribe([] { App::Paused.Raise(false); });
    Frames().Run();
}

void RealGame::StayAway(std::chrono::duration<double> time) {
    Minimise();
    Pass(time);
    ComeBack();
}

// The hand

void RealGame::TapSoon(const std::string& name, double seconds) {
    // All three have to hold at the same moment, for a button may be shown while windows still
    // move or it cannot be touched.
    RunUntil([&] { return IsShown(name) && !Get<ScreenManager>().IsAnyAnimInProgress() && CanTouch(name); }, seconds);
    Tap(name);
}

void RealGame::LookAt(const std::string& name) {
    Get<Client::CameraMove>().SetTarget(ByName::One(name).Tm().Position());
    Run(0.1);
}

// What is there

Client::Game& RealGame::Running() const {
    if (!_game) throw InvalidOperationError("The game is not running");
    return *_game;
}

Container& RealGame::Project() { return Running().Services(); }

Container& RealGame::Services() {
    // Asked for even when a scene has services of its own, so that it throws when the game is not
    // running.
    Container& project = Project();
    return Scenes::Services() ? *Scenes::Services() : project;
}

std::string RealGame::Text(std::string_view name) { return Find<Label>(name)->Text(); }

std::string RealGame::Dump(std::string_view name) {
    std::string lines;
    DumpInto(lines, ByName::One(name), 0);
    return lines;
}

void RealGame::OpenWindow() {
    if (_window) return;
    _window = std::make_unique<Window>(Frames().Loop, Touch, PictureFolder().empty() ? Screen::None : Screen::Memory);
    _drawing = std::make_unique<Drawing>();
}

Picture RealGame::Picture(const std::string& name) {
    OpenWindow();
    Canvas::UpdateAll(); // the test may have changed something since the last frame
    Engine::Picture picture = Drawing::Take();
    // Without a folder the picture is only returned. With one it is also saved there, under the
    // given name.
    if (const std::filesystem::path folder = PictureFolder(); !folder.empty()) {
        create_directories(folder);
        picture.SavePng(folder / (name + ".png"));
    }
    return picture;
}

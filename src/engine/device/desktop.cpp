/*
 * Hands web pages, files and texts to the desktop. Links and files both go through OpenAsync,
 * which has xdg-open started by StartAsync. That spawns the process, leaves the waiting for its
 * end to a thread, and reads the outcome from a shared state without blocking the game.
 */
#include "engine/device/desktop.h"

#include "base/log.h"
#include "base/tasks/waits.h"
#include "base/text/text.h"
#include "base/time/clock.h"

#include <SDL.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <csignal>
#include <memory>
#include <optional>
#include <thread>

namespace Engine::Desktop {

namespace {

constexpr double SecondsToFail = 2;

bool IsThere() {
    const char* const driver = SDL_GetCurrentVideoDriver();
    return driver && driver != std::string_view("offscreen");
}

bool IsWebAddress(const std::string& address) {
    const std::string lower = Text::ToLower(address);
    // Unsigned, as otherwise the bytes of letters beyond ASCII could be negative and count as
    // blanks.
    const auto isBlank = [](unsigned char character) { return character <= ' '; };
    return (lower.starts_with("http://") || lower.starts_with("https://")) && std::ranges::none_of(address, isBlank);
}

Task<bool> OpenAsync(std::string target) {
    Log::Info("Opening {0}", target);
    if (!IsThere()) co_return true;
    const bool isTaken = co_await StartAsync({"xdg-open", target});
    if (!isTaken) Log::Warning("No program has opened {0}", target);
    co_return isTaken;
}

// A browser outlives the game: with the game's files it would keep the lock on the player's folder.
std::optional<pid_t> Spawn(std::vector<std::string>& command) {
    // posix_spawnp wants writable words with a null at the end. The pointers lead into `command`,
    // which has to stay unchanged until the call is done.
    std::vector<char*> words;
    for (std::string& word : command) words.push_back(word.data());
    words.push_back(nullptr);

    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
    sigset_t signals;
    // Signals that the game ignores would stay ignored in the new program, so all go back to their
    // default. The session of its own detaches it from the game's terminal.
    sigfillset(&signals);
    posix_spawnattr_t options;
    posix_spawnattr_init(&options);
    posix_spawnattr_setsigdefault(&options, &signals);
    posix_spawnattr_setflags(&options, POSIX_SPAWN_SETSIGDEF | POSIX_SPAWN_SETSID);

    pid_t process = 0;
    const int error = posix_spawnp(&process, words[0], &files, &options, words.data(), environ);
    posix_spawnattr_destroy(&options);
    posix_spawn_file_actions_destroy(&files);
    return error == 0 ? std::optional(process) : std::nullopt;
}

} // namespace

void OpenLink(const std::string& address) {
    if (IsWebAddress(address))
        OpenAsync(address).Forget();
    else
        Log::Error("'{0}' is not the address of a web page", address);
}

Task<bool> OpenFileAsync(std::string absolutePath) {
    // Thrown at the call itself and not at the co_await, since this is no coroutine.
    if (!absolutePath.starts_with('/')) throw ArgumentError("'" + absolutePath + "' is not absolute", "absolutePath");
    return OpenAsync(std::move(absolutePath));
}

void CopyToClipboard(const std::string& text) {
    if (!IsThere())
        Log::Info("Copying {0}", text);
    else if (SDL_SetClipboardText(text.c_str()) != 0)
        Log::Warning("Nothing has been copied: {0}", SDL_GetError());
}

Task<bool> StartAsync(std::vector<std::string> command) {
    const std::optional<pid_t> process = Spawn(command);
    if (!process) co_return false;

    enum State { Running, Done, Failed };
    const auto state = std::make_shared<std::atomic<State>>(Running);
    // Reaps the process whenever it ends, which may be long after the answer. So the thread shares
    // the state instead of pointing into the coroutine.
    std::thread([state, process] {
        int status = 0;
        while (waitpid(*process, &status, 0) < 0 && errno == EINTR) {
        }
        *state = status == 0 ? Done : Failed;
    }).detach();

    const double end = Clock::Real() + SecondsToFail;
    co_await WaitUntil([state, end] { return *state != Running || Clock::Real() >= end; });
    // A program that still runs after the 2 seconds counts as started: exit code 1 after half a
    // second answers no, after five seconds yes.
    co_return *state != Failed;
}

} // namespace Engine::Desktop

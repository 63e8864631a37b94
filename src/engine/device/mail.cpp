/*
 * Turns a Mail into the text of an .eml file, writes that into the data folder and lets the
 * desktop open it. ToDraft puts the headers first, then the body and, where there is one, the
 * attachment, each as a Base64 part behind a boundary line. The text is collected as single lines,
 * which are joined with \r\n at the end.
 */
#include "engine/device/mail.h"

#include "base/files/files.h"
#include "base/log.h"
#include "base/text/text.h"
#include "core/encoding/base_encoder.h"
#include "engine/device/desktop.h"

#include <algorithm>

namespace Engine {

namespace {

constexpr std::string_view Boundary = "=_part"; // cannot occur in Base64

std::string Base64(std::string_view bytes) {
    return Base64Encoder::ToBase64String({reinterpret_cast<const std::uint8_t*>(bytes.data()), bytes.size()});
}

// Without what could end its line or its quotes, and so begin another header.
std::string HeaderText(std::string text) {
    // Unsigned, so that the bytes of UTF-8 letters are kept.
    std::erase_if(text, [](unsigned char character) { return character < ' ' || character == '"'; });
    return text;
}

std::string EncodedSubject(const std::string& subject) {
    const bool isPlain = std::ranges::all_of(subject, [](char letter) { return letter >= ' ' && letter <= '~'; });
    // A line break makes a subject not plain, so it gets encoded too and cannot begin another
    // header. Grüße becomes =?utf-8?B?R3LDvMOfZQ==?=.
    return isPlain ? subject : "=?utf-8?B?" + Base64(subject) + "?=";
}

void AddPart(std::vector<std::string>& lines, const std::vector<std::string>& headers, const std::string& base64) {
    // The most that MIME allows in a line of Base64: 200 characters become lines of 76, 76 and 48.
    constexpr std::size_t lineLength = 76;
    lines.push_back("--" + std::string(Boundary));
    lines.insert(lines.end(), headers.begin(), headers.end());
    // The empty line ends the headers of the part; without it the content would be read as more of
    // them.
    lines.insert(lines.end(), {"Content-Transfer-Encoding: base64", ""});
    for (std::size_t start = 0; start < base64.size(); start += lineLength)
        lines.push_back(base64.substr(start, lineLength));
}

std::string ToDraft(const Mail& mail) {
    std::vector<std::string> lines = {"To: " + HeaderText(mail.Recipient), "Subject: " + EncodedSubject(mail.Subject),
        "X-Unsent: 1", "MIME-Version: 1.0", "Content-Type: multipart/mixed; boundary=\"" + std::string(Boundary) + "\"",
        ""};
    AddPart(lines, {"Content-Type: text/plain; charset=utf-8"}, Base64(Text::Replace(mail.Body, "\n", "\r\n")));
    if (const std::optional<Mail::File>& file = mail.Attachment) {
        AddPart(lines,
            {"Content-Type: application/octet-stream",
                "Content-Disposition: attachment; filename=\"" + HeaderText(file->Name) + "\""},
            Base64Encoder::ToBase64String(file->Bytes));
    }
    lines.insert(lines.end(), {"--" + std::string(Boundary) + "--", ""});
    return Text::Join(lines, "\r\n");
}

Task<bool> OpenDraftAsync(std::string draft, std::filesystem::path file) {
    std::error_code ignored; // where this fails, so does the writing, or the folder knows no rights
    create_directories(file.parent_path(), ignored);
    // Closed to others before the writing, so that the letter is not put into an open folder.
    permissions(file.parent_path(), std::filesystem::perms::owner_all, ignored);
    try {
        Files::Write(file, draft);
    } catch (const FileError& error) {
        Log::Warning("{0}", error.what());
        co_return false;
    }
    co_return co_await Desktop::OpenFileAsync(absolute(file));
}

} // namespace

Task<bool> ComposeAsync(const Mail& mail, const DataFolder& data) {
    // The draft and the path are finished here and handed on by value, so the task needs neither
    // `mail` nor `data` any more.
    return OpenDraftAsync(ToDraft(mail), data / "Mail/Letter.draft.eml");
}

} // namespace Engine

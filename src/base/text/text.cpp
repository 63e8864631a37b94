/*
 * Works on the raw bytes of UTF-8: a character is counted by its first byte, and the bytes that
 * continue it are skipped. Trim, Split and Substring return views into the caller's text, which
 * has to outlive them, while Join, Replace and ToLower build new strings. Comparison without case
 * folds byte by byte through ToLower, which changes A to Z alone, so longer characters pass
 * through untouched.
 */
#include "base/text/text.h"

#include <algorithm>

namespace Vantor::Text {

namespace {

// Strings and not chars, since the last one takes two bytes in UTF-8 and has to be cut off as a
// whole.
constexpr std::string_view Blanks[] = {" ", "\t", "\r", "\n", "\v", "\f", "\u00A0"};

bool ContinuesCharacter(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) == 0x80; }

// The byte at which the character number `count` begins.
std::size_t ByteOf(std::string_view text, std::size_t count) {
    // The count goes down at first bytes only. In "aéb", character 2 begins at byte 3, since é
    // takes bytes 1 and 2. A count beyond the end gives text.size(), so callers can cut there
    // without a check.
    std::size_t byte = 0;
    for (; byte < text.size(); ++byte) {
        if (!ContinuesCharacter(text[byte]) && count-- == 0) break;
    }
    return byte;
}

} // namespace

std::string_view Trim(std::string_view text) {
    const auto find = [&](auto isThere) { return std::ranges::find_if(Blanks, isThere); };
    const auto starts = [&](std::string_view blank) { return text.starts_with(blank); };
    const auto ends = [&](std::string_view blank) { return text.ends_with(blank); };
    for (auto blank = find(starts); blank != std::end(Blanks); blank = find(starts)) text.remove_prefix(blank->size());
    for (auto blank = find(ends); blank != std::end(Blanks); blank = find(ends)) text.remove_suffix(blank->size());
    return text;
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    // Empty parts are kept: "a,,b" gives "a", "" and "b", and an empty text gives one empty part.
    for (auto end = text.find(separator); end != std::string_view::npos; end = text.find(separator)) {
        parts.push_back(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    parts.push_back(text);
    return parts;
}

std::string Join(const std::vector<std::string>& parts, std::string_view separator) {
    std::string text;
    for (const std::string& part : parts) {
        // Compares addresses, not contents, so a later part that equals the first still gets its
        // separator.
        if (&part != &parts.front()) text += separator;
        text += part;
    }
    return text;
}

std::string Replace(std::string_view text, std::string_view what, std::string_view by) {
    std::string result;
    // An empty `what` would be found at the start for ever, so the text is then returned as it is.
    // What has been put in is not searched again: "aaa" with "aa" replaced by "b" becomes "ba".
    while (!what.empty()) {
        const auto found = text.find(what);
        if (found == std::string_view::npos) break;
        result.append(text.substr(0, found)).append(by);
        text.remove_prefix(found + what.size());
    }
    return result.append(text);
}

char ToLower(char character) {
    return character >= 'A' && character <= 'Z' ? static_cast<char>(character - 'A' + 'a') : character;
}

std::string ToLower(std::string_view text) {
    std::string lower(text);
    for (char& character : lower) character = ToLower(character);
    return lower;
}

bool EqualsIgnoreCase(std::string_view a, std::string_view b) {
    return a.size() == b.size() && CompareIgnoreCase(a, b) == 0;
}

std::weak_ordering CompareIgnoreCase(std::string_view a, std::string_view b) {
    return std::lexicographical_compare_three_way(
        a.begin(), a.end(), b.begin(), b.end(), [](char x, char y) -> std::weak_ordering {
            // Unsigned, so that bytes from 128 up sort after ASCII whether or not the platform's
            // char has a sign.
            return static_cast<unsigned char>(ToLower(x)) <=> static_cast<unsigned char>(ToLower(y));
        });
}

std::size_t Length(std::string_view text) {
    return static_cast<std::size_t>(std::ranges::count_if(text, [](char byte) { return !ContinuesCharacter(byte); }));
}

std::string_view Substring(std::string_view text, std::size_t start, std::size_t length) {
    text.remove_prefix(ByteOf(text, start));
    // The length is counted from the new start, because the prefix is already gone.
    return length == std::string_view::npos ? text : text.substr(0, ByteOf(text, length));
}

} // namespace Vantor::Text

#include "engine/text/texts.h"

#include "base/files/preferences.h"
#include "base/log.h"
#include "base/text/text.h"
#include "core/json/json_parser.h"
#include "engine/assets.h"
#include "engine/device/device.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <unordered_map>

namespace Engine {

namespace {

constexpr std::string_view BindingWords = "Language/BindingWords";

// Puts a blank that does not break the line behind each of these words.
void BindToNext(std::string& text, const std::vector<std::string_view>& words) {
    for (auto blank = text.rfind(' '); blank != text.npos && blank > 0; blank = text.rfind(' ', blank - 1)) {
        const auto start = text.find_last_of(" \n>(", blank - 1) + 1;
        const std::string_view word = std::string_view(text).substr(start, blank - start);
        if (std::ranges::find(words, word) != words.end()) text.replace(blank, 1, "\u00A0");
    }
}

// A language's file. Whatever is wrong with it is logged, and the rest of it holds.
struct TextTable {
    static constexpr std::string_view Folders = "texts";

    explicit TextTable(const AssetFile& file) {
        try {
            const Json document = ParseJson(file.Read());
            for (const auto& [term, text] : document.items()) {
                if (text.is_string())
                    ByTerm.emplace(term, text.get<std::string>());
                else
                    Log::Error("{0}: '{1}' is not a text", file.Address, term);
            }
            if (const auto binding = ByTerm.extract(std::string(BindingWords))) {
                const std::vector<std::string_view> words = Text::Split(binding.mapped(), ' ');
                for (auto& [term, text] : ByTerm) BindToNext(text, words);
            }
        } catch (...) {
            Log::Exception("reading the texts of " + file.Address);
        }
    }

    std::unordered_map<std::string, std::string> ByTerm;
};

std::string current = "English";
constexpr std::string_view ChoiceKey = "Texts.Language";

} // namespace

std::string Texts::Get(std::string_view term) {
    std::optional<std::string> text = Find(term);
    if (!text && !term.empty()) Log::Warning("There is no text for '{0}' in {1}", term, current);
    return std::move(text).value_or("");
}

std::optional<std::string> Texts::Find(std::string_view term) { return Find(term, current); }

std::optional<std::string> Texts::Find(std::string_view term, std::string_view language) {
    static std::map<std::string, Asset<TextTable>, std::less<>> used; // stay loaded
    if (!Assets::Has<TextTable>(language)) return std::nullopt;
    const Asset<TextTable>& table = used[std::string(language)] = Assets::Get<TextTable>(language);
    const auto text = table->ByTerm.find(std::string(term));
    return text == table->ByTerm.end() ? std::nullopt : std::optional(text->second);
}

const std::string& Texts::Language() { return current; }

void Texts::SetLanguage(const std::string& language) {
    if (language == current) return;
    if (!Assets::Has<TextTable>(language)) return Log::Error("There are no texts in '{0}'", language);
    current = language;
    LanguageChanged.Raise();
}

std::vector<std::string> Texts::Languages() { return Assets::Addresses<TextTable>(); }

static std::string LanguageOfSystem() {
    for (const std::string& language : Texts::Languages())
        if (Texts::Find("Language/Code", language) == Device::Language()) return language;
    return Texts::Language();
}

LanguageChoice::LanguageChoice(Preferences& preferences) {
    if (preferences.IsEmpty()) preferences.Set(ChoiceKey, LanguageOfSystem());
    if (preferences.Has(ChoiceKey)) Texts::SetLanguage(preferences.Text(ChoiceKey, ""));
    _changed = Texts::LanguageChanged.Subscribe([&] { preferences.Set(ChoiceKey, Texts::Language()); });
}

} // namespace Engine

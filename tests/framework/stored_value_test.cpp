/*
 * Checks that StoredValue keeps values of many types as text in Preferences, and that it falls
 * back on its default for text it cannot read. Values are read back through a second StoredValue
 * on the same key, which shows that they come from the preferences and not from the object that
 * set them. Errors are gathered in a log, so a quiet fallback can be told from a reported one.
 */
#include "base/files/data_folder.h"
#include "framework/state/stored_value.h"
#include "harness/checks/log_lines.h"
#include "harness/surroundings/manual_frames.h"
#include "harness/surroundings/test_folder.h"

#include <gmock/gmock.h>

using namespace Vantor;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

enum class Light { Dim, Bright };

struct Captain {
    std::string Name;
    int Ships = 1;
};

class StoredValueTest : public testing::Test {
protected:
    StoredValueTest() {
        _types.Describe<Captain>("Test.Captain").Member("Name", &Captain::Name).Member("Ships", &Captain::Ships);
    }

    TestFolder _folder;
    ManualFrames _frames;
    TypeRegistry _types;
    Engine::Scenes _scenes{_frames.Loop, _types};
    Preferences _preferences{DataFolder(_folder.Path)};
    LogLines _errors;
};

TEST_F(StoredValueTest, KeepsWhatWasSet) {
    // Follows one key from its default through setting and reading back to clearing. The two
    // values must differ, or the checks could not tell a stored value from the default.
    const auto keep = [&]<class T>(const char* key, T otherwise, T value, const std::string& text) {
        StoredValue<T> stored(_preferences, key, otherwise);
        EXPECT_EQ(stored.Value(), otherwise);
        stored.SetValue(value);
        EXPECT_EQ(_preferences.Text(key, ""), text);
        EXPECT_EQ(StoredValue<T>(_preferences, key, otherwise).Value(), value);
        stored.Clear();
        EXPECT_EQ(stored.Value(), otherwise);
        EXPECT_FALSE(_preferences.Has(key));
    };
    keep("Count", 3, -7, "-7");
    keep("Volume", 1.0f, 0.25f, "0.25");
    keep("Vibration", true, false, "0");
    // Text gives "" for a missing key as well, so it is reading back an empty name instead of "?"
    // that shows it was kept.
    keep("Name", std::string("?"), std::string(), "");
    keep("Light", Light::Bright, Light::Dim, "Dim");
    keep("Depths", std::vector{1}, std::vector{2, 3}, "[2,3]");

    StoredValue<std::optional<Captain>> captain(_preferences, "Captain");
    captain.SetValue(Captain{"Ada", 2});
    // The member names begin with a small letter in the stored text, unlike in the type's
    // description.
    EXPECT_EQ(_preferences.Text("Captain", ""), R"({"name":"Ada","ships":2})");
    EXPECT_EQ(StoredValue<std::optional<Captain>>(_preferences, "Captain").Value()->Ships, 2);
    captain.SetValue({});
    // Having no captain is stored as a mark of its own, so the default below is not used as it
    // would be for a missing key.
    EXPECT_EQ(_preferences.Text("Captain", ""), "$null");
    EXPECT_FALSE(StoredValue<std::optional<Captain>>(_preferences, "Captain", Captain()).Value());
    EXPECT_THAT(_errors.Lines, IsEmpty());
}

TEST_F(StoredValueTest, UsesTheDefaultForWhatItCannotRead) {
    // A 2 reads as false without an error, and the default of true is not used.
    _preferences.Set("Vibration", 2);
    EXPECT_FALSE(StoredValue<bool>(_preferences, "Vibration", true).Value());
    // Names of enum values are matched without regard to case.
    _preferences.Set("Light", "dim");
    EXPECT_EQ(StoredValue(_preferences, "Light", Light::Bright).Value(), Light::Dim);
    EXPECT_THAT(_errors.Lines, IsEmpty());

    // A number is not taken for an enum value, even though 0 is that of Dim.
    _preferences.Set("Light", "0");
    EXPECT_EQ(StoredValue(_preferences, "Light", Light::Bright).Value(), Light::Bright);
    // One unreadable member discards the whole value, so the name is Bo and not Ada.
    _preferences.Set("Captain", R"({"name":"Ada","ships":"two"})");
    EXPECT_EQ(StoredValue(_preferences, "Captain", Captain{"Bo"}).Value().Name, "Bo");
    EXPECT_THAT(_errors.Lines, ElementsAre(HasSubstr("'Light'"), HasSubstr("'Captain'")));
    // Falling back does not overwrite the stored text.
    EXPECT_EQ(_preferences.Text("Light", ""), "0");
}

} // namespace

/*
 * JSON layouts that kit_test.cpp registers as content, under names such as SampleUpgrade, and then
 * brings into the scene. Each starts from a named template, reaches into its parts through inside,
 * adds children, and overrides fields through set with paths of the form Object/Component.field.
 * The tests find parts by the names given here, such as Sample, News, Buy and TooDear, so a name
 * changed here has to be changed there too. Shop copies Offer under its registered name
 * SampleOffer and therefore needs both to be registered.
 */
#pragma once

// Layouts in the manner of the game's windows, which use every template of the kit between them.
namespace KitSamples {

// The root is called Sample and carries SampleView because Open looks for that view and for a News
// button below that name, so a window opened this way needs both. Buy is held down to count
// repeated steps, and TooDear is made non-interactable. The bars are labelled to suit the values
// that Open sets: 17 / 25 is 0.68 and 1 / 50 is 0.02. The text must not contain a closing
// parenthesis followed by a quote, which would end the raw string.
constexpr auto Upgrade = R"({"object": {
    "copy": "Popup - Live", "name": "Sample", "with": [{"type": "SampleView"}], "set": {"TitleWidget._term": "Building/Workshop"},
    "inside": {"Body": {"children": [
        {"copy": "Strip", "row": {"gap": 36, "pad": 12}, "children": [
            {"copy": "Button - Round", "set": {"Icon/Image._sprite": "sign-left"}},
            {"copy": "Tile", "rect": {"size": [280, 280]}, "set": {"Icon/Image._sprite": "currency-Soft", "Image._color": "#7CCFC4"}},
            {"copy": "Stack", "grow": 1, "column": {"gap": 4}, "children": [
                {"copy": "Text - Quiet", "set": {"Localize._term": "Window/MapInfoPanal/CurrIncome"}},
                {"copy": "Text - Number", "set": {"Label._text": "<sprite name=soft> 12.5 a"}},
                {"copy": "Text - Body", "set": {"Localize._term": "Window/BuildingDetail/Automating"}}]},
            {"copy": "Button - Round", "set": {"Icon/Image._sprite": "sign-right"}}]},
        {"copy": "Card - Row", "set": {"Icon/Image._sprite": "soft", "Tile/Image._color": "#FFDF94",
            "Name/Localize._term": "Window/BuildingUpgrade/IncomeView", "Note/Localize._term": "Window/BuildingUpgrade/NextStep"},
         "inside": {"Body": {"children": [{"copy": "Bar", "set": {"_txtValue/Label._text": "17 / 25"}}]}},
         "children": [{"copy": "Button - Hold", "name": "Buy",
            "set": {"_lbTitle/Localize._term": "Window/BuildingDetail/Upgrade", "Price/Label._text": "<sprite name=soft> 250"}}]},
        {"copy": "Card - Row", "set": {"Icon/Image._sprite": "icon-clock",
            "Name/Localize._term": "Window/ImproveProductionBonus/Launch", "Note/Localize._term": "Window/BuildingUpgrade/NextStep"},
         "inside": {"Body": {"children": [{"copy": "Bar", "set": {"_txtValue/Label._text": "1 / 50", "_imgFill/Image._color": "#7CCFC4"}}]}},
         "children": [{"copy": "Button - Hold", "name": "TooDear",
            "set": {"_lbTitle/Localize._term": "Window/BuildingDetail/Upgrade", "Price/Label._text": "<sprite name=soft> 999.9 ab"}}]},
        {"copy": "Card - Row", "set": {"Icon/Image._sprite": "icon-map", "Tile/Image._color": "#B99AE0",
            "Name/Localize._term": "Manager/Wren", "Note/Localize._term": "Window/BuildingDetail/HireToAutomate"},
         "children": [{"copy": "Button - Blue", "name": "News", "rect": {"size": [400, 162]},
            "set": {"_lbTitle/Localize._term": "Window/ManagerDetail/FirstLevelUpgradeBtn"}}]}]}}}})";

// Copies of this override Tile, Name and Tag by path, so those names have to stay. Tag starts
// inactive and a copy turns it on through inside. The button is switched the other way round, with
// its price shown and its title hidden. The widths belong together: the card's 400 and the Body's
// -64 give the 336 of tile and button.
constexpr auto Offer = R"({"object": {
    "copy": "Card", "name": "Item", "rect": {"anchor": "center", "size": [400, 0]}, "column": {"pad": 40}, "inside": {
    "Body": {"rect": {"size": [-64, 0]}, "column": {"gap": 16}, "children": [
        {"copy": "Tile", "rect": {"size": [336, 336]},
         "children": [{"copy": "Tag", "active": false, "rect": {"anchor": "top-left", "pos": [-12, 12]}, "set": {"Text/Label._text": "−30%"}}]},
        {"copy": "Text - Name", "name": "Name", "set": {"Label._size": 44}},
        {"copy": "Button - Green", "rect": {"size": [336, 162]}, "inside": {"Price": {"active": true}, "_lbTitle": {"active": false}},
         "set": {"Price/Label._text": "<sprite name=pearl> 40"}}]}}}})";

// First is the tab that the test makes non-interactable, and News the one that gets a badge. The
// second offer turns on the Tag that Offer leaves inactive. The list is kept at a height of 600,
// too low for its three cards: the test expects Last/Tile to be out of reach until the list has
// been dragged, so fewer cards or a higher list would break that check.
constexpr auto Shop = R"({"object": {
    "copy": "Popup", "name": "Sample", "with": [{"type": "SampleView"}], "set": {"TitleWidget._term": "Window/InsufficientFunds/Oops"},
    "inside": {"Body": {"children": [
        {"copy": "Well", "children": [
            {"copy": "Tab", "name": "First", "set": {"_lbTitle/Localize._term": "currency-Soft-Term"}},
            {"copy": "Tab", "set": {"_lbTitle/Localize._term": "currency-Hard-Term"}},
            {"copy": "Tab", "name": "News", "set": {"_lbTitle/Localize._term": "currency-Upgrade-Term"}}]},
        {"copy": "Strip", "children": [
            {"copy": "SampleOffer", "set": {"Tile/Icon/Image._sprite": "Chest-Large", "Name/Localize._term": "Window/GetReward/ibTitle"}},
            {"copy": "SampleOffer", "inside": {"Tag": {"active": true}},
             "set": {"Tile/Icon/Image._sprite": "currency-Upgrade", "Tile/Image._color": "#FFDF94", "Name/Localize._term": "currency-Upgrade-Term"}},
            {"copy": "SampleOffer",
             "set": {"Tile/Icon/Image._sprite": "currency-Hard", "Tile/Image._color": "#B99AE0", "Name/Localize._term": "currency-Hard-Term"}}]},
        {"copy": "Heading", "set": {"Text/Localize._term": "PushNotification/ComeBack12/Title"}},
        {"copy": "List", "rect": {"size": [0, 600]}, "inside": {"_content": {"children": [
            {"copy": "Card - Row", "set": {"Icon/Image._sprite": "currency-Scores", "Tile/Image._color": "#4A90D9",
                "Name/Localize._term": "currency-Scores-Term", "Note/Localize._term": "PushNotification/FreeChest/Body"},
             "children": [{"copy": "Button - Orange", "rect": {"size": [480, 162]}, "inside": {"Icon": {"active": true}},
                "set": {"_lbTitle/Localize._term": "Finance/VideoPrice", "Icon/Image._sprite": "icon-video"}}]},
            {"copy": "Card - Row", "set": {"Icon/Image._sprite": "currency-Activity", "Tile/Image._color": "#5DB36A",
                "Name/Localize._term": "currency-Activity-Term", "Note/Localize._term": "PushNotification/ComeBack12/Body"},
             "children": [{"copy": "Button - Round", "set": {"Icon/Image._sprite": "sign-check", "_content/Image._color": "#4DAE62", "Lip/Image._color": "#33834A"}}]},
            {"copy": "Card - Row", "name": "Last", "set": {"Icon/Image._sprite": "icon-lock", "Tile/Image._color": "#D5D2C6",
                "Name/Localize._term": "Window/MapInfoPanal/SecretFarm", "Note/Localize._term": "Window/Order/NoResources"}}]}}}]}}}})";

// Pressed is held down while its picture is taken and TooDear is made non-interactable, so one
// picture shows both states beside the usual one. The buttons of a strip share its width through
// grow, which leaves their titles little room. The green button with a price keeps its title too,
// unlike the one in Offer, and its strip is set to a height of 186. The bar's 820 / 1200 is about
// the 0.68 that Open sets.
constexpr auto Buttons = R"({"object": {
    "copy": "Popup", "name": "Sample", "with": [{"type": "SampleView"}], "set": {"TitleWidget._term": "Window/MissionCompleted/Title"},
    "inside": {"Body": {"column": {"gap": 36}, "children": [
        {"copy": "Card", "inside": {"Body": {"children": [
            {"copy": "Text - Title", "set": {"Localize._term": "PushNotification/ComeBack50/Title"}},
            {"copy": "Text - Body", "set": {"Localize._term": "PushNotification/ComeBack50/Body"}},
            {"copy": "Bar", "set": {"_txtValue/Label._text": "<sprite name=wind> 820 / 1200", "_imgFill/Image._color": "#8FD36B"}},
            {"copy": "Strip", "children": [
                {"copy": "Counter", "set": {"Icon/Image._sprite": "cog", "Amount/Label._text": "128"}},
                {"copy": "Counter", "set": {"Icon/Image._sprite": "star", "Amount/Label._text": "999.9 ab"}}]}]}}},
        {"copy": "Strip", "children": [
            {"copy": "Button - Green", "name": "Pressed", "grow": 1, "set": {"_lbTitle/Localize._term": "Window/Order/AcceptOrder"}},
            {"copy": "Button - Blue", "name": "News", "grow": 1, "set": {"_lbTitle/Localize._term": "Window/QuestPanel/NextLevel"}}]},
        {"copy": "Strip", "children": [
            {"copy": "Button - Orange", "grow": 1, "inside": {"Icon": {"active": true}},
             "set": {"_lbTitle/Localize._term": "Window/Order/MuiltipliedReward", "Icon/Image._sprite": "icon-video"}},
            {"copy": "Button - Red", "grow": 1, "set": {"_lbTitle/Localize._term": "Window/Settings/Quality/High"}}]},
        {"copy": "Strip", "children": [
            {"copy": "Button - Green", "grow": 1, "rect": {"size": [0, 186]}, "inside": {"Price": {"active": true}},
             "set": {"_lbTitle/Localize._term": "Finance/NoAds/Activate", "Price/Label._text": "<sprite name=cog> 75"}},
            {"copy": "Button - Orange", "name": "TooDear", "grow": 1, "rect": {"size": [0, 186]}, "inside": {"Icon": {"active": true}},
             "set": {"_lbTitle/Localize._term": "Window/ImproveProductionBonus/Launch", "Icon/Image._sprite": "icon-lock"}}]}]}}}})";

// Has no SampleView, so the test places it directly and not through Open. The anchors span the
// full width at the bottom edge, and the pivot sits at the bottom centre. The text grows to take
// the width that is left, which keeps Left and Right at the two ends, where a tooltip over them
// could easily stick out of the screen.
constexpr auto Panel = R"({"object": {
    "copy": "Strip", "name": "Panel", "rect": {"anchor": [0, 0, 1, 0], "pivot": [0.5, 0]}, "row": {"pad": 48}, "children": [
        {"copy": "Button - Round", "name": "Left", "set": {"Icon/Image._sprite": "icon-map"}},
        {"copy": "Text - OverScene", "grow": 1, "set": {"Localize._term": "Window/Order/StorageWaitOrderTitle"}},
        {"copy": "Counter", "set": {"Icon/Image._sprite": "wind", "Amount/Label._text": "820"}},
        {"copy": "Button - Round", "name": "Right", "set": {"Icon/Image._sprite": "sign-plus"}}]}})";

// Registered under the path of the chest tooltip, not as a layout, and its SampleHint answers with
// the type ChestDescription. The test never places it itself: it asks TooltipManager to show a
// hint and then looks for Tooltip/_bubble.
constexpr auto Hint = R"({"labels": ["Tooltip"], "object": {
    "copy": "Tooltip", "with": [{"type": "SampleHint"}], "inside": {"Body": {"children": [
        {"copy": "Text - Name", "set": {"Localize._term": "PushNotification/FreeChest/Title"}},
        {"copy": "Text - Quiet", "set": {"Localize._term": "PushNotification/FreeChest/Body"}},
        {"copy": "Text - Name", "set": {"Label._text": "<sprite name=cog> 5–10    <sprite name=pearl> 1"}}]}}}})";

} // namespace KitSamples

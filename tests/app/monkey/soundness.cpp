#include "app/monkey/soundness.h"

#include "bonuses/offline/offline_income_model.h"
#include "buildings/model/manager_components.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/finance/finance_model.h"
#include "economy/notices/notice_controller.h"
#include "ecs/contexts/game_context.h"
#include "ecs/contexts/system_context.h"
#include "engine/canvas/graphics/label.h"
#include "framework/flow/loading_screen.h"
#include "framework/state/game_tags_model.h"
#include "game/missions/components.h"
#include "game/saving/mission_components.h"
#include "game/saving/tutorial_components.h"
#include "game/world/game_tags.h"
#include "guides/pointing/tutorial_arrow.h"
#include "harness/real_game.h"
#include "scene/camera/camera_move.h"
#include "ui/effects/ui_material_replace.h"
#include "ui/locker/screen_locker.h"
#include "ui/screens/main_screen_mark.h"
#include "ui/screens/screen_manager.h"

#include <algorithm>
#include <array>
#include <regex>

using namespace Client;

namespace Soundness {

// A negative amount or time, what is no number, or a placeholder that nobody has filled. Percentages may be negative.
static bool IsNonsense(const std::string& text) {
    static const std::regex nonsense(R"((^|[ >:/])-\d[^%]*$|\b(nan|NaN|inf|Infinity)\b|\{\d)");
    return text.find_first_of("-nN{") != text.npos && std::regex_search(text, nonsense);
}

std::string Fault(RealGame& game) {
    if (const std::vector<std::string> errors = game.TakeErrors(); !errors.empty()) return errors.front();
    if (!IsOnIsland(game)) return "";
    for (const GameResourceId& id : {GameResourceId::SoftCurrency, GameResourceId::HardCurrency,
             GameResourceId::UpgradeCurrency, GameResourceId::ActivityCurrency, GameResourceId::Scores})
        if (game.Get<FinanceModel>().Get(id) < 0) return "A negative amount of " + id.Id();
    for (const Entity& manager : game.Get<GameContext>().AllOf<CCardCount>())
        if (manager.GetValue<CCardCount>() < 0) return "A negative number of cards";
    for (const auto& label : game.Get<UIRootView>().Object().FindBelow<Engine::Label>(Engine::Hidden::Skip))
        if (IsNonsense(label->Text())) return label->Object().FullPath() + " shows '" + label->Text() + "'";
    return "";
}

std::string Unrest(RealGame& game) {
    if (!IsOnIsland(game) || game.Get<ILoadingView>().IsVisible()) return "the loading screen stays";
    if (IsInTutorialStep(game)) return "a step of the tutorial does not end";
    if (game.Get<ScreenManager>().Stack().size() > 1) return "a window cannot be left";
    if (game.Get<ScreenLocker>().IsLocked()) return "the screen stays locked";
    if (game.Get<NoticeController>().HasNotices()) return "a notice goes on waiting";
    if (!game.Get<GameContext>().Has<CCanNotify>()) return "the welcome does not end";
    if (Clock::TimeScale() != 1) return "time runs at another speed";
    if (!Engine::Camera::Main() || !Engine::TouchInput::IsOn()) return "the island is switched off";
    if (game.Get<CameraMove>().IsMoved()) return "the camera does not come to rest";
    if (const auto over = Engine::Pointer::HitsAt(Vec2(Engine::App::ScreenSize) / 2.f);
        !over.empty() && over[0]->Tm().IsBelow(game.Get<UIRootView>().Tm()))
        return over[0]->Object().FullPath() + " covers the island";

    const auto& tags = game.Get<GameTagsModel>();
    if (tags.Has(GameTags::TutorialSaveEnabled) && !IsSaving(game)) return "saving stays off";
    if (!tags.Has(GameTags::TutorialCompleted)) return "";
    if (!IsSaving(game)) return "the tutorial has ended without saving";
    if (RealGame::Find<UIMaterialReplace>("MainView/../_btSettings")->IsReplaced()) return "the buttons stay grey";
    if (game.Get<OfflineIncomeModel>().Unpaid().CountedOfflineTimeSec > 0) return "the time away is not paid";
    return "";
}

bool IsOnIsland(RealGame& game) {
    return game.HasStarted() && Engine::Scenes::Services() && !game.Get<SystemContext>().Has<CMissionChanging>() &&
           game.Get<ScreenManager>().IsInStack<IMainScreen>();
}

bool IsInTutorialStep(RealGame& game) { return game.Get<GameContext>().Has<CActiveTutorialStep>(); }

bool IsSaving(RealGame& game) { return game.Get<GameContext>().Has<CSerializationByTimer>(); }

bool IsArrowShown(RealGame& game) { return game.Get<TutorialArrow>().Tip() || RealGame::IsShown("TutorialArrow3D"); }

bool IsArrowAtMainButton(RealGame& game) {
    const auto tip = game.Get<TutorialArrow>().Tip();
    return tip && std::ranges::any_of(std::array{"Map", "Orders"}, [&](const std::string& name) {
        const auto corners = Engine::RectTransform::Of(ByName::One("MainView/../" + name + "/Button")).WorldCorners();
        return glm::distance(*tip, Vec2(corners[1])) < glm::distance(corners[0], corners[2]);
    });
}

} // namespace Soundness

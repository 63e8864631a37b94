/*
 * Turns a notice about a manager into the arguments of the rewards window and returns that
 * window's task. A new manager gets texts chosen by the card's colour; a raised one gets the level
 * and a line comparing the multipliers. The function is no coroutine, so the notice is read in
 * full before it returns.
 */
#include "screens/managers/rewards/manager_notice_processor.h"

#include "buildings/managers/manager_cards.h"
#include "buildings/managers/manager_queries.h"
#include "core/types/enums.h"
#include "economy/finance/resources/game_resource_service.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"
#include "shop/rewards/get_rewards_screen.h"

namespace Client {

Task<> ManagerNoticeProcessor::NotifyAsync(const ManagerNotice& notice, CancellationToken token) {
    using LocalizationHelper::GetTranslation;
    if (!notice.Manager) return {}; // it waited while its mission ended

    const ManagerDefinition& manager = *GetManagerDef(*notice.Manager);
    const std::string name = GetTranslation(manager.NameTerm);
    // The reward is made for display, with the manager's id and zero in place of a number of
    // cards.
    GetRewardsArgs args{.Reward = std::make_shared<ManagersCardReward>(manager.Id, 0)};
    if (notice.IsNew) {
        const std::string colour = Enums::Name(manager.CardColorType);
        // The colour goes into the key before translation, the name into the translated text after
        // it. A colour named Red would look up Window/Reward/NewManager/Red/Title, so each colour
        // needs its own pair of terms.
        args.TitleText = GetTranslation(Text::Format(NewManagerTitleTerm, colour));
        args.DescText = GetTranslation(Text::Format(NewManagerDescTerm, colour), name);
    } else {
        const int level = notice.Manager->GetValue<CManagerLevel>();
        const std::string coin = RichTag::Sprite(_resources.GetSymbol(GameResourceId::SoftCurrency));
        args.TitleText = GetTranslation(UpgManagerTitleTerm, name, level);
        args.DescText = GetTranslation(UpgManagerDescTerm, name, level);
        // Going from 2 to 4 reads: coin x2, arrow, coin x4. The coin's tag is used twice through
        // {0}.
        args.DescExText = Text::Format(
            "{0}x{1} {2} {0}x{3}", coin, notice.PreviousMultiplier, RichTag::Sprite("arrow"), notice.CurrentMultiplier);
    }
    return _screens.ShowAndWaitAsync<GetRewardsScreen>(std::move(args), std::move(token));
}

} // namespace Client

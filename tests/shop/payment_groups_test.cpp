/*
 * Checks how payments sort a player into a group. Payments are announced through the ItemPaid
 * event without buying anything, and the result is read from the components of the entity that
 * holds CSmartOfferData. The second test covers the rule for averages alone, without a game.
 */
#include "economy/catalogue/bank_item_controller.h"
#include "ecs/contexts/system_context.h"
#include "shop/payment_groups/money_price.h"
#include "shop/payment_groups/payment_group_controller.h"
#include "shop/payment_groups/smart_offers_ecs_model.h"
#include "shop/shop_test.h"

using namespace Client;
using namespace std::chrono_literals;

namespace {

struct SampleMoneyPrice : IMoneyPrice {
    explicit SampleMoneyPrice(float amount) { Amount = amount; }
};

class PaymentGroups : public ShopTest {
protected:
    QEcs::Entity& Payer() { return *_game.Get<QEcs::SystemContext>().GetSingleEntity<CSmartOfferData>(); }
    PaymentGroup Group() { return Payer().GetValue<CUserPaymentGroup>(); }
    void Pay(PricePtr price) {
        // Works on a copy, so the definition keeps its own price.
        BankItemDefinition item = *Configs().Get<BankItemDefinition>(DbEntityId("201"));
        item.Price = std::move(price);
        _game.Get<BankItemController>().ItemPaid.Raise(item);
    }
};

TEST_F(PaymentGroups, FollowWhatThePlayerHasPaidAndWhen) {
    _game.Start();
    _game.Get<PaymentGroupController>().Init(); // as after a full reload
    Pay(std::make_shared<FreePrice>());
    EXPECT_EQ(Group(), PaymentGroup::Low);

    Pay(std::make_shared<SampleMoneyPrice>(2.99f));
    Pay(std::make_shared<SampleMoneyPrice>(4.99f));
    // The free item is not recorded as a payment: two entries remain, and (2.99 + 4.99) / 2 =
    // 3.99.
    EXPECT_EQ(Payer().GetExisting<CSmartOfferData>().Value.size(), 2u);
    EXPECT_FLOAT_EQ(Payer().GetValue<CAverageCheck>(), 3.99f);
    EXPECT_EQ(Group(), PaymentGroup::Middle);

    // Raises the average to 27.98 / 3, about 9.33, and the group with it. The restart shows that
    // the group is kept.
    Pay(std::make_shared<SampleMoneyPrice>(20));
    _game.Restart();
    EXPECT_EQ(Group(), PaymentGroup::High);

    _game.Minimise();
    _game.Pass(15 * 24h);
    // Time alone changes nothing while the game is minimised. The group is worked out again on
    // coming back, when fifteen days have gone by.
    EXPECT_EQ(Group(), PaymentGroup::High);
    _game.ComeBack();
    EXPECT_EQ(Group(), PaymentGroup::Middle);
}

TEST(UserType, FitsAveragesByItsBounds) {
    const struct {
        int Min, Max;
        float Average;
        // The upper bound belongs to the range: 2 to 5 takes 5 and refuses 6. With both bounds at
        // 0, only an average of 0 fits.
        bool Fits;
    } cases[] = {{0, 0, 0, true}, {0, 0, 1, false}, {1, 5, 1, true}, {2, 5, 1, true}, {1, 5, 1.5f, true},
        {2, 5, 1.5f, false}, {2, 5, 2, false}, {2, 5, 5, true}, {2, 5, 6, false}, {10, 0, 0.5f, true},
        {10, 0, 50, true}};
    for (const auto& one : cases) {
        UserTypeDefinition rule;
        rule.MinPay = one.Min;
        rule.MaxPay = one.Max;
        // Prints the bounds and the average, since a failure in the loop would not tell which row
        // it was.
        EXPECT_EQ(rule.FitsPay(one.Average), one.Fits) << one.Min << " to " << one.Max << ": " << one.Average;
    }
}

} // namespace

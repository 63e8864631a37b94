/*
 * Tells the TypeRegistry about the catalogue's records: the items and their categories, the looks
 * of offers, the filters, the saved last chances and the components. A description ties a C++ type
 * to a full name, often with an id, and ties its members to names of their own. DescribeCatalogue
 * runs the groups one after another, and within a group the bases declared for the catalogue come
 * before the types that name them. The filters go through DescribeFilter, which works out their
 * name and base; the other records spell both out.
 */
#include "data/definitions/references.h"
#include "economy/catalogue/bank_item_definition.h"
#include "economy/catalogue/filters/marker_filters.h"
#include "economy/catalogue/filters/place_filters.h"
#include "economy/catalogue/filters/player_filters.h"
#include "economy/catalogue/filters/timed_filters.h"
#include "economy/catalogue/last_chance/last_chance_components.h"
#include "economy/catalogue/last_chance/last_chance_model.h"
#include "economy/finance/resources/resource_definition.h"
#include "economy/floor.h"
#include "ecs/components/describe_components.h"

namespace Client {

namespace {

// The names are literals beside pointers to members, so renaming a member in C++ leaves its
// described name alone. A new member of an item stays unknown to the registry until it gets a line
// here.
void DescribeBankItems(TypeRegistry& types) {
    const std::string space = "Vantor.Client.Finance.Definitions.";
    using Item = BankItemDefinition;
    types.Describe<Item>(space + "BankItemDefinition", "4140eca6-7d60-48dd-a2fb-795da3542350")
        .Base<IDbEntity>()
        .Member("Id", &Item::Id)
        .Member("ShopType", &Item::ShopType)
        .Member("ViewFilters", &Item::ViewFilters)
        .Member("ViewId", &Item::ViewId)
        .Member("Price", &Item::Price)
        .Member("Rewards", &Item::Rewards)
        .Member("Offer", &Item::Offer)
        .Member("Window", &Item::Window)
        .Member("FakeDiscount", &Item::FakeDiscount)
        .Member("CategoryId", &Item::CategoryId)
        .Member("TitleTerm", &Item::TitleTerm)
        .Member("DescriptionTerm", &Item::DescriptionTerm)
        .Member("MultiplierFirstPurchase", &Item::MultiplierFirstPurchase)
        .Member("BadgeTagId", &Item::BadgeTagId);
    // The mark stands right after GameResourcesId, the member that refers to a ResourceDefinition.
    // Keep the two together when members are added.
    types.Describe<BankCategoryDefinition>(space + "BankCategoryDefinition", "ba2c8b14-ac7d-4797-acd0-7a75d245001f")
        .Base<IDbEntity>()
        .Member("Id", &BankCategoryDefinition::Id)
        .Member("GameResourcesId", &BankCategoryDefinition::GameResourcesId)
        .Mark(ForeignKey{typeid(ResourceDefinition)});
}

void DescribeOfferLooks(TypeRegistry& types) {
    const std::string space = "Vantor.Client.Finance.Definitions.";
    // The constructor of this base is protected, so there are only objects of the kinds below. It
    // goes without an id, while each kind has one. The three members are described once, here, as
    // the kinds add none of their own.
    types.Describe<IOfferDefinition>(space + "IOfferDefinition")
        .Member("Image", &IOfferDefinition::Image)
        .Member("Prefab", &IOfferDefinition::Prefab)
        .Member("Order", &IOfferDefinition::Order);
    types.Describe<GenericOfferDefinition>(space + "GenericOfferDefinition", "e88a25a7-8042-4644-aafd-712eabc7ce83")
        .Base<IOfferDefinition>();
    types.Describe<OfferWithLabelDefinition>(space + "OfferWithLabelDefinition", "5dc1b064-d142-49e1-a918-2cd512406d0b")
        .Base<IOfferDefinition>();

    using Generic = GenericOfferWindowDefinition;
    using Bonus = OfferBonusWindowDefinition;
    using Pack = OfferPackWindowDefinition;
    // Unlike the base of the buttons this one has no members. Generic and Bonus each declare their
    // own Image, DescTerm and InfoTerm, so these are described for both.
    types.Describe<IOfferWindowDefinition>(space + "IOfferWindowDefinition");
    types.Describe<Generic>(space + "GenericOfferWindowDefinition", "62d1b70e-d62b-40b5-99d8-50eb455e6028")
        .Base<IOfferWindowDefinition>()
        .Member("Image", &Generic::Image)
        .Member("DescTerm", &Generic::DescTerm)
        .Member("InfoTerm", &Generic::InfoTerm);
    types.Describe<Bonus>(space + "OfferBonusWindowDefinition", "6894635e-cd8c-45e8-9710-480aff01b244")
        .Base<IOfferWindowDefinition>()
        .Member("Image", &Bonus::Image)
        .Member("DescTerm", &Bonus::DescTerm)
        .Member("InfoTerm", &Bonus::InfoTerm)
        .Member("ChestView", &Bonus::ChestView)
        .Member("ShowChest", &Bonus::ShowChest);
    // DiscountTerm and FakeMult also occur in FakeDiscountDefinition, but the two types are not
    // related: a change to the members of one has to be repeated in the other if it is meant for
    // both.
    types.Describe<Pack>(space + "OfferPackWindowDefinition", "c9f2dbcf-8ded-4c0e-9071-2756e6861389")
        .Base<IOfferWindowDefinition>()
        .Member("BgColor", &Pack::BgColor)
        .Member("DiscountTerm", &Pack::DiscountTerm)
        .Member("FakeMult", &Pack::FakeMult);
    // Without members, its type alone tells it from the other windows.
    types
        .Describe<BankChestWindowDefinition>(
            space + "BankChestWindowDefinition", "a8470266-db33-4503-b3b4-cd3bb0513e8c")
        .Base<IOfferWindowDefinition>();

    // Has no base, as it is not a kind of window: an item holds it in a member of its own, beside
    // Window.
    types.Describe<FakeDiscountDefinition>(space + "FakeDiscountDefinition", "ef8c3d13-d4d7-455c-86d4-7d5244d5b656")
        .Member("DiscountTerm", &FakeDiscountDefinition::DiscountTerm)
        .Member("FakeMult", &FakeDiscountDefinition::FakeMult);
}

// DescribeFilter puts the name of the class behind this. So a filter that is renamed in C++ gets
// another described name, which is not so for the records above with their literals.
constexpr auto ViewFilterSpace = "Vantor.Client.Finance.Definitions.ViewFilters.";

// Chooses the base while compiling: a filter derived from IViewFilterHasDuration is described
// under that, any other under IViewFilter, so a new filter needs no word about its base. The
// description is returned so that the caller can add members to it.
template <class T> TypeDescription<T> DescribeFilter(TypeRegistry& types, std::string_view typeId = {}) {
    using Base = std::conditional_t<std::derived_from<T, IViewFilterHasDuration>, IViewFilterHasDuration, IViewFilter>;
    return types.Describe<T>(ViewFilterSpace + TypeName<T>(), typeId).template Base<Base>();
}

void DescribeViewFilters(TypeRegistry& types) {
    // The two bases are described by hand, because DescribeFilter would name each of them as its
    // own base.
    types.Describe<IViewFilter>(ViewFilterSpace + TypeName<IViewFilter>());
    types.Describe<IViewFilterHasDuration>(ViewFilterSpace + TypeName<IViewFilterHasDuration>()).Base<IViewFilter>();

    DescribeFilter<AlwaysDisplayViewFilter>(types, "79322390-8c98-4427-a689-d199832f435b");
    DescribeFilter<ShowInOfferPanelViewFilter>(types, "e745afe9-f9f2-46f9-abdc-4fc8e1de542b");
    DescribeFilter<ShowAfterAllBuildingViewFilter>(types, "f6287a7e-15f6-45df-bf7f-0a1592f8bca3");
    DescribeFilter<ResetAfterEventViewFilter>(types, "bebe4d29-665b-447a-8e03-7dfdc9363595");
    DescribeFilter<SpecialManagerLevelOfferViewFilter>(types, "3f47cfa9-24df-45c1-965e-6a185989299d")
        .Member("MinMission", &SpecialManagerLevelOfferViewFilter::MinMission)
        .Member("MaxMission", &SpecialManagerLevelOfferViewFilter::MaxMission);

    DescribeFilter<FromLevelViewFilter>(types, "2d3d5835-26d9-46ee-a400-13dcaa19d3ec")
        .Member("MissionNumber", &FromLevelViewFilter::MissionNumber);
    DescribeFilter<OnLevelViewFilter>(types, "2da139bc-308e-4c6d-bb36-16bf84389e3d")
        .Member("MissionNumber", &OnLevelViewFilter::MissionNumber);
    DescribeFilter<OnLocationViewFilter>(types).Member("LocationId", &OnLocationViewFilter::LocationId);
    DescribeFilter<LocationTypeViewFilter>(types, "77f59da3-64ef-4133-8f4b-4429265045a3")
        .Member("LocationType", &LocationTypeViewFilter::LocationType);
    DescribeFilter<HideInBankViewFilter>(types, "65f2a123-acfe-4f46-9b5b-dd14a0b976a2");

    // Here one item refers to another: the mark says that Item is the id of a BankItemDefinition.
    DescribeFilter<IfNotPurchasedViewFilter>(types, "4456d44b-d887-4ad1-917f-0a6547bd6287")
        .Member("Item", &IfNotPurchasedViewFilter::Item)
        .Mark(ForeignKey{typeid(BankItemDefinition)});
    DescribeFilter<OneTimePurchaseViewFilter>(types, "335d9fed-1e6e-408f-906b-ec897e6750d0");
    DescribeFilter<OnlyWhenEnabledViewFilter>(types, "98f169e8-6779-4b97-bd2e-4a1635833888")
        .Member("Tag", &OnlyWhenEnabledViewFilter::Tag);
    DescribeFilter<UserPaymentGroupViewFilter>(types, "a5edd816-22fd-418d-8e5e-c1fdb18d13d5")
        .Member("PaymentGroup", &UserPaymentGroupViewFilter::PaymentGroup);

    // The description of IViewFilterHasDuration has no members, so each filter that works with a
    // duration adds this one itself. NextDayTimeoutViewFilter and OneDayPurchaseCountViewFilter go
    // without it, which fits CheckCatalogue: it asks neither of them for a duration.
    const auto duration = &IViewFilterHasDuration::DurationSec;
    DescribeFilter<LimitedTimeOfferViewFilter>(types, "d95b0ca1-9bde-49d1-ad41-34028b5c3cc6")
        .Member("DurationSec", duration);
    DescribeFilter<HasLastChanceViewFilter>(types, "182473d8-38c5-46b3-9577-c0b8c78ab97c")
        .Member("DurationSec", duration);
    DescribeFilter<TimeoutAfterBuyViewFilter>(types, "54213e2c-a230-4558-a777-1e94b045c07a")
        .Member("DurationSec", duration);
    DescribeFilter<NextDayTimeoutViewFilter>(types, "de8c1ddb-e9b4-4784-8336-57d0783806b6");
    DescribeFilter<OneDayPurchaseCountViewFilter>(types, "451cca5d-5c0d-4fa7-bcad-8c99c2594a66")
        .Member("Count", &OneDayPurchaseCountViewFilter::Count);
}

void DescribeLastChance(TypeRegistry& types) {
    // The entries of LastChanceWasShowed are of this type. It comes from a template, so this pair
    // of key and value needs a description of its own.
    KeyValueItem<DbEntityId, bool>::Describe(types);
    // SegmentId, which LastChanceModel fills and compares, is a member of the base and so has no
    // line here.
    types
        .Describe<LastChanceStorage>("Vantor.Client.Finance.Model.MissionModel.Storage.LastChanceStorage",
            "c310688f-c6b7-406e-a187-831fa3a938c7")
        .Base<ILocationStorageSegment>()
        .Member("LastChanceWasShowed", &LastChanceStorage::LastChanceWasShowed);
    // The context has to be the one that the components are used in: LastChanceModel reads and
    // sets CLastChanceAll in the game context.
    DescribeComponents<CLastChanceAll, CLastChanceToShow, CNotifyScreen, CNotifyInFaceCanShow, CCanNotify>(
        types, "Vantor.Client.Finance.Definitions.Components", In::Game);
}

} // namespace

// A new group of types has to be called from here, or the registry does not hear of it.
void DescribeCatalogue(TypeRegistry& types) {
    DescribeBankItems(types);
    DescribeOfferLooks(types);
    DescribeViewFilters(types);
    DescribeLastChance(types);
    // Stands apart from the components of the last chances because GetPaymentGroup looks for it in
    // the system context.
    DescribeComponents<CUserPaymentGroup>(types, "Vantor.Client.Finance.Definitions.Components", In::System);
}

} // namespace Client

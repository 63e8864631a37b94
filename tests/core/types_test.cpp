/*
 * Checks a registry in which C++ classes are described by hand with their names, members and
 * bases. The fixture describes three small classes afresh for each test, and the tests then ask
 * the registry for member lists, lookups, new objects and casts. Ware has two polymorphic bases,
 * so reaching a member of the second one needs an adjusted pointer.
 */
#include "base/error.h"
#include "core/types/types.h"

#include <gtest/gtest.h>

using namespace Vantor;

namespace {

struct Priced {
    virtual ~Priced() = default;
    int Price = 4;
};

struct Named {
    virtual ~Named() = default;
    std::string Name;
};

enum class Size { Small, Big = 7 };

struct Shelf {};

// Priced is the second base, so a pointer to a Ware and one to its Priced part usually differ.
// That makes wrong base offsets show up in the tests.
struct Ware : Named, Priced {
    Size Size = Size::Big;
    std::vector<std::unique_ptr<Priced>> Parts;
    const Shelf* Place = nullptr;
};

struct IsId {
    std::string Of;
};

class Types : public testing::Test {
protected:
    Types() {
        _types.Describe<Priced>("Shop.Priced").Member("Price", &Priced::Price);
        _types.Describe<Named>("Shop.Named").Member("Name", &Named::Name).Mark(IsId{"Ware"});
        _types.Describe<Ware>("Shop.Ware", "e5937fac-30e9-4ae2-ac3d-03c99980cb90")
            .Base<Named>()
            .Base<Priced>()
            .Member("Size", &Ware::Size)
            .Member("Parts", &Ware::Parts)
            .Computed("Place", &Ware::Place);
    }

    TypeRegistry _types;
};

} // namespace

TEST_F(Types, MembersComeOwnFirstThenThoseOfEachBase) {
    // Bases follow in the order of the Base calls. The JSON name is the described name with a
    // small first letter, so "Price" becomes "price".
    std::vector<std::string> names;
    for (const Member& member : _types.Get<Ware>().Members()) names.push_back(member.JsonName);
    EXPECT_EQ(names, (std::vector<std::string>{"size", "parts", "place", "name", "price"}));

    Ware ware;
    ware.Price = 12;
    const Member* price = _types.Get<Ware>().FindMember("Price");
    ASSERT_TRUE(price);
    // Of turns the address of the whole Ware into that of the member, across the base. Fresh gives
    // an object with default values, so the 12 set above does not show there and 4 comes back.
    EXPECT_EQ(price->Value->GetInteger(price->Of(&ware)), 12);
    EXPECT_EQ(price->Value->GetInteger(price->Of(_types.Get<Ware>().Fresh())), 4);
    EXPECT_EQ(_types.Get<Ware>().FindMember("Name")->Get<IsId>()->Of, "Ware");
}

TEST_F(Types, AreFoundByNameIdAndBase) {
    const Type& ware = _types.Get<Ware>();
    EXPECT_EQ(ware.ShortId(), "#rH+T5ekw4kqsPQPJmYDLkA==");
    EXPECT_EQ(_types.FindShortId(ware.ShortId()), &ware);
    EXPECT_EQ(_types.GetType("shop.WARE"), &ware);
    EXPECT_EQ(_types.GetType(""), nullptr);
    EXPECT_THROW(_types.GetExistingType("Shop.Wares"), KeyNotFoundError);
    // The name is given without its namespace and in another case. Named is described too, but
    // does not derive from Priced and is therefore not found.
    EXPECT_EQ(_types.FindBelow(_types.Get<Priced>(), "ware"), &ware);
    EXPECT_EQ(_types.FindBelow(_types.Get<Priced>(), "named"), nullptr);
}

TEST_F(Types, AClassIsFoundBelowItsBaseWhateverItsConstructorWants) {
    struct Offer : Priced {
        virtual void Show() = 0;
    };
    struct Bargain : Offer {
        explicit Bargain(Shelf&) {}
        void Show() override {}
    };
    _types.Describe<Offer>("Shop.Offer").Base<Priced>();
    _types.Describe<Bargain>("Shop.Bargain").Base<Offer>();
    EXPECT_EQ(_types.FindBelow(_types.Get<Priced>(), "bargain"), &_types.Get<Bargain>());
    // Offer derives from Priced as well but is abstract, and the lookup gives null.
    EXPECT_EQ(_types.FindBelow(_types.Get<Priced>(), "Offer"), nullptr);
}

TEST_F(Types, AnObjectIsMadeAndCastByDescriptionAlone) {
    const Type& ware = _types.Get<Ware>();
    // The pointer is untyped. The static_cast below is valid only because CastTo has already moved
    // it to the Priced part, and Destroy needs the pointer that Make returned.
    void* object = ware.Make();
    auto* priced = static_cast<Priced*>(ware.CastTo(_types.Get<Priced>(), object));
    EXPECT_EQ(priced->Price, 4);
    EXPECT_THROW(ware.CastTo(_types.Get<Shelf>(), object), InvalidCastError);
    ware.Destroy(object);
}

TEST_F(Types, FaultyDescriptionsAreReported) {
    EXPECT_EQ(_types.Faults().size(), 1u); // Shelf is mentioned only
    // A class can be described once only, even under a new name, and a name that differs just in
    // case counts as taken.
    EXPECT_THROW(_types.Describe<Ware>("Shop.Ware2"), InvalidOperationError);
    EXPECT_THROW(_types.Describe<IsId>("shop.ware"), InvalidOperationError);

    struct Twice : Named {
        std::string Other;
    };
    // The clash with the inherited Name passes here and is reported when the members are first
    // collected.
    _types.Describe<Twice>("Shop.Twice").Base<Named>().Member("Name", &Twice::Other);
    EXPECT_THROW(_types.Get<Twice>().Members(), InvalidOperationError);
}

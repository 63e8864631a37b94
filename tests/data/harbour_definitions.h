/*
 * Defines a small set of record classes and describes them to a type registry, for tests that load
 * or pack content. Ids are read from JSON, while the pointers beside them are described as
 * computed and filled in afterwards from those ids. Describe has to run on a registry before
 * tables of these classes are read with it.
 */
#pragma once

#include "base/math/big_int.h"
#include "data/definitions/references.h"
#include "data/floor.h"

// A few definitions with every kind of member: boats belong to harbours and carry goods.
namespace Harbours {

using namespace Vantor;

// Harbours and boats point at each other, so one of them must be declared ahead.
struct Boat;

struct Good : IDbEntity {
    int Weight = 1;
};

struct Harbour : IDbEntity {
    // Not read from JSON but gathered from the boats whose HarbourId names this harbour.
    std::vector<const Boat*> Boats;
};

// Boats own their prize through this base, so the destructor must be virtual. The class is
// abstract, so JSON has to name a concrete one.
struct IPrize {
    virtual ~IPrize() = default;
    virtual bool IsCoins() const = 0;
};
struct CoinPrize : IPrize {
    bool IsCoins() const override { return true; }
    BigInt Amount;
};
struct GoodPrize : IPrize {
    bool IsCoins() const override { return false; }
    DbEntityId GoodId;
    const Good* Good = nullptr;
};

struct Hold {
    int Room = 0;
    DbEntityId GoodId;
    const Good* Good = nullptr;
    // Stays -1 until the context numbers the records.
    int Index = -1;
};

struct Boat : IDbEntity {
    int Index = -1;
    DbEntityId HarbourId;
    const Harbour* Harbour = nullptr;
    std::vector<DbEntityId> GoodIds;
    std::vector<const Good*> Goods;
    std::vector<Hold> Holds;
    std::unique_ptr<IPrize> Prize;
};

struct Rules : IDbEntity {
    // There is one set of rules and its row carries no id, so the constructor sets it.
    Rules() { Id = DbEntityId::Single(); }
    float Wind = 1;
};

inline void Describe(TypeRegistry& types) {
    DescribeData(types);
    types.Describe<IPrize>("Harbours.IPrize");
    // The id given here marks the class in packed files, so changing it changes what is written
    // there.
    types.Describe<CoinPrize>("Harbours.CoinPrize", "7d0a3d94-5c4c-4f09-8f0c-4b1a8a0f9c01")
        .Base<IPrize>()
        .Member("Amount", &CoinPrize::Amount);
    types.Describe<GoodPrize>("Harbours.GoodPrize", "7d0a3d94-5c4c-4f09-8f0c-4b1a8a0f9c02")
        .Base<IPrize>()
        .Member("GoodId", &GoodPrize::GoodId)
        .Computed("Good", &GoodPrize::Good)
        .Mark(KeyValue{"GoodId"});
    types.Describe<Good>("Harbours.Good").Base<IDbEntity>().Member("Id", &Good::Id).Member("Weight", &Good::Weight);
    types.Describe<Harbour>("Harbours.Harbour")
        .Base<IDbEntity>()
        .Member("Id", &Harbour::Id)
        .Computed("Boats", &Harbour::Boats)
        .Mark(TableReference());
    // A hold is no record and has no id, yet its references and index are filled in along with the
    // boat that contains it.
    types.Describe<Hold>("Harbours.Hold")
        .Member("Room", &Hold::Room)
        .Member("GoodId", &Hold::GoodId)
        .Computed("Good", &Hold::Good)
        .Mark(KeyValue{"GoodId"})
        .Computed("Index", &Hold::Index)
        .Mark(CalculatedIndex());
    // A Mark applies to the member just before it. The ForeignKey on HarbourId is what the
    // TableReference of Harbour relies on. KeyValue names its id member as text, so renaming
    // HarbourId or GoodIds means changing the text too.
    types.Describe<Boat>("Harbours.Boat")
        .Base<IDbEntity>()
        .Member("Id", &Boat::Id)
        .Member("HarbourId", &Boat::HarbourId)
        .Mark(ForeignKey{typeid(Harbour)})
        .Member("GoodIds", &Boat::GoodIds)
        .Member("Holds", &Boat::Holds)
        .Member("Prize", &Boat::Prize)
        .Computed("Index", &Boat::Index)
        .Mark(CalculatedIndex())
        .Computed("Harbour", &Boat::Harbour)
        .Mark(KeyValue{"HarbourId"})
        .Computed("Goods", &Boat::Goods)
        .Mark(KeyValue{"GoodIds"});
    // Id is left out of the description, unlike in the other records, since the constructor sets
    // it.
    types.Describe<Rules>("Harbours.Rules").Base<IDbEntity>().Member("Wind", &Rules::Wind);
}

} // namespace Harbours

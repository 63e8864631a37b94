#pragma once

#include "bonuses/video/kinds/bonus_definition.h"

namespace Client {

// One for each file of this folder. Every kind stands in its file alone, with all that is special about it.
void DescribeCurrencyBonuses(TypeRegistry& types);
void DescribeManagerCardsBonus(TypeRegistry& types);
void DescribeDriftWasteBonus(TypeRegistry& types);
void DescribeNewOrdersBonus(TypeRegistry& types);
void DescribeShorterCyclesBonuses(TypeRegistry& types);
void DescribeMoreIncomeBonuses(TypeRegistry& types);

} // namespace Client

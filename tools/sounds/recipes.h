/*
 * Declares the recipes: each call takes nothing and hands back a whole sound as a Mix.
 */
#pragma once

#include "synth.h"

namespace Sounds {

Mix Click();
Mix Hold();
Mix Refusal();
Mix WindowIn();
Mix WindowOut();
Mix Coin();
Mix BuildingOpened();
Mix Chest();
Mix Card();
Mix BonusOffer();
Mix BonusTaken();
Mix OrderBell();
Mix Gulls();
Mix Surf();

Mix MainTheme1();
Mix MainTheme2();

} // namespace Sounds

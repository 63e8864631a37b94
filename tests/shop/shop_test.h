#pragma once

#include "data/definitions/db_context.h"
#include "economy/finance/finance_model.h"
#include "economy/finance/finance_processor.h"
#include "harness/checks/text_fit.h"
#include "harness/real_game.h"

#include <gmock/gmock.h>

namespace Client {

// The real game, with its own windows for rewards and chests.
class ShopTest : public testing::Test {
protected:
    explicit ShopTest(const RealGame::Options& options = {}) : _game(options) {}

    FinanceProcessor& Finance() { return _game.Get<FinanceProcessor>(); }
    const IDbContext& Configs() { return _game.Get<const IDbContext>(); }

    // All texts of that object have room.
    void LookAt(std::string_view object, const std::string& picture) {
        EXPECT_THAT(TextFit::Faults(ByName::One(object)), testing::IsEmpty()) << picture;
        _game.Picture(picture);
    }

    RealGame _game;
};

} // namespace Client

#pragma once

#include "economy/ads/controller/ads_port.h"

#include <vector>

// A video service that does nothing by itself: the test raises its events.
struct FakeAdsPort : Client::IAdsPort {
    void SetKey(const std::string& key) override { Calls.push_back("key " + key); }
    void Initialize() override { Calls.push_back("initialize"); }
    void Load(const std::string& adUnitId) override { Calls.push_back("load " + adUnitId); }
    bool IsReady(const std::string&) const override { return HasVideo; }
    void Show(const std::string& adUnitId) override { Calls.push_back("show " + adUnitId); }

    bool HasVideo = true;
    std::vector<std::string> Calls;
};

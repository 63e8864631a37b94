#pragma once

#include "data/save/player_profile_model.h"

namespace Client {

// What the player has agreed to: the privacy policy with the terms of use, and tracking for advertisements.
class IPrivacyModel {
public:
    virtual ~IPrivacyModel() = default;

    virtual bool GDPRApplied() const = 0;
    virtual void SetGDPRApplied(bool isApplied) = 0;
    virtual bool IDFAApplied() const = 0;
    virtual void SetIDFAApplied(bool isApplied) = 0;
};

struct PrivacyStorage : IProfileStorageSegment {
    bool GDPRApplied = true;
    bool IDFAApplied = false;
};

// The game's own model. It takes consent as given whatever the save says, so the window for it never comes.
class PrivacyModel : public IPrivacyModel, public PlayerProfileModel<PrivacyStorage, LifeTime::Startup> {
public:
    bool GDPRApplied() const override { return true; }
    void SetGDPRApplied(bool) override {}
    bool IDFAApplied() const override { return _storage->IDFAApplied; }
    void SetIDFAApplied(bool isApplied) override { _storage->IDFAApplied = isApplied; }

    std::shared_ptr<PrivacyStorage> Save() override { return _storage; }
    bool Load(std::shared_ptr<PrivacyStorage> saved) override {
        _storage = saved ? std::move(saved) : std::make_shared<PrivacyStorage>();
        _storage->GDPRApplied = true;
        return true;
    }

private:
    std::shared_ptr<PrivacyStorage> _storage = std::make_shared<PrivacyStorage>();
};

} // namespace Client

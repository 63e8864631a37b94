#pragma once

#include "engine/scene/behaviour.h"

#include <functional>
#include <utility>
#include <vector>

namespace Engine {

// The base of a behaviour T of which there is one at a time, and which others find without a reference:
//
//     class Lighthouse : public Singleton<Lighthouse> { … };
//     Lighthouse::OnCreated([](Lighthouse& lighthouse) { lighthouse.Light(); });
template <class T> class Singleton : public Behaviour {
public:
    static Ref<T> S() { return _instance; } // the newest; null when it has gone

    // Calls back at once, or when there is one.
    static void OnCreated(std::function<void(T&)> callback) {
        if (_instance)
            callback(*_instance);
        else
            _waiting.push_back(std::move(callback));
    }

protected:
    // Whoever overrides this calls it.
    void OnCreate() override {
        _instance = static_cast<T&>(*this);
        for (const auto& callback : std::exchange(_waiting, {})) callback(*_instance);
    }

private:
    static inline Ref<T> _instance;
    static inline std::vector<std::function<void(T&)>> _waiting;
};

} // namespace Engine

#pragma once

#include "scene/input/building_click_handler.h"

namespace Vantor {
class ScreenManager;
}

namespace Client {

// The harbour café, where managers are to be found: a tap on it opens their list.
class TikiBarView : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(ScreenManager& screens);

private:
    Engine::Ref<BuildingClickHandler> _clickHandler;
};

} // namespace Client

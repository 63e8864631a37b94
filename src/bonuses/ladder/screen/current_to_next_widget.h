#pragma once

#include "engine/canvas/graphics/label.h"

namespace Client {

// An income, and what the next step makes of it.
class CurrentToNextWidget : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

    void SetProductionSumTxt(std::string_view current, std::string_view next) {
        _txtCurr->SetText(current);
        _txtNext->SetText(next);
    }

private:
    Engine::Ref<Engine::Label> _txtCurr, _txtNext;
};

} // namespace Client

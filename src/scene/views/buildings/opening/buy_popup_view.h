#pragma once

#include "ecs/scene_binding.h"
#include "game/missions/tutorial_object.h"
#include "ui/buttons/ui_button.h"

#include <functional>

namespace Client {

// The price above a closed building, with the button that buys it.
class BuyPopupViewEcsComponent : public Engine::Behaviour, public IEcsComponent, public ITutorialObject {
public:
    static void Describe(TypeRegistry& types);

    std::function<void()> BuyClick; // may be empty

    void SetPopupActive(bool isActive) { _container->SetActive(isActive); }
    void SetPrice(std::string_view text) { _txCost->SetText(text); }
    void SetInteractable(bool isInteractable);

    Engine::Transform& GetButtonTransform() const { return _buyButton->Tm(); }

    void AddToEntity(Entity& visual) override;
    Engine::Ref<Engine::Transform> GetObject(TutorialObject anchor, std::optional<int> number) const override;

private:
    void OnCreate() override;

    Engine::Ref<Engine::SceneObject> _container; // what is shown and hidden
    Engine::Ref<UIButton> _buyButton;
    Engine::Ref<Engine::Label> _txCost;

    DbEntityId _entityId;
    bool _isOfSector = false;
    Subscription _clicked;
};

} // namespace Client

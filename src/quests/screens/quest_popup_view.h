#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/canvas/graphics/label.h"
#include "shop/widgets/base_widget.h"
#include "ui/buttons/ui_sound_player.h"
#include "ui/views/ui_view.h"

namespace Client {

struct QuestPopupWidgetViewModel : WidgetViewModel {
    QuestPopupWidgetViewModel(Engine::Asset<Engine::Sprite> image, std::string name)
        : WidgetViewModel(WidgetType::QuestPopup), QuestImage(std::move(image)), QuestName(std::move(name)) {}

    Engine::Asset<Engine::Sprite> QuestImage;
    std::string QuestName;
};

// A banner that waits beyond the right edge of the screen.
class QuestPopupWidget : public BaseWidget<QuestPopupWidgetViewModel> {
public:
    static void Describe(TypeRegistry& types);
    void Construct(UISoundPlayer& player) { _player = &player; }

    void SetInfo(const QuestPopupWidgetViewModel& model) override;

    // It slides in, stays for a moment and slides back. Then it is free again. Out of the way of a window, even of one
    // that opens meanwhile, it goes to the foot of the screen.
    void Pop();
    bool IsFree() const { return !Object().IsActiveSelf(); }

private:
    static constexpr float InSeconds = 0.5f, StaySeconds = 2, OutSeconds = 1;

    void OnCreate() override;
    void Update() override { MakeWay(); }
    void MakeWay();
    void MoveTo(float height);
    bool MeetsWindow() const;
    float HeightAtFoot() const;

    Engine::Ref<Engine::RectTransform> _card; // what slides
    Engine::Ref<Engine::Image> _questImage;
    Engine::Ref<Engine::Label> _questName;
    Engine::Asset<Engine::SoundClip> _sound;
    UISoundPlayer* _player = nullptr;
    float _usualHeight = 0;
    bool _isAtFoot = false;
};

// The banners that tell of completed quests, over whatever window is open. They take no touches.
class QuestPopupView : public UIView {
public:
    static void Describe(TypeRegistry& types);

    QuestPopupWidget* FreeWidget() const; // null while all are out

private:
    std::vector<Engine::Ref<QuestPopupWidget>> _widgets;
};

} // namespace Client

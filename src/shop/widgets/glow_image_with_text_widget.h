#pragma once

#include "engine/canvas/graphics/image.h"
#include "engine/drawing/renderers/particle_system.h"
#include "shop/widgets/base_widget.h"
#include "ui/controls/ui_sprite_text.h"

namespace Client {

struct GlowImageWithTextViewModel : WidgetViewModel {
    explicit GlowImageWithTextViewModel(
        Engine::Asset<Engine::Sprite> image = {}, std::string text = {}, Client::GlowType glow = GlowType::None)
        : WidgetViewModel(WidgetType::GlowImageWithText),
          Image(std::move(image)),
          Text(std::move(text)),
          GlowType(glow) {}

    Engine::Asset<Engine::Sprite> Image; // without one, the group keeps the picture that it has
    std::string Text;
    Client::GlowType GlowType;
};

// One style of glow, with the picture in front of it.
struct GlowGroupRef {
    GlowType Type = GlowType::None;
    Engine::Ref<Engine::SceneObject> Object;
    Engine::Ref<Engine::Image> Image;
    Engine::Ref<Engine::ParticleSystem> Particles; // these two may be missing
    Engine::Ref<UIMultiSpriteText> Text;

    void Show(const GlowImageWithTextViewModel& model) const;
    void Hide() const;
};

// A picture in a glow, perhaps with a text. A glow that it does not have is logged, and nothing is seen.
class GlowImageWithTextWidget : public BaseWidget<GlowImageWithTextViewModel> {
public:
    static void Describe(TypeRegistry& types);

    void SetInfo(const GlowImageWithTextViewModel& model) override;

private:
    std::vector<GlowGroupRef> _glowGroups;
};

} // namespace Client

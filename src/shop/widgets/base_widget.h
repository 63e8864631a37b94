#pragma once

#include "base/error.h"
#include "base/text/type_name.h"
#include "engine/scene/scene_object.h"
#include "shop/widgets/widget_type.h"

#include <memory>
#include <vector>

namespace Client {

// All that one part of a window shows. Its type says which widget that is.
struct WidgetViewModel {
    explicit WidgetViewModel(WidgetType type) : Type(type) {}
    virtual ~WidgetViewModel() = default;

    WidgetType Type;
};
using WidgetViewModels = std::vector<std::shared_ptr<const WidgetViewModel>>;

class IBaseWidget {
public:
    virtual ~IBaseWidget() = default;
    virtual void SetInfo(const WidgetViewModel& model) = 0; // throws InvalidCastError for another widget's
};

// A part of a window that shows the models of one class. It is described as a plain behaviour.
//
//     class HintWidget : public BaseWidget<HintViewModel> {
//     public:
//         void SetInfo(const HintViewModel& model) override { _text->SetText(model.Text); }
template <std::derived_from<WidgetViewModel> TModel> class BaseWidget : public Engine::Behaviour, public IBaseWidget {
public:
    virtual void SetInfo(const TModel& model) = 0;

private:
    void SetInfo(const WidgetViewModel& model) final {
        const auto* own = dynamic_cast<const TModel*>(&model);
        if (!own) throw InvalidCastError(TypeName(typeid(model)) + " is not a " + TypeName(typeid(TModel)));
        SetInfo(*own);
    }
};

// A widget's place in a view: { "_type": "Buttons", "_widgetObj": "Body/Buttons" }
struct WidgetRef {
    WidgetType Type = WidgetType::None;
    Engine::Ref<Engine::SceneObject> Object;

    IBaseWidget& Widget() const { return *Object->Find<IBaseWidget>(); }
    void SetActive(bool isActive) const { Object->SetActive(isActive); }
};

} // namespace Client

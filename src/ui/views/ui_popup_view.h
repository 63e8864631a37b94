#pragma once

#include "ui/views/closeable_widget.h"
#include "ui/views/title_widget.h"
#include "ui/views/ui_view.h"

namespace Vantor {

class UIScreenTexture;

// The view of a window that pops up in front of a shade, with a title and a way to close it.
class UIPopupView : public UIView {
public:
    static void Describe(TypeRegistry& types);

    Event<>& CloseClick() const { return Closeable().CloseClick; }
    bool CloseEnabled() const { return Closeable().CloseEnabled(); }
    void SetCloseEnabled(bool isEnabled) { Closeable().SetCloseEnabled(isEnabled); }

    // A window without a title ignores these.
    void SetTitleTerm(std::string term);
    void SetTitleText(std::string_view text);

    Engine::Ref<Engine::RectTransform> Window() const { return _window; }
    Engine::Ref<Engine::RectTransform> Shade() const { return _shade; }
    Engine::Ref<UIScreenTexture> ScreenTexture() const; // its backdrop; null when it has none

protected:
    // Fills the backdrop with what is seen at the moment. An override awaits it too.
    Task<> BeforeShowAsync(UIShowFlags flags) override;

private:
    CloseableWidget& Closeable() const { return *(_closeableView ? _closeableView : Object().Find<CloseableWidget>()); }
    Engine::Ref<TitleWidget> Title() const { return _titleView ? _titleView : Object().Find<TitleWidget>(); }
    void Check() const { Closeable(); }

    Engine::Ref<CloseableWidget> _closeableView; // these two are by default those on its object
    Engine::Ref<TitleWidget> _titleView;
    Engine::Ref<Engine::RectTransform> _window, _shade;
};

} // namespace Vantor

/*
 * Hides all widgets, then fills and shows the one that matches each model's type, so nothing stays
 * from an earlier call. Of two models with one type, the later overwrites the earlier.
 */
#include "bonuses/video/window/video_bonus_view.h"

#include "base/log.h"

#include <algorithm>

namespace Client {

void VideoBonusView::UpdateView(const WidgetViewModels& models) {
    for (const WidgetRef& place : _widgets) place.SetActive(false);
    for (const auto& model : models) {
        const auto place = std::ranges::find(_widgets, model->Type, &WidgetRef::Type);
        if (place == _widgets.end()) {
            Log::Error("Widget type of {0} not found", Enums::Name(model->Type));
            continue;
        }
        place->Widget().SetInfo(*model);
        place->SetActive(true);
    }
}

} // namespace Client

#pragma once

#include "base/event.h"
#include "framework/state/stored_value.h"

namespace Client {

enum class QualityType { Low, High };

// How fine the picture is. Low spares the graphics card: plainer shaders and materials, and edges that are not
// smoothed. The player's choice is kept, and holds from the first frame of the next run.
class QualityService {
public:
    explicit QualityService(Preferences& preferences);

    Event<QualityType> QualityChanged;

    QualityType Quality() const { return _quality.Value(); }
    void SetQuality(QualityType quality);

private:
    void ApplyToEngine() const;

    StoredValue<QualityType> _quality;
};

} // namespace Client

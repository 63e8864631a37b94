#pragma once

#include "screens/map/chart/map_path_view.h"
#include "screens/map/chart/sail_widget.h"
#include "ui/buttons/ui_sound_player.h"

namespace Client {

// The player on the map.
class MapBoat : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);
    void Construct(UISoundPlayer& sounds) { _sounds = &sounds; }

    void SetWind(float share) { _sail->SetWind(share); }

    // It lies where a road begins, and sails to its end in the time in which the road turns blue.
    void Moor(const MapPathView& road);
    Task<> SailAsync(Engine::Ref<MapPathView> road, CancellationToken token);

private:
    void Place(const MapPathView& road, float share);

    Engine::Ref<SailWidget> _sail;
    Engine::Asset<Engine::SoundClip> _castOffSound, _landSound;

    UISoundPlayer* _sounds = nullptr;
};

} // namespace Client

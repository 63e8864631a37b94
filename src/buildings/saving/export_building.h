#pragma once

#include "buildings/model/buildings_storage.h"

namespace Client {

// The record from which the BuildingsEcsFactory makes this building and its children again.
BuildingStorage ExportBuilding(const Entity& building);

} // namespace Client

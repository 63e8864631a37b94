#pragma once

#include "base/namespace.h"

#include <string>
#include <vector>

namespace Vantor {
class Container;
class IDbContext;
class TypeRegistry;
} // namespace Vantor

namespace Client {

void DescribeAdaptiveItems(TypeRegistry& types);
void DescribeWorld(TypeRegistry& types);
void DescribeWorks(TypeRegistry& types);        // what a mission's works are made of: goods, buildings, slots, managers
void DescribeQuestRecords(TypeRegistry& types); // what missions know of their quests
void DescribeSaving(TypeRegistry& types);
void DescribeEvents(TypeRegistry& types);
void DescribeMissions(TypeRegistry& types);

// The settings of the build, and where the player is. The finance model must be bound before: it loads first.
void InstallWorld(Container& project);

void InstallQuality(Container& project);

// Play sessions, for the whole run.
void InstallMissions(Container& project);

// The way out of a mission: its reward, and the change to another one. Others bind the IMissionUnloader.
void InstallMissionControllers(Container& mission);

void InstallSaveWarning(Container& project);
void InstallSaving(Container& mission);

// The timed event sleeps: its state is loaded and saved, and none ever begins.
void InstallEvents(Container& mission);

// What the game relies on in locations, missions and constants.
void CheckWorld(const IDbContext& configs, std::vector<std::string>& faults);

// The table of what looks different from location to location, and the layouts that show it.
void CheckAdaptiveItems(const IDbContext& configs, std::vector<std::string>& faults);

// What keeps the works of every mission running: goods find their way, the start is free, and all that can be bought
// has an effect.
void CheckWorks(const IDbContext& configs, std::vector<std::string>& faults);

// Where there is a location for timed events they have a skin, a timetable with an end, places from the best to the
// worst and a picture for each reward. Seasons have days that exist.
void CheckEvents(const IDbContext& configs, std::vector<std::string>& faults);

} // namespace Client

#pragma once

#include "base/namespace.h"

namespace Vantor {
class Container;
class TypeRegistry;
} // namespace Vantor

namespace Client {

void DescribeConsent(TypeRegistry& types);
void DescribeRating(TypeRegistry& types);
void DescribeRemoteSave(TypeRegistry& types);

void InstallConsent(Container& project);
void InstallRating(Container& mission);
void InstallReminders(Container& mission);
void InstallReports(Container& project);
void InstallReportsInMission(Container& mission);

// One of the two: the game has the first. The second wants an IUserLoginProvider and an IRemoteStorageService too.
void InstallNoRemoteSave(Container& project);
void InstallRemoteSave(Container& project);

} // namespace Client

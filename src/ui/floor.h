#pragma once

#include <string>
#include <vector>

namespace Vantor {

class Container;
class IDbContext;
class TypeRegistry;

// Views, buttons, controls and all else that layouts are made of.
void DescribeUI(TypeRegistry& types);

// The screens, the system dialog and the player's language. Others bind AssetProvider and ILoadingScreenRoot. What a
// mission has of it comes from the UIModuleInstaller in its scenes.
void InstallUI(Container& project);

// The dialogs of update actions have their texts.
void CheckUpdateDialogs(const IDbContext& configs, std::vector<std::string>& faults);

// Parts of DescribeUI
void DescribeAnimations(TypeRegistry& types);
void DescribeButtons(TypeRegistry& types);
void DescribeControls(TypeRegistry& types);
void DescribeEffects(TypeRegistry& types);
void DescribeLayoutControls(TypeRegistry& types);

} // namespace Vantor

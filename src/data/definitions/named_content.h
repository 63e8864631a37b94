#pragma once

#include "core/values/db_entity_id.h"

#include <string>
#include <string_view>
#include <vector>

// For content rules: whether what a member of a definition names is there. Each adds a line to `faults` if not.
//
//     CheckTerm(*mission, "titleTerm", mission->TitleTerm, faults);
//     CheckAsset(*mission, "iconName", Sprite::Folders, mission->IconName, faults);
namespace Vantor {

// In every language.
void CheckTerm(
    const IDbEntity& record, std::string_view member, std::string_view term, std::vector<std::string>& faults);

// A text that repeats numbers of the definitions, such as "12 hours, not just 4", names no others in any language.
void CheckNumbers(const IDbEntity& record, std::string_view member, std::string_view term,
    const std::vector<double>& numbers, std::vector<std::string>& faults);

// `folders` are those of its kind: Sprite::Folders, Template::Folders, MultiScene::Folders, or "scenes".
void CheckAsset(const IDbEntity& record, std::string_view member, std::string_view folders, std::string_view address,
    std::vector<std::string>& faults);

// A sprite that is written between letters, where only those of sprites/text are found.
void CheckInlineSprite(
    const IDbEntity& record, std::string_view member, std::string_view name, std::vector<std::string>& faults);

} // namespace Vantor

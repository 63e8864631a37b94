/*
 * Goes through the actions of all update definitions and checks the terms of those that show a
 * dialog. The description is checked in any case, title and button only when they are given, so
 * leaving those empty is no fault.
 */
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "ui/dialog/show_dialog_update_action.h"
#include "ui/floor.h"

namespace Vantor {

void CheckUpdateDialogs(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const UpdateActionDefinition* update : configs.All<UpdateActionDefinition>()) {
        for (const auto& action : update->Actions) {
            const auto* dialog = dynamic_cast<const ShowDialogUpdateActionDef*>(action.get());
            if (!dialog) continue;
            CheckTerm(*update, "descTerm", dialog->DescTerm, faults);
            if (!dialog->TitleTerm.empty()) CheckTerm(*update, "titleTerm", dialog->TitleTerm, faults);
            if (!dialog->ButtonTerm.empty()) CheckTerm(*update, "buttonTerm", dialog->ButtonTerm, faults);
        }
    }
}

} // namespace Vantor

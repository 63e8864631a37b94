/*
 * Checks the tables of the works against the templates they name and adds a text to faults for
 * each thing that is lacking. CheckWorksTemplates walks the buildings, goods and managers;
 * NamedTemplate loads one template and answers for the components in it. What is asked for mirrors
 * what the view factory uses when it binds a body.
 */
#include "animation/timeline_anim_ecs_component.h"
#include "data/definitions/db_context.h"
#include "data/definitions/named_content.h"
#include "data/definitions/record_visit.h"
#include "game/works/building_definition.h"
#include "game/works/manager_definition.h"
#include "scene/floor.h"
#include "scene/views/buildings/building_view_object.h"
#include "scene/views/buildings/opening/buy_popup_view.h"
#include "scene/views/buildings/upgrading/grade_perform.h"
#include "scene/views/buildings/works_templates.h"
#include "scene/views/managers/manager_figure.h"

namespace Client {

using namespace Engine;

namespace {

// One template that a row names. If it does not exist, that is its only fault.
class NamedTemplate {
public:
    NamedTemplate(
        const IDbEntity& row, std::string member, const std::string& address, std::vector<std::string>& faults)
        : _row(row), _member(std::move(member)), _faults(faults) {
        CheckAsset(row, _member, Template::Folders, address, faults);
        // Left empty if the template does not exist. The checks below then say nothing, as
        // CheckAsset has dealt with the address.
        if (Assets::Has<Template>(address)) _template = Assets::Get<Template>(address);
    }

    // Looks at the root object alone, while Needs accepts a component further down.
    template <class T> void NeedsAtItsTop() {
        if (_template && !_template->Object().Find<T>()) Lacks(TypeName<T>() + " at its top");
    }
    template <class T> Ref<T> Needs() {
        if (!_template) return {};
        const std::vector<Ref<T>> found = _template->Object().FindBelow<T>();
        if (found.empty()) Lacks(TypeName<T>());
        // Returns the first one found, or an empty Ref, so the caller must test it before asking
        // more of it.
        return found.empty() ? Ref<T>() : found.front();
    }
    void Lacks(const std::string& what) {
        // The same look can be named by several steps of a building; AddOnce keeps an identical
        // fault from being listed again.
        AddOnce(_faults,
            DescribeFault(_row, {.Name = _member}, Text::Format("'{0}' has no {1}", _template.Address(), what)));
    }

private:
    const IDbEntity& _row;
    const std::string _member;
    std::vector<std::string>& _faults;
    Asset<Template> _template;
};

void CheckLookOfBuilding(
    const BuildingDefinition& building, const VisualStepDefinition& look, std::vector<std::string>& faults) {
    NamedTemplate body(building, "viewTerm", look.ViewTerm, faults);
    // BindBody takes the spawned body as a SceneEcsEntity and gets BuildingViewObject from that
    // same object, so both have to sit on the root.
    body.NeedsAtItsTop<SceneEcsEntity>();
    body.NeedsAtItsTop<BuildingViewObject>();
    body.Needs<BuyPopupViewEcsComponent>();
    if (building.Type != BuildingType::Production) return;

    body.Needs<TimelineAnimEcsComponent>();
    const auto looks = body.Needs<GradePerformEcsComponent>();
    // Asked only if the component was found, otherwise its absence would be reported twice.
    if (looks && !looks->HasBody(look.BodyName)) body.Lacks("body '" + look.BodyName + "'");
}

} // namespace

void CheckWorksTemplates(const IDbContext& configs, std::vector<std::string>& faults) {
    for (const BuildingDefinition* building : configs.All<BuildingDefinition>()) {
        for (const VisualStepDefinition& look : building->VisualSteps) {
            // Steps without a template name are passed over here.
            if (!look.ViewTerm.empty()) CheckLookOfBuilding(*building, look, faults);
        }
        if (building->Type != BuildingType::Sector) continue;
        NamedTemplate(*building, "childTerm", building->ChildTerm, faults).NeedsAtItsTop<SceneEcsEntity>();
        // The skiff's name is a constant, not a column, yet it is checked for each sector so that
        // the fault is tied to a row.
        NamedTemplate(*building, "skiffs", WorksTemplates::GathererPrefabName, faults).NeedsAtItsTop<SceneEcsEntity>();
    }
    for (const ProductionResourceDefinition* good : configs.All<ProductionResourceDefinition>())
        CheckAsset(*good, "prefabTerm", Template::Folders, good->PrefabTerm, faults);
    for (const ManagerDefinition* manager : configs.All<ManagerDefinition>())
        NamedTemplate(*manager, "prefabName", manager->PrefabName, faults)
            .NeedsAtItsTop<AutomationManagerAnimationObject>();
}

} // namespace Client

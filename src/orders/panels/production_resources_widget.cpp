/*
 * Keeps one field per line of goods: SetInfo copies the first field until there are enough, fills
 * those it needs and switches the others off, so a shorter list later reuses them. LateUpdate then
 * scales the list to the room this object has.
 */
#include "orders/panels/production_resources_widget.h"

#include "engine/scene/scene_object.h"
#include "engine/scene/template.h"
#include "framework/text/localization_helper.h"
#include "framework/text/rich_tag.h"

namespace Client {

void GoodsField::Show(const ProductionResourceDefinition& good, std::string_view info) {
    Object().SetActive(true);
    _info->SetText(info);
    if (_name) _name->SetText(LocalizationHelper::GetTranslation(good.ResNameTerm));
}

void ProductionResourcesWidget::SetInfo(const GoodsLines& lines) {
    // Needs at least one field from the layout, as front() of an empty vector is undefined.
    const GoodsField& first = *_fields.front();
    while (_fields.size() < lines.size())
        _fields.push_back(Engine::Copy(first.Object(), first.Tm().Parent())->Find<GoodsField>());
    for (std::size_t i = 0; i < lines.size(); ++i) {
        const ProductionResourceDefinition& good = *lines[i].ResourceDefinition;
        const std::string icon = RichTag::BigSprite(good.DefaultIconTerm, _iconSizePercent, 0);
        _fields[i]->Show(good, icon + " " + AmountText(lines[i]));
    }
    for (std::size_t i = lines.size(); i < _fields.size(); ++i) _fields[i]->Object().SetActive(false);
}

void ProductionResourcesWidget::LateUpdate() {
    Engine::RectTransform& list = Engine::RectTransform::Of(_fields.front()->Tm().Parent()->Object());
    const float room = Engine::RectTransform::Of(Object()).Size().x;
    // A list 800 wide in a room of 600 gets 0.75; one that fits gets 1 and is not enlarged.
    const Vec3 scale(list.Size().x > room ? room / list.Size().x : 1);
    if (list.LocalScale() != scale) list.SetLocalScale(scale);
}

std::string ProductionResourcesWidget::AmountText(const ProductionResourceOrderViewModel& line) const {
    const int all = line.MaxResValue;
    if (!line.NeedResValue) return RichTag::Colored(all == 0 ? _redColor : _baseColor, std::to_string(all));
    const int aboard = *line.NeedResValue;
    // 0 is tested first, so "0/5" is red, "3/5" plain, "5/5" green, and "0/0" red as well.
    const Color& color = aboard == 0 ? _redColor : aboard == all ? _greenColor : _baseColor;
    return RichTag::Colored(color, Text::Format("{0}/{1}", aboard, all));
}

} // namespace Client

/*
 * Turns the JSON description of a scene, template or layout into objects in two phases. BuildNext
 * makes one topmost object with what stands below it, but merely queues the entries for its
 * behaviours in _work. Fill then writes the queued entries into the behaviours, when the objects
 * that they may refer to exist. The queue holds plain pointers to behaviours and into _document,
 * so both must stay where they are until Fill has run. Exceptions are caught near the object they
 * concern and become faults with its path, so its siblings are still built.
 */
#include "engine/scene/object_builder.h"

#include "base/text/format.h"
#include "engine/canvas/layout/anchor.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/repeat.h"
#include "engine/scene/scenes.h"
#include "engine/scene/template.h"

#include <glm/gtc/quaternion.hpp>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <array>
#include <iterator>
#include <ranges>

namespace Engine {

namespace {

// False means that the member is absent, and value then keeps what it had. A member that is there
// but cannot be converted by get_to throws instead, and the callers' catch blocks turn that into a
// fault.
template <class T> bool ReadMember(const Json& description, const char* name, T& value) {
    const auto found = description.find(name);
    if (found == description.end()) return false;
    if constexpr (HasJsonForm<T>)
        ReadJson(*found, value);
    else
        found->get_to(value);
    return true;
}

// Shape compares against this list only to report misspelt members; the reading is done elsewhere
// by name. A member that gets support there must be added here too, or it works and is reported as
// unknown all the same.
constexpr std::array ObjectMembers{"name", "copy", "set", "inside", "at", "turn", "scale", "repeat", "active", "layer",
    "with", "children", "labels", "rect", "row", "column", "grid", "fit", "grow"};

// The first behaviour whose described type has exactly this name, in the order in which they were
// added. Base classes are not compared.
Behaviour* FindByTypeName(const SceneObject& object, std::string_view type) {
    for (const Ref<Behaviour>& behaviour : object.FindAll<Behaviour>())
        if (behaviour->DescribedType()->Name() == type) return behaviour.Get();
    return nullptr;
}

} // namespace

// A scene has "objects", a template or layout one "object".
static Json ReadObjects(const AssetFile& file) {
    // Not const, so that the array can be moved out instead of copied. With neither member the
    // result is an empty array: BuildNext returns false at once and Progress reads 1.
    Json document = ParseFile(file);
    if (document.contains("objects")) return std::move(document["objects"]);
    Json objects = Json::array();
    if (document.contains("object")) objects.push_back(std::move(document["object"]));
    return objects;
}

// The document is const from here on, because Work entries keep the addresses of values inside it.
ObjectBuilder::ObjectBuilder(const AssetFile& file, SceneObject& root)
    : _members(file.Address), _document(std::make_unique<Json>(ReadObjects(file))), _root(root) {}

ObjectBuilder::~ObjectBuilder() = default;

bool ObjectBuilder::BuildNext() {
    if (_next == _document->size()) return false;
    // The index moves on before the building starts, so a description that ends in a fault is not
    // tried again.
    Build((*_document)[_next++], _root);
    return true;
}

float ObjectBuilder::Progress() const {
    // The empty case avoids 0 / 0. With 3 of 4 objects built this gives 0.75.
    return _document->empty() ? 1 : static_cast<float>(_next) / static_cast<float>(_document->size());
}

void ObjectBuilder::Fault(const SceneObject& object, const std::string& text) {
    _members.Fault(object.FullPath() + ": ", text);
}

// The catch confines a failure to one description: loops over children and topmost objects go on
// with the next. What was attached before the exception stays. The fault names the parent, since
// the object itself may not exist yet.
void ObjectBuilder::Build(const Json& description, SceneObject& parent) {
    if (!description.is_object()) return Fault(parent, "an object is described by {…}");
    try {
        if (description.contains("repeat"))
            BuildRepeated(description, parent);
        else
            BuildObject(description, parent);
    } catch (const std::exception& error) {
        Fault(parent, error.what());
    }
}

void ObjectBuilder::BuildRepeated(const Json& description, SceneObject& parent) {
    // A filler of its own, as a Repeat is no behaviour and is needed now, not in Fill. Its faults
    // are handed on to _members below with no further prefix.
    MemberFiller members(parent.FullPath());
    std::vector<Repeat> repeats;
    for (const Json& entry : description["repeat"])
        members.Fill(Scenes::Types().Get<Repeat>(), &repeats.emplace_back(), entry);
    for (const std::string& fault : members.Faults) _members.Fault({}, fault);

    // The whole description is built anew for every place, so each one has its own objects and
    // queued entries. Without "repeat" entries in the array there is still one place, the
    // identity.
    for (const glm::mat4& place : PlacesOf(repeats)) {
        const SceneObject* object = BuildObject(description, parent);
        // Only an unknown template gives null. Going on would report the same fault once for each
        // remaining place.
        if (!object) return;
        Transform& own = object->Tm();
        // The place applies in the parent's space, on top of what the object has from "at" or its
        // template. The 1 lets the translation count: an object at (1, 0, 0) with a place moved by
        // (2, 0, 0) ends at (3, 0, 0).
        own.SetLocalPosition(Vec3(place * Vec4(own.LocalPosition(), 1)));
        // Multiplied from the left, so that the object turns with the row about the parent's
        // origin. quat_cast needs a pure rotation, which holds because PlacesOf combines nothing
        // but moves and turns.
        own.SetLocalRotation(glm::quat_cast(place) * own.LocalRotation());
    }
}

SceneObject* ObjectBuilder::BuildObject(const Json& description, SceneObject& parent) {
    SceneObject* object = description.contains("copy") ? AddCopy(description, parent) : &Add(description, parent);
    if (object) Shape(description, *object);
    return object;
}

// What the description says is added to what the object has: nothing yet, or what a template gave it.
void ObjectBuilder::Shape(const Json& description, SceneObject& object) {
    // The name comes first, so that the faults below show the new one in their path.
    if (const auto name = description.find("name"); name != description.end()) object.SetName(name->get<std::string>());
    for (const auto& [name, value] : description.items()) {
        if (std::ranges::find(ObjectMembers, name) == ObjectMembers.end())
            Fault(object, Text::Format("unknown member '{0}'", name));
    }
    // Looked up while the object has just what it was given before: a behaviour from "with" or an
    // object from "children" of this description cannot be meant by "set".
    if (const auto settings = description.find("set"); settings != description.end()) AddSettings(*settings, object);
    // A try of its own, so that a bad position or rectangle does not cost the object its
    // behaviours and children. The members that SetPlace would have read after the bad one are
    // skipped.
    try {
        SetPlace(description, object);
    } catch (const std::exception& error) {
        Fault(object, error.what());
    }
    // This must come before "children", or a path could match a child that this same description
    // adds.
    if (const auto changes = description.find("inside"); changes != description.end()) ShapeInside(*changes, object);
    if (const auto with = description.find("with"); with != description.end()) {
        for (const Json& behaviour : *with) AddBehaviour(behaviour, object);
    }
    // After "with", so that a layout listed there is found by its type name and changed, not added
    // a second time.
    AddLayout(description, object);
    if (const auto children = description.find("children"); children != description.end()) {
        for (const Json& child : *children) Build(child, object);
    }
}

// The mere presence of "rect" asks for a rectangle; its contents are read later by SetRect. A
// missing name becomes an empty one.
SceneObject& ObjectBuilder::Add(const Json& description, SceneObject& parent) {
    return SceneObject::NewBelow(parent, description.value("name", ""), description.contains("rect"));
}

SceneObject* ObjectBuilder::AddCopy(const Json& description, SceneObject& parent) {
    const auto address = description["copy"].get<std::string>();
    if (!Assets::Has<Template>(address)) {
        Fault(parent, Text::Format("there is no template '{0}'", address));
        return nullptr;
    }
    // One entry per copy, so a template that is copied three times stands in Copied() three times.
    _templates.push_back(Assets::Get<Template>(address));
    return &CopyAsleep(_templates.back()->Object(), parent);
}

// Members that are absent leave the object as it is, which is how a copy keeps the values of its
// template.
void ObjectBuilder::SetPlace(const Json& description, SceneObject& object) {
    Vec3 vector;
    if (ReadMember(description, "at", vector)) object.Tm().SetLocalPosition(vector);
    if (ReadMember(description, "turn", vector)) object.Tm().SetLocalAngles(vector);
    // A single number scales evenly, so 2 becomes (2, 2, 2). It has to be tested before the member
    // is read as a vector.
    if (const auto scale = description.find("scale"); scale != description.end() && scale->is_number())
        object.Tm().SetLocalScale(Vec3(scale->get<float>()));
    else if (ReadMember(description, "scale", vector))
        object.Tm().SetLocalScale(vector);
    if (const auto rect = description.find("rect"); rect != description.end()) SetRect(*rect, object);
    // Set directly, not by SetActive, as nothing has to be told while the object is asleep.
    // UpdateActive takes the flag into account when it wakes.
    ReadMember(description, "active", object._isActiveSelf);
    // Reaches what a template brought along. Children that are added later take the layer from
    // their parent in NewBelow.
    if (std::string layer; ReadMember(description, "layer", layer)) object.SetLayerBelow(Enums::ToEnum<Layer>(layer));
}

// Shares of the parent, from the lower left corner: a word, or four numbers.
static std::pair<Vec2, Vec2> ReadAnchors(const Json& description) {
    Vec4 corners;
    if (!description.is_string()) {
        ReadJson(description, corners);
        // The numbers are the lower left corner, then the upper right: [0, 0, 1, 0.5] gives (0, 0)
        // and (1, 0.5), the lower half of the parent. A word gives one point for both.
        return {{corners.x, corners.y}, {corners.z, corners.w}};
    }
    Anchor anchor;
    ReadJson(description, anchor);
    return {anchor.Share, anchor.Share};
}

void ObjectBuilder::SetRect(const Json& description, SceneObject& object) {
    // Add makes a rectangle wherever "rect" is described, so this cast fails only for objects that
    // came from a template.
    auto* rect = dynamic_cast<RectTransform*>(&object.Tm());
    if (!rect) return Fault(object, "a copy without a rectangle cannot get one");
    constexpr std::array known{"fill", "anchor", "pivot", "size", "pos"};
    for (const auto& [name, value] : description.items()) {
        if (std::ranges::find(known, name) == known.end())
            Fault(object, Text::Format("unknown member 'rect.{0}'", name));
    }
    // The steps run from the general to the particular, so that later ones override: "fill" first,
    // then the anchors, then pivot, size and position. Anything but a number passes 0 to Fill.
    if (const auto fill = description.find("fill"); fill != description.end())
        rect->Fill(fill->is_number() ? fill->get<float>() : 0);
    if (const auto anchor = description.find("anchor"); anchor != description.end()) {
        const auto [min, max] = ReadAnchors(*anchor);
        rect->SetAnchors(min, max);
        if (min == max) rect->SetPivot(min); // a card at the top hangs from its upper edge
    }
    Vec2 vector;
    // After the anchors, because an anchor at a single point sets the pivot too and an explicit
    // one has to win.
    if (ReadMember(description, "pivot", vector)) rect->SetPivot(vector);
    if (ReadMember(description, "size", vector)) rect->SetSizeDelta(vector);
    if (ReadMember(description, "pos", vector)) rect->SetAnchoredPosition(vector);
}

void ObjectBuilder::AddBehaviour(const Json& description, SceneObject& object) {
    // A description that is no object, or has no type, goes on with an empty name and is left to
    // AddOfType to judge.
    const std::string type = description.is_object() ? description.value("type", "") : std::string();
    // The whole description is queued, "type" included, so the filler meets that entry as well.
    if (Behaviour* added = AddOfType(type, object)) _work.push_back({added, &description, {}});
}

Behaviour* ObjectBuilder::AddOfType(const std::string& name, SceneObject& object) {
    const Type* type = FindClass(Scenes::Types().Get<Behaviour>(), name);
    const BehaviourClass* known = type ? type->Get<BehaviourClass>() : nullptr;
    // A described class without New cannot be made from a file and is reported like an unknown
    // name.
    if (!known || !known->New) {
        Fault(object, Text::Format("there is no behaviour '{0}'", name));
        return nullptr;
    }
    const std::shared_ptr<Behaviour> behaviour = known->New();
    // The object shares ownership from here on, which keeps the returned plain pointer valid for
    // the queue as long as the object stands.
    object.Carry(behaviour);
    return behaviour.get();
}

// The short forms of what stands in layout.h. Where a copy has that layout already, they change it.
void ObjectBuilder::AddLayout(const Json& description, SceneObject& object) {
    constexpr std::pair<const char*, const char*> forms[] = {
        {"row", "Row"}, {"column", "Column"}, {"grid", "Grid"}, {"fit", "Fit"}, {"grow", "Grow"}};
    for (const auto& [name, type] : forms) {
        const auto found = description.find(name);
        if (found == description.end()) continue;
        Behaviour* layout = FindByTypeName(object, type);
        if (!layout) layout = AddOfType(type, object);
        // An object lists members of the layout; any other value is meant for its member "share".
        // So "grow": 2 queues 2 for the share of Grow, while "row": {} just makes sure that there
        // is a Row.
        if (layout) _work.push_back({layout, &*found, found->is_object() ? "" : "share"});
    }
}

// "storage/SceneEcsEntity._logicId": the object below the copy, the behaviour, its member.
void ObjectBuilder::AddSettings(const Json& settings, SceneObject& copy) {
    for (const auto& [key, value] : settings.items()) {
        // In the example above the slash is at 7, start is 8 and the dot is at 22, which gives
        // "storage", "SceneEcsEntity" and "_logicId". Without a slash start is 0, the path is
        // empty and the copy itself is meant.
        const auto slash = key.rfind('/');
        const auto start = slash == std::string::npos ? 0 : slash + 1;
        // Searched from start, so that dots in the names of objects do not count.
        const auto dot = key.find('.', start);
        const SceneObject* below = FindInside(copy, std::string_view(key).substr(0, start ? start - 1 : 0));
        Behaviour* target = below ? FindByTypeName(*below, key.substr(start, dot - start)) : nullptr;
        if (dot == std::string::npos || !target)
            Fault(copy, Text::Format("'{0}' names nothing in the copy", key));
        else
            _work.push_back({target, &value, key.substr(dot + 1)});
    }
}

// All are found before the first is changed: what one gains, or is renamed to, must not be taken for another.
void ObjectBuilder::ShapeInside(const Json& changes, SceneObject& copy) {
    std::vector<std::pair<const Json*, SceneObject*>> found;
    for (const auto& [path, description] : changes.items()) {
        // "copy" and "repeat" make new objects, whereas here one that exists is changed.
        if (!description.is_object() || description.contains("copy") || description.contains("repeat"))
            Fault(copy, Text::Format("'{0}' is changed by {{…}} without a copy or repeat", path));
        else if (SceneObject* object = FindInside(copy, path))
            found.emplace_back(&description, object);
        else
            Fault(copy, Text::Format("'{0}' names nothing in the copy", path));
    }
    for (const auto& [description, object] : found) {
        // Caught for each object, so that one bad change does not keep the others from being made.
        try {
            Shape(*description, *object);
        } catch (const std::exception& error) {
            Fault(*object, error.what());
        }
    }
}

// The path may begin at any depth, so that a file need not know how its template is built. The nearest one counts.
SceneObject* ObjectBuilder::FindInside(SceneObject& copy, std::string_view path) {
    if (path.empty()) return &copy;
    const std::string_view first = path.substr(0, path.find('/'));
    // For "Arm/Hand" this is what follows index 4, "Hand". For "Arm" alone 4 lies beyond the end,
    // where substr would throw, so min cuts it to 3 and the rest is empty.
    const std::string_view rest = path.substr(std::min(first.size() + 1, path.size()));
    // Goes down level by level, and returns at the first level with a match. An object that has
    // the first name but lacks the rest of the path does not end the search.
    for (std::vector<Ref<Transform>> level = copy.Tm().Children(); !level.empty();) {
        std::vector<Ref<Transform>> next;
        std::vector<Transform*> matches;
        for (const Ref<Transform>& place : level) {
            if (Transform* found = place->Object().Name() == first ? place->Child(rest) : nullptr)
                matches.push_back(found);
            std::ranges::copy(place->Children(), std::back_inserter(next));
        }
        // An ambiguous path is reported, yet the first match is still used, so that the file's
        // changes take effect somewhere.
        if (matches.size() > 1) Fault(copy, Text::Format("two objects '{0}' on one level", path));
        if (!matches.empty()) return &matches.front()->Object();
        level = std::move(next);
    }
    return nullptr;
}

void ObjectBuilder::Fill(const std::vector<SceneObject*>& scenes) {
    _members.SetScenes(scenes);
    std::vector<const Behaviour*> filled;
    // Taking the queue out leaves _work empty, so a second call does not fill the same behaviours
    // again. Entries are applied in the order of building.
    for (const Work& work : std::exchange(_work, {})) {
        // Compares with the last one only, which joins neighbours: targets A, A, B, A are kept as
        // A, B, A, and A is then checked twice.
        if (filled.empty() || filled.back() != work.Target) filled.push_back(work.Target);
        try {
            if (work.OnlyMember.empty())
                _members.Fill(*work.Target, *work.Entries);
            else
                _members.FillOne(*work.Target, work.OnlyMember, *work.Entries);
        } catch (const std::exception& error) {
            Fault(work.Target->Object(), error.what());
        }
    }
    if (!Scenes::AreForChecking()) return;
    // A loop of its own, because a check during the filling could see a behaviour whose later
    // entries are still to come.
    for (const Behaviour* behaviour : filled) Check(*behaviour);
}

void ObjectBuilder::Check(const Behaviour& behaviour) {
    // Climbs from the behaviour's own class through its bases and ends at the first type without a
    // BehaviourClass.
    for (const Type* type = behaviour.DescribedType(); const auto* known = type->Get<BehaviourClass>();
        type = known->Base) {
        // Inside the loop, so that a failed check of one class does not skip those of its bases.
        // The fault names the behaviour's own class, whichever check threw.
        try {
            if (const auto* check = type->Get<MemberCheck>()) check->Run(behaviour);
        } catch (const std::exception& error) {
            Fault(behaviour.Object(), Text::Format("{0}: {1}", behaviour.DescribedType()->Name(), error.what()));
        }
    }
}

} // namespace Engine

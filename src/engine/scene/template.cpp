/*
 * Copies object trees and builds templates from their files. ObjectCopy makes the new tree while
 * noting which part came from which id, then copies the members by their type descriptions and
 * turns links towards the new parts. Copy puts the result in its place while it sleeps and then
 * hands it to Scenes::BringToLife, whereas CopyAsleep leaves that to its caller. A Template holds
 * its tree below a root of its own, which it does not wake.
 */
#include "engine/scene/template.h"

#include "base/log.h"
#include "engine/canvas/layout/rect_transform.h"
#include "engine/scene/behaviour_type.h"
#include "engine/scene/object_builder.h"
#include "engine/scene/scenes.h"

namespace Engine {

// Copies a tree in two steps: first all objects and behaviours, then the members, which may point anywhere among them.
class ObjectCopy {
public:
    SceneObject& Copy(const SceneObject& source, SceneObject& parent) {
        SceneObject& copy = CopyTree(source, parent);
        for (const auto& [from, to] : _behaviours) {
            // Members are reached from the start of the whole object. A Behaviour pointer may
            // point inside it when a class has several bases, and the cast to void* leads back to
            // the start.
            CopyMembers(*to->DescribedType(), dynamic_cast<void*>(to), dynamic_cast<const void*>(from));
        }
        return copy;
    }

private:
    SceneObject& CopyTree(const SceneObject& source, SceneObject& parent) {
        SceneObject& copy =
            SceneObject::NewBelow(parent, source._name, dynamic_cast<const RectTransform*>(&source.Tm()) != nullptr);
        if (source._layer != Layer::World) copy._layer = source._layer; // else it keeps to its parent's
        copy._isActiveSelf = source._isActiveSelf;
        copy.Tm().CopyPlace(source.Tm());
        // A link can name the object, its transform or a behaviour, so the copy is noted under the
        // ids of all three. The first two have no behaviour to offer.
        _parts.emplace(source.Id(), CopiedPart{&copy, nullptr});
        _parts.emplace(source.Tm().Id(), CopiedPart{&copy, nullptr});

        for (const auto& behaviour : source._behaviours) {
            const BehaviourClass* known =
                behaviour->DescribedType() ? behaviour->DescribedType()->Get<BehaviourClass>() : nullptr;
            if (!known) {
                const Behaviour& left = *behaviour;
                Log::Error("{0} of '{1}' is not described, so a copy goes without it", TypeName(typeid(left)),
                    source.FullPath());
                continue;
            }
            const std::shared_ptr<Behaviour> own = known->New();
            own->SetEnabled(behaviour->IsEnabled());
            copy.Carry(own);
            _parts.emplace(behaviour->Id(), CopiedPart{&copy, own.get()});
            _behaviours.emplace_back(behaviour.get(), own.get());
        }
        for (const auto& child : source.Tm()._children) CopyTree(*child, copy);
        return copy;
    }

    void CopyMembers(const Type& type, void* to, const void* from) {
        for (const Member& member : type.Members()) CopyValue(*member.Value, member.Of(to), member.Of(from));
    }

    // Goes down through records, lists, maps, optionals and owned objects until it meets plain
    // values, which are copied directly.
    void CopyValue(const ValueType& type, void* to, const void* from) {
        switch (type.Kind) {
        case ValueKind::Record: return CopyMembers(*type.Class, to, from);
        case ValueKind::List:
            // The new behaviour may have filled its list with defaults. If it has 5 elements and
            // the source 3, it is cut to 3, and each of these is then overwritten.
            type.Resize(to, type.Size(from));
            for (std::size_t i = 0; i < type.Size(from); ++i)
                CopyValue(*type.Element, type.At(to, i), type.At(const_cast<void*>(from), i));
            return;
        case ValueKind::Map: return CopyMap(type, to, from);
        case ValueKind::Optional:
            if (const void* held = type.Get(from)) return CopyValue(*type.Element, type.Emplace(to), held);
            return type.Clear(to);
        case ValueKind::Pointer: return CopyOwned(type, to, from);
        default: break;
        }
        type.Copy(to, from);
        // The plain copy still points where the source does. Only after it can the link be turned
        // to the part noted in _parts, or the copy would overwrite the change.
        const auto* link = static_cast<const MemberLink*>(type.Link);
        if (link && link->FollowCopy) link->FollowCopy(to, _parts);
    }

    void CopyMap(const ValueType& type, void* to, const void* from) {
        struct Context {
            ObjectCopy& Own;
            const ValueType& Type;
            void* To;
        } context{*this, type, to};
        // Keys that a new behaviour sets by itself would otherwise stay beside those of the
        // source.
        type.Clear(to);
        // The callback captures nothing, so all it needs travels through the context pointer.
        type.ForEach(from, &context, [](void* passed, const std::string& key, const void* value) {
            const auto& [own, map, target] = *static_cast<Context*>(passed);
            own.CopyValue(*map.Element, map.Insert(target, key), value);
        });
    }

    void CopyOwned(const ValueType& type, void* to, const void* from) {
        const void* held = type.Get(from);
        if (!held) return type.Clear(to);
        // The object is made by its actual class, which may be derived from the declared one.
        // Where that class is not described or cannot be made, the copy's pointer stays empty.
        const Type* own = Scenes::Types().Find(type.DynamicType(held));
        if (!own || !own->CanMake()) return type.Clear(to);
        void* object = own->Make();
        // The pointer wants the address of its declared class, while CopyMembers works from the
        // start of the whole object on both sides.
        type.Assign(to, own->CastTo(*type.Class, object));
        CopyMembers(*own, object, type.WholeObject(held));
    }

    CopiedParts _parts;
    std::vector<std::pair<const Behaviour*, Behaviour*>> _behaviours;
};

SceneObject& CopyAsleep(const SceneObject& source, SceneObject& parent) { return ObjectCopy().Copy(source, parent); }

Ref<SceneObject> Copy(const SceneObject& source, Transform* parent, const Placement& placement) {
    SceneObject& copy = CopyAsleep(source, parent ? parent->Object() : Scenes::Current());
    Transform& place = copy.Tm();
    if (placement.Scale) place.SetLocalScale(*placement.Scale);
    if (placement.Space == Keep::World) {
        // The copy hangs below its parent already, so world values are converted to that parent's
        // space: with a parent at (10, 0, 0), neither turned nor scaled, a position of (12, 0, 0)
        // becomes (2, 0, 0) locally.
        if (placement.Rotation) place.SetRotation(*placement.Rotation);
        if (placement.Position) place.SetPosition(*placement.Position);
    } else {
        if (placement.Rotation) place.SetLocalRotation(*placement.Rotation);
        if (placement.Position) place.SetLocalPosition(*placement.Position);
    }
    // Taken before the hooks run, since one of them may destroy the copy.
    const Ref<SceneObject> made(copy);
    Scenes::BringToLife(copy);
    return made;
}

Ref<SceneObject> CopyFor(const Container& owner, const SceneObject& source) {
    const Ref<SceneObject> copy = Copy(source);
    // The copy was made without a parent, as KeepAcrossScenes demands.
    if (&owner == Scenes::ProjectServices()) Scenes::KeepAcrossScenes(*copy);
    return copy;
}

Template::Template(const AssetFile& file) : _root(Scenes::NewRoot()) {
    ObjectBuilder builder(file, *_root);
    while (builder.BuildNext()) {
    }
    // A template has no scenes around it, so no roots are passed.
    builder.Fill({});
    _copied = builder.Copied();
    for (const std::string& fault : builder.Faults()) Log::Error("{0}", fault);
    // Object() takes child 0 as the whole template, so any other number of children is refused
    // here.
    if (_root->Tm().ChildCount() != 1) throw FormatError(file.Address + ": a template needs one \"object\"");
}

Template::~Template() = default;

SceneObject& Template::Object() const { return _root->Tm().Child(0).Object(); }

} // namespace Engine

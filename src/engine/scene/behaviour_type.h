#pragma once

#include "base/services/container.h"
#include "core/types/types.h"
#include "engine/scene/member_link.h"

namespace Engine {

// What the engine knows of a described behaviour class.
struct BehaviourClass {
    const Type* Base;
    std::shared_ptr<Behaviour> (*New)();                          // null for an abstract class
    void (*Construct)(Behaviour& behaviour, Container& services); // null where it has only that of its base
};
struct MemberCheck {
    std::function<void(const Behaviour& behaviour)> Run;
};
struct OptionalField {};

// Describes a behaviour, so that scenes, templates and layouts can hold it. Its members are private, so the class does
// it itself, in its feature's types.cpp:
//
//     void UpgradeWidget::Describe(TypeRegistry& types) {
//         BehaviourType<UpgradeWidget, UIView>(types, "Client.Buildings.UI.UpgradeWidget")
//             .Field("_btUpgrade", &UpgradeWidget::_btUpgrade)         // Ref<UIButton>: must be there
//             .Field("_txPrice", &UpgradeWidget::_txPrice).Optional()  // Ref<Label>
//             .Field("_pulse", &UpgradeWidget::_pulse);                // float: the class gives the default
//     }
//
// docs/scenes.md shows how the files fill the members.
template <class T, class Base = Behaviour> class BehaviourType {
public:
    BehaviourType(TypeRegistry& types, std::string fullName) : _type(types.Describe<T>(std::move(fullName))) {
        _type.template Base<Base>().MarkType(BehaviourClass{&types.Get<Base>(), Maker(), Constructor(&T::Construct)});
    }

    template <class M, class Owner> BehaviourType& Field(std::string name, M Owner::* member) {
        _type.Member(std::move(name), member);
        return *this;
    }
    // The reference described last may stay empty.
    BehaviourType& Optional() {
        _type.Mark(OptionalField());
        return *this;
    }

    // The content check calls it once a file has filled the members. What it throws is a fault of that file.
    BehaviourType& Check(void (T::*check)() const) {
        _type.MarkType(MemberCheck{[check](const Behaviour& own) { (static_cast<const T&>(own).*check)(); }});
        return *this;
    }

private:
    static constexpr auto Maker() -> std::shared_ptr<Behaviour> (*)() {
        if constexpr (std::is_abstract_v<T>)
            return nullptr;
        else
            return NewBehaviour<T>;
    }

    // What Base has or inherits is called for that class. That of an undescribed class between the two counts as T's.
    template <class Owner, class... Services>
    static constexpr auto Constructor(void (Owner::*)(Services...)) -> void (*)(Behaviour&, Container&) {
        if constexpr (std::is_base_of_v<Owner, Base>)
            return nullptr;
        else
            return [](Behaviour& behaviour, Container& services) { services.Fill(static_cast<T&>(behaviour)); };
    }

    TypeDescription<T> _type;
};

} // namespace Engine

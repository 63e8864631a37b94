#pragma once

#include "base/text/type_name.h"

#include <memory>

namespace Vantor {

// A record of any class on its way to a screen, or none. The screen shares it with the caller, and may write its answer
// into it.
class ScreenArgs {
public:
    ScreenArgs() = default;
    template <class Record>
    ScreenArgs(std::shared_ptr<Record> record)
        : _record(std::move(record)),
          _type(&typeid(Record)),
          _throw([](void* same) { throw static_cast<Record*>(same); }) {}

    explicit operator bool() const { return _record != nullptr; }
    std::string ClassName() const { return TypeName(*_type); }

    // Null unless the record is a T or derived from one.
    template <class T> std::shared_ptr<T> As() const;

private:
    std::shared_ptr<void> _record;
    const std::type_info* _type = &typeid(void);
    void (*_throw)(void* record) = nullptr;
};

template <class T> std::shared_ptr<T> ScreenArgs::As() const {
    if (!_record || *_type == typeid(T)) return std::static_pointer_cast<T>(_record);
    try { // of a plain struct, only `catch` can tell the bases at run time
        _throw(_record.get());
    } catch (T* base) {
        return {_record, base};
    } catch (void*) {
    }
    return nullptr;
}

} // namespace Vantor

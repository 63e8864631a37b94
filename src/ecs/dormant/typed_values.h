/*
 * Forwards each call to the owner's GetValue for the component class T and returns the answer as
 * the type that the function names. The owner's type is deduced, so callers write only T, and an
 * owner of another class works if it has such a template. The fallback is handed on to GetValue,
 * which decides when it applies.
 */
#pragma once

#include "base/math/big_int.h"
#include "base/math/vector.h"
#include "base/time/date_time.h"
#include "ecs/entities/entity_ref.h"

#include <cstdint>
#include <string>
#include <utility>

// GetValue with the type in its name: GetInt<CUpgradeLevel>(building, 1). The game says building.GetValue<…>(1).
namespace QEcs {

template <class T> bool GetBool(const auto& owner, bool whenAbsent = false) {
    return owner.template GetValue<T>(whenAbsent);
}
template <class T> int GetInt(const auto& owner, int whenAbsent = 0) { return owner.template GetValue<T>(whenAbsent); }
// Meant for numbers beyond the range of int: 3000000000 fits here, while GetInt would narrow it
// silently on return.
template <class T> std::int64_t GetLong(const auto& owner, std::int64_t whenAbsent = 0) {
    return owner.template GetValue<T>(whenAbsent);
}
template <class T> float GetFloat(const auto& owner, float whenAbsent = 0) {
    return owner.template GetValue<T>(whenAbsent);
}
template <class T> double GetDouble(const auto& owner, double whenAbsent = 0) {
    return owner.template GetValue<T>(whenAbsent);
}
// The fallback is taken by value so that it can be moved on; the caller gets a string of its own.
template <class T> std::string GetString(const auto& owner, std::string whenAbsent = {}) {
    return owner.template GetValue<T>(std::move(whenAbsent));
}
template <class T> BigInt GetBigInt(const auto& owner, BigInt whenAbsent = {}) {
    return owner.template GetValue<T>(std::move(whenAbsent));
}
template <class T> DateTime GetDateTime(const auto& owner, DateTime whenAbsent = {}) {
    return owner.template GetValue<T>(whenAbsent);
}
// The fallback is a DateTime, not a number of ticks, and is converted just like a value that was
// found.
template <class T> std::int64_t GetTicks(const auto& owner, DateTime whenAbsent = {}) {
    return GetDateTime<T>(owner, whenAbsent).Ticks();
}
template <class T> Vec2 GetVector2(const auto& owner, Vec2 whenAbsent = {}) {
    return owner.template GetValue<T>(whenAbsent);
}
template <class T> Vec3 GetVector3(const auto& owner, Vec3 whenAbsent = {}) {
    return owner.template GetValue<T>(whenAbsent);
}
template <class T> Quaternion GetQuaternion(const auto& owner, Quaternion whenAbsent = {}) {
    return owner.template GetValue<T>(whenAbsent);
}
// The pointer owns nothing and may be null, so callers test it before use.
template <class T> Entity* GetEntity(const auto& owner, Entity* whenAbsent = nullptr) {
    return owner.template GetValue<T>(whenAbsent);
}

} // namespace QEcs

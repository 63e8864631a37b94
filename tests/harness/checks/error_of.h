#pragma once

#include "base/error.h"

#include <functional>
#include <string>

// The message of the error that a call throws.
inline std::string ErrorOf(const std::function<void()>& call) {
    try {
        call();
    } catch (const Vantor::Error& error) {
        return error.what();
    }
    return "no error";
}

#pragma once

#include "base/namespace.h"

#include <exception>
#include <stdexcept>
#include <string>

namespace Vantor {

// A failure: what went wrong, and the failure that led to it where there is one.
class Error : public std::runtime_error {
public:
    explicit Error(const std::string& message, std::exception_ptr cause = nullptr)
        : std::runtime_error(message), _cause(std::move(cause)) {}

    const std::exception_ptr& Cause() const { return _cause; }

private:
    std::exception_ptr _cause;
};

// A caller gave an argument that cannot be used. The message ends with the argument's name.
class ArgumentError : public Error {
public:
    ArgumentError(const std::string& message, const std::string& argument)
        : Error(message + " (argument '" + argument + "')"), _argument(argument) {}

    const std::string& Argument() const { return _argument; }

private:
    std::string _argument;
};

// An index or number lies outside what is possible.
class OutOfRangeError : public Error {
    using Error::Error;
};

// The call makes no sense in the present state.
class InvalidOperationError : public Error {
    using Error::Error;
};

// A value is of another type than the one asked for.
class InvalidCastError : public Error {
    using Error::Error;
};

class KeyNotFoundError : public Error {
    using Error::Error;
};

// A number does not fit the type that should hold it.
class OverflowError : public Error {
    using Error::Error;
};

// A text does not have the form that it should have.
class FormatError : public Error {
    using Error::Error;
};

class NotSupportedError : public Error {
    using Error::Error;
};

// A reference to a scene object was used after the object was destroyed, or was never filled.
class MissingObjectError : public Error {
    using Error::Error;
};

// A flow ended because somebody called it off. That is an outcome, not a failure: loops that log failures let it pass.
class Cancelled : public std::exception {
public:
    const char* what() const noexcept override { return "Cancelled"; }
};

} // namespace Vantor

#pragma once

#include "base/error.h"

#include <string>

namespace QEcs {

// Misuse of entities and their contexts. The message ends with a hint on a line of its own.
class QEcsException : public Error {
public:
    QEcsException(const std::string& message, const std::string& hint) : Error(message + "\n" + hint) {}
};

// A component class is used on an entity or context that it is not described for.
class ComponentIsNotInContextException : public QEcsException {
    using QEcsException::QEcsException;
};

// A destroyed entity cannot change any more.
class EntityIsNotEnabledException : public QEcsException {
    using QEcsException::QEcsException;
};

class EntityDoesNotHaveComponentException : public QEcsException {
    using QEcsException::QEcsException;
};

// Several entities have a component of which a context should have one.
class GroupSingleEntityException : public QEcsException {
    using QEcsException::QEcsException;
};

// A context was emptied while systems still had its entities before them.
class ContextStillHasRetainedEntitiesException : public QEcsException {
    using QEcsException::QEcsException;
};

class ContextEntityIndexDoesAlreadyExistException : public QEcsException {
    using QEcsException::QEcsException;
};

class ContextEntityIndexDoesNotExistException : public QEcsException {
    using QEcsException::QEcsException;
};

} // namespace QEcs

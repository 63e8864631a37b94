/*
 * Keeps the members in places that stay put while others come and go, so that a walk can go on by
 * its index. Update compares the matcher with the present membership and calls Join or Leave when
 * they differ.
 */
#include "ecs/entities/group.h"

#include "base/text/text.h"
#include "ecs/errors.h"

namespace QEcs {

Entity* Group::First() const {
    const Walk first = begin();
    return first == end() ? nullptr : &*first;
}

Entity* Group::GetSingleEntity() const {
    if (_count <= 1) return First();
    std::vector<std::string> members;
    for (const Entity& member : *this) members.push_back(ToText(member));
    throw GroupSingleEntityException(
        Text::Format("Cannot get the single entity from {0}!\nGroup contains {1} entities:", _name, _count),
        Text::Join(members, "\n"));
}

std::vector<Entity*> Group::ToList() const {
    std::vector<Entity*> members;
    members.reserve(_count);
    for (Entity& member : *this) members.push_back(&member);
    return members;
}

bool Group::Update(Entity& entity) {
    const int position = PositionOf(entity);
    const bool isMember = position >= 0;
    if (_matcher.Matches(entity) == isMember) return false;
    if (!isMember && !entity.IsEnabled()) return false; // nobody joins while being destroyed
    isMember ? Leave(entity, position) : Join(entity);
    return true;
}

void Group::Join(Entity& entity) {
    int position = static_cast<int>(_members.size());
    if (_gaps.empty()) {
        _members.emplace_back();
        _since.emplace_back();
    } else {
        position = _gaps.back();
        _gaps.pop_back();
    }
    _members[position] = &entity;
    // _joined does not start again when the group empties, so a walk can always tell newcomers.
    // With A, B and C numbered 0 to 2, B leaves and D takes its place with number 3; a walk that
    // began at 3 passes over D.
    _since[position] = _joined++;
    if (entity._number >= std::ssize(_positions)) _positions.resize(entity._number + 1, -1);
    _positions[entity._number] = position;
    ++_count;
}

void Group::Leave(Entity& entity, int position) {
    _positions[entity._number] = -1;
    _members[position] = nullptr;
    _gaps.push_back(position);
    // With nobody left every place is a gap, so all are dropped.
    if (--_count > 0) return;
    _members.clear();
    _since.clear();
    _gaps.clear();
}

} // namespace QEcs

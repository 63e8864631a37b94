#pragma once

#include "engine/scene/behaviour.h"

namespace Engine {

// Gives everything on and below its object an order: it is drawn over all that has a lower one, whatever stands in
// front. Things without a group have order 0; of several groups above a thing the nearest one counts.
class SortingGroup : public Behaviour {
public:
    static void Describe(TypeRegistry& types);

    int Order() const { return _order; }
    void SetOrder(int order);

    static int OrderOf(const SceneObject& object);

protected:
    void OnEnable() override { Count(1); }
    void OnDisable() override { Count(-1); }

private:
    void Count(int change);

    int _order = 0;
    static inline int _raised = 0; // how many groups have another order than 0: mostly none, and nobody needs to search
};

} // namespace Engine

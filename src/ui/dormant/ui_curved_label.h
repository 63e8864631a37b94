#pragma once

#include "engine/motion/spline.h"
#include "ui/effects/ui_mesh_effect.h"

namespace Vantor {

// Bends the Label on its object along a spline: a title on a ribbon. Each letter is raised by the height that the
// spline has over the label's origin there, and leans with it.
class UICurvedLabel : public UIMeshEffect {
public:
    static void Describe(TypeRegistry& types);

    void ForceUpdate() { SetVerticesDirty(); } // after the spline's points have moved

    void ModifyMesh(std::vector<Engine::Vertex>& triangles) override;

private:
    void OnEnable() override;
    void LateUpdate() override;
    bool HasSize() const;
    float CalcLocalY(float localX) const;

    Engine::Ref<Engine::Spline> _spline;

    bool _waitsForSize = false; // in a window that pops in from nothing, the spline is a mere point at first
};

} // namespace Vantor

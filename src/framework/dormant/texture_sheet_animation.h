#pragma once

#include "engine/drawing/renderers/renderer.h"

namespace Vantor {

// Shows the pictures of a sheet one after another on the surface of its object, row by row from the upper left. They
// are all of the same size and fill the sheet, which is a texture of the material.
class TextureSheetAnimation : public Engine::Behaviour {
public:
    static void Describe(TypeRegistry& types);

private:
    void OnEnable() override;
    void Update() override;
    void Show();

    std::string _texName = "_MainTex";
    Vec2 _dimensions{2}; // columns and rows
    float _fps = 30;     // pictures a second
    int _startFrame = 0;

    float _frame = 0; // and how far it is to the next one
};

} // namespace Vantor

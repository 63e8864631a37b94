/*
 * Saves a small picture as PNG, reads it back with SDL to check its size and one pixel, and
 * expects an error where the folder does not exist.
 */
#include "base/error.h"
#include "base/math/color.h"
#include "engine/drawing/surfaces/picture.h"
#include "harness/surroundings/test_folder.h"

#include <SDL_image.h>
#include <gtest/gtest.h>

using namespace Engine;

TEST(Picture, IsSavedAsPngOrTheFailureIsTold) {
    const TestFolder folder;
    Picture picture({3, 2});
    picture.At(2, 0) = {200, 100, 50, 255};
    picture.SavePng(folder / "small.png");
    SDL_Surface* saved = IMG_Load((folder / "small.png").c_str());
    ASSERT_TRUE(saved);
    EXPECT_EQ(saved->w, 3);
    Uint8 red, green, blue;
    // Index 2 is the third pixel of the first row, counted in steps of four bytes.
    SDL_GetRGB(static_cast<const Uint32*>(saved->pixels)[2], saved->format, &red, &green, &blue);
    EXPECT_EQ(ToText(Color::FromBytes({red, green, blue, 255})), "#C86432");
    SDL_FreeSurface(saved);

    EXPECT_THROW(picture.SavePng(folder / "missing/small.png"), Error);
}

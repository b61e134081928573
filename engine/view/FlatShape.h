#pragma once
#include "engine/core/EnumNames.h"
#include "engine/draw/TexturePart.h"

#include <cstdint>

#include <glm/glm.hpp>

namespace Engine {

// An unlit quad in the world: a marker on the ground, or a billboard such as a spark or a picture.
struct FlatShape {
  enum class Kind : uint8_t {
    Box,  // rounded corners
    Disc,
    Star,  // with four points
    Puff,  // soft at the edge
    Picture,
  };

  Kind Of = Kind::Box;
  glm::vec3 Position{0};
  glm::vec2 Size{1};
  float Turn = 0;         // radians, around the view direction or, if OnGround, around y
  bool OnGround = false;  // lies flat instead of facing the camera
  uint8_t Layer = 0;
  glm::vec4 Color{1};  // sRGB with alpha
  // Boxes and discs:
  float Radius = 0;  // of the corners
  float Border = 0;  // width of a rim in BorderColor
  glm::vec4 BorderColor{1};
  float Fill = 1;  // 0 to 1: the share drawn in Color, from the bottom of a box or clockwise in a disc
  glm::vec4 EmptyColor{0};
  TexturePart Image;  // for Kind::Picture
};
ENUM_NAMES(FlatShape::Kind, Box, Disc, Star, Puff, Picture)

}  // namespace Engine

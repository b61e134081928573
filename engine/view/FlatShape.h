#pragma once
#include "engine/core/EnumNames.h"
#include "engine/draw/TexturePart.h"

#include <cstdint>

#include <glm/glm.hpp>

namespace Engine {

// A flat, unlit shape in the world: a marker on the ground, a spark that faces the camera, a picture.
struct FlatShape {
  enum class Kind : uint8_t {
    Box,  // rounded corners
    Disc,
    Star,  // four points, as light twinkles
    Puff,  // soft at the edge
    Picture,
  };

  Kind Of = Kind::Box;
  glm::vec3 Position{0};
  glm::vec2 Size{1};
  float Turn = 0;         // radians: about the line of sight, or on the ground about the upright
  bool OnGround = false;  // lies flat instead of facing the camera
  uint8_t Layer = 0;
  glm::vec4 Color{1};  // as seen on the screen, with opacity
  // Boxes and discs:
  float Radius = 0;  // of the corners
  float Border = 0;  // width of a rim in BorderColor
  glm::vec4 BorderColor{1};
  float Fill = 1;  // 0 to 1: how far Color has risen, from the lower edge in a box, clockwise in a disc
  glm::vec4 EmptyColor{0};
  TexturePart Image;  // of pictures
};
ENUM_NAMES(FlatShape::Kind, Box, Disc, Star, Puff, Picture)

}  // namespace Engine

#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include <glm/glm.hpp>

namespace Engine {

// Pixels in memory: RGBA, eight bits each, top row first.
struct Picture {
  glm::ivec2 Size{};
  std::vector<uint8_t> Pixels;

  glm::ivec4 At(int x, int y) const {
    const uint8_t* pixel = &Pixels[(size_t(y) * Size.x + x) * 4];
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
  }

  // Returns false and sets `error` (one line) if the file cannot be written.
  bool SavePng(const std::string& path, std::string& error) const;
};

}  // namespace Engine

#pragma once

namespace Engine {

// What was submitted to OpenGL.
struct DrawCounts {
  int Calls = 0, Triangles = 0;

  void AddCall(int triangles) {
    ++Calls;
    Triangles += triangles;
  }
  void operator+=(const DrawCounts& other) {
    Calls += other.Calls;
    Triangles += other.Triangles;
  }
};

}  // namespace Engine

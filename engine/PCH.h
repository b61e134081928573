#pragma once
// Read once for the whole library. Only what nearly every file needs, and nothing that is slow to read.
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

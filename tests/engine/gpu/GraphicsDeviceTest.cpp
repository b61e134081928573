/*
 * Resizes and clears an offscreen device, then reads pixels back.
 */
#include "engine/gpu/GraphicsDevice.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(GraphicsDevice, DrawsWithoutDisplayAtAnySize) {
  std::string error;
  auto device = GraphicsDevice::Create({.Size = {64, 48}, .Offscreen = true}, error);
  ASSERT_TRUE(device) << error;
  for (glm::ivec2 size : {glm::ivec2(64, 48), glm::ivec2(31, 100), glm::ivec2(1200, 700)}) {
    device->Resize(size);
    device->Clear({1, 0.5f, 0, 1});
    const Picture picture = device->ReadPixels();
    EXPECT_EQ(picture.Size, size);
    // The far corner is filled only if the drawing area followed the new size. A half becomes 128,
    // because 127.5 is rounded up.
    EXPECT_EQ(picture.At(size.x - 1, size.y - 1), glm::ivec4(255, 128, 0, 255));
  }
}

}  // namespace
}  // namespace Engine

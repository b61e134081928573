/*
 * Writes a picture to a PNG file through libpng's simplified API and reports failure as a message
 * that starts with the path.
 */
#include "engine/gpu/Picture.h"

#include <png.h>

namespace Engine {

bool Picture::SavePng(const std::string& path, std::string& error) const {
  if (Size.x <= 0 || Size.y <= 0) {
    error = path + ": an empty picture cannot be saved";
    return false;
  }
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = uint32_t(Size.x);
  image.height = uint32_t(Size.y);
  image.format = PNG_FORMAT_RGBA;
  image.flags = PNG_IMAGE_FLAG_FAST;
  // The stride of 0 means tightly packed rows.
  if (png_image_write_to_file(&image, path.c_str(), 0, Pixels.data(), 0, nullptr)) return true;
  error = path + ": the picture cannot be written (" + image.message + ")";
  return false;
}

}  // namespace Engine

#pragma once

namespace Zolt::Core {

// Opens customer support. Optional: a container need not bind one.
struct IContactUs {
  virtual ~IContactUs() = default;
  // Returns at once.
  virtual void Contact() = 0;
};

}  // namespace Zolt::Core

#pragma once

namespace Zolt::Core {

// The way to the people who help. Not every build has one.
struct IContactUs {
  virtual ~IContactUs() = default;
  // Returns at once.
  virtual void Contact() = 0;
};

}  // namespace Zolt::Core

#pragma once

namespace Engine {

// Scales the text of the current Gui area to a height in screen pixels for its lifetime. Does not nest.
class GuiFontSize {
 public:
  explicit GuiFontSize(int pixels);
  ~GuiFontSize();
  GuiFontSize(const GuiFontSize&) = delete;
  GuiFontSize& operator=(const GuiFontSize&) = delete;
};

}  // namespace Engine

#pragma once

namespace Tidewell {

// Marks the store's popup. GameAdsBridge stops its idle timer while such a panel is open.
struct IStorePanel {
  virtual ~IStorePanel() = default;
};

}  // namespace Tidewell

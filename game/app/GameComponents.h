#pragma once

namespace Tidewell {

// Registers every component type, so that scenes and templates can name them.
void AddGameComponents();

}  // namespace Tidewell

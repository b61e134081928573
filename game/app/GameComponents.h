#pragma once

namespace Tidewell {

// Lets scenes and templates name every component there is.
void AddGameComponents();

}  // namespace Tidewell

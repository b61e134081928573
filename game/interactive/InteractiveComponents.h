#pragma once

namespace Tidewell {

// Lets scenes and templates name the components of this folder.
void AddInteractiveComponents();

}  // namespace Tidewell

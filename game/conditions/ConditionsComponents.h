#pragma once

namespace Tidewell {

// Lets scenes and templates name the components of this folder.
void AddConditionsComponents();

}  // namespace Tidewell

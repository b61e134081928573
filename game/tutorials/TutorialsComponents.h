#pragma once

namespace Tidewell {

// Lets scenes and templates name the components of this folder.
void AddTutorialsComponents();

}  // namespace Tidewell

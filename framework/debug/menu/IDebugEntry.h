#pragma once
#include <string>

namespace Zolt::Core {

class Prefs;

// What the debug menu does after an entry has been drawn.
enum class DebugEntryResult { Nothing = 0, Close = 1, Restart = 2, Quit = 3 };

// One block of the debug menu. The menu shows every object with this interface that is bound in the framework's
// container or in that of a loaded module.
struct IDebugEntry {
  virtual ~IDebugEntry() = default;
  // The title; for a foldable entry also the key of its fold state.
  virtual std::string Name() const = 0;
  // A foldable entry is drawn under a foldout that starts closed.
  virtual bool Foldable() const = 0;
  // Entries with smaller weights come first.
  virtual float SortingWeight() const = 0;
  // Draws the controls for one GUI pass, with Gui and GUITools. `prefs` is for state that should survive a restart.
  virtual DebugEntryResult Draw(Prefs& prefs) = 0;
};

}  // namespace Zolt::Core

#pragma once
#include "game/Game.h"

namespace Tidewell {

enum class VisitorStandAccessoryRootType { Default = 0, Head = 1, Chest = 2, Hips = 3 };
ENUM_NAMES(VisitorStandAccessoryRootType, Default, Head, Chest, Hips)

// Marks a template as a visitor accessory and names the root it attaches to.
class VisitorStandAccessoryObject : public Component {
 public:
  FIELDS(VisitorStandAccessoryObject) { FIELD(_rootType).Tip("the root on the visitor that it attaches to"); }
  VisitorStandAccessoryRootType RootType() const { return _rootType; }

 private:
  VisitorStandAccessoryRootType _rootType = VisitorStandAccessoryRootType::Default;
};

}  // namespace Tidewell

/*
 * Ties a skater to the use cycle of a dirtable cabin, setting it up before the parent object and
 * disposing it after.
 */
#include "game/mall/objects/IceRinkCabin.h"

#include "game/mall/shops/IceRunner.h"

namespace Tidewell {

void IceRinkCabin::DescribeFields(FieldList<IceRinkCabin>& f) {
  f.Base<DirtableObject>();
  FIELD(_iceRunner).Required().Tip("its round should be shorter than a visitor's use of the cabin");
}

void IceRinkCabin::Initialize(IShopObjectParent& shopObjectParent, const std::string& progressId) {
  _iceRunner->Initialize();
  DirtableObject::Initialize(shopObjectParent, progressId);
}

void IceRinkCabin::Dispose() {
  DirtableObject::Dispose();
  if (_iceRunner) _iceRunner->Dispose();
}

Task<> IceRinkCabin::InteractWithVisitorInternal(Ref<VisitorCharacter> visitor, CancellationToken token) {
  // This method is no coroutine, so the skater starts at the call itself, before the parent's task
  // is created.
  _iceRunner->StartSkating();
  return DirtableObject::InteractWithVisitorInternal(std::move(visitor), std::move(token));
}

}  // namespace Tidewell

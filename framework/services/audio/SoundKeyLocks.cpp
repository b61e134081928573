#include "framework/services/audio/SoundKeyLocks.h"

namespace Zolt::Core {

SoundKeyLocks::Lock::Lock(SoundKeyLocks& owner, std::string key, const CancellationToken& callerToken)
    : _owner(&owner), _key(std::move(key)), _cancellation(callerToken) {
  owner._keys[_key].Holder = this;
}

SoundKeyLocks::Lock::~Lock() {
  _owner->_keys[_key].Holder = nullptr;
  // An operation unwinds when its task scope closes. The waiting request must not start a sound then.
  if (std::uncaught_exceptions() > _exceptionsBefore)
    _released.TryCancel();
  else
    _released.TrySet();
}

Task<std::unique_ptr<SoundKeyLocks::Lock>> SoundKeyLocks::CancelBySound(std::string key,
                                                                        CancellationToken callerToken) {
  KeyState& state = _keys[key];  // entries are never erased
  const std::uint64_t request = ++state.NewestRequest;
  if (state.Holder) {
    const Completion<> released = state.Holder->_released;
    state.Holder->_cancellation.Cancel();
    co_await released;
  }
  if (request != state.NewestRequest) co_return nullptr;
  co_return std::make_unique<Lock>(*this, std::move(key), callerToken);
}

}  // namespace Zolt::Core

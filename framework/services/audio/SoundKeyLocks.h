#pragma once
#include "framework/Framework.h"

namespace Zolt::Core {

// Serializes the operations on each sound key so that the newest request wins: a request cancels the running operation
// and waits for it to finish, and a request that is still waiting gives up when a newer one arrives.
class SoundKeyLocks : public Object {
 public:
  // Exclusive access to one key, released on destruction.
  class Lock {
   public:
    Lock(SoundKeyLocks& owner, std::string key, const CancellationToken& callerToken);
    ~Lock();
    Lock(const Lock&) = delete;

    // Cancelled by a newer request for the key, and by the caller's token.
    CancellationToken Token() const { return _cancellation; }

   private:
    friend class SoundKeyLocks;
    Ref<SoundKeyLocks> _owner;
    std::string _key;
    CancellationSource _cancellation;
    Completion<> _released;
    const int _exceptionsBefore = std::uncaught_exceptions();
  };

  // Cancels the operation that holds `key` and takes the lock after it. Yields null if a newer request for `key`
  // arrived while this one waited.
  Task<std::unique_ptr<Lock>> CancelBySound(std::string key, CancellationToken callerToken = {});

 private:
  struct KeyState {
    Lock* Holder = nullptr;
    std::uint64_t NewestRequest = 0;
  };

  std::unordered_map<std::string, KeyState> _keys;
};

}  // namespace Zolt::Core

#pragma once

namespace Engine {

// Fault injection for the test program. While an instance exists, calls of fsync, rename and unlink are counted, on all
// threads, and the fault happens at call number `call` (from 0).
class FaultyDisk {
 public:
  enum class Fault {
    FailOnce,       // that call fails with EIO
    FailFromThere,  // that call and all later ones fail
    Kill,           // the process gets SIGKILL instead of making that call
  };

  FaultyDisk(Fault fault, int call);
  ~FaultyDisk();
  FaultyDisk(const FaultyDisk&) = delete;

  bool HasStruck() const;
};

}  // namespace Engine

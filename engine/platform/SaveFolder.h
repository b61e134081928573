#pragma once
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <thread>

namespace Engine {

// A folder of JSON files with atomic multi-file writes that don't block on the disk.
//
// Write() only puts the texts into one journal file, which survives a killed process. A background thread flushes a
// copy of the journal, replaces the files, and then deletes both. Texts stay in the journal until that has succeeded,
// so the latest Write() wins whatever fails. After a power cut the latest writes may be lost, but never part of one.
//
// All members are for the main thread. They throw std::runtime_error if a file can't be read or written.
class SaveFolder {
 public:
  using Texts = std::map<std::string, std::string>;  // JSON text by file name

  explicit SaveFolder(std::string path) : _path(std::move(path)) {}
  ~SaveFolder() { Wait(); }

  // Reads the journal of an interrupted run. Call it before anything else.
  void Recover();
  // The latest text of the file; nullopt if there is none.
  std::optional<std::string> Read(const std::string& name);
  // Writes all of `texts`, or throws and writes none.
  void Write(const Texts& texts);
  // Renames a damaged file (see AtomicFile::KeepSideCopy) and returns its new path.
  std::string SetAside(const std::string& name);
  void Remove(const std::string& name);

  // Blocks until the background thread is idle.
  void Wait();
  // Returns and clears the background thread's last error; empty if there was none.
  std::string TakeProblem();
  // Whether every written text has reached its own file.
  bool IsFlushed();

 private:
  std::string PathOf(const std::string& name) const { return _path + "/" + name; }
  std::string JournalPath() const { return PathOf("all.newest"); }
  std::string FlushedJournalPath() const { return PathOf("all.flushed"); }
  void FlushNow();
  void FlushInBackground();
  void Flush(const Texts& texts) const;

  const std::string _path;
  std::mutex _mutex;  // guards the journal file and all members below but _thread
  Texts _journal;
  std::string _problem;
  bool _hasNewWrites = false;
  bool _isWorking = false;
  std::jthread _thread;
};

}  // namespace Engine

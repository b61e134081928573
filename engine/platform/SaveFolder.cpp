/*
 * Write merges new texts into _journal and stores that as one file; the worker thread then brings
 * a copy of it to the separate files. Read asks _journal first, because a file may still hold an
 * older text. SetAside and Remove empty the journal before they touch a file. Recover only loads
 * what an interrupted run left: those texts reach their files with the next Write or FlushNow.
 */
#include "engine/platform/SaveFolder.h"

#include "engine/data/JsonValue.h"
#include "engine/platform/AtomicFile.h"

#include <utility>

namespace Engine {
namespace {

std::string JournalText(const SaveFolder::Texts& texts) {
  std::string journal;
  // A text goes in as a JSON value, without quotes, so it must be valid JSON, and a name must need
  // no escaping.
  for (const auto& [name, text] : texts) journal += (journal.empty() ? "\"" : ",\"") + name + "\":" + text;
  return "{" + journal + "}";
}

// Nullopt if the journal is missing, or was truncated by a power cut.
std::optional<SaveFolder::Texts> ParseJournal(const std::optional<std::string>& text) {
  if (!text) return {};
  Problems problems;
  const JsonValue journal = JsonValue::Parse(*text, {}, problems);
  if (!problems.empty() || !journal.IsObject()) return {};
  SaveFolder::Texts texts;
  for (const JsonValue& file : journal.Items()) {
    // A name with a slash could lead out of the folder, so the whole journal is refused.
    if (file.Key().find('/') != std::string::npos) return {};
    texts[file.Key()] = file.ToText(JsonLayout::Compact);
  }
  return texts;
}

}  // namespace

void SaveFolder::Recover() {
  Wait();
  auto texts = ParseJournal(AtomicFile::Read(JournalPath()));
  // The newest journal was written without waiting for the disk and may be cut short. The flushed
  // one still has the complete set that was on its way to the files.
  if (!texts) texts = ParseJournal(AtomicFile::Read(FlushedJournalPath()));
  _journal = texts.value_or(Texts());
}

std::optional<std::string> SaveFolder::Read(const std::string& name) {
  {
    const std::lock_guard lock(_mutex);
    if (const auto text = _journal.find(name); text != _journal.end()) return text->second;
  }
  return AtomicFile::Read(PathOf(name));
}

void SaveFolder::Write(const Texts& texts) {
  const std::lock_guard lock(_mutex);
  Texts journal = texts;
  journal.insert(_journal.begin(), _journal.end());  // keeps the new text where both have one
  // The file comes first: if this throws, _journal still matches the old file. The mutex keeps the
  // worker from deleting the new journal as a finished one.
  AtomicFile::WriteUnflushed(JournalPath(), JournalText(journal));
  _journal = std::move(journal);
  _hasNewWrites = true;
  if (!std::exchange(_isWorking, true)) _thread = std::jthread([this] { FlushInBackground(); });
}

std::string SaveFolder::SetAside(const std::string& name) {
  FlushNow();
  return AtomicFile::KeepSideCopy(PathOf(name));
}

void SaveFolder::Remove(const std::string& name) {
  FlushNow();
  AtomicFile::Remove(PathOf(name));
}

void SaveFolder::Wait() {
  if (_thread.joinable()) _thread.join();
}

std::string SaveFolder::TakeProblem() {
  const std::lock_guard lock(_mutex);
  return std::exchange(_problem, {});
}

bool SaveFolder::IsFlushed() {
  const std::lock_guard lock(_mutex);
  return _journal.empty();
}

// Empties the journal, which would otherwise bring back a file that is about to be renamed or removed.
void SaveFolder::FlushNow() {
  Wait();
  // Needs no lock, because no worker runs after Wait.
  if (_journal.empty()) return;
  Flush(_journal);
  AtomicFile::Remove(JournalPath());
  _journal.clear();
}

void SaveFolder::FlushInBackground() {
  std::unique_lock lock(_mutex);
  while (std::exchange(_hasNewWrites, false)) {
    // A copy, so that Write can go on while the disk is busy.
    const Texts texts = _journal;
    lock.unlock();
    try {
      Flush(texts);
      lock.lock();
      // The journal file now holds texts that came during the flush, so it has to stay for another
      // round.
      if (_hasNewWrites) continue;
      AtomicFile::Remove(JournalPath());
      _journal.clear();
    } catch (const std::exception& exception) {
      // Flush throws without the lock, Remove with it.
      if (!lock.owns_lock()) lock.lock();
      _problem = exception.what();
    }
  }
  _isWorking = false;
}

void SaveFolder::Flush(const Texts& texts) const {
  // The complete set is on the disk before the first file changes, so that Recover can finish
  // after a power cut between two files.
  AtomicFile::Write(FlushedJournalPath(), JournalText(texts));
  for (const auto& [name, text] : texts) AtomicFile::Write(PathOf(name), text);
  AtomicFile::Remove(FlushedJournalPath());
}

}  // namespace Engine

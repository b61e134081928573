/*
 * Checks authored files by reading each into a temporary record and collecting the problems.
 * Features first register types and places; CheckAll then lists the files, finds out which serve
 * as bases, and passes the rest to CheckFile. That picks a type by the file's "$type" or, without
 * one, by the closest registered address. Problems accumulate in one list, from which repeated
 * texts are removed at the end.
 */
#include "engine/data/DataChecker.h"

#include "engine/data/Assets.h"
#include "engine/data/JsonText.h"
#include "engine/data/RecordFile.h"

#include <set>

namespace Engine {

static void CheckRecord(const JsonValue& file, const DataType& type, Problems& problems) {
  LooseValue record(type);
  Problems found = ReadJson(file, type, record.Get(), JsonMode::Authored);
  problems.insert(problems.end(), found.begin(), found.end());
}

static void AddBases(const JsonValue& value, std::set<std::string>& bases) {
  // Nested values can have a base too, so the search goes through all levels.
  if (const JsonValue* base = value.Find("base")) bases.insert(base->Text());
  for (const JsonValue& item : value.Items()) AddBases(item, bases);
}

static std::set<std::string> ListBases(const std::vector<std::string>& addresses) {
  std::set<std::string> bases;
  // Dropped on return, because reading the files again in CheckFile finds these problems anew.
  Problems reportedLater;
  for (const std::string& address : addresses)
    AddBases(JsonValue::Parse(Assets::Read(address, reportedLater).value_or(""), address, reportedLater), bases);
  return bases;
}

void DataChecker::Expect(std::string address, const DataType& type) {
  // The check holds `type` by reference, so the type must outlive this checker.
  Expect(std::move(address), [&type](const JsonValue& file, Problems& problems) { CheckRecord(file, type, problems); });
}

void DataChecker::Expect(std::string address, Check check) {
  _expected.push_back({std::move(address), std::move(check)});
}

Problems DataChecker::CheckAll(std::string_view folder) const {
  const std::vector<std::string> addresses = Assets::List(folder, ".json");
  const std::set<std::string> bases = ListBases(addresses);
  Problems problems;
  for (const std::string& address : addresses)
    if (!bases.contains(address) || Closest(address)) CheckFile(address, problems);
  // A mistake in a base is found through every file that inherits it.
  std::set<std::string> reported;
  // Keeps the first problem of each text, so the order of the files is preserved.
  std::erase_if(problems, [&](const Problem& problem) { return !reported.insert(problem.ToText()).second; });
  return problems;
}

void DataChecker::CheckFile(std::string_view address, Problems& problems) const {
  // The list already holds problems of earlier files, so only growth shows that this one failed.
  const std::size_t before = problems.size();
  const std::optional<JsonValue> read = ReadRecordFile(address, problems);
  if (!read || problems.size() > before) return;  // further errors would only be consequences of this one
  const JsonValue& file = *read;

  // "$type" goes before the place: an unknown name is a problem even where Closest would find a
  // check.
  if (const JsonValue* named = file.Find("$type")) {
    for (const DataType* type : _known) {
      if (type->Name == named->Text()) return CheckRecord(file, *type, problems);
    }
    problems.push_back({std::string(address), named->Line(), "$type", "nobody knows a \"" + named->Text() + "\""});
  } else if (const Expected* expected = Closest(address)) {
    expected->Check(file, problems);
  } else {
    problems.push_back(
        {std::string(address), 0, "", "nobody reads this file: it has no \"$type\", and nothing is expected here"});
  }
}

const DataChecker::Expected* DataChecker::Closest(std::string_view address) const {
  const Expected* closest = nullptr;
  for (const Expected& expected : _expected) {
    // The match must end at a whole path step: "data/Buff" covers "data/Buff/A.json" but not
    // "data/BuffConfig.json". Addresses of folders are therefore registered without a slash at the
    // end.
    bool isHere = address.starts_with(expected.Address) &&
                  (address.size() == expected.Address.size() || address[expected.Address.size()] == '/');
    if (isHere && (!closest || expected.Address.size() > closest->Address.size())) closest = &expected;
  }
  return closest;
}

}  // namespace Engine

#include "engine/data/Problem.h"

#include <set>

#include "engine/core/Log.h"
#include "engine/data/ProblemLog.h"

namespace Engine {
namespace {
std::set<std::string> loggedFiles;
}

std::string Problem::ToText() const {
  std::string text = File;
  if (Line > 0) text += (text.empty() ? "line " : ":") + std::to_string(Line);
  if (!Where.empty()) text += (text.empty() ? "" : ": ") + Where;
  return text + (text.empty() ? "" : ": ") + What;
}

std::string Summarize(const Problems& problems) {
  const std::string first = problems.front().ToText();
  return problems.size() == 1 ? first : first + "; " + std::to_string(problems.size() - 1) + " more";
}

void LogAssetProblems(const Problems& problems) {
  if (problems.empty()) return;
  const std::string& file = problems.front().File;
  if (file.empty() || loggedFiles.insert(file).second) Log::Error(Summarize(problems));
}

void ForgetLoggedAssetProblems() { loggedFiles.clear(); }

}  // namespace Engine

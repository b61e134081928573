/*
 * Formats problems for people and logs them, remembering in one shared set which files have been
 * named, until that set is cleared.
 */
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
  Problems unreported = problems;
  std::erase_if(unreported, [](const Problem& problem) { return loggedFiles.contains(problem.File); });
  if (unreported.empty()) return;
  // Only the first problem's file appears in the message, so the others must stay reportable.
  // Problems without a file are never remembered.
  if (!unreported.front().File.empty()) loggedFiles.insert(unreported.front().File);
  Log::Error(Summarize(unreported));
}

void ForgetLoggedAssetProblems() { loggedFiles.clear(); }

}  // namespace Engine

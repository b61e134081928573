#include "game/tutorials/steps/ObjectSteps.h"
#include "tests/play/farm/Ledger.h"

namespace Tidewell {
namespace {

// The Farmer ignores arrows and messages; TutorialFollower is the player who follows them.
class TutorialsRoutine : public Routine {
 public:
  using Routine::Routine;
  bool Work(Urgency) override { return false; }
};

// Books the money that tutorials give.
class TutorialsAccount : public Account {
 public:
  explicit TutorialsAccount(Ledger& ledger) : Account(ledger), _gifts(_view.All<PutCurrencyIncomeTutorialStep>()) {}

  void Watch() override {
    std::erase_if(_gifts, [this](auto* gift) {
      // A played gift takes no time. One that is only replayed on resume reports the whole played time.
      if (gift->StepCompletionDurationInSeconds == 0) _ledger.Earn(gift->StartValue());
      return gift->StepCompletionDurationInSeconds >= 0;
    });
  }

 private:
  std::vector<PutCurrencyIncomeTutorialStep*> _gifts;
};

}  // namespace

extern const BuildingKind TutorialsKind = BuildingKind::Of<TutorialsRoutine, TutorialsAccount>();

}  // namespace Tidewell

#pragma once
#include "game/app/planners/ActionPlannerStrategiesFactory.h"

namespace Engine {
class Joystick;
}

namespace Zolt::Core {
template <class TPanel>
class PanelLoader;
}

// The actions of the planners: opening a popup, activating a feature, showing what is for sale.
namespace Tidewell {

class CameraRigController;
class GameGoalsController;
class GoalsPopup;
struct ICamerasSpecification;
class InappEndlessOffersManager;
class InappMonthlyCardManager;
class InappSpecialOffersScheduler;
class MallApplicationFocusActionPlanner;
class NoIntersectingScreensTracker;
class OfflineMallIncomeCounter;
class OfflineMallIncomePlayerActivityRegister;
class OfflineMallIncomePopup;
class PurchaseAreasRegister;

// Base class of the actions that open an offer or the goals. In a module with a NoIntersectingScreensTracker they take
// turns with the popups that open by themselves, and wait for the end of a tutorial.
class PopupActionByPlanner : public Object, public IActionPlannerStrategy {
 public:
  void Construct(NoIntersectingScreensTracker* screensTracker) { _screensTracker = screensTracker; }

 protected:
  Task<> WaitForFreeScreen();

 private:
  NoIntersectingScreensTracker* _screensTracker = nullptr;
};

// Waits for open panels but not for a tutorial, which may take long.
class ShowerOfflineIncomePopupActionByPlanner : public Object, public IActionPlannerStrategy {
 public:
  void Construct(OfflineMallIncomeCounter& counter, PanelLoader<OfflineMallIncomePopup>& popupLoader,
                 NoIntersectingScreensTracker& screensTracker);
  PlannerActionType TypePlannerAction() const override { return PlannerActionType::ShowOfflineIncomePopup; }
  Task<> ExecuteAsync(CancellationToken token) override;

 private:
  OfflineMallIncomeCounter* _counter = nullptr;
  PanelLoader<OfflineMallIncomePopup>* _popupLoader = nullptr;
  NoIntersectingScreensTracker* _screensTracker = nullptr;
};

class ShowerOffersPopupActionByPlanner : public PopupActionByPlanner {
 public:
  using Super = PopupActionByPlanner;
  void Construct(InappSpecialOffersScheduler& scheduler) { _scheduler = &scheduler; }
  PlannerActionType TypePlannerAction() const override { return PlannerActionType::ShowOffersPopup; }
  Task<> ExecuteAsync(CancellationToken token) override;

 private:
  InappSpecialOffersScheduler* _scheduler = nullptr;
};

class ShowerMonthCardPopupActionByPlanner : public PopupActionByPlanner {
 public:
  using Super = PopupActionByPlanner;
  void Construct(InappMonthlyCardManager& manager) { _manager = &manager; }
  PlannerActionType TypePlannerAction() const override { return PlannerActionType::ShowMonthCardPopup; }
  Task<> ExecuteAsync(CancellationToken token) override;

 private:
  InappMonthlyCardManager* _manager = nullptr;
};

class RunTrackingPlayerOfflineIncomeActivityActionByPlaner : public Object, public IActionPlannerStrategy {
 public:
  void Construct(OfflineMallIncomePlayerActivityRegister& activity) { _activity = &activity; }
  PlannerActionType TypePlannerAction() const override {
    return PlannerActionType::RunTrackingPlayerOfflineIncomeActivity;
  }
  Task<> ExecuteAsync(CancellationToken token) override;

 private:
  OfflineMallIncomePlayerActivityRegister* _activity = nullptr;
};

class ActivateMallApplicationFocusActionByPlaner : public Object, public IActionPlannerStrategy {
 public:
  void Construct(MallApplicationFocusActionPlanner& planner) { _planner = &planner; }
  PlannerActionType TypePlannerAction() const override {
    return PlannerActionType::ActivateMallApplicationFocusActionPlaner;
  }
  Task<> ExecuteAsync(CancellationToken token) override;

 private:
  MallApplicationFocusActionPlanner* _planner = nullptr;
};

// Opens the goals popup if all goals of the farm are complete.
class ShowNextMallPopupByPlanner : public PopupActionByPlanner {
 public:
  using Super = PopupActionByPlanner;
  void Construct(GameGoalsController& goalsController, PanelLoader<GoalsPopup>& goalsPopupLoader);
  PlannerActionType TypePlannerAction() const override { return PlannerActionType::ShowNextMallPopup; }
  Task<> ExecuteAsync(CancellationToken token) override;

 private:
  GameGoalsController* _goalsController = nullptr;
  PanelLoader<GoalsPopup>* _goalsPopupLoader = nullptr;
};

class ShowEndlessOffersActionByPlanner : public PopupActionByPlanner {
 public:
  using Super = PopupActionByPlanner;
  void Construct(InappEndlessOffersManager& manager) { _manager = &manager; }
  PlannerActionType TypePlannerAction() const override { return PlannerActionType::ShowEndlessOffersPopup; }
  Task<> ExecuteAsync(CancellationToken token) override;

 private:
  InappEndlessOffersManager* _manager = nullptr;
};

// Moves the camera to the last open purchase area and back. The joystick and UI input are disabled meanwhile.
class ShowerLastPurchaseZoneActionByPlanner : public Object, public IActionPlannerStrategy {
 public:
  void Construct(Container& container, PurchaseAreasRegister& purchaseAreasRegister, ActionsPlannerConfig& config,
                 ICamerasSpecification& camerasSpecification, Joystick* joystick);
  PlannerActionType TypePlannerAction() const override { return PlannerActionType::ShowLastPurchaseZone; }
  Task<> ExecuteAsync(CancellationToken token) override;

 private:
  Task<> Rest(float seconds, CancellationToken token);

  Container* _container = nullptr;
  PurchaseAreasRegister* _purchaseAreasRegister = nullptr;
  ActionsPlannerConfig* _config = nullptr;
  CameraRigController* _cameraController = nullptr;
  Weak<Joystick> _joystick;
};

}  // namespace Tidewell

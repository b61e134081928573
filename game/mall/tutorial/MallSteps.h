#pragma once
#include "framework/ui/PanelLoader.h"
#include "game/foundation/util/CheckType.h"
#include "game/mall/popups/StaffPopups.h"
#include "game/tutorials/BaseTutorialStep.h"

// Tutorial steps about the mall's objects. They act only in play. A wait for a state completes at once if it holds.
namespace Tidewell {

class BaseConverterObject;
class ConverterProductSource;
class DirtableObject;
class FuelConverterLoadZone;
class GateOrderController;
class OldCashBox;
class OldPurchaseArea;
class OldShopPurchaseZone;
class StockElementPurchaseArea;
class StockPurchaseArea;

// Replaces a converter's production time until the reset step. A resumed tutorial does not repeat it.
class OverrideConverterObjectProductionTime : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(OverrideConverterObjectProductionTime);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<BaseConverterObject> _targetConverter;
  float _newProductionTimeSeconds = 1;
};

class ResetConverterObjectProductionTimeOverride : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(ResetConverterObjectProductionTimeOverride);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<BaseConverterObject> _targetConverter;
};

// Completes the next time the money in the zone reaches one more whole recipe.
class WaitConverterCompletelyLoadTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitConverterCompletelyLoadTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<FuelConverterLoadZone> _loadZone;
};

// Completes when the number of products in a converter's outcome zone passes the check.
class WaitChangeCapacityConverterProductSource : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitChangeCapacityConverterProductSource);
  bool CheckCountProduct(int count) const { return PassesCheck(count, _typeCheck, _countProductToCheck); }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<ConverterProductSource> _converterProduct;
  CheckType _typeCheck = CheckType::GreaterThan;
  int _countProductToCheck = 0;
};

// Completes when the cash box has served this many visitors since the step began.
class WaitCashBoxInteractedWithVisitor : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitCashBoxInteractedWithVisitor);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<OldCashBox> _cashBox;
  int _countInteractsForCompleted = 1;
};

// Completes when any of the objects is dirty, or clean, as `_targetDirtableValue` says.
class WaitChangedDirtableObject : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitChangedDirtableObject);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  std::vector<Link<DirtableObject>> _dirtableObjects;
  bool _targetDirtableValue = false;
};

// Completes when the staff popup is fully shown.
class WaitOpenedStaffPanel : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  void Construct(PanelLoader<StaffPopup>& loader) { _staffPanelLoader = &loader; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  PanelLoader<StaffPopup>* _staffPanelLoader = nullptr;
};

// Completes when the staff popup is not loaded.
class WaitClosedStaffPanel : public BaseTutorialStep {
 public:
  using Super = BaseTutorialStep;
  void Construct(PanelLoader<StaffPopup>& loader) { _staffPanelLoader = &loader; }

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  PanelLoader<StaffPopup>* _staffPanelLoader = nullptr;
};

class WaitPurchaseStockElement : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitPurchaseStockElement);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<StockElementPurchaseArea> _purchaseArea;
};

class OldWaitPurchasedPurchaseAreaTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(OldWaitPurchasedPurchaseAreaTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<OldPurchaseArea> _purchaseArea;
};

class WaitPurchasedPurchaseStockTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitPurchasedPurchaseStockTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<StockPurchaseArea> _stockPurchaseZone;
};

// Completes the next time the plot reports its purchase. It does not once its shop stands, so make this a save step.
class WaitPurchasedPurchaseShopTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitPurchasedPurchaseShopTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<OldShopPurchaseZone> _shopPurchaseZone;
};

// Completes when a shop stands on the plot.
class WaitBuiltShopTutorialStep : public BaseTutorialStep {
 public:
  DECLARE_FIELDS(WaitBuiltShopTutorialStep);

 protected:
  Task<> DoAndWaitProtectedAsync(CancellationToken token) override;

 private:
  Link<OldShopPurchaseZone> _shopPurchaseZone;
};

}  // namespace Tidewell

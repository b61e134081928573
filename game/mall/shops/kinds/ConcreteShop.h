#pragma once
#include "game/mall/shops/Shop.h"

namespace Tidewell {

// What the shop classes of one family differ in.
struct ShopTraits {
  // Generators are bought, and count towards completion, besides the family's element types.
  bool HasGenerators = false;
  // A saved staff room is shown at the start even if its blockers are not in the saved progress.
  bool RestoresStaffRoom = false;
  // A visitor whose empty container is refilled keeps its place, instead of choosing a container anew.
  bool KeepsPlaceWhenRefilled = false;
  // The warning of a visitor that waits for an intermediate is requested for its product, not for the shop's type.
  bool WarnsByProduct = false;
};

// Base class of the shop families. It restores, opens and completes the family's element types, and has the steps that
// a family's route is made of. All steps throw Cancelled when the shop is disposed.
class ConcreteShop : public Shop {
 public:
  // For Generator: all infinite sources if the shop uses them, then the bought generators.
  std::vector<BaseShopObject*> GetPurchasedShopObjects(ShopElementType type) const override;
  // Whether the shop sells elements of that type, and needs them all to be complete.
  bool HasElementType(ShopElementType type) const;
  // For the data check, on a shop that is not initialized: the first thing that would break the family's route, or an
  // empty text.
  virtual std::string FindRouteMistake(const ShopConfigModel& /*config*/) const { return {}; }

 protected:
  // A visitor's place in the queue of a container or an intermediate. Destroying it leaves the queue.
  class QueuePlace {
   public:
    QueuePlace() = default;
    // Joins at the end. Throws std::runtime_error if the object has no queue.
    QueuePlace(BaseShopObject& object, Ref<ShopVisitorModel> visitor);
    QueuePlace(QueuePlace&& other) noexcept;
    QueuePlace& operator=(QueuePlace&& other) noexcept;
    ~QueuePlace();

    explicit operator bool() const { return static_cast<bool>(_object); }
    BaseShopObject& Object() const { return *_object; }
    int Index() const;
    void Leave();

   private:
    Ref<BaseShopObject> _object;
    Ref<ShopVisitorModel> _visitor;
  };

  // Keeps other visitors from choosing an intermediate. Destroying it frees an object that was never used.
  class Reservation {
   public:
    explicit Reservation(BaseShopObject& object);
    Reservation(Reservation&& other) noexcept;
    ~Reservation();

    BaseShopObject& Object() const { return *_object; }
    // Hands the object over to a use, which ends the reservation itself.
    Ref<BaseShopObject> Release();

   private:
    Ref<BaseShopObject> _object;
  };

  // How the queue-and-use step presents itself; the defaults are those for containers.
  struct QueueStep {
    VisitorState Moving = VisitorState::MovingToContainer;
    VisitorState Using = VisitorState::InteractingWithContainer;
    bool HidesNeedDuringUse = false;
    const char* NoSupplierError = "Selected container is null";
  };

  ConcreteShop(std::vector<ShopElementType> elementTypes, ShopTraits traits);

  // The visitor's way from its spawn point to the exit.
  virtual Task<> RunRoute(Ref<ShopVisitorModel> visitor) = 0;
  // Whether workers fetch from the infinite sources: by default in a shop with containers or food trucks.
  virtual bool UsesInfiniteSources() const { return OpensProductSources(); }
  // The active objects that supply the product: by default the containers that hold it.
  virtual std::vector<BaseShopObject*> GetSuppliers(const std::string& productId) const;
  // One of the intermediates that can serve the visitor now, or null: by default the first.
  virtual BaseShopObject* ChooseIntermediate(const VisitorCharacter& character, const std::string& productId) const;

  // The configured products that have a supplier.
  std::vector<std::string> GetPossibleProductsId() const override;
  // Pays, then exits.
  Task<> InteractWithCashboxInternal(Ref<ShopVisitorModel> visitor) override;

  Task<> MoveToEntrance(Ref<ShopVisitorModel> visitor);
  // Queues at a supplier of the product and uses it, changing queues if that helps. The visitor still holds the first
  // place afterwards. Logs an error and returns an empty place if the product has no supplier.
  Task<QueuePlace> QueueAndUse(Ref<ShopVisitorModel> visitor, std::string productId, QueueStep step);
  // Waits, showing a warning, until ChooseIntermediate finds an object. Hides the visitor's indicators then.
  Task<Reservation> WaitAndReserve(Ref<ShopVisitorModel> visitor, std::string productId = {});
  Task<> WalkAndUse(Ref<ShopVisitorModel> visitor, Reservation reservation);
  // WaitAndReserve, then WalkAndUse. The visitor holds `place` until it starts to walk.
  Task<> ReserveAndUse(Ref<ShopVisitorModel> visitor, QueuePlace place, std::string productId = {});

  // In authored order.
  std::vector<BaseShopObject*> GetFreeIntermediates(const VisitorCharacter& character) const;
  // Null if none is free.
  BaseShopObject* ChooseRandomIntermediate(const VisitorCharacter& character) const;

 private:
  void SetShopElementsProgress() final;
  void SetFullyUpgradedState() final;
  void TryActivateZones() final;
  void OnVisitorSpawned(const Ref<ShopVisitorModel>& visitor) final;
  bool TrySetValidateIsCompleted();
  bool OpensProductSources() const;
  std::vector<std::string> GetConfiguredOrderIds(ShopElementType type) const;

  // Those of GetSuppliers that can serve the visitor now.
  std::vector<BaseShopObject*> GetReadySuppliers(const std::string& productId, const VisitorCharacter& character) const;
  // In the next three a container is any supplier, so also a food truck's counter or an intermediate with a queue.
  // A random one, if possible among those that can serve the visitor now; null if the product has none.
  BaseShopObject* TryGetNeededContainer(const std::string& productId, const VisitorCharacter& character) const;
  bool IsAnyContainerCanServe(const std::string& productId, const VisitorCharacter& character,
                              const BaseShopObject& current) const;
  // Completes at the head of the chosen container's queue, or at once with an empty place if there is none.
  Task<QueuePlace> MoveToContainer(Ref<ShopVisitorModel> visitor, std::string productId, CancellationToken token);

  std::vector<ShopElementType> _elementTypes;
  ShopTraits _traits;
};

}  // namespace Tidewell

/*
 * Holds the targets that the mall's conditions are measured against, and keeps no progress itself.
 * In the static types, FIELDS names what is loaded and its limits, and the system id is generated
 * only afterwards, since it is made of the loaded values. ManagerLevelDynamicConditionData
 * differs: its card type comes through the constructor, which also makes the id.
 */
#pragma once
#include "game/Game.h"
#include "game/foundation/config/BaseStaticConditionData.h"
#include "game/foundation/ids/CardTypes.h"
#include "game/foundation/ids/ShopTypes.h"

// Authored data of the mall's conditions. MallConditionKinds evaluates them.
namespace Tidewell {

// Common view of a manager's target level, whether the card type was loaded from config or
// supplied at run time.
struct IManagerLevelConditionData {
  virtual ~IManagerLevelConditionData() = default;
  virtual ConcreteCardType TargetCardType() const = 0;
  virtual int TargetLevel() const = 0;

 protected:
  static std::string SystemIdOf(ConcreteCardType cardType, int level);
};

// Gives the shop of a staff condition without telling whether the upgrades are summed or only the
// highest counts.
struct IStaffConditionData {
  virtual ~IStaffConditionData() = default;
  virtual ShopTypes ShopType() const = 0;
};

// Met by one manager at the target level, whichever it is; the levels of several managers are not
// added up.
class AnyManagersLevelConditionData : public BaseStaticConditionData {
 public:
  FIELDS(AnyManagersLevelConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_targetLevel).NonNegative();
  }
  int TargetLevel() const { return _targetLevel; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _targetLevel = 0;
};

// Met when the shop is in the player's list of fully upgraded shops, so it has no count or level
// of its own.
class FullyBuildingShopObjectsConditionData : public BaseStaticConditionData {
 public:
  FIELDS(FullyBuildingShopObjectsConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_targetMallLevelNumber).NonNegative();
    FIELD(_shopType);
  }
  int TargetMallLevelNumber() const { return _targetMallLevelNumber; }
  ShopTypes ShopType() const { return _shopType; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  // A mall number below the player's current one completes the condition at initialization; a
  // higher one leaves it waiting.
  int _targetMallLevelNumber = 1;
  ShopTypes _shopType = ShopTypes::None;
};

// The card type is a concrete card, while profiles keep levels by base card type;
// ManagerLevelCondition translates through the card config.
class ManagerLevelStaticConditionData : public BaseStaticConditionData, public IManagerLevelConditionData {
 public:
  FIELDS(ManagerLevelStaticConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_targetCardType);
    FIELD(_targetLevel).NonNegative();
  }
  ConcreteCardType TargetCardType() const override { return _targetCardType; }
  int TargetLevel() const override { return _targetLevel; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  ConcreteCardType _targetCardType = ConcreteCardType::None;
  int _targetLevel = 0;
};

// The target is a pair, compared by range first and by level only within the same range.
class ShopLevelRangeConditionData : public BaseStaticConditionData {
 public:
  FIELDS(ShopLevelRangeConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_targetMallLevelNumber).NonNegative();
    FIELD(_shopType);
    FIELD(_levelRangeIndex).NonNegative();
    FIELD(_levelIndex).Range(-1, 1000);
  }
  int TargetMallLevelNumber() const { return _targetMallLevelNumber; }
  ShopTypes ShopType() const { return _shopType; }
  int LevelRangeIndex() const { return _levelRangeIndex; }
  int LevelIndex() const { return _levelIndex; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _targetMallLevelNumber = 1;
  ShopTypes _shopType = ShopTypes::None;
  int _levelRangeIndex = 0;
  // With -1, entering the range is enough, since level 0 of that range already lies above the
  // target.
  int _levelIndex = -1;
};

// Names one object by its order id. The object type selects the profile list in which that id is
// sought, so it must be a type that the chosen shop or the warehouse has a list for; any other
// makes the condition throw when it starts to watch.
class ShopObjectPurchasedConditionData : public BaseStaticConditionData {
 public:
  FIELDS(ShopObjectPurchasedConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_targetMallLevelNumber).NonNegative();
    FIELD(_shopType);
    FIELD(_objectType);
    FIELD(_orderId);
    FIELD(_provideCustomDescription);
    FIELD(_conditionDescription);
  }
  int TargetMallLevelNumber() const { return _targetMallLevelNumber; }
  ShopTypes ShopType() const { return _shopType; }
  ShopElementType ObjectType() const { return _objectType; }
  const std::string& OrderId() const { return _orderId; }
  bool ProvideCustomDescription() const { return _provideCustomDescription; }
  const std::string& ConditionDescription() const { return _conditionDescription; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _targetMallLevelNumber = 1;
  ShopTypes _shopType = ShopTypes::None;
  ShopElementType _objectType = ShopElementType::None;
  std::string _orderId;
  // When set, the text below is shown as it is, instead of one composed from id, type and shop.
  bool _provideCustomDescription = false;
  std::string _conditionDescription;
};

// Counts objects of any purchasable type together, so the target is not tied to particular ids.
class ShopObjectsCountByShopTypeConditionData : public BaseStaticConditionData {
 public:
  FIELDS(ShopObjectsCountByShopTypeConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_targetMallLevelNumber).NonNegative();
    FIELD(_shopType);
    FIELD(_targetObjectsCount).NonNegative();
  }
  int TargetMallLevelNumber() const { return _targetMallLevelNumber; }
  ShopTypes ShopType() const { return _shopType; }
  int TargetObjectsCount() const { return _targetObjectsCount; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _targetMallLevelNumber = 1;
  ShopTypes _shopType = ShopTypes::None;
  int _targetObjectsCount = 0;
};

// The target is the sum of the shop's capacity, employee and speed levels: 2, 1 and 3 count as 6.
class SumUpgradeStaffConditionData : public BaseStaticConditionData, public IStaffConditionData {
 public:
  FIELDS(SumUpgradeStaffConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_targetMallLevelNumber).NonNegative();
    FIELD(_sumUpgradeAnyParameter).NonNegative();
    FIELD(_shopType);
  }
  int TargetMallLevelNumber() const { return _targetMallLevelNumber; }
  int SumUpgradeAnyParameter() const { return _sumUpgradeAnyParameter; }
  ShopTypes ShopType() const override { return _shopType; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _targetMallLevelNumber = 1;
  int _sumUpgradeAnyParameter = 0;
  ShopTypes _shopType = ShopTypes::None;
};

class UpgradePlayerCharacterConditionData : public BaseStaticConditionData {
 public:
  // Any looks at the highest of the three parameters and AnySum at their total; Capacity, Speed
  // and Profit each follow one. None is the default, but it's no usable choice: the condition logs
  // an error and watches nothing.
  enum class ParameterUpgrade { None = 0, Any = 1, AnySum = 2, Capacity = 3, Speed = 4, Profit = 5 };

  FIELDS(UpgradePlayerCharacterConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_typeParameter);
    FIELD(_targetLevel).NonNegative();
  }
  ParameterUpgrade TypeParameter() const { return _typeParameter; }
  int TargetLevel() const { return _targetLevel; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  ParameterUpgrade _typeParameter = ParameterUpgrade::None;
  int _targetLevel = 0;
};
// Supplies the names of the values, such as "AnySum".
ENUM_NAMES(UpgradePlayerCharacterConditionData::ParameterUpgrade, None, Any, AnySum, Capacity, Speed, Profit)

class UpgradeStaffConditionData : public BaseStaticConditionData, public IStaffConditionData {
 public:
  // The target is compared with the highest of the three staff levels: 2, 1 and 3 satisfy a target
  // of 3, though no single upgrade sum is involved.
  FIELDS(UpgradeStaffConditionData) {
    f.Base<BaseStaticConditionData>();
    FIELD(_targetMallLevelNumber).NonNegative();
    FIELD(_countUpgradeAnyParameter).NonNegative();
    FIELD(_shopType);
  }
  int TargetMallLevelNumber() const { return _targetMallLevelNumber; }
  int CountUpgradeAnyParameter() const { return _countUpgradeAnyParameter; }
  ShopTypes ShopType() const override { return _shopType; }

 protected:
  std::string GenerateSystemIdAfterDeserialize() const override;

 private:
  int _targetMallLevelNumber = 1;
  int _countUpgradeAnyParameter = 0;
  ShopTypes _shopType = ShopTypes::None;
};

// Created at run time by the level and staff upgraders, from their shop's card type and a configured level.
class ManagerLevelDynamicConditionData : public IConditionData, public IManagerLevelConditionData {
 public:
  // The configured half of the condition. It has no card type, because whoever creates the
  // condition passes that separately.
  class Serializable {
   public:
    FIELDS(Serializable) { FIELD(_targetLevel).NonNegative(); }
    int TargetLevel() const { return _targetLevel; }

   private:
    int _targetLevel = 0;
  };
  ManagerLevelDynamicConditionData(ConcreteCardType cardType, const Serializable& data);
  ConcreteCardType TargetCardType() const override { return _targetCardType; }
  int TargetLevel() const override { return _targetLevel; }
  const std::string& SystemId() const override { return _systemId; }

 private:
  // Keep this order of members: the constructor makes _systemId from _targetLevel, and members are
  // initialized as declared.
  ConcreteCardType _targetCardType;
  int _targetLevel;
  std::string _systemId;
};

}  // namespace Tidewell

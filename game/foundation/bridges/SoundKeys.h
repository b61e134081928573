#pragma once
#include "engine/core/EnumNames.h"

// Sound keys; framework/services/audio/AudioKeys.h describes the lookup. Keep the numeric values: they may be
// serialized.
namespace Tidewell {

enum class BackgroundMusic { Music = 0 };
ENUM_NAMES(BackgroundMusic, Music)

enum class BackgroundSound { BackgroundSound = 0, HexMapAmbient = 1 };
ENUM_NAMES(BackgroundSound, BackgroundSound, HexMapAmbient)

enum class GameSounds {
  BuyElement = 0,
  BuyStore,
  MoneyPickup,
  PlayerSteps,
  TakeItem,
  ThrowItem,
  GiveItemToVip,
  PutItemIntoTruck,
  FixBrokenItem,
  FuelConverterSound,
  MoneySpendSound,
  TruckSound,
  BuyHex,
  CollectCoinsFromHex,
  HexMapRegionUnlock,
  SellAtCashbox,
  VipSuccessfullyFinished,
  ShopKeyLevelUpgraded,
  PlayerLvlUp,
  AngryCustomerAppear,
  AngryCustomerLoop,
};
ENUM_NAMES(GameSounds, BuyElement, BuyStore, MoneyPickup, PlayerSteps, TakeItem, ThrowItem, GiveItemToVip,
           PutItemIntoTruck, FixBrokenItem, FuelConverterSound, MoneySpendSound, TruckSound, BuyHex,
           CollectCoinsFromHex, HexMapRegionUnlock, SellAtCashbox, VipSuccessfullyFinished, ShopKeyLevelUpgraded,
           PlayerLvlUp, AngryCustomerAppear, AngryCustomerLoop)

enum class UiSounds {
  WindowOpen = 0,
  WindowClose,
  ButtonUpgrade,
  TakeRewardForPlayerLevel,
  LootboxOpen,
  LootboxWhoosh,
  CoinsFlyReachedCounter,
  MoneyBuffPickupSound,
  CapacityBuffPickupSound,
  SpeedBuffPickupSound,
  LootboxAppear,
  PurpleDiamondsBuyingClick,
  PackingTableUpgrade,
  CloudsFade,
  LevelUp,
};
ENUM_NAMES(UiSounds, WindowOpen, WindowClose, ButtonUpgrade, TakeRewardForPlayerLevel, LootboxOpen, LootboxWhoosh,
           CoinsFlyReachedCounter, MoneyBuffPickupSound, CapacityBuffPickupSound, SpeedBuffPickupSound, LootboxAppear,
           PurpleDiamondsBuyingClick, PackingTableUpgrade, CloudsFade, LevelUp)

}  // namespace Tidewell

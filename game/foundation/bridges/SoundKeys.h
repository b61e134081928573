/*
 * Defines the sound keys as enums, grouped by use. Each enum has a name list and a category object
 * that ties its name table to an audio type, Music or Sound. A new key therefore needs both an
 * enumerator and an entry in the name list.
 */
#pragma once
#include "framework/services/audio/AudioKeys.h"
#include "game/Game.h"

// Sound keys; framework/services/audio/AudioKeys.h describes the lookup. Keep the numeric values: they may be
// serialized.
namespace Tidewell {

enum class BackgroundMusic { Music = 0 };
ENUM_NAMES(BackgroundMusic, Music)
inline const AudioCategoryContainerAttribute BackgroundMusicCategory{EnumTableOf(BackgroundMusic{}), AudioType::Music};

// Background loops in this enum count as Sound and not Music, the hex map ambience included.
enum class BackgroundSound { BackgroundSound = 0, HexMapAmbient = 1 };
ENUM_NAMES(BackgroundSound, BackgroundSound, HexMapAmbient)
inline const AudioCategoryContainerAttribute BackgroundSoundCategory{EnumTableOf(BackgroundSound{}), AudioType::Sound};

// Only the first value is written out and the rest count up from it, so TakeItem is 4 and
// AngryCustomerLoop is 20. Inserting a key before TakeItem would make it 5 and shift all the later
// ones; add new keys at the end, from 21 on.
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
inline const AudioCategoryContainerAttribute GameSoundsCategory{EnumTableOf(GameSounds{}), AudioType::Sound};

// Numbered in the same way, from WindowOpen at 0 to LevelUp at 14, so the next key belongs after
// LevelUp. LevelUp here and GameSounds::PlayerLvlUp are separate keys.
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
inline const AudioCategoryContainerAttribute UiSoundsCategory{EnumTableOf(UiSounds{}), AudioType::Sound};

}  // namespace Tidewell

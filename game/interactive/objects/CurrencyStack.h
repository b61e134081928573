#pragma once
#include "engine/motion/Tween.h"
#include "game/Game.h"
#include "game/foundation/config/MoneyOperationMetaInfoModel.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Engine {
class Collider;
class Particles;
}  // namespace Engine

namespace Zolt::Core {
class AudioService;
}

namespace Tidewell {

class CurrencyStorage;
struct ILevelConfigs;
class GameAdsBridge;
class MaterialBlinkVfxController;
struct MaterialBlinkVfxData;
struct MoneyStackConfig;
class PlayerCharacter;
struct ILevelProgress;
class TriggerTransmitter;
class VibrationBridge;

// A pile of uncollected income, saved in ILevelProgress. It is paid out when the player enters its trigger.
class CurrencyStack : public Component {
 public:
  DECLARE_FIELDS(CurrencyStack);

  void Construct(MoneyStackConfig& moneyStackConfig, VibrationBridge& vibrationBridge, CurrencyStorage& currencyStorage,
                 ILevelProgress& levelProgress, AudioService& audioService, ILevelConfigs& configs,
                 GameAdsBridge& adsBridge);
  // Call once, when the owning building is bought. `initValue` applies only if nothing is saved under `progressId`.
  void Initialize(std::string progressId, std::string operationType, int initValue = 0);
  void Dispose();

  ConsumableCurrencyTypes CurrencyType() const { return _currencyType; }
  void AddRawIncome(int amount);
  void SetExternalIncomeModificator(Decimal multiplier);
  // The amount a collection would pay now: the raw income times the external multiplier.
  const Property<int>& RxCurrentFinalIncome() const { return _rxCurrentFinalIncome; }
  // Where an AI character stands to interact with the stack; may be null.
  Transform* AIInteractionPoint() const { return _aiInteractionPoint.Get(); }

  // While blocked, the stack blinks, discards added income and ignores whoever enters. A running collection goes on.
  void ChangeStateByThief(bool isBlocked, const MaterialBlinkVfxData& blinkData);

 private:
  void OnPlayerEntered(Collider& collider);
  Task<> TryCollectMoney(Ref<PlayerCharacter> player);
  Task<> WithdrawVisualStack(Ref<PlayerCharacter> player);
  // Adds the final income to the balance, empties the stack and returns the amount.
  int WithdrawRawIncome(const MoneyOperationMetaInfoModel& operation);
  void SetRawIncome(int income);
  void UpdateFinalIncome();
  void UpdateVisualStack();
  void PlaceParticles(const PlayerCharacter& player);

  ConsumableCurrencyTypes _currencyType = ConsumableCurrencyTypes::Money;
  std::vector<Link<SceneObject>> _banknotePacks;
  glm::vec3 _defaultBanknotePackScale{1};
  Link<SceneObject> _packsRoot;
  Link<SceneObject> _readyToTakeEffect;
  Link<SceneObject> _aiInteractionPoint;
  Link<TriggerTransmitter> _playerTrigger;
  Link<Particles> _moneyStackParticles;
  glm::vec3 _particlesStackOffset{0, 1, 0};
  glm::vec3 _particlesPlayerOffset{0, 1, 0};

  int _currentRawIncome = 0;
  Decimal _externalIncomeModifier = 1;
  Property<int> _rxCurrentFinalIncome;
  MoneyStackConfig* _moneyStackConfig = nullptr;
  VibrationBridge* _vibrationBridge = nullptr;
  CurrencyStorage* _currencyStorage = nullptr;
  ILevelProgress* _levelProgress = nullptr;
  AudioService* _audioService = nullptr;
  GameAdsBridge* _adsBridge = nullptr;
  Ref<MaterialBlinkVfxController> _blinkVfxController;
  Tween _hop;
  bool _isStackBlocked = false;
  float _defaultBanknotePackCost = 1;
  bool _isWithdrawing = false;
  bool _isPlayerInside = false;
  std::string _progressId;
  std::string _operationType;
  CancellationSource _lifecycleCts;
  Subscriptions _triggerSubscriptions;
};

}  // namespace Tidewell

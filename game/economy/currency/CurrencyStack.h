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
class MaterialBlinkVfxData;
class MoneyStackConfig;
class PlayerCharacter;
struct ILevelProgress;
class TriggerTransmitter;
class VibrationBridge;

// The pile of money beside a cash desk. It grows with what customers pay, stays when the game is closed, and pays out
// to a player who comes by.
class CurrencyStack : public Component {
 public:
  FIELDS(CurrencyStack);

  void Construct(MoneyStackConfig& moneyStackConfig, VibrationBridge& vibrationBridge, CurrencyStorage& currencyStorage,
                 ILevelProgress& levelProgress, AudioService& audioService, ILevelConfigs& configs,
                 GameAdsBridge& adsBridge);
  // The owner calls it once, when he has been bought. The initial value counts only for a pile that was never saved.
  void Initialize(std::string progressId, std::string operationType, int initValue = 0);
  void Dispose();

  void AddRawIncome(int amount);
  void SetExternalIncomeModificator(Decimal multiplier);
  // What a collection would pay now.
  const Property<int>& RxCurrentFinalIncome() const { return _rxCurrentFinalIncome; }
  // Where somebody stands who works here.
  Transform* AIInteractionPoint() const { return _aiInteractionPoint.Get(); }

  // While a thief has his hands on it, nothing goes in or out.
  void ChangeStateByThief(bool isBlocked, const MaterialBlinkVfxData& blinkData);

 private:
  void OnPlayerEntered(Collider& collider);
  Task<> TryCollectMoney(Ref<PlayerCharacter> player);
  Task<> WithdrawVisualStack(Ref<PlayerCharacter> player);
  // Pays out what is there, and says how much that was.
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

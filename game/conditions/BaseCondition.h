#pragma once
#include "framework/core/util/CoreLogger.h"
#include "game/Game.h"
#include "game/conditions/ICondition.h"
#include "game/foundation/config/BaseStaticConditionData.h"

namespace Tidewell {

// Base class of conditions; TData is the data type they are created from. A subclass takes its dependencies in
// Construct, subscribes in Initialize and sets IsCompletedInternal once. Dispose ends LifecycleSubscriptions.
template <class TData>
class BaseCondition : public Object, public ICondition {
 public:
  const std::string& SystemId() const override { return _systemId; }
  const Property<bool>& IsCompleted() const override { return IsCompletedInternal; }
  const Property<int>& CurrentProgress() const override {
    static const Property<int> none;
    CoreLogger::LogError(TypeName(typeid(*this)), "Condition not supported progress");
    return none;
  }
  int TargetProgress() const override { return 0; }
  const std::string& Description() const override { return _description; }

  void Initialize(const IConditionData& data) final {
    const auto* typed = dynamic_cast<const TData*>(&data);
    if (!typed) {
      Log::Error("Game condition incorrect data type! Expected TData, got " + TypeName(typeid(data)) + "!");
      return;
    }
    _systemId = data.SystemId();
    if constexpr (IsMadeInCode)
      _data.emplace(*typed);
    else
      _data = typed;
    _description = GetDescription();
    Initialize();
  }
  void Dispose() final {
    IsCompletedInternal.Dispose();
    LifecycleSubscriptions.Dispose();
    DisposeInternal();
  }

 protected:
  const TData& Data() const { return *_data; }

  virtual void Initialize() = 0;
  virtual void DisposeInternal() {}
  virtual std::string GetDescription() const { return "None"; }

  // Completes when `value` first reaches `target`, which may be during this call.
  void CompleteAt(int target, const Stream<int>& value) {
    LifecycleSubscriptions += value.Where([target](int now) { return now >= target; }).First().Subscribe([this](int) {
      IsCompletedInternal = true;
    });
  }

  Property<bool> IsCompletedInternal;
  Subscriptions LifecycleSubscriptions;

 private:
  // Authored data lives as long as the program and is referenced; data created in code is copied.
  static constexpr bool IsMadeInCode = !std::is_abstract_v<TData> && !std::is_base_of_v<BaseStaticConditionData, TData>;

  std::string _systemId;
  std::string _description = "NONE";
  std::conditional_t<IsMadeInCode, std::optional<TData>, const TData*> _data{};
};

}  // namespace Tidewell

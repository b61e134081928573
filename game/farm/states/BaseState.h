#pragma once
#include "framework/core/util/CoreLogger.h"
#include "game/farm/states/IState.h"

namespace Tidewell {

// Base class of a StateMachine state, with a typed context and typed authored data. A timed state measures from the
// saved LastStateChangeDate, not from Enter(), so that it progresses while the game is closed.
template <class TContext, class TData>
class BaseState : public Object, public IState {
 public:
  const Signal& Exited() const override { return _exited; }

  void Initialize(IStatesContext& context, const IStateData& stateData) override {
    _context = dynamic_cast<TContext*>(&context);
    if (!_context) LogWrongType("Incorrect state context type! Expected TStateContext, got ", typeid(context));
    _data = dynamic_cast<const TData*>(&stateData);
    if (!_data) LogWrongType("Incorrect state data type! Expected TData, got ", typeid(stateData));
  }
  void Dispose() override {}

  const std::string& StateName() const override { return _data->StateName(); }

 protected:
  TContext& Context() const { return *_context; }
  const TData& Data() const { return *_data; }
  // Enters the next state synchronously.
  void ExitState() { _exited.Send(); }

 private:
  static void LogWrongType(const char* text, const std::type_info& got) {
    CoreLogger::LogError("BaseState", text + TypeName(got) + "!");
  }

  TContext* _context = nullptr;
  const TData* _data = nullptr;
  Signal _exited;
};

}  // namespace Tidewell

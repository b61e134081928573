#pragma once
#include "engine/world/SceneContext.h"
#include "framework/Framework.h"

namespace Zolt::Core {

// Finish() ends the running module.
class ModuleToken : public Object {
 public:
  void Finish() { _finished.TrySet(true); }
  bool IsFinished() const { return _finished.IsSet(); }
  Completion<bool>::Awaiter WaitForResult(CancellationToken token = {}) const {
    return _finished.Get(std::move(token));
  }

 private:
  Completion<bool> _finished;
};

// A ModuleToken with a result. If Finish is called more than once, the last result wins.
template <class TResult>
class ModuleTokenOf : public ModuleToken {
 public:
  TResult Result() const { return _result; }
  using ModuleToken::Finish;
  void Finish(TResult result) {
    _result = result;
    ModuleToken::Finish();
  }

 private:
  TResult _result{};
};

// Binds a module's token, lifetime CancellationToken and arguments into its container.
template <class TModuleToken, class TModuleArguments>
class ModuleInstaller : public Object, public IInstaller {
 public:
  ModuleInstaller(Ref<TModuleToken> token, CancellationToken cancellationToken, TModuleArguments arguments)
      : _token(std::move(token)), _cancellationToken(std::move(cancellationToken)), _arguments(std::move(arguments)) {}
  // Binds no arguments.
  ModuleInstaller(Ref<TModuleToken> token, CancellationToken cancellationToken)
      : _token(std::move(token)), _cancellationToken(std::move(cancellationToken)) {}

  void InstallBindings(Container& container) override {
    container.BindInstance(_token);
    container.BindValue(_cancellationToken);
    if (_arguments) container.BindValue(*_arguments);
  }

 private:
  Ref<TModuleToken> _token;
  CancellationToken _cancellationToken;
  std::optional<TModuleArguments> _arguments;
};

}  // namespace Zolt::Core

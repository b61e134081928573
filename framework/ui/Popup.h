#pragma once
#include <stdexcept>

#include "framework/ui/Panel.h"

namespace Zolt::Core {

// Marker base class for `PanelHelper::IsAnyPopupShown`.
class PopupBase : public Panel {};

// A popup that returns a result to its caller once it has hidden:
//
//   enum class Answer { No, Yes };
//   class Question : public PopupOf<Answer> {
//    public:
//     FIELDS(Question) { f.Base<Panel>(); FIELD(_yes); }
//    protected:
//     void Initialize() override {
//       PopupOf::Initialize();
//       Disposers() += _yes->Clicked().Subscribe([this] { HideWithResult(Answer::Yes); });
//     }
//
//   auto question = co_await _questions->LoadPanel();               // PanelLoader<Question>& in Construct
//   if (co_await question->ShowAndWaitForResult() == Answer::Yes)
template <class TResult>
class PopupOf : public PopupBase {
 public:
  // The optional flags are stored in the popup and apply to later shows too. If the popup is already shown, waits for
  // the same result as the first caller.
  virtual Task<TResult> ShowAndWaitForResult(std::optional<bool> instantShow = {},
                                             std::optional<bool> instantHide = {}) {
    return WaitForResult(instantShow, instantHide);
  }
  void HideWithResult(TResult result) {
    _result = std::move(result);
    Hide();
  }
  Task<> HideWithResultAsync(TResult result) {
    _result = std::move(result);
    return HideAsync();
  }

  bool HasResult() const { return _token && _token->IsCompleted(); }
  const TResult& GetResult() const { return _result; }

  // Cancels the callers that are waiting for the result.
  void Destroyed() override {
    if (_token) _token->TryCancel();
  }

 protected:
  void Initialize() override {
    Panel::Initialize();
    _token.emplace();
    _result = GetDefaultResult();
  }
  void DeInitialize() override {
    Panel::DeInitialize();
    if (!_token) return;
    auto token = *_token;
    token.TrySet(_result);
  }
  virtual TResult GetDefaultResult() { return {}; }

  Task<TResult> WaitForResult(std::optional<bool> instantShow, std::optional<bool> instantHide) {
    if (instantShow) SetInstantShow(*instantShow);
    if (instantHide) SetInstantHide(*instantHide);
    if (_token && IsInited()) co_return co_await _token->Get();
    const std::string name = Engine::TypeName(typeid(*this)) + " (" + Owner().Name() + ")";
    co_await ShowAsync();
    if (!_token)
      throw std::runtime_error("Incorrect initialization panel " + name +
                               ". Did you forget to call base.Initialize() in child class?");
    auto token = *_token;
    TResult result = co_await token;
    if (_token && _token->IsCompleted()) _token.reset();  // it may have been shown again meanwhile
    co_return result;
  }

 private:
  std::optional<Completion<TResult>> _token;
  TResult _result{};
};

enum class PopupResult { Close = 0, Ok = 1 };
ENUM_NAMES(PopupResult, Close, Ok)

// A popup whose result is `Ok` or, by default, `Close`.
class Popup : public PopupOf<PopupResult> {
 public:
  using Result = PopupResult;
  void Ok() { HideWithResult(Result::Ok); }

 protected:
  Result GetDefaultResult() override { return Result::Close; }
};

// A popup that needs arguments before it is shown.
template <class TArguments, class TResult>
class PopupWith : public PopupOf<TResult> {
 public:
  Task<TResult> ShowAndWaitForResult(TArguments arguments, std::optional<bool> instantShow = {},
                                     std::optional<bool> instantHide = {}) {
    UpdateArguments(std::move(arguments));
    return this->WaitForResult(instantShow, instantHide);
  }
  // May also be called while the popup is shown.
  void UpdateArguments(TArguments intent) {
    _arguments = std::move(intent);
    ArgumentsUpdated();
  }

 protected:
  const TArguments& Arguments() const { return _arguments; }
  virtual void ArgumentsUpdated() {}

 private:
  Task<TResult> ShowAndWaitForResult(std::optional<bool>, std::optional<bool>) final {
    throw std::runtime_error("Not valid use of popup with intent?");
  }
  TArguments _arguments{};
};

}  // namespace Zolt::Core

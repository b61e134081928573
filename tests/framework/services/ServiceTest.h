#pragma once
#include "framework/core/app/Service.h"
#include "tests/framework/TestApplication.h"

namespace Zolt::Core {

// Base fixture for one or more services in a container of their own. Load() skips the services' requirements.
class ServiceTest : public TestApplication {
 protected:
  ~ServiceTest() override { CloseContainer(); }

  template <class T>
  T& Load() {
    T& service = container->Get<T>();
    service.Load().Forget();
    _loaded.emplace_back(&service);
    return service;
  }
  // Binds a test double.
  template <class T>
  T& Add() {
    container->Bind<T>();
    return container->Get<T>();
  }
  void CloseContainer() {
    for (const auto& service : std::exchange(_loaded, {})) service->Dispose();
    container->Close();
  }

  static int Count(const std::vector<std::string>& log, std::string_view text) {
    return static_cast<int>(std::ranges::count_if(log, [&](auto& line) { return line.find(text) != line.npos; }));
  }

  Ref<Container> container = New<Container>("services");

 private:
  std::vector<Ref<Service>> _loaded;
};

}  // namespace Zolt::Core

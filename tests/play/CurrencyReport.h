#pragma once
#include "framework/services/analytics/AnalyticsService.h"
#include "game/foundation/analytics/AnalyticsEvents.h"
#include "game/foundation/ids/ConsumableCurrencyTypes.h"

namespace Tidewell {

// A change of a balance, as the game reports it to analytics.
struct CurrencyReport {
  ConsumableCurrencyTypes Currency;
  bool IsIncome;
  int Amount = 0;
  std::string Reason, Item;

  // Nullopt for any other event.
  static std::optional<CurrencyReport> Of(const AnalyticsEvent& event) {
    using enum ConsumableCurrencyTypes;
    static const std::map<std::string, CurrencyReport> kinds = {
        {MoneyAddedEvent::Attribute.Name, {Money, true}},
        {MoneyRemoveEvent::Attribute.Name, {Money, false}},
        {HardCurrencyAddEvent::Attribute.Name, {Crystals, true}},
        {HardCurrencyRemoveEvent::Attribute.Name, {Crystals, false}},
        {MetaCurrencyAddEvent::Attribute.Name, {Meta, true}},
        {MetaCurrencyRemoveEvent::Attribute.Name, {Meta, false}},
        {CoinsCurrencyAddEvent::Attribute.Name, {Coins, true}},
        {CoinsCurrencyRemoveEvent::Attribute.Name, {Coins, false}},
    };
    const auto kind = kinds.find(event.Name());
    if (kind == kinds.end()) return std::nullopt;
    CurrencyReport report = kind->second;
    const auto& values = event.GetParams();
    report.Amount = static_cast<int>(values.Find(report.IsIncome ? GameEvent::INCOME : GameEvent::OUTCOME)->ToNumber());
    report.Reason = values.Find(GameEvent::TYPE)->ToText();
    report.Item = values.Find(GameEvent::PRODUCT)->ToText();
    return report;
  }
};

}  // namespace Tidewell

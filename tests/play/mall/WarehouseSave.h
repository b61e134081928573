#pragma once
#include "tests/play/mall/MallSave.h"

namespace Tidewell {

// A saved mall with five complete shops and the warehouse. Call these functions before those of MallSave.
class WarehouseSave : public MallSave {
 public:
  explicit WarehouseSave(int mallNumber = 1)
      : MallSave(mallNumber),
        _kind(std::array{ShopTypes::Stock, ShopTypes::TexasStockShop, ShopTypes::AlaskaStockShop}.at(mallNumber - 1)) {
    Shops(5).With(Progress, R"({"StockPurchaseProgress": {"StockPurchase": 0}})");
  }
  WarehouseSave& Tables(int count) {
    for (int i = 1; i <= count; ++i)
      Entry(Progress, "StockShopTablePurchaseProgress", Format("StockItemPurchaseArea_PackingTable_{0}", i), "0");
    return Built("BuiltPackingTables", count);
  }
  WarehouseSave& Packers(int count) { return Built("BuiltPackingTableCashiers", count); }
  WarehouseSave& Staff(int count) { return Entry("StockProfile", "StaffProgress", "EmployeeProgress", Value(count)); }
  // A truck was filled before, so that the star boost is for sale.
  WarehouseSave& StarsEarned() {
    With("GoalsProfile", R"({"AccumulatedCurrencies": {"Meta": {"Value": 10}}})");
    return *this;
  }
  WarehouseSave& PumpMoney(int amount) { return Fill("FuelConverter_1_load", amount); }
  WarehouseSave& Stored(int fuel, int boxes) {
    return Fill("FuelConverter_1_outcome", fuel).Fill("PackingTable_1_outcome", boxes);
  }
  // The first gate's order: two cans and two boxes, of which these are delivered.
  WarehouseSave& Order(int fuel, int boxes) {
    const auto line = [](const std::string& id, int delivered) {
      return R"({"TargetValue": 2, "ProductId": ")" + id + R"(", "CurrentValue": )" + Value(delivered) + "}";
    };
    return Entry("StockProfile", "StockOrdersProgress", "1",
                 "[" + line("Mall/Fuel", fuel) + ", " + line("Mall/BrownBox", boxes) + "]");
  }

 private:
  static constexpr const char* Progress = "OldPlayerProgressProfile";

  static std::string Value(int number) { return R"({"Value": )" + std::to_string(number) + "}"; }
  WarehouseSave& Entry(const char* section, const std::string& map, const std::string& key, const std::string& json) {
    With(section, "{\"" + map + "\": {\"" + key + "\": " + json + "}}");
    return *this;
  }
  WarehouseSave& Built(const std::string& list, int count) {
    With("StockProfile", "{\"" + list + (count > 1 ? R"(": ["1", "2"]})" : R"(": ["1"]})"));
    return *this;
  }
  WarehouseSave& Fill(const std::string& id, int amount) {
    return Entry(Progress, "ShopObjectFillStates", Format("{0}_{1}", _kind, id),
                 R"({"CurrentFill": )" + Value(amount) + "}");
  }

  ShopTypes _kind;
};

}  // namespace Tidewell

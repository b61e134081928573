#pragma once
#include <string>
#include <vector>

#include "engine/data/JsonValue.h"
#include "game/foundation/ids/ShopTypes.h"

namespace Tidewell {

// Builds the saved game of a mall whose entrance is open, whose tutorials are over and whose consent is given. The
// piggy bank, the endless offer and the special offers stay shut:
//
//   MallSave().Shops(4).Money(500).Write(Folder());
class MallSave {
 public:
  // 1: city, 2: southern, 3: northern.
  explicit MallSave(int mallNumber = 1);

  // The mall's nine kinds of shop, in an order in which they fit its plots.
  static std::vector<ShopTypes> ShopsOf(int mallNumber);

  // Completes the first `count` of ShopsOf().
  MallSave& Shops(int count);
  // Builds a shop on the next plot, complete or without any purchase.
  MallSave& Shop(ShopTypes type, bool isComplete = true);
  // Hires this many workers in every shop built so far.
  MallSave& Workers(int count);
  MallSave& Money(int amount);
  MallSave& Crystals(int amount);
  // Merges JSON text into a section: objects are merged, everything else is replaced.
  MallSave& With(const std::string& section, const std::string& json);

  // `dataFolder` is the value of --data; the mall's files go into its subfolder.
  void Write(const std::string& dataFolder) const;

 private:
  int _mallNumber;
  std::vector<ShopTypes> _shops;
  JsonValue _sections{JsonValue::Kind::Object};
};

}  // namespace Tidewell

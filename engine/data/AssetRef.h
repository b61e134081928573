#pragma once
#include <string>
#include <string_view>

namespace Engine {

// Reference to an asset by address, optionally to an object inside it: "models/Hen.glb:Wing". Empty means none.
class AssetRef {
 public:
  AssetRef() = default;
  AssetRef(std::string id, std::string subObject = {}) : _id(std::move(id)), _subObject(std::move(subObject)) {}

  static bool Parse(std::string_view text, AssetRef& reference);
  std::string ToText() const { return _subObject.empty() ? _id : _id + ":" + _subObject; }

  const std::string& Id() const { return _id; }
  bool IsEmpty() const { return _id.empty(); }
  friend bool operator==(const AssetRef&, const AssetRef&) = default;

 private:
  std::string _id;
  std::string _subObject;
};

}  // namespace Engine

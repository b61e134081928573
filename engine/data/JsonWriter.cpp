/*
 * Turns a value in memory into JSON text by walking the DataType that describes it. The writer
 * picks an output form from the type's kind and calls itself for items, map values, record fields
 * and wrapped values. What it produces goes to one shared printer, so the order of the calls is
 * the order of the text, and each bracket that is opened must be closed before its caller goes on.
 * WriteJson uses a new writer for each call and takes the text once the walk is done.
 */
#include "engine/data/JsonPrinter.h"
#include "engine/data/JsonText.h"

#include <array>

namespace Engine {
namespace {

class JsonWriter {
 public:
  // Fill mode leaves out "$type" everywhere, whatever the actual class is.
  JsonWriter(JsonMode mode, JsonLayout layout) : _print(layout), _namesTypes(mode != JsonMode::Fill) {}

  void Write(const DataType& type, const void* from) {
    void* value = const_cast<void*>(from);  // DataType's accessors are not const-qualified
    switch (type.Kind) {
      case DataKind::Bool: return _print.Word(type.GetInteger(from) ? "true" : "false");
      case DataKind::Integer:
      case DataKind::Enum: return _print.Word(std::to_string(type.GetInteger(from)));
      case DataKind::Float: return _print.Number(*static_cast<const float*>(from));
      case DataKind::Double: return _print.Number(*static_cast<const double*>(from));
      case DataKind::Text: return _print.Text(*static_cast<const std::string*>(from));
      case DataKind::Numbers: return WriteNumbers(type, from);
      case DataKind::Written:
      // Both kinds are converted by the type's own ToText; IsNumber decides only whether the
      // result stands bare or as a JSON string.
      case DataKind::Link: return type.IsNumber ? _print.Word(type.ToText(from)) : _print.Text(type.ToText(from));
      case DataKind::List:
        _print.Open('[');
        for (std::size_t i = 0; i < type.Count(from); ++i) Write(type.Item(), type.At(value, i));
        return _print.Close(']');
      case DataKind::Set:
        _print.Open('[');
        type.ForEach(value, [&](const void*, void* item) { Write(type.Item(), item); });
        return _print.Close(']');
      case DataKind::Map:
        _print.Open('{');
        type.ForEach(value, [&](const void* key, void* item) {
          _print.Key(KeyText(type.Key(), key));
          Write(type.Item(), item);
        });
        return _print.Close('}');
      case DataKind::Optional:
        if (type.Count(from) == 0) return _print.Word("null");
        return Write(type.Item(), type.At(value, 0));
      case DataKind::Record: return WriteRecord(type, from, false);
      case DataKind::OneOf: {
        const DataType* actual = type.Actual(from);
        if (!actual) return _print.Word("null");
        // The name is needed only where the object isn't exactly of the declared type. The test
        // compares the addresses of the tables, not their names. Without an Item there is nothing
        // to compare with, so the name is written.
        bool isDeclaredType = type.Item && &type.Item() == actual;
        return WriteRecord(*actual, type.At(value, 0), _namesTypes && !isDeclaredType);
      }
      case DataKind::Observable:
        _print.Open('{', IsSmall(type.Item().Kind));
        _print.Key("Value");
        Write(type.Item(), type.At(value, 0));
        return _print.Close('}');
    }
  }

  std::string Take() { return _print.Take(); }

 private:
  void WriteRecord(const DataType& type, const void* from, bool named) {
    _print.Open('{');
    if (named) {
      _print.Key("$type");
      _print.Text(type.Name);
    }
    for (const Field& field : type.Fields) {
      // Skipped before the key is printed, so the output doesn't even show that the field exists.
      if (field.IsSecret) continue;
      _print.Key(field.Key);
      Write(field.Type(), field.In(from));
    }
    _print.Close('}');
  }

  void WriteNumbers(const DataType& type, const void* from) {
    // Has a fixed size, so a type may not have more than MostParts parts.
    std::array<double, DataType::MostParts> numbers{};
    type.GetParts(from, numbers.data());
    _print.Open('{', true);
    for (std::size_t i = 0; i < type.Parts.size(); ++i) {
      _print.Key(type.Parts[i]);
      // The components are floats: printing them as doubles would turn 0.1 into 0.10000000149.
      if (type.WholeParts)
        _print.Word(std::to_string(static_cast<std::int64_t>(numbers[i])));
      else
        _print.Number(static_cast<float>(numbers[i]));
    }
    _print.Close('}');
  }

  // A JSON key must be a string, so an enum key becomes the text from its Enumeration, whereas
  // Write prints an enum value as its integer.
  static std::string KeyText(const DataType& type, const void* key) {
    if (type.Kind == DataKind::Text) return *static_cast<const std::string*>(key);
    if (type.Kind == DataKind::Enum) return type.Enumeration->ToText(type.GetInteger(key));
    if (type.Kind == DataKind::Integer) return std::to_string(type.GetInteger(key));
    return type.ToText(key);
  }

  // Relies on the order in which DataKind declares its kinds: one inserted before Written counts
  // as small too.
  static bool IsSmall(DataKind kind) { return kind <= DataKind::Written; }

  JsonPrinter _print;
  bool _namesTypes;
};

}  // namespace

std::string WriteJson(const DataType& type, const void* from, JsonMode mode, JsonLayout layout) {
  JsonWriter writer(mode, layout);
  writer.Write(type, from);
  return writer.Take();
}

}  // namespace Engine

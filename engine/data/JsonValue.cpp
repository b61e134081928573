/*
 * Turns JSON text into a tree of JsonValue nodes and back, and lets callers look up, edit and
 * merge it. Parse feeds the text to nlohmann's SAX parser through CountingReader, and
 * JsonTreeBuilder turns the events into nodes that know their file and line. Scalars are kept as
 * text and converted when asked, so a number can be printed again as it was written. Printing
 * walks the tree recursively and leaves the layout to JsonPrinter.
 */
#include "engine/data/JsonValue.h"

#include "engine/data/JsonPrinter.h"

#include <charconv>
#include <cmath>
#include <mutex>
#include <set>

#include <nlohmann/json.hpp>

namespace Engine {
namespace {

// Trees are traversed recursively, so the depth is limited to protect the stack.
constexpr std::size_t DeepestNesting = 200;

// Input iterator that counts lines, because the SAX events carry no position.
class CountingReader {
 public:
  using iterator_category = std::input_iterator_tag;
  using value_type = char;
  using difference_type = std::ptrdiff_t;
  using pointer = const char*;
  using reference = const char&;

  // Lives outside the iterator, because the parser copies iterators. All copies advance the same
  // count, which the builder reads during the events.
  struct Position {
    int Line = 1;
    bool LineEnded = false;  // the next character begins a new line
  };

  CountingReader(const char* at, Position* position) : _at(at), _position(position) {}
  const char& operator*() const { return *_at; }
  CountingReader& operator++() {
    if (_position->LineEnded) ++_position->Line;
    _position->LineEnded = *_at++ == '\n';
    return *this;
  }
  CountingReader operator++(int) {
    CountingReader before = *this;
    ++*this;
    return before;
  }
  bool operator==(const CountingReader& other) const { return _at == other._at; }
  bool operator!=(const CountingReader& other) const { return _at != other._at; }

 private:
  const char* _at;
  Position* _position;
};

// Values store just a pointer to their file name. Nodes of a std::set never move and nothing is
// erased here, so the pointer outlives every tree made while the program runs.
const std::string* KeepFileName(std::string_view file) {
  static std::set<std::string, std::less<>> names;
  static std::mutex mutex;  // templates are also parsed on other threads
  const std::lock_guard lock(mutex);
  auto found = names.find(file);
  return &*(found == names.end() ? names.emplace(file).first : found);
}

// Strips the exception id and the position from the library's message.
std::string PlainMessage(std::string message) {
  for (std::string_view mark : {"] ", " - "}) {
    if (std::size_t at = message.find(mark); at != std::string::npos) message.erase(0, at + mark.size());
  }
  return message;
}

}  // namespace

// Receives the parser's events in document order and builds the tree under Root. A handler that
// returns false stops the parse, and Root then keeps what was built so far.
class JsonTreeBuilder : public nlohmann::json_sax<nlohmann::json> {
 public:
  explicit JsonTreeBuilder(const std::string* file) : _file(file) {}

  JsonValue Root;
  CountingReader::Position Position;
  std::string Error;

  bool null() override { return Put(JsonValue::Kind::Null); }
  bool boolean(bool value) override { return Put(JsonValue::Kind::Bool, value ? "true" : "false"); }
  bool number_integer(number_integer_t value) override { return Put(JsonValue::Kind::Number, std::to_string(value)); }
  bool number_unsigned(number_unsigned_t value) override { return Put(JsonValue::Kind::Number, std::to_string(value)); }
  // Keeps the text from the file instead of the parsed double, so 0.10 stays "0.10".
  bool number_float(number_float_t, const string_t& text) override { return Put(JsonValue::Kind::Number, text); }
  bool string(string_t& text) override { return Put(JsonValue::Kind::Text, std::move(text)); }
  bool binary(binary_t&) override { return false; }
  bool start_object(std::size_t) override { return Open(JsonValue::Kind::Object); }
  bool end_object() override { return Close(); }
  bool start_array(std::size_t) override { return Open(JsonValue::Kind::List); }
  bool end_array() override { return Close(); }
  bool key(string_t& text) override {
    _key = std::move(text);
    // The value may begin on a later line than its key, so the line is noted now.
    _keyLine = Position.Line;
    return true;
  }
  bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception& exception) override {
    Error = PlainMessage(exception.what());
    return false;
  }

 private:
  bool Put(JsonValue::Kind kind, std::string text = {}) {
    // A value belongs to the innermost open container, or is the root if none is open.
    JsonValue& value = _open.empty() ? Root : _open.back()->Items().emplace_back();
    value._kind = kind;
    value._text = std::move(text);
    value._key = std::move(_key);
    value._file = _file;
    // A member is reported at the line of its key.
    value._line = _keyLine ? _keyLine : Position.Line;
    // A moved-from string has no guaranteed content. Without clearing key and line, the items of a
    // list would inherit them from the list's own key.
    _key.clear();
    _keyLine = 0;
    _last = &value;
    return true;
  }
  bool Open(JsonValue::Kind kind) {
    // With 200 containers open, the next one is refused. Error is set here because parse_error
    // isn't called when a handler stops the parse.
    if (_open.size() >= DeepestNesting) {
      Error = "nested too deeply";
      return false;
    }
    Put(kind);
    _open.push_back(_last);
    return true;
  }
  bool Close() {
    _open.pop_back();
    return true;
  }

  const std::string* _file;
  std::vector<JsonValue*> _open;  // stable: a parent's vector doesn't grow while a child is open
  JsonValue* _last = nullptr;
  std::string _key;
  int _keyLine = 0;
};

JsonValue JsonValue::Parse(std::string_view text, std::string_view file, Problems& problems) {
  JsonTreeBuilder builder(KeepFileName(file));
  CountingReader begin(text.data(), &builder.Position), end(text.data() + text.size(), &builder.Position);
  // The first `true` demands that nothing follows the value, the second allows comments in the
  // text.
  bool whole = nlohmann::json::sax_parse(begin, end, &builder, nlohmann::json::input_format_t::json, true, true);
  if (!whole) problems.push_back({std::string(file), builder.Position.Line, "", builder.Error});
  // Returned even after an error, so that the caller can still use the values before it.
  return std::move(builder.Root);
}

// The text isn't checked against the kind; it must already be a valid word for it.
JsonValue JsonValue::FromWord(Kind kind, std::string text) {
  JsonValue value(kind);
  value._text = std::move(text);
  return value;
}

// Keeps the argument's type, so that a float reaches Number(float). Widened to double, 0.1f would
// be about 0.10000000149.
template <class T>
static std::string PrintNumber(T number) {
  JsonPrinter printer(JsonLayout::Compact);
  printer.Number(number);
  return printer.Take();
}
std::string JsonValue::NumberText(double number) { return PrintNumber(number); }
std::string JsonValue::NumberText(float number) { return PrintNumber(number); }

bool JsonValue::ToBool(bool otherwise) const { return _kind == Kind::Bool ? _text == "true" : otherwise; }

std::int64_t JsonValue::ToInteger(std::int64_t otherwise) const {
  if (_kind != Kind::Number) return otherwise;
  const char* end = _text.data() + _text.size();
  std::int64_t number = 0;
  // Integers are parsed directly, since a double would round large ones. For "5.0" the parse stops
  // at the dot, so the text goes on to the slower way below.
  if (auto [rest, error] = std::from_chars(_text.data(), end, number); error == std::errc{} && rest == end) {
    return number;
  }
  // 5.0 and 1e3 are whole numbers too.
  double value = ToNumber(NAN);
  constexpr double Limit = 9e18;
  // NaN, the mark for a failed conversion, is unequal to itself and so gives `otherwise`. The
  // limit lies below 2^63, about 9.22e18, which keeps the cast defined.
  return value == std::floor(value) && std::abs(value) < Limit ? static_cast<std::int64_t>(value) : otherwise;
}

double JsonValue::ToNumber(double otherwise) const {
  if (_kind != Kind::Number) return otherwise;
  double number = 0;
  auto [rest, error] = std::from_chars(_text.data(), _text.data() + _text.size(), number);
  return error == std::errc{} ? number : otherwise;
}

// The pointer leads into this value's items, so adding or removing members can invalidate it.
// Unlike field names in JsonReader, keys must match in case.
JsonValue* JsonValue::Find(std::string_view key) {
  if (_kind != Kind::Object) return nullptr;
  // Search backwards: of duplicate keys the last one wins.
  for (auto item = _items.rbegin(); item != _items.rend(); ++item) {
    if (item->_key == key) return &*item;
  }
  return nullptr;
}

JsonValue& JsonValue::Set(std::string_view key, JsonValue value) {
  // Set first, because replacing a present member overwrites its key as well.
  value._key = key;
  if (JsonValue* present = Find(key)) return *present = std::move(value);
  _kind = Kind::Object;
  return _items.emplace_back(std::move(value));
}

bool JsonValue::Remove(std::string_view key) {
  // Removes all duplicates of the key, whereas Find and Rename deal with the last one.
  return std::erase_if(_items, [&](const JsonValue& item) { return item._key == key; }) > 0;
}

bool JsonValue::Rename(std::string_view key, std::string_view newKey) {
  JsonValue* member = Find(key);
  // The member keeps its position, so the printed order doesn't change.
  if (member) member->_key = newKey;
  return member != nullptr;
}

JsonValue& JsonValue::Add(JsonValue item) {
  _kind = Kind::List;
  return _items.emplace_back(std::move(item));
}

// Objects are merged member by member; anything else is replaced whole, lists included. {"A": 1,
// "B": {"C": 2}} merged with {"B": {"C": 3}} keeps A and changes C to 3. A null in the differences
// overwrites the value and doesn't remove the key.
void JsonValue::Merge(const JsonValue& differences) {
  const JsonValue *type = Find("$type"), *newType = differences.Find("$type");
  // Members of one class mean nothing to another, so a change of "$type" replaces the object.
  const bool isOtherType = type && newType && type->Text() != newType->Text();
  if (_kind != Kind::Object || differences._kind != Kind::Object || isOtherType) {
    // The assignment would also copy the key of `differences`, but this value must keep the name
    // it has in its parent.
    std::string key = std::move(_key);
    *this = differences;
    _key = std::move(key);
    return;
  }
  for (const JsonValue& member : differences._items) {
    if (JsonValue* present = Find(member._key))
      present->Merge(member);
    else
      _items.push_back(member);
  }
}

const std::string& JsonValue::File() const {
  // The result is a reference, so a value without a file needs a string that outlives the call.
  static const std::string none;
  return _file ? *_file : none;
}

static void Print(const JsonValue& value, JsonPrinter& printer) {
  switch (value.GetKind()) {
    case JsonValue::Kind::Null: return printer.Word("null");
    case JsonValue::Kind::Bool:
    // The stored text is written verbatim, without a conversion that could change its digits.
    case JsonValue::Kind::Number: return printer.Word(value.Text());
    case JsonValue::Kind::Text: return printer.Text(value.Text());
    case JsonValue::Kind::List:
      printer.Open('[');
      for (const JsonValue& item : value.Items()) Print(item, printer);
      return printer.Close(']');
    case JsonValue::Kind::Object:
      printer.Open('{');
      for (const JsonValue& item : value.Items()) {
        printer.Key(item.Key());
        Print(item, printer);
      }
      return printer.Close('}');
  }
}

std::string JsonValue::ToText(JsonLayout layout) const {
  JsonPrinter printer(layout);
  Print(*this, printer);
  return printer.Take();
}

}  // namespace Engine

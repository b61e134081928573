/*
 * Finds box and text styles by name in a JSON asset and describes their fields. Box() and Text()
 * share Find(), which returns a reference to the loaded entry or, for an unknown name, to a
 * default style kept for the rest of the run.
 */
#include "engine/ui/Styles.h"

#include "engine/data/Assets.h"

namespace Engine {

void NamedBoxStyle::DescribeFields(FieldList<NamedBoxStyle>& f) {
  FIELD(Fill);
  FIELD(FillBelow).Tip("fill colour at the bottom, for a vertical gradient");
  FIELD(Radius);
  FIELD(Border);
  FIELD(BorderWidth);
  FIELD(Light);
  FIELD(LightHeight);
  FIELD(Edge).Tip("colour of the 3D edge below the box");
  FIELD(EdgeHeight);
  FIELD(Shadow);
  FIELD(ShadowDrop);
  FIELD(ShadowBlur);
}

NamedTextStyle::NamedTextStyle() {
  // Set before any field is read, so these are the starting values of each text style.
  SmallestSize = 28;
  AlignX = Across::Center;
  AlignY = Down::Middle;
}

void NamedTextStyle::DescribeFields(FieldList<NamedTextStyle>& f) {
  FIELD(Size).Range(1, 1000);
  FIELD(SmallestSize).Tip("minimum font size when shrinking to fit");
  FIELD(AlignX);
  FIELD(AlignY);
  FIELD(LineSpacing);
  FIELD(LetterSpacing);
  FIELD(Wrap);
  FIELD(Fill);
  FIELD(Weight);
  FIELD(Outline);
  FIELD(OutlineWidth);
  f.Add("Shadow", &TextLook::Shadow);
  FIELD(ShadowOffset);
  FIELD(ShadowBlur);
}

namespace {
template <class T>
const T& Find(const std::map<std::string, T>& all, const std::string& name, const char* kind) {
  auto found = all.find(name);
  if (found != all.end()) return found->second;
  // Each style type has its own map. Adding to a std::map doesn't move its entries, so references
  // handed out earlier stay valid.
  static std::map<std::string, T> plain;
  auto [made, isNew] = plain.try_emplace(name);
  // Only the first request for a name inserts it, which limits the log to one error per name. An
  // empty name gets the default without an error.
  if (isNew && !name.empty()) Log::Error("data/ui/styles.json has no " + std::string(kind) + " \"" + name + "\"");
  return made->second;
}
}  // namespace

const BoxStyle& Styles::Box(const std::string& name) {
  return Find(Assets::Load<Styles>("data/ui/styles.json")._boxes, name, "box");
}
const NamedTextStyle& Styles::Text(const std::string& name) {
  return Find(Assets::Load<Styles>("data/ui/styles.json")._texts, name, "text");
}

}  // namespace Engine

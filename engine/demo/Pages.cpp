/*
 * Shows one page at a time: Open closes the current page before it raises another, and _open is
 * cleared as soon as a page starts to sink.
 */
#include "engine/demo/Pages.h"

namespace Engine {
namespace {

Tween SlideTo(RectTransform& page, float height, float seconds) {
  // Two slides would otherwise both set this page's position.
  Tween::KillAll(page);
  return Tween::To<glm::vec2>(
             page, {0, height}, seconds, [&page] { return page.AnchoredPosition(); },
             [&page](glm::vec2 place) { page.SetAnchoredPosition(place); })
      .SetUnscaled();
}

}  // namespace

void Pages::Started() {
  for (auto& page : _pages) page->Owner().SetActive(false);
  for (std::size_t i = 0; i < _buttons.size() && i < _pages.size(); ++i)
    _clicks += _buttons[i]->Clicked().Subscribe([this, i] { Open(i); });
  for (auto& button : _closeButtons) _clicks += button->Clicked().Subscribe([this] { Close(); });
}

void Pages::Open(std::size_t page) {
  RectTransform* wanted = _pages[page].Get();
  // Must be read before Close() clears _open, or a second click on the same button would reopen
  // the page.
  const bool isOpen = _open.Get() == wanted;
  Close();
  if (isOpen) return;
  _open = wanted;
  // A page caught while still sinking is active and rises from where it is.
  if (!wanted->Owner().IsActive()) {
    wanted->Owner().SetActive(true);
    wanted->SetAnchoredPosition({0, Below(*wanted)});
  }
  SlideTo(*wanted, 0, 0.35f).SetEase(Ease::OutCubic);
}

void Pages::Close() {
  RectTransform* page = _open.Get();
  if (!page) return;
  _open = nullptr;
  SlideTo(*page, Below(*page), 0.2f).SetEase(Ease::InQuad).OnComplete([page] { page->Owner().SetActive(false); });
}

}  // namespace Engine

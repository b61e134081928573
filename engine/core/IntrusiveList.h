#pragma once

namespace Engine {

// A place in a ring. A link leaves its ring by itself when it dies, so nobody has to remember to unsubscribe.
// The tag tells apart the several rings that one object can be in.
template <class Tag>
class ListLink {
 public:
  ListLink() = default;
  ListLink(const ListLink&) = delete;
  ListLink& operator=(const ListLink&) = delete;
  ~ListLink() { Unlink(); }

  bool IsEmpty() const { return _after == this; }
  ListLink* First() const { return _after; }
  ListLink* After() const { return _after; }

  void Append(ListLink& link) {
    link.Unlink();
    link._before = _before;
    link._after = this;
    _before->_after = &link;
    _before = &link;
  }

  void Unlink() {
    _before->_after = _after;
    _after->_before = _before;
    _before = _after = this;
  }

  // Moves all of another ring behind what is here.
  void TakeAll(ListLink& from) {
    if (from.IsEmpty()) return;
    from._after->_before = _before;
    from._before->_after = this;
    _before->_after = from._after;
    _before = from._before;
    from._before = from._after = &from;
  }

 private:
  ListLink* _before = this;
  ListLink* _after = this;
};

}  // namespace Engine

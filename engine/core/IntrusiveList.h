#pragma once

namespace Engine {

// Node (or head) of an intrusive, circular, doubly linked list. It unlinks itself on destruction.
// `Tag` distinguishes the links of an object that is in several lists.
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

  // Splices all nodes of `from` onto the end of this list.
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

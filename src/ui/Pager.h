// The pages of a list that shows a few of its entries at a time. Entries count from 0, pages from 1.
#pragma once

#include <string>

namespace zq {

class Pager {
 public:
  explicit Pager(int pageSize);

  // A page that is gone gives way to the last.
  void setCount(int entries);
  // False when there is no such page.
  bool turn(int pages);
  void turnToEntry(int entry);

  int page() const { return _page; }
  // None for an empty list, which still stands on page 1.
  int pageCount() const;
  // The page's entries are those from `begin` up to `end`.
  int begin() const { return (_page - 1) * _pageSize; }
  int end() const;
  // "2/5"
  std::string text() const;

 private:
  void turnTo(int page);

  int _pageSize, _count = 0, _page = 1;
};

}  // namespace zq

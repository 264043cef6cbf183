/*
 * Tracks the current page of a list; each change of page goes through turnTo(), which clamps it.
 */
#include "ui/Pager.h"

#include "common/Format.h"

namespace zq {

// At least 1, because the size is a divisor.
Pager::Pager(int pageSize) : _pageSize(std::max(pageSize, 1)) {}

void Pager::setCount(int entries) {
  _count = std::max(entries, 0);
  turnTo(_page);
}

bool Pager::turn(int pages) {
  const int before = _page;
  turnTo(_page + pages);
  return _page != before;
}

void Pager::turnToEntry(int entry) { turnTo(entry / _pageSize + 1); }
void Pager::turnTo(int page) { _page = std::clamp(page, 1, std::max(pageCount(), 1)); }

// A partial page counts: 11 entries by 5 make 3 pages, the last from 10 to 11.
int Pager::pageCount() const { return _count / _pageSize + (_count % _pageSize != 0); }
int Pager::end() const { return begin() + std::min(_pageSize, _count - begin()); }
std::string Pager::text() const { return formatText("%d/%d", _page, pageCount()); }

}  // namespace zq

// A level of the honorary title as it is for the role's profession. Without a row it has nothing.
#pragma once

#include <cstdint>

#include "host/Dialogs.h"
#include "ui/AttributeRows.h"

namespace zq {

struct ZQCsvHonorarytitle;

class TitleLevel {
 public:
  // Wider than an id: the level after the server's may lie beyond them.
  explicit TitleLevel(std::int64_t id);

  explicit operator bool() const { return _row != nullptr; }
  const ZQCsvHonorarytitle* operator->() const { return _row; }

  // 0 for none.
  int weaponEffect() const;
  AttributeLines attributes() const;
  AttributeLines weaponAttributes() const;
  void showPicture(const UIObject& image) const;

 private:
  const ZQCsvHonorarytitle* _row;
};

}  // namespace zq

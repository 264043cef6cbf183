// A piece as the wardrobe dialog shows it: one that the role owns, or a kind offered for preview, which is as
// an undyed piece would be. It is good until the next message.
#pragma once

#include <optional>
#include <string>

namespace zq {

struct ZQCsvDyeskinconfig;
struct ZQCsvFashion;
struct ZQFashionData;

struct FashionPiece {
  FashionPiece() = default;
  explicit FashionPiece(const ZQFashionData* piece);
  explicit FashionPiece(const ZQCsvFashion* preview) : row(preview) {}

  explicit operator bool() const { return row != nullptr; }
  bool isPreview() const { return row && !owned; }
  // The only id, or minus the row's id for a preview; 0 for none.
  int number() const;

  const ZQCsvDyeskinconfig* dyes() const;
  int slotCount() const;
  // What a slot is dyed with now.
  std::optional<int> colorID(int slot) const;
  std::optional<std::string> color(int slot) const;

  const ZQCsvFashion* row = nullptr;
  const ZQFashionData* owned = nullptr;
};

}  // namespace zq

/*
 * Answers questions about a piece from its table row and, if owned, its stored colours.
 */
#include "fashion/FashionPiece.h"

#include "fashion/ZQCsvDyeskinconfig.h"
#include "fashion/ZQCsvFashion.h"
#include "fashion/ZQFashion.h"
#include "fashion/ZQFashionConstants.h"

namespace zq {

// Without a table row even an owned piece counts as none. The row must be declared before owned,
// which is initialised from it.
FashionPiece::FashionPiece(const ZQFashionData* piece)
    : row(piece ? piece->FashionCsv : nullptr), owned(row ? piece : nullptr) {}

// A preview of row 12 gives -12, so it cannot clash with positive ids.
int FashionPiece::number() const { return owned ? owned->nOnlyID : row ? -row->iID : 0; }

const ZQCsvDyeskinconfig* FashionPiece::dyes() const {
  return row ? ZQCsvDyeskinconfigManager::Instance().getDataByName(row->strDscName) : nullptr;
}

int FashionPiece::slotCount() const {
  return std::clamp(ZQFashion::getDyePartNum(row), 0, ZQFashionConstants::MaxDyeNum);
}

std::optional<int> FashionPiece::colorID(int slot) const {
  if (!owned) return ZQFashionConstants::OriginColorID;
  // Slots count from 1; one outside the stored list has no colour.
  if (slot < 1 || slot > std::ssize(owned->listIColor)) return std::nullopt;
  return owned->listIColor[slot - 1];
}

std::optional<std::string> FashionPiece::color(int slot) const {
  const auto id = slot <= slotCount() ? colorID(slot) : std::nullopt;
  return id ? ZQFashion::getDyeColor(dyes(), slot, *id) : std::nullopt;
}

}  // namespace zq

// The wardrobe, as the game server reports it. Parts are of FashionPart; pieces go by their only id, and
// their kinds by a row of the fashion table.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "fashion/ZQFashionData.h"
#include "protocol/fashion_define_fwd.h"
#include "protocol/fashion_protocol_fwd.h"

namespace zq {

struct ZQCsvDyeskinconfig;

class ZQFashion final : public Singleton<ZQFashion> {
 public:
  void load();
  void reset();

  // ---- the pieces
  const ZQFashionData* getDataByOnlyID(int onlyID) const;
  bool existFashionData(int csvID) const;
  // Those that the wardrobe lists, by priority. The first of them are marked as giving their attributes.
  std::vector<const ZQFashionData*> getDataListByFuncType(int part);
  // How many those are, by the role's VIP level.
  static int getAttrPieceCount();
  // 0 when nothing is worn there.
  int getEquipFashion(int part) const;
  // A kind counts once, however many copies there are.
  std::int64_t getFashionSumScore() const;
  // Only a piece of which there is another copy.
  bool canDestroy(int onlyID) const;
  // Whether a piece waits to be looked at.
  bool getRedPoint(std::optional<int> part = std::nullopt) const;
  // The kinds that may be tried on without being owned; null for what is no part.
  const std::vector<const ZQCsvFashion*>* getPreviewCsvList(int part) const;

  // ---- dyes
  static int getDyePartNum(const ZQCsvFashion* row);
  // The colour that a number stands for in a dye slot; slots and colours count from 1. Nothing for one that
  // the dyes of the piece don't have.
  static std::optional<std::string> getDyeColor(const ZQCsvDyeskinconfig* dyes, int slot, int color);

  // ---- requests
  void reqFashionEquip(std::optional<int> cloth, std::optional<int> hair, std::optional<int> face,
                       std::optional<int> emotion);
  void reqFashionColor(int onlyID, int slot, int color);
  void reqFashionDecompose(int onlyID);
  // True when the piece was new. The server doesn't answer.
  bool reqHitNewFahion(int onlyID);

  void onFashionDataAckG2C(const FashionDataAckG2C& msg);
  void onFashionEquipAckG2C(const FashionEquipAckG2C& msg);
  void onFashionColorAckG2C(const FashionColorAckG2C& msg);
  void onFashionDecomposeAckG2C(const FashionDecomposeAckG2C& msg);
  void onFashionDataAddNtfG2C(const FashionDataAddNtfG2C& msg);

 private:
  // Null, after a line of the log, for a record that can't be taken.
  const ZQFashionData* add(const FashionData& record);
  void remove(const ZQFashionData& piece);
  // For an id that the server names: one that isn't owned is an error.
  ZQFashionData* owned(int onlyID);

  std::map<int, ZQFashionData> _dicFashionData;
  std::unordered_map<int, int> _dicCopies;  // by kind
  std::map<int, std::vector<const ZQCsvFashion*>> _dicPreviewFashionCsv;
};

}  // namespace zq

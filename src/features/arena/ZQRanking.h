// The ranking lists, as far as they have been fetched. Their kinds are of ERankListType.
#pragma once

#include <map>
#include <optional>

#include "common/Singleton.h"
#include "core/Throttle.h"
#include "protocol/other_protocol.h"

namespace zq {

struct ZQCsvRanking;

// As the servers tell it to whoever enters the world.
struct ToldRanking {
  using Entries = std::map<int, RankData>;  // by rank

 protected:
  std::map<int, Entries> dicRankData;
  std::map<int, RankData> dicRankMy;
  std::map<int, int> dicRankCount;
  Throttle _fNeedResetTime;
};

class ZQRanking final : public Singleton<ZQRanking>, public ToldRanking {
 public:
  void reset() { static_cast<ToldRanking&>(*this) = {}; }
  void init();
  // Drops the lists if they are more than a minute old.
  void checkReset();
  void reqRankList(int kind, int begin, int end);
  void onRankListAckM2C(const RankListAckM2C& msg);

  const Entries& getEntries(std::optional<int> kind) const;
  // Empty when the last answer had none.
  RankData getMine(std::optional<int> kind) const;
  // Of the whole list, fetched or not.
  std::optional<int> getCount(int kind) const;
  // The sect war's list for the player's profession.
  static std::optional<int> getSectWarRankType();

  // By main label, then by sub label.
  std::map<int, std::map<int, const ZQCsvRanking*>> dicRankTree;

 private:
  bool _bSortTreeInit = false;
};

}  // namespace zq

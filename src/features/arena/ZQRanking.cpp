/*
 * Fetches ranking lists by stretches of ranks and gathers the answers by kind, then by rank, for
 * the dialogs to read. Callers run checkReset to drop old lists, reqRankList to ask for a stretch,
 * and the getters to read what has come so far. The getters send nothing themselves.
 */
#include "arena/ZQRanking.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQCsvRanking.h"
#include "arena/uirank.h"
#include "arena/uisectwar.h"
#include "arena/uisectwarresult.h"
#include "common/Format.h"
#include "common/Log.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"

namespace zq {
namespace {
constexpr double kFreshSeconds = 60;
}

void ZQRanking::init() {
  // The tree is built once and outlives reset, which clears only the part in ToldRanking. Of two
  // rows with the same labels, the later one stays.
  if (std::exchange(_bSortTreeInit, true)) return;
  for (const ZQCsvRanking* row : ZQCsvRankingManager::Instance().getDatas())
    dicRankTree[row->iMainLabel][row->iSubLabel] = row;
}

void ZQRanking::checkReset() {
  if (!_fNeedResetTime.moreThan(kFreshSeconds)) return;
  // The player's own entries in dicRankMy are kept until the next answer replaces them.
  dicRankCount.clear();
  dicRankData.clear();
}

void ZQRanking::reqRankList(int kind, int begin, int end) {
  print(formatText("reqRankList %d beginrank %d endrank %d", kind, begin, end));
  RankListReqC2M req;
  req.set_playerid(Int64(ZQActorMain::Instance().getID()));
  req.set_ranktype(kind);
  req.set_beginrank(begin);
  req.set_endrank(end);
  send(req);
}

void ZQRanking::onRankListAckM2C(const RankListAckM2C& msg) {
  print("onRankListAckM2C");
  const int kind = msg.ranktype();
  // An answer without an own entry overwrites the old one with noRecord, so no outdated rank
  // remains.
  dicRankMy.insert_or_assign(kind, msg.has_myrankdata() ? msg.myrankdata() : noRecord);
  dicRankCount[kind] = msg.maxcount();
  if (!msg.rankdata().empty()) {
    int added = 0;
    // Only ranks not held before are counted: with 1 to 10 held, an answer of 6 to 15 replaces
    // five and adds 5.
    for (const RankData& entry : msg.rankdata())
      added += dicRankData[kind].insert_or_assign(entry.rank(), entry).second;
    uirank::Instance().refreshDetailByData(added, kind);
  }
  uirank::Instance().refreshMyData();
  uisectwarresult::Instance().refresh();
  uisectwar::Instance().refresh();
}

const ZQRanking::Entries& ZQRanking::getEntries(std::optional<int> kind) const {
  // It is static because a reference is returned. A reference to a fetched list ends when
  // checkReset or reset drops it, so it should not be kept.
  static const Entries none;
  const auto found = kind ? dicRankData.find(*kind) : dicRankData.end();
  return found != dicRankData.end() ? found->second : none;
}

RankData ZQRanking::getMine(std::optional<int> kind) const {
  const auto found = kind ? dicRankMy.find(*kind) : dicRankMy.end();
  return found != dicRankMy.end() ? found->second : noRecord;
}

std::optional<int> ZQRanking::getCount(int kind) const {
  const auto found = dicRankCount.find(kind);
  // No value means that no count is held for this kind, which differs from a count of 0.
  return found != dicRankCount.end() ? std::optional(found->second) : std::nullopt;
}

std::optional<int> ZQRanking::getSectWarRankType() {
  switch (ZQActorMain::Instance().getProfession()) {
    case EProfessionIdx::EProfessionIdx_SwordMan:
      return ERankListType::eRankListType_SectWarWarrior;
    case EProfessionIdx::EProfessionIdx_Assassin:
      return ERankListType::eRankListType_SectWarAssassin;
    case EProfessionIdx::EProfessionIdx_Performer:
      return ERankListType::eRankListType_SectWarMage;
    case EProfessionIdx::EProfessionIdx_Doctor:
      return ERankListType::eRankListType_SectWarPriest;
    default:
      // getEntries and getMine accept this and answer with nothing.
      return std::nullopt;
  }
}

}  // namespace zq

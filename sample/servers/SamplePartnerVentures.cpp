// The partners' lottery, stories and expeditions. Draws follow a fixed sequence, and every expedition
// succeeds.
#include <set>

#include "core/ZQConstants.h"
#include "csvtable/Columns.h"
#include "host/Time.h"
#include "network/protocol.enums.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerStory.h"
#include "partner/ZQCsvPartnerTask.h"
#include "partner/ZQCsvPartnerlottery.h"
#include "partner/ZQCsvPartnertasklibunlock.h"
#include "sample/servers/SamplePartners.h"

namespace zq {
namespace {

struct Prize {
  int partner, item, count;
};
constexpr Prize kPrizes[] = {{101, 15001, 2}, {0, 15151, 5}, {103, 15002, 1}, {0, 15101, 1}, {106, 15003, 1}};
// What a partner who is owned already turns into.
constexpr int kSpareSouls = 5, kSoulOfGrade = 15300;
constexpr std::uint32_t kFirstFreeDrawSeconds = 24 * 60 * 60;
constexpr int kCurrencies[] = {0, ZQConstants::MoneyItemID, ZQConstants::LockGoldItemID,
                               ZQConstants::GoldItemID};

using Unlock = EPartnerTaskStoryUnlockResult;
using Accept = EPartnerTaskAcceptResult;

SamplePartners& partners() { return SamplePartners::Instance(); }
std::uint32_t now() { return static_cast<std::uint32_t>(CS_GetDateTime()); }

void setStory(PartnerStoryData story, const std::pair<int, int>& ids) {
  story.set_storyid(ids.first);
  story.set_subid(ids.second);
}

class SamplePartnerVentures final : public SampleFeature, public Singleton<SamplePartnerVentures> {
 public:
  void serve() override {
    on([this](const PartnerLotteryInfoReqC2G&) { sendLotteries(); });
    on([this](const PartnerLotteryReqC2G& req) {
      if (const auto* row = ZQCsvPartnerlotteryManager::Instance().getDataByID(req.type()); row && pay(*row))
        draw();
    });
    on([this](const PartnerStoryReqC2G&) {
      PartnerStoryAckG2C ack;
      for (const auto& ids : _stories) setStory(ack.add_unlockstorylist(), ids);
      send(ack);
    });
    on([this](const PartnerUnlockStoryReqC2G& req) {
      PartnerUnlockStoryAckG2C ack;
      ack.set_result(unlockStory(req.storyid(), req.subid()));
      setStory(ack.mutable_unlockstory(), {req.storyid(), req.subid()});
      send(ack);
    });
    on([this](const PartnerTaskListReqC2G&) { sendTasks(); });
    on([this](const PartnerTaskAcceptReqC2G& req) {
      const auto ids = req.partneridlist();
      PartnerTaskAcceptAckG2C ack;
      ack.set_result(accept(req.taskid(), {ids.begin(), ids.end()}));
      ack.set_taskid(req.taskid());
      for (const int id : ids) ack.add_partneridlist(id);
      send(ack);
    });
    on([this](const PartnerTaskDoneReqC2G&) { collect(); });
    on([this](const PartnerUnlockTaskLibReqC2G&) { sendLibraries(); });
    on([this](const PartnerTaskLibActiveReqC2G& req) {
      const auto* row = ZQCsvPartnertasklibunlockManager::Instance().getDataByTaskLib(req.libid());
      const bool done = row && _finished >= row->iTargetValue && _libraries.insert(req.libid()).second;
      PartnerTaskLibActiveAckG2C ack;
      ack.set_result(done ? Unlock::ePartnerTaskStoryUnlock_Success : Unlock::ePartnerTaskStoryUnlock_Failed);
      ack.set_libid(req.libid());
      send(ack);
    });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("freedraws", "the lotteries' free draws are due", [this] {
      for (const auto* row : ZQCsvPartnerlotteryManager::Instance().getDatas()) _free[row->iID] = {};
      sendLotteries();
    });
  }

 private:
  struct FreeDraws {
    int used = 0;
    std::uint32_t next = 0;
  };
  struct Expedition {
    std::uint32_t start;
    std::vector<int> party;
  };

  // A new role waits a day for its first.
  FreeDraws& freeDraws(const ZQCsvPartnerlottery& row) {
    return _free.try_emplace(row.iID, FreeDraws{0, now() + kFirstFreeDrawSeconds}).first->second;
  }

  void sendLotteries() {
    PartnerLotteryInfoNtfG2C ntf;
    for (const ZQCsvPartnerlottery* row : ZQCsvPartnerlotteryManager::Instance().getDatas()) {
      const FreeDraws& free = freeDraws(*row);
      PartnerLotteryInfo info = ntf.add_infos();
      info.set_lotteryid(row->iID);
      info.set_freetimes(row->iFreeTimes - free.used);
      info.set_freelefttime(static_cast<int>(std::max(free.next, now()) - now()));
    }
    send(ntf);
  }

  bool pay(const ZQCsvPartnerlottery& row) {
    if (FreeDraws& free = freeDraws(row); free.used < row.iFreeTimes && free.next <= now()) {
      free = {free.used + 1, now() + row.iTime};
      sendLotteries();
      return true;
    }
    return role().pay({{row.iItem, 1}}) ||
           (row.iCostType != 0 && role().pay({{kCurrencies[row.iCostType], row.iCost}}));
  }

  void draw() {
    const Prize& prize = kPrizes[_draws++ % std::size(kPrizes)];
    ParterLotteryResultNtfG2C result;
    PartnerLotteryPack pack = result.add_packs();
    PartnerLotteryItem item = pack.add_items();
    item.set_id(prize.item);
    item.set_num(prize.count);
    role().give(prize.item, prize.count, EItemChange::EItemChange_PartnerLottery);
    if (partners().find(prize.partner)) {
      PartnerSoulData souls = result.add_addcommonsoullist();
      souls.set_partnerid(ZQCsvPartnerManager::Instance().getDataByPartnerID(prize.partner)->iIntelligence);
      souls.set_soulnum(kSpareSouls);
      role().give(kSoulOfGrade + souls.partnerid(), kSpareSouls,
                  EItemChange::EItemChange_PartnerItem_Lottery);
    } else if (prize.partner != 0) {
      AddPartnerNtfG2C joined;
      joined.mutable_partnerdata().copy(partners().add(prize.partner));
      send(joined);
      PartnerLotteryPartner won = pack.add_partners();
      won.set_partnerid(prize.partner);
      won.set_num(1);
    }
    send(result);
  }

  int unlockStory(int story, int sub) {
    for (const ZQCsvPartnerStory* row : ZQCsvPartnerStoryManager::Instance().getDataListByID(story)) {
      if (row->iSubID != sub) continue;
      const bool met = std::ranges::all_of(row->listIPartnerID, [row](int id) {
        const ClientPartnerData partner = partners().find(id);
        return partner && partner.star() >= row->iStar && partner.advanced() >= row->iAdvance;
      });
      return met && _stories.emplace(story, sub).second ? Unlock::ePartnerTaskStoryUnlock_Success
                                                        : Unlock::ePartnerTaskStoryUnlock_Failed;
    }
    return Unlock::ePartnerTaskStoryUnlock_NotExist;
  }

  void sendTasks() const {
    PartnerTaskListAckG2C ack;
    for (const ZQCsvPartnerTask* row : ZQCsvPartnerTaskManager::Instance().getDatas()) {
      ClientPartnerTaskData task = ack.add_taskdatalist();
      task.set_taskid(row->iID);
      const auto away = _away.find(row->iID);
      if (away == _away.end()) continue;
      task.set_starttime(away->second.start);
      for (const int id : away->second.party) task.add_partneridlist(id);
    }
    ack.set_servertime(now());
    send(ack);
  }

  int accept(int task, const std::vector<int>& party) {
    const auto* row = ZQCsvPartnerTaskManager::Instance().getDataByID(task);
    if (!row || _away.contains(task)) return Accept::ePartnerTaskAccept_NotExist;
    if (std::ssize(party) != row->iPartnerNum) return Accept::ePartnerTaskAccept_PartnerCount;
    for (const auto& [id, other] : _away)
      if (std::ranges::find_first_of(party, other.party) != party.end())
        return Accept::ePartnerTaskAccept_PartnerInTask;
    _away[task] = {now(), party};
    return Accept::ePartnerTaskAccept_Success;
  }

  void collect() {
    PartnerTaskDoneAckG2C ack;
    for (const ZQCsvPartnerTask* row : ZQCsvPartnerTaskManager::Instance().getDatas()) {
      const auto away = _away.find(row->iID);
      if (away == _away.end() || now() < away->second.start + row->fTime * 60.0) continue;
      for (int at = 1; at < std::ssize(row->listIRewardPara); at += 2)
        role().give(entryOf(row->listIRewardPara, at), entryOf(row->listIRewardPara, at + 1));
      ack.add_haveawardtaskid(row->iID);
      _away.erase(away);
      ++_finished;
    }
    send(ack);
    sendTasks();
  }

  void sendLibraries() const {
    PartnerUnlockTaskLibNtfG2C ntf;
    for (const auto* row : ZQCsvPartnertasklibunlockManager::Instance().getDatas()) {
      PartnerTaskLibData library = ntf.add_liblist();
      library.set_libid(row->iTaskLib);
      library.set_isactived(_libraries.contains(row->iTaskLib));
      library.set_progressvar(_finished);
    }
    send(ntf);
  }

  std::map<int, FreeDraws> _free;
  std::size_t _draws = 0;
  std::set<std::pair<int, int>> _stories;
  std::map<int, Expedition> _away;
  std::set<int> _libraries;
  int _finished = 0;
};

const SampleFeature::Entry entry = SampleFeature::enter<SamplePartnerVentures>("partner ventures");

}  // namespace
}  // namespace zq

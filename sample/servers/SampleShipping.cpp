// League shipping in the sample game: the role's own, and one for every other member, who wants help with
// roses.
#include "network/protocol.enums.h"
#include "protocol/praytask_protocol.h"
#include "sample/servers/SampleChat.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SamplePurse.h"
#include "sample/servers/SampleWorld.h"
#include "task/ZQCsvPraytask.h"
#include "task/ZQCsvPraytaskreward.h"
#include "task/ZQPrayTask.h"

namespace zq {
namespace {

using Status = PrayTaskStatusType;

// kRoses is the praytask row that other players' lists mark for help. The link in shippinghelp
// ends in the same 4, so the two must change together. The times are in seconds: 28800 for a
// voyage, 3600 for the rest after it.
constexpr int kRoses = 4, kVoyage = 8 * 3600, kRest = 3600;

class SampleShipping final : public SampleFeature, public Singleton<SampleShipping> {
 public:
  void serve() override {
    on([this](const PrayTaskListReqC2G& req) { send(listOf(req.playerid().value())); });
    // Nothing stores the changed list again, so what is set here has to reach the entry in _lists
    // through the value that listOf returned.
    on([this](const PrayTaskDoItReqC2G&) {
      PrayTaskAckG2C own = listOf(role().id);
      own.set_status(0);
      own.set_lefttime(kVoyage);
      send(own);
    });
    on([this](const PrayTaskSubmitReqC2G& req) {
      PrayTaskSubmitAckG2C ack;
      ack.set_errorcode(submit(req) ? ESysErrorType::ESuccess : SampleItems::kRefused);
      ack.set_submittype(req.submittype());
      ack.set_praytaskid(req.praytaskid());
      send(ack);
    });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("shippinghelp", "Linnet asks the league for help with her shipping", [] {
      send(SampleChat::lineOf(SampleWorld::kLinnet, EChatChannel::EChatChannel_League,
                              "<a href=praytask:2001:4>[Who can spare two roses?]</a>"));
    });
  }

 private:
  // Builds a player's list at the first request and returns the stored one from then on. The
  // role's own starts as new with no time left, another player's with 28800 seconds to go and task
  // 4 asking for help.
  PrayTaskAckG2C listOf(std::int64_t player) {
    const auto [at, isNew] = _lists.try_emplace(player);
    PrayTaskAckG2C list = at->second;
    if (!isNew) return list;
    const bool own = player == role().id;
    list.set_playerid(Int64(player));
    list.set_status(own ? PrayTaskProgress::PrayTaskProgress_New : 0);
    list.set_lefttime(own ? 0 : kVoyage);
    for (const auto* row : ZQCsvPraytaskManager::Instance().getDatas()) {
      PrayTaskEntry task = list.add_praytasklist();
      task.set_praytaskid(row->iID);
      if (!own && row->iID == kRoses) task.set_praytaskstatus(Status::PrayTaskStatus_Help);
    }
    return list;
  }

  bool submit(const PrayTaskSubmitReqC2G& req) {
    if (req.submittype() == PrayTaskSubmitType::PrayTaskSubmit_Finish) {
      // The old list has to go before listOf is called, or that would return it instead of
      // building a fresh one to carry the rest.
      payAsShown();
      _lists.erase(role().id);
      listOf(role().id).set_lefttime(kRest);
      return true;
    }
    const auto* row = ZQCsvPraytaskManager::Instance().getDataByID(req.praytaskid());
    for (PrayTaskEntry task : listOf(req.playerid().value()).praytasklist()) {
      if (task.praytaskid() != req.praytaskid()) continue;
      const bool put = req.submittype() == PrayTaskSubmitType::PrayTaskSubmit_Put;
      // The row is used once the id has matched an entry, and the entries' ids come from the same
      // table. A failed payment leaves the status as it was.
      if (put && !role().pay({{row->iItemID, row->iItemNum}})) return false;
      const bool helped = task.praytaskstatus() == Status::PrayTaskStatus_Help;
      // Goods put into task 4 of another player give HelpFull, as it asked for help; without such
      // a request they give Full.
      task.set_praytaskstatus(!put     ? Status::PrayTaskStatus_Help
                              : helped ? Status::PrayTaskStatus_HelpFull
                                       : Status::PrayTaskStatus_Full);
      return true;
    }
    return false;
  }

  // Takes the rewards from ZQPrayTask, not from _lists. The total reward is added when all tasks
  // there are finished.
  static void payAsShown() {
    const ZQPrayTask& page = ZQPrayTask::Instance();
    if (const auto* reward = page.getCurRewardData())
      giveColumns(reward->listIRewardItemID, reward->listIRewardItemNum);
    if (const auto* reward = page.getIsAllFinishedPrayTask() ? page.getTotalRewardData() : nullptr)
      giveColumns(reward->listIFullRewardID, reward->listIFullRewardNum);
  }

  std::map<std::int64_t, PrayTaskAckG2C> _lists;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleShipping>("shipping");

}  // namespace
}  // namespace zq

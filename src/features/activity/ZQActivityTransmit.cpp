// Passing on experience: asking another player, and answering those who ask.
#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/activity.enums.h"
#include "actor/ZQActorMain.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "manor/ZQManor.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/activity_protocol.h"
#include "relation/ZQFriend.h"
#include "skill/ActorSkill.h"
#include "skill/ZQCsvSkill.h"
#include "skill/skill.enums.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"
#include "ui/uimessageboxspecial.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

// How long an ask can be answered, on the client's own playTime clock: one that arrives at 100
// lapses at 160.
constexpr double kAskSeconds = 60;

// Empty when the table has no row for the activity, so that a missing row is not mistaken for
// level 0.
std::optional<int> levelOf(int activity) {
  const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  return row ? std::optional(row->iActivityLv) : std::nullopt;
}

// A missing row gives 0, which reads as no turns at all.
int maxCountOf(int activity, int level) {
  const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  return row ? ZQActivity::getMaxCount(*row, level) : 0;
}

}  // namespace

// Judged by the skill being sung at this moment. An id of 0 or less counts as no skill and is not
// looked up, and a skill without a row counts as some other kind.
bool ZQActivity::isExptransmiting() const {
  const int skill = ZQActorMain::Instance().getActorSkill().getSingSkillID();
  const auto* row = skill > 0 ? ZQCsvSkillManager::Instance().getDataBySkillID(skill) : nullptr;
  return row && row->iSkillType == ESkillType::Exptransmit;
}

std::optional<int> ZQActivity::getExptransmitLevel() const { return levelOf(ZQActivityID::ExpTransmit); }
std::optional<int> ZQActivity::getExptransmitedLevel() const { return levelOf(ZQActivityID::ExpTransmited); }
int ZQActivity::getExptransmitCount() const { return getCount(ZQActivityID::ExpTransmit); }
int ZQActivity::getExptransmitedCount() const { return getCount(ZQActivityID::ExpTransmited); }

int ZQActivity::getExptransmitMaxCount(int level) const {
  return maxCountOf(ZQActivityID::ExpTransmit, level);
}

int ZQActivity::getExptransmitedMaxCount(int level) const {
  return maxCountOf(ZQActivityID::ExpTransmited, level);
}

// ---- asking

void ZQActivity::reqExpTransmitReq(std::int64_t target) {
  ExpTransmitReqC2G req;
  req.set_targetid(Int64(target));
  send(req);
}

// Both acknowledgements end here. Success says nothing at this point; the notice that the ask was
// sent comes from onExpTransmitCheckOKNtfG2C.
void ZQActivity::printExpTransmitResult(int result) {
  if (result != EExpTransmitResult::eExpTransmitResult_Success)
    notifyResult(EExpTransmitResult::members(), result);
}

void ZQActivity::onExpTransmitAckG2C(const ExpTransmitAckG2C& msg) { printExpTransmitResult(msg.result()); }
void ZQActivity::onExpTransmitAckM2C(const ExpTransmitAckM2C& msg) { printExpTransmitResult(msg.result()); }

void ZQActivity::onExpTransmitCheckOKNtfG2C(const ExpTransmitCheckOKNtfG2C&) {
  notify("uicheckfriend_exptransmit_sent");
}

// ---- being asked

void ZQActivity::onAskExpTransmitReqG2C(const AskExpTransmitReqG2C& msg) {
  // The end is stored as a point in time, not a duration, so an ask goes on ageing while it waits
  // behind another.
  TransmitAsk ask{msg.requestid().value(), msg.requestname(), msg.requestlevel(), playTime() + kAskSeconds};
  auto& asks = _listMsgAskExpTransmit;
  // Only the front ask is compared, and by name, since the front is the one that doExptransmitMsg
  // puts in the box. A repeat takes its place with a new request id and a fresh minute.
  const bool again = !asks.empty() && asks.front().requestname == ask.requestname;
  if (again)
    asks.front() = std::move(ask);
  else
    asks.push_back(std::move(ask));
  // A repeat redraws the box even while it is open, because the callback already there holds the
  // old request id. An ask from somebody else waits in the list until the box is free.
  if (again || !uimessageboxspecial::Instance().IsShow()) doExptransmitMsg();
}

// Shows the front ask after dropping lapsed ones. Showing does not remove it: it leaves the list
// when it is answered, or here once its time is up.
void ZQActivity::doExptransmitMsg() {
  const double now = playTime();
  auto& asks = _listMsgAskExpTransmit;
  while (!asks.empty() && now >= asks.front().endtime) asks.erase(asks.begin());
  if (asks.empty()) return;
  const TransmitAsk& ask = asks.front();
  // At level 50, an asker of level 60 brings the first text; an asker of level 50 or below brings
  // the one about helping.
  const bool learns = ZQActorMain::Instance().getLevel() < ask.requestlevel;
  // The callback keeps a copy of the id, not the reference, since the list can change while the
  // box is open. The box gets only the time that remains: an ask that arrived at 100 and is first
  // shown at 130 has 30 seconds left.
  uimessageboxspecial::Instance().show(
      gameText(learns ? "uicheckfriend_exptransmitconfirm" : "uicheckfriend_exptransmitconfirm_help",
               defuse(ask.requestname)),
      [this, request = ask.requestid](int answer) { onCallbackExptransmit(answer, request); },
      ask.endtime - now);
}

// Only an acceptance can be held back: a refusal goes out whatever the role is doing.
void ZQActivity::onCallbackExptransmit(int answer, std::int64_t request) {
  if (answer == UIConstants::Answer_OK) {
    // Nothing is sent, and the ask stays in the list for a later doExptransmitMsg to show again
    // until it lapses.
    if (ZQActorMain::Instance().getFightingStatus()) return notify("uicheckfriend_exptransmit_infighting");
    // The second box decides in place of the first: its answer is passed on as the final one, so
    // anything but OK there goes out as a refusal.
    if (ZQManor::Instance().isDrinking())
      return uimessagebox::Instance().show(gameText("uihouse_leave_drinkingwarn"), [this, request](int then) {
        onCallbackExptransmitEX(then, request);
      });
  }
  onCallbackExptransmitEX(answer, request);
}

void ZQActivity::onCallbackExptransmitEX(int answer, std::int64_t request) {
  const bool agree = answer == UIConstants::Answer_OK;
  // The map is looked up here rather than before the warning about drinking, so the rule is
  // applied to where the role is when the answer really goes out. No map counts as a map that
  // forbids it.
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  if (agree && !(map && map->bIsTransmitExp)) return notify("uicheckfriend_exptransmit_maplimit");
  reqAnswerExpTransmit(request, agree);
  // This must come before both paths below: doExptransmitMsg would otherwise show the refused ask
  // again, and the loop would refuse the one just accepted.
  std::erase_if(_listMsgAskExpTransmit,
                [request](const TransmitAsk& ask) { return ask.requestid == request; });
  if (!agree) return doExptransmitMsg();
  // Accepting one ask refuses all the others: with A, B and C waiting and A accepted, B and C are
  // each sent a refusal. The exchange empties the member first, so the loop walks a list that
  // nothing else can change.
  for (const TransmitAsk& other : std::exchange(_listMsgAskExpTransmit, {}))
    reqAnswerExpTransmit(other.requestid, false);
  // An ask that came while the warning about drinking stood has just been refused.
  if (uimessageboxspecial& box = uimessageboxspecial::Instance(); box.IsShow()) box.SetShow(false);
}

void ZQActivity::reqAnswerExpTransmit(std::int64_t request, bool agree) {
  AnswerExpTransmitReqC2M req;
  req.set_requestid(Int64(request));
  req.set_agree(agree ? 1 : 0);
  send(req);
}

// ---- afterwards

void ZQActivity::onExpTransmitFinishNtfM2C(const ExpTransmitFinishNtfM2C& msg) {
  const std::int64_t player = msg.playerid().value();
  // Friendship is offered only with a stranger of higher level: at level 50, a player of 51 is
  // offered and one of 50 is not.
  if (ZQFriend::Instance().isFriend(player) || msg.playerlevel() <= ZQActorMain::Instance().getLevel())
    return;
  uimessagebox::Instance().show(gameText("uising_exptransmit_friend", defuse(msg.playername())),
                                [this, player](int answer) { onCallbackExptransmitFinish(answer, player); });
}

void ZQActivity::onCallbackExptransmitFinish(int answer, std::int64_t player) {
  if (answer == UIConstants::Answer_OK) ZQFriend::Instance().reqAddFriend(player);
}

}  // namespace zq

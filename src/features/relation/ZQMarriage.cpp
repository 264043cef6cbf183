/*
 * Keeps the player's own marriage and carries proposals and divorces between the server and the
 * dialogs. A proposal runs from the start notice through the asking dialog and reqPropose; the
 * other dialog answers by reqAnswerPropose. marriageData is filled by the done message and reset
 * by the divorce message. Broadcasts change only the spouse names on actors, besides playing the
 * wedding effect.
 */
#include "relation/ZQMarriage.h"

#include "actor/ZQActorMain.h"
#include "actor/ZQActorManager.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "host/Effects.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/relation_protocol.h"
#include "relation/ZQCsvMarriageaward.h"
#include "relation/ZQCsvMarriagelevel.h"
#include "relation/uianswermarriage.h"
#include "relation/uiaskformarriage.h"
#include "relation/uifriends.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"
#include "ui/uimessagebox.h"

namespace zq {
namespace {

// Does nothing when the player has no actor here or the actor found isn't a player.
void setSpouseOf(const Int64& player, const std::string& spouse) {
  if (auto* actor = asPlayer(findActor(player))) actor->setSpouseName(spouse);
}

}  // namespace

int ZQMarriage::getMarriageLevel() const {
  if (!isMarried()) return 0;
  int level = 0;
  // The last row that fits wins, so the rows must ascend by iRange. With ranges 0, 100 and 500 and
  // a love value of 250, the second row gives the level.
  for (const auto* row : ZQCsvMarriagelevelManager::Instance().getDatas())
    if (row->iRange <= marriageData.lovevalue()) level = row->iLevel;
  return level;
}

// Subtracts game days, not elapsed seconds: a wedding on day 20 seen on day 23 gives 3. Without a
// wedding day the result is 0.
int ZQMarriage::getMarriagePastDay() const {
  if (!marriageData.has_weddingday()) return 0;
  return ZQCommon::getFormatGameDay(serverTime()) -
         ZQCommon::getFormatGameDay(marriageData.weddingday().toNumber());
}

// Positions count from 1, so 0 means unmarried or no award reached. With iTime of 1, 7 and 30, ten
// days give 2.
int ZQMarriage::getCurMarriageAwardIndex() const {
  if (!isMarried()) return 0;
  const int days = getMarriagePastDay();
  int position = 0, reached = 0;
  for (const auto* row : ZQCsvMarriageawardManager::Instance().getDatas()) {
    ++position;
    if (row->iTime <= days) reached = position;
  }
  return reached;
}

void ZQMarriage::reqPropose(std::int64_t spouse, int gift, const std::string& vows) {
  // The gift is checked before the vows, so if both are missing only its notice appears; nothing
  // is sent in either case.
  if (gift == 0) return notify("marriage_cantask_errornogift");
  if (isNullorEmpty(vows)) return notify("marriage_cantask_errornovows");
  MarriageProposeReqC2G req;
  req.set_spouseid(Int64(spouse));
  req.set_itemid(gift);
  req.set_context(vows);
  send(req);
}

// Returns whether the answer was sent, so that the caller can tell a failure.
bool ZQMarriage::reqAnswerPropose(std::int64_t proposer, int result) {
  MarriageReplyReqC2G req;
  req.set_spouseid(Int64(proposer));
  req.set_result(result);
  return send(req);
}

void ZQMarriage::reqDivorce() { send(MarriageDivorceApplyReqC2G()); }

void ZQMarriage::reqAnswerDivorce(int result) {
  MarriageDivorceReplyReqC2G req;
  req.set_result(result);
  send(req);
}

void ZQMarriage::onMarriageProposeStartNtfG2C(const MarriageProposeStartNtfG2C& msg) {
  uiaskformarriage::Instance().show(msg.spouseid().value(), msg.spousename());
}

void ZQMarriage::onMarriageProposeAckG2C(const MarriageProposeAckG2C& msg) {
  uianswermarriage::Instance().show({msg.spouseid().value(), msg.spousename(), msg.context(), msg.itemid()});
}

void ZQMarriage::onMarriageRejectAckG2C(const MarriageRejectAckG2C& msg) {
  notify("marriage_reject", defuse(msg.spousename()));
}

void ZQMarriage::onMarriageDoneNtfG2C(const MarriageDoneNtfG2C& msg) {
  // Resetting first means that a message without data leaves no earlier marriage behind.
  reset();
  if (msg.has_data()) {
    marriageData = msg.data();
    ZQActorMain& role = ZQActorMain::Instance();
    role.setSpouseName(marriageData.spousename());
    // The names go both ways: the role shows the spouse's and the spouse's actor shows the role's.
    setSpouseOf(marriageData.spouseid(), role.getName());
  }
  uifriends::Instance().refreshMarriage();
}

void ZQMarriage::onMarriageBroadcastNtfG2C(const MarriageBroadcastNtfG2C& msg) {
  // Crosswise: player1 gets the name of player2 and the reverse.
  setSpouseOf(msg.player1(), msg.playername2());
  setSpouseOf(msg.player2(), msg.playername1());
  CS_PlayEffectOnGround(MarryEffect, MarryEffectPosX, MarryEffectPosZ, 1);
}

void ZQMarriage::onMarriageDivorceApplyAckG2C(const MarriageDivorceApplyAckG2C&) {
  // An application that arrives when there is no marriage is dropped, as there is no spouse to
  // name.
  if (!isMarried()) return;
  uimessagebox::Instance().showMore(
      gameText("marriage_divorce_title"),
      gameText("marriage_divorce_content", defuse(marriageData.spousename())),
      gameText("marriage_divorce_cancel"), gameText("marriage_divorce_ok"), [this](int answer) {
        // Any answer other than OK is sent as a rejection.
        reqAnswerDivorce(answer == UIConstants::Answer_OK ? EMarriageReplyType::EMarriageReplyType_Agree
                                                          : EMarriageReplyType::EMarriageReplyType_Reject);
      });
}

void ZQMarriage::onMarriageDivorceReplyAckG2C(const MarriageDivorceReplyAckG2C&) {
  if (isMarried()) notify("marriage_divorce_reply", defuse(marriageData.spousename()));
}

void ZQMarriage::onMarriageDivorceDoneNtfG2C(const MarriageDivorceDoneNtfG2C& msg) {
  reset();
  ZQActorMain::Instance().setSpouseName("");
  // The spouse is taken from the message because marriageData has just been reset.
  setSpouseOf(msg.spouseid(), "");
  uifriends::Instance().refreshMarriage();
}

// Clears the names on the actors alone; the player's own marriage ends through the done message.
void ZQMarriage::onMarriageDivorceBroadcastNtfG2C(const MarriageDivorceBroadcastNtfG2C& msg) {
  setSpouseOf(msg.player1(), "");
  setSpouseOf(msg.player2(), "");
}

}  // namespace zq

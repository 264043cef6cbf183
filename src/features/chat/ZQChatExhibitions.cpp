/*
 * Keeps the record of which decorations the player has unlocked and wears in step with the server.
 * One notice replaces the whole record, others add or remove a unit. Choosing goes by request:
 * reqChooseChatExhibition leaves the record alone, and the server's answer writes the new id
 * through chosen. Head bubbles pass through here too, with a chat line when one begins.
 */
#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "chat/ZQChat.h"
#include "chat/ZQCsvChatexhibition.h"
#include "chat/ZQCsvHeadexpressionbubble.h"
#include "chat/uichatbubble.h"
#include "chat/uichatsetting.h"
#include "common/Log.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/chat_protocol.h"
#include "ui/notify.h"

namespace zq {
namespace {

using Unit = ChatExhibition::Unit;

std::optional<int> kindOf(int id) {
  const auto* row = ZQCsvChatexhibitionManager::Instance().getDataById(id);
  return row ? std::optional(row->iType) : std::nullopt;
}

// Keeps the units sorted by id: 5 goes between 3 and 7. The search for a replacement in
// onChatExhibitionExpireNtfG2C thereby meets the lowest id first.
void insert(std::vector<Unit>& units, const ChatExhibitionUnit& unit) {
  units.insert(std::ranges::upper_bound(units, unit.id(), {}, &Unit::id),
               {unit.id(), unit.expiretime().value()});
}

}  // namespace

// Points into the record itself, so that the caller can write the new id through it.
int* ChatExhibition::chosen(int kind) {
  switch (kind) {
    case EChatExhibitionType::eChatExhibitionType_bubble:
      return &chosenbubble;
    case EChatExhibitionType::eChatExhibitionType_headframe:
      return &chosenheadframe;
    case EChatExhibitionType::eChatExhibitionType_headexpression:
      return &chosenheadexpression;
    case EChatExhibitionType::eChatExhibitionType_chatbullet:
      return &chosenchatbullet;
  }
  return nullptr;
}

// The pointer goes into the vector: don't keep it across an unlock, an expiry or a new record.
const Unit* ZQChat::getUnlockedChatExhibitById(int id) const {
  const auto& units = chatExhibition.unlockedchatexhibit;
  const auto at = std::ranges::find(units, id, &Unit::id);
  return at != units.end() ? &*at : nullptr;
}

std::string ZQChat::getValidityText(int id) const {
  const Unit* unit = getUnlockedChatExhibitById(id);
  if (!unit || unit->expiretime == 0) return {};
  // A unit past its end stays in the record until the server's notice, and shows 0 left rather
  // than a negative time.
  const double left = std::max(unit->expiretime - serverTime(), 0.0);
  return gameText("uichat_leftday", ZQCommon::getTimeVeryShortStr(left));
}

void ZQChat::onChatExhibitionNtfG2C(const ChatExhibitionNtfG2C& msg) {
  const ChatExhibitionData data = msg.data();
  // The unlocked list isn't named here, so it starts empty and a repeated notice doesn't pile
  // units up.
  chatExhibition = {.chosenbubble = data.chosenbubble(),
                    .chosenheadframe = data.chosenheadframe(),
                    .chosenheadexpression = data.chosenheadexpression(),
                    .chosenchatbullet = data.chosenchatbullet()};
  for (const ChatExhibitionUnit& unit : data.unlockedchatexhibit())
    insert(chatExhibition.unlockedchatexhibit, unit);
  uichatsetting::Instance().refresh();
}

void ZQChat::onUnlockChatExhibitionNtfG2C(const UnlockChatExhibitionNtfG2C& msg) {
  if (!msg.has_unit()) return;
  // Recorded before the table lookup, so a unit without a row still counts as unlocked, though
  // with no notice or refresh.
  insert(chatExhibition.unlockedchatexhibit, msg.unit());
  const auto* row = ZQCsvChatexhibitionManager::Instance().getDataById(msg.unit().id());
  if (!row) {
    if (ZQConfig::Instance().bIsDebug) print("Chatexhibition no csv " + std::to_string(msg.unit().id()));
    return;
  }
  notify("uichat_unlockchatexhibition", row->strChatBubbleName);
  uichatsetting::Instance().refresh();
}

void ZQChat::onChatExhibitionExpireNtfG2C(const ChatExhibitionExpireNtfG2C& msg) {
  const int id = msg.id();
  auto& units = chatExhibition.unlockedchatexhibit;
  // Erased first, so that the search below can't pick it as its own replacement.
  if (const auto at = std::ranges::find(units, id, &Unit::id); at != units.end()) units.erase(at);
  const auto kind = kindOf(id);
  if (kind && (id == chatExhibition.chosenbubble || id == chatExhibition.chosenheadframe ||
               id == chatExhibition.chosenheadexpression || id == chatExhibition.chosenchatbullet)) {
    // If a worn bubble 5 expires while a frame 3 and bubbles 8 and 9 remain, 8 is asked for; with
    // no bubble left, 0 is, for none. The chosen fields change only with the answer.
    const auto other = std::ranges::find_if(units, [&](const Unit& unit) { return kindOf(unit.id) == kind; });
    reqChooseChatExhibition(*kind, other != units.end() ? other->id : 0);
  }
  uichatsetting::Instance().refresh();
}

bool ZQChat::reqChooseChatExhibition(int kind, int id) {
  ChooseChatExhibitionReqC2G req;
  req.set_type(kind);
  req.set_id(id);
  return send(req);
}

void ZQChat::onChooseChatExhibitionAckG2C(const ChooseChatExhibitionAckG2C& msg) {
  if (msg.result() != ESysErrorType::ESuccess || !msg.has_id()) return notifySysError(msg.result());
  // An id of 0 names no exhibition to look up, so the type in the answer comes first.
  const auto kind = msg.has_type() ? std::optional(msg.type()) : kindOf(msg.id());
  if (!kind) return;
  if (int* chosen = chatExhibition.chosen(*kind)) *chosen = msg.id();
  uichatsetting::Instance().refresh();
}

void ZQChat::reqShowHeadBubble(int id) {
  ShowHeadBubbleReqC2G req;
  req.set_id(id);
  send(req);
}

void ZQChat::onShowHeadBubbleBeginG2C(const ShowHeadBubbleBeginG2C& msg) {
  const ZQActor* actor = findActor(msg.playerid());
  const auto* row = ZQCsvHeadexpressionbubbleManager::Instance().getDataById(msg.id());
  // The name goes through plainName because a system line's markup and expressions are shown. The
  // head bubble is added even when the actor or the row isn't found.
  if (actor && row)
    addChatData(formatText(row->strChatMessage, plainName(actor->getName())),
                EChatChannel::EChatChannel_Stage);
  uichatbubble::Instance().addHeadExpression(msg.playerid().value(), msg.id());
}

void ZQChat::onShowHeadBubbleEndNtfG2C(const ShowHeadBubbleEndNtfG2C& msg) {
  uichatbubble::Instance().removeHeadExpression(msg.playerid().value());
}

}  // namespace zq

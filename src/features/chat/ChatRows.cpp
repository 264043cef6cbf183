/*
 * Draws player lines and emoticon cells into list items. fillPlayerLine picks one of two designs
 * by the sender, fills head and frame, and then draws either a bubble, with or without voice, or
 * an emoticon, and answers the height. Items can be used again for another line, so parts are
 * switched off as well as on. Taps look their line up by id when they happen, instead of holding
 * on to it.
 */
#include "chat/ChatRows.h"

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQCsvEmoticonpicture.h"
#include "chat/uiemoticonshow.h"
#include "common/Log.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "relation/ZQFriend.h"
#include "relation/uicheckfriend.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr double kEmoticonLineHeight = 345, kLeastLineHeight = 150, kLineGap = 10;
constexpr double kVoiceHeight = 55, kVoiceWidth = 160, kTextUnderVoice = -63;

// The child names and measures in which the two templates differ, so that one piece of code can
// draw both.
struct Design {
  const char *head, *frame, *bubble, *text;
  double textY, paddingX, paddingY;
};
constexpr Design kOwn = {
    "image_headself", "image_headbg", "image_chatself", "text_chatself", -15.5, 79, 34.3};
constexpr Design kOther = {
    "image_head", "button_openplayerinteraction", "image_otherplayers", "text_chat", -18.7, 75, 39};

// The line may have left the history by then.
void onTap(const UIObject& button, int uid, std::function<void(const ZQChatData&)> act) {
  onClick(button, [uid, act = std::move(act)] {
    if (const ChatLine line = ZQChat::Instance().getChatDataByID(uid)) act(*line);
  });
}

// He may have been renamed since this line.
PlayerCard newestCardOf(const ZQChatData& line) {
  const auto& history = ZQChat::Instance().getChatHistory();
  // The search runs from the end of the history, so its first hit is the sender's latest line.
  const auto newest = std::find_if(history.rbegin(), history.rend(),
                                   [&line](const ChatLine& one) { return one->iSenderID == line.iSenderID; });
  // Lines with sender id 0 can't be told apart by it, so such a line is its own source.
  PlayerCard sender = senderOf(line.iSenderID != 0 && newest != history.rend() ? **newest : line);
  // The name in the friend list wins over the one in the history.
  if (const Relation* known = ZQFriend::Instance().getFriendData(sender.id)) sender.name = known->name;
  return sender;
}

void fillVoice(const UIObject& group, const UIObject& item, const ZQChatData& line) {
  // Set in both directions, because the item may have shown a voice line before.
  group->SetActive(line.nVoiceID.has_value());
  item->FindChild("button_voiceplay")->SetActive(line.nVoiceID.has_value());
  item->FindChild("text_voicetime")
      ->SetPureText(line.nVoiceID ? gameText("uichat_voiceplay", line.fVoiceTime) : "");
  onTap(item->FindChild("button_voiceplay"), line.nChatUID,
        [](const ZQChatData& line) { ZQChat::Instance().voicePlayNow(line.nVoiceID); });
}

double fillBubble(const UIObject& item, const ZQChatData& line, const Design& design) {
  const bool voice = line.nVoiceID.has_value();
  const UIObject text = item->FindChild(design.text), bubble = item->FindChild(design.bubble);
  // The text must be in place before its width and height are measured below.
  text->SetText(line.getContent());
  text->SetPos(text->GetPosX(), voice ? kTextUnderVoice : design.textY);
  const double preferred = text->GetTextWidth(), box = text->GetWidth();
  // The address tells which design it is, so callers must pass kOwn itself and not a copy. A short
  // own line sits at the right; one wider than its box wraps and reads from the left.
  if (&design == &kOwn)
    text->SetTextAlign(preferred > box ? UIConstants::Text_UpperLeft : UIConstants::Text_UpperRight);
  const double height = (voice ? kVoiceHeight : 0) + text->GetTextHeight() + design.paddingY;
  // An own text 120 wide in a box of 300 gives 120 + 79 = 199; with a voice the 160 of its button
  // counts instead, which gives 239.
  bubble->SetWidth(std::max(std::min(preferred, box), voice ? kVoiceWidth : 0) + design.paddingX);
  bubble->SetHeight(height);
  bubble->SetUIImage(line.getImageBubble().first);
  showImageIfAny(item->FindChild("image_upperchat"), line.getImageBubble().second);
  // The bubble's offset from the top is negative and is added by subtracting it. For an own line
  // with a text height of 80 and a bubble at -50, that is 114.3 + 10 + 50 = 174.3; a text height
  // of 30 gives 124.3 and is raised to 150.
  return std::max(height + kLineGap - bubble->GetPosY(), kLeastLineHeight);
}

}  // namespace

PlayerCard senderOf(const ZQChatData& line) {
  return {.id = line.iSenderID,
          .name = line.strName,
          .profession = line.iProfessional,
          .sex = line.iSex,
          .level = line.iLevel,
          .leagueID = line.iLeagueId,
          .headFrame = line.iHeadframe,
          .headExpression = line.iHeadexpression};
}

// A line echoed offline has only the name.
bool isOwnLine(const ZQChatData& line) {
  return line.isFromPlayerRole() || line.strName == ZQActorMain::Instance().getName();
}

// This and fillPlayerLine both go by isOwnLine, so the child names used there fit the template
// chosen here.
const char* playerLineTemplate(const ZQChatData& line) {
  return isOwnLine(line) ? "template_playerself" : "template_otherplayers";
}

double fillPlayerLine(const UIObject& item, const ZQChatData& line, int popupContext) {
  const bool own = isOwnLine(line), emoticon = line.expressionbag.has_value();
  // A reference on purpose: fillBubble compares its address with kOwn.
  const Design& design = own ? kOwn : kOther;
  item->FindChild(design.head)->SetUIImage(line.getImageHead());
  item->FindChild(design.frame)->SetUIImage(line.getImageHeadFrame().first);
  showImageIfAny(item->FindChild("image_upperhead"), line.getImageHeadFrame().second);
  if (!own) {
    // The card is built at the tap, so it takes in lines and friend names that came after the
    // drawing.
    onTap(item->FindChild(design.frame), line.nChatUID, [popupContext](const ZQChatData& line) {
      uicheckfriend::Instance().show(popupContext, newestCardOf(line));
    });
    onTap(item->FindChild("button_emoticon"), line.nChatUID, [](const ZQChatData& line) {
      if (line.expressionbag) uiemoticonshow::Instance().show(*line.expressionbag);
    });
    item->FindChild("button_emoticon")->SetActive(emoticon);
  }

  // The item may have shown a line of the other sort before.
  for (const char* part : {"group_emoticon", "image_emoticonpicture", "text_string"})
    item->FindChild(part)->SetActive(emoticon);
  for (const char* part : {design.bubble, design.text}) item->FindChild(part)->SetActive(!emoticon);
  // Done before the emoticon branch returns, so that an emoticon line also clears the voice parts
  // of an earlier one.
  fillVoice(item->FindChild("group_voice"), item, line);
  if (!emoticon) return fillBubble(item, line, design);
  showEmoticon(item->FindChild("image_emoticonpicture"), item->FindChild("text_string"), *line.expressionbag);
  return kEmoticonLineHeight;
}

void showImageIfAny(const UIObject& image, const std::string& name) {
  // A hidden image keeps its former picture, which is why hiding must come with the empty name.
  image->SetActive(!name.empty());
  if (!name.empty()) image->SetUIImage(name);
}

void showEmoticon(const UIObject& image, const UIObject& text, const Emoticon& emoticon) {
  text->SetPureText(emoticon.word);
  // The word is already set by now, so it shows even when the picture has no row.
  if (const auto* row = ZQCsvEmoticonpictureManager::Instance().getDataByID(emoticon.id))
    image->SetSprite(row->strImagePath);
  else if (ZQConfig::Instance().bIsDebug)
    print("Emoticonpicture.csv not found csvid: " + std::to_string(emoticon.id));
}

void fillEmoticonCells(const UIObject& list, int first, int cells,
                       const std::function<void(const Emoticon&)>& onPick) {
  // A first of 8 with 8 cells asks for positions 8 to 15. Each position adds an item, so the grid
  // keeps its size when the bag is shorter.
  for (int index = first; index < first + cells; ++index) {
    const auto entry = ZQChat::Instance().getExpressionBagDataByIndex(index);
    const UIObject cell = list->TryAddListItem();
    const UIObject image = cell->FindChild("image_emoticonpicture"), text = cell->FindChild("text_string"),
                   button = cell->FindChild("button_emoticon");
    for (const UIObject& part : {image, text, button}) part->SetActive(entry.has_value());
    if (!entry) continue;
    showEmoticon(image, text, *entry);
    // Both are captured as copies: the pick hands over the entry that was drawn, even if the bag
    // has changed since.
    onClick(button, [onPick, entry] { onPick(*entry); });
  }
  list->EndTryAddListItem();
}

}  // namespace zq

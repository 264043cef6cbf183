/*
 * Works out what a view needs to draw one line: its text with expressions, head, frame, bubble and
 * bullet colour. Each of these getters computes its value on the first call and keeps it in a
 * mutable optional, which works even on a line held as const. A kept value isn't computed again,
 * so the fields it comes from must be set before that call.
 */
#include "chat/ZQChatData.h"

#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQCsvChatexhibition.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "relation/ZQFriend.h"
#include "ui/UIManager.h"

namespace zq {
namespace {

// 0 stands for none and is answered without a lookup; the callers turn to their defaults on null.
const ZQCsvChatexhibition* exhibition(int id) {
  return id != 0 ? ZQCsvChatexhibitionManager::Instance().getDataById(id) : nullptr;
}

}  // namespace

const std::string& ZQChatData::getContent() const {
  if (!_content) _content = ZQChat::Instance().replaceExpression(strContent, false);
  return *_content;
}

const std::string& ZQChatData::getContentSmall() const {
  if (!_contentSmall) _contentSmall = ZQChat::Instance().replaceExpression(strContent, true);
  return *_contentSmall;
}

const std::string& ZQChatData::getImageHead() const {
  if (!_imageHead)
    _imageHead = UIManager::Instance().getImageHeadExpression(iProfessional, iSex, iHeadexpression);
  return *_imageHead;
}

const ZQChatData::Images& ZQChatData::getImageHeadFrame() const {
  if (!_imageHeadFrame) _imageHeadFrame = UIManager::Instance().getImageHeadFrame(iHeadframe);
  return *_imageHeadFrame;
}

const std::pair<double, double>& ZQChatData::getImageHeadFrameSize() const {
  if (_imageHeadFrameSize) return *_imageHeadFrameSize;
  if (const auto* row = exhibition(iHeadframe)) return _imageHeadFrameSize.emplace(row->fWidth, row->fHeight);
  return _imageHeadFrameSize.emplace(ZQCommon::getDefaultHeadFrameWidth().value_or(0),
                                     ZQCommon::getDefaultHeadFrameHeight().value_or(0));
}

// Without a row, the picture depends on whose line it is, and nothing lies over it.
const ZQChatData::Images& ZQChatData::getImageBubble() const {
  if (_imageBubble) return *_imageBubble;
  if (const auto* row = exhibition(iBubble)) return _imageBubble.emplace(row->strImage, row->strUpperimage);
  return _imageBubble.emplace(
      gameText(isFromPlayerRole() ? "uichat_default_imagebubbleself" : "uichat_default_imagebubbleother"),
      "");
}

const std::string& ZQChatData::getBulletColor() const {
  if (_bulletColor) return *_bulletColor;
  const auto* row = exhibition(iChatbullet);
  return _bulletColor.emplace(row ? row->strFontColor : gameText("uichat_default_bulletcolor"));
}

bool ZQChatData::isFromPlayerRole() const { return iSenderID == ZQActorMain::Instance().getID(); }
// System lines are ruled out first, so their iSenderID is never looked up in the blacklist.
bool ZQChatData::isFromBlackList() const { return !bSystem && ZQFriend::Instance().isBlackList(iSenderID); }

}  // namespace zq

// One line of chat. It never changes once it is in the history, and views may keep it longer than that.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <utility>

#include "chat/ChatLink.h"

namespace zq {

class ZQChatData {
 public:
  // An image, and the one that lies over it, which may be empty.
  using Images = std::pair<std::string, std::string>;

  // With the pictures of its expressions, in full size or small.
  const std::string& getContent() const;
  const std::string& getContentSmall() const;
  const std::string& getImageHead() const;
  const Images& getImageHeadFrame() const;
  const std::pair<double, double>& getImageHeadFrameSize() const;
  const Images& getImageBubble() const;
  const std::string& getBulletColor() const;

  bool isFromPlayerRole() const;
  bool isFromBlackList() const;

  int iChannel = 0;
  std::int64_t iSenderID = 0, iRecerID = 0;
  int iSex = 0, iProfessional = 1, iLevel = 0;
  std::string strName, strRecerName, strContent;
  double fVoiceTime = 1;
  bool bSystem = false;
  int iHonor = 0, iLeagueId = 0;
  int iBubble = 0, iHeadframe = 0, iHeadexpression = 0, iChatbullet = 0;  // exhibitions, 0 for none
  std::optional<Emoticon> expressionbag;
  int nChatUID = 0;
  std::optional<int> nVoiceID;
  bool bHiddenuichat = false, bHiddenuichatmain = false;

 private:
  mutable std::optional<std::string> _content, _contentSmall, _imageHead, _bulletColor;
  mutable std::optional<Images> _imageHeadFrame, _imageBubble;
  mutable std::optional<std::pair<double, double>> _imageHeadFrameSize;
};

using ChatLine = std::shared_ptr<const ZQChatData>;

}  // namespace zq

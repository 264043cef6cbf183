/*
 * Checks and sends what the player says, and keeps his recent inputs. Both send functions call
 * checkSendMsg before they build a message; it starts the channel's cooldown as it passes, so it
 * can't serve as a mere query. Texts go out as given: masking is left to maskWord, which neither
 * of them calls. In offline mode sendMsgUserChat also puts the player's line straight into the
 * history.
 */
#include "actor/ZQActorMain.h"
#include "chat/ZQChat.h"
#include "chat/ZQCsvUndueWord.h"
#include "common/Log.h"
#include "common/Text.h"
#include "common/ZQStreamFile.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "csvtable/ZQCsvConfig.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/chat_protocol.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr std::size_t kInputsKept = 10;  // beside the newest

// The end is empty until the channel's first message. A refusal leaves it as it is: with the end
// at 100, a try at 97.4 is told 3 seconds, and one at 100 passes.
bool startCooldown(std::optional<double>& end, double seconds, std::string_view refusal) {
  const double now = playTime();
  if (end && now < *end) {
    // A rounding error must not make 11 of a fresh cooldown's 10 seconds.
    notify(refusal, std::ceil(std::min(*end - now, seconds)));
    return false;
  }
  end = now + seconds;
  return true;
}

ZQChatData ownLine(int channel, const std::string& text) {
  const ZQActorMain& player = ZQActorMain::Instance();
  ZQChatData line;
  line.iChannel = channel;
  line.strName = player.getName();
  line.strContent = text;
  line.iProfessional = player.getProfession();
  line.iSex = player.getSex();
  return line;
}

}  // namespace

bool ZQChat::checkSendMsg(int channel) {
  // The words wait for a lost connection's return.
  if (!ZQDrovNetwork::Instance().isHeard() && !ZQConfig::Instance().bIsOffline) return false;
  const ZQCsvConfig* shared = ZQCommon::getSharedConfig();
  // Without the shared config there is no level limit or cooldown to apply.
  if (!shared) return true;
  if (channel == EChatChannel::EChatChannel_Camp)
    return startCooldown(_fFactionLastSendTime, shared->iFactionChatCD, "uichatmain_factionlimit");
  if (channel != EChatChannel::EChatChannel_World) return true;
  // The level is checked before the cooldown, so a player below the limit doesn't start one.
  if (ZQActorMain::Instance().getLevel() < shared->iWorldChatLevelLimit) {
    notify("uichatmain_worldlevellimit", shared->iWorldChatLevelLimit);
    return false;
  }
  return startCooldown(_fWorldLastSendTime, shared->iWorldChatCD, "uichatmain_worldlimit");
}

bool ZQChat::sendMsgUserChat(int channel, const std::string& text, const std::string& receiverName,
                             const std::optional<std::string>& voiceFilePath, std::optional<int> functionType,
                             std::optional<int> functionOpt) {
  if (!checkSendMsg(channel)) return false;
  SayReqC2G req;
  ChatMsgData data = req.mutable_data();
  if (voiceFilePath) {
    ZQStreamFile file;
    if (!file.load(*voiceFilePath)) {
      print("open Voice failed");
      return false;
    }
    // Unsigned, so that a byte of 0xFF is added as 255 and not as a negative number.
    for (const unsigned char byte : file.readAll().value_or("")) data.add_voicefile(byte);
  }
  data.set_channel(channel);
  data.set_recername(receiverName);
  data.set_text(text);
  if (functionType) data.set_functiontype(*functionType);
  if (functionOpt) data.set_functionopt(*functionOpt);
  send(req);
  if (ZQConfig::Instance().bIsOffline) recvChat(ownLine(channel, text));
  return true;
}

bool ZQChat::sendMsgEmoticon(int channel, const std::string& word, const std::string& receiverName,
                             int emoticonId) {
  // Refused ahead of checkSendMsg, so the World cooldown isn't started for nothing.
  if (channel == EChatChannel::EChatChannel_World) {
    notify("uichatmain_emoticonworldlimit");
    return false;
  }
  if (!checkSendMsg(channel)) return false;
  SayReqC2G req;
  ChatMsgData data = req.mutable_data();
  data.set_channel(channel);
  data.set_recername(receiverName);
  data.mutable_expressionbag().set_id(emoticonId);
  data.mutable_expressionbag().set_word(word);
  send(req);
  return true;
}

void ZQChat::addSendHistory(std::string content, std::vector<ChatLink> links) {
  // One removal is enough, since each call adds one entry; at most 11 are held.
  if (_listSendHistory.size() > kInputsKept) _listSendHistory.pop_front();
  _listSendHistory.push_back({std::move(content), std::move(links)});
}

// Each word sees what the words before it have left.
std::string ZQChat::maskWord(const std::string& text) {
  std::string masked = text;
  for (char& letter : masked)
    if (std::string_view("<>/=\r\n").find(letter) != std::string_view::npos) letter = '*';
  const auto& rows = ZQCsvUndueWordManager::Instance().getDatas();
  while (_undueWords.size() < std::ssize(rows)) _undueWords.add(rows[_undueWords.size()]->strWord);
  // A hit becomes "**" whatever its length: with "bad" in the table, "bad/x" is "bad*x" after the
  // loop above and "***x" after this one. Going on from *at + 1 ends the loop even if a word
  // consists of stars.
  for (auto at = _undueWords.find(masked); at; at = _undueWords.find(masked, *at + 1))
    masked = replace(masked, rows[*at]->strWord, "**");
  if (masked != text) notify("uichat_maskword");
  return masked;
}

}  // namespace zq

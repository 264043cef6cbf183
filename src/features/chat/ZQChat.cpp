/*
 * Takes in chat lines from the server and the game, keeps them in one history and hands them to
 * the views. The handlers and the add functions build a line and pass it to recvChat, which trims,
 * numbers and stores it, shows it to four views and lets _announce add notices, voices and
 * bubbles. A line must be complete by then, since the history holds it as const. The channel
 * switches live in two maps that are read from and written to the user's config.
 */
#include "chat/ZQChat.h"

#include "actor/ZQActor.h"
#include "actor/ZQActorManager.h"
#include "chat/ChatFilter.h"
#include "chat/ZQCsvExpression.h"
#include "chat/uichat.h"
#include "chat/uichatmain.h"
#include "chat/uiscreenchat.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "login/ZQUserConfig.h"
#include "network/protocol.enums.h"
#include "protocol/chat_protocol.h"
#include "relation/uifriends.h"
#include "ui/notify.h"
#include "ui/uinotification.h"
#include "ui/uinotificationscroll2.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {

template class Singleton<ZQChat>;

namespace {

constexpr std::size_t kLinesKept = 1000;  // beside the newest
constexpr int kVoiceChannels = 2;

int highestChannel() { return std::ranges::max(EChatChannel::members(), {}, &EnumMember::value).value; }

// A flag's position is its channel, from 1. An empty piece takes up a number but leaves no entry,
// so that channel keeps its default: "1;;0" gives 1 on, 3 off and nothing for 2.
std::map<int, bool> readSwitches(std::string_view text) {
  std::map<int, bool> switches;
  int channel = 0;
  for (const std::string& flag : split(text, ";")) {
    ++channel;
    if (!flag.empty()) switches[channel] = flag == "1";
  }
  return switches;
}

ZQChatData systemLine(const std::string& text, int channel, std::string name) {
  ZQChatData line;
  line.iChannel = channel;
  line.strName = std::move(name);
  line.strContent = text;
  line.bSystem = true;
  return line;
}

// The lines that fly over a map queue their voices themselves.
bool fliesOverMap(int channel) {
  const ZQCsvWorldMap* map = ZQSceneManager::Instance().getWorldMap();
  return map && map->iScreenChatChannel == channel;
}

}  // namespace

// Lines leave one by one because _dropOldestLine also deletes their voices. _iChatUID isn't set
// back, so new lines don't reuse the old numbers.
void ZQChat::forgetRole() {
  while (!_listChatHistory.empty()) _dropOldestLine();
  _listSendHistory.clear();
  uichatmain::Instance().forgetRole();
}

void ZQChat::reset() {
  loadSetting();
  _voiceAutoFinishTimer.stop();
  // What the last role said isn't sent in the name of the next.
  std::erase_if(_callbackVoiceFinish,
                [this](const auto& entry) { return !_bVoiceWork || entry.first != _recordingPath; });
  resetVoicePlay();
  chatExhibition = {};
  _forgetBag();
}

void ZQChat::refreshChannels() {
  uichat::Instance().refreshVoiceButton();
  uichatmain::Instance().refreshInput();
}

// The main window hears of success as well as refusal, so it is told before the early return.
void ZQChat::onSayAckG2C(const SayAckG2C& msg) {
  const int result = msg.data().result();
  const bool refused = result != EChatErrorType::EChatErrorType_Success;
  uichatmain::Instance().onSayAnswer(refused);
  if (!refused) return;
  print("onSayAckG2C " + std::to_string(result));
  notifyResult(EChatErrorType::members(), result);
}

void ZQChat::onRecSayNtfG2C(const RecSayNtfG2C& msg) {
  if (!msg.has_data()) return;
  const ChatMsgData data = msg.data();
  ZQChatData line;
  line.iChannel = data.channel();
  line.iSenderID = data.senderid().value();
  line.iRecerID = data.recerid().value();
  line.iSex = data.sex();
  if (data.has_profession()) line.iProfessional = data.profession();
  line.iLevel = data.senderlevel();
  line.strName = filterChatLabel(data.sendername());
  line.strRecerName = filterChatLabel(data.recername());
  line.iHonor = data.honor();
  line.strContent = filterChatLine(data.text());
  line.iBubble = data.bubble();
  line.iHeadframe = data.headframe();
  line.iHeadexpression = data.headexpression();
  line.iChatbullet = data.chatbullet();
  // Never with a guid: the viewer would offer to delete that entry of the reader's own bag.
  if (data.has_expressionbag())
    line.expressionbag = Emoticon{data.expressionbag().id(), filterChatLabel(data.expressionbag().word())};
  _saveVoice(data, line);
  recvChat(std::move(line));
}

void ZQChat::onSystemChatAckM2C(const SystemChatAckM2C& msg) {
  if (!msg.has_data()) return;
  const ChatMsgData data = msg.data();
  recvChat(systemLine(data.text(), data.channel(), filterChatLabel(data.sendername())));
}

void ZQChat::addChatData(const std::string& text, int channel, bool hideInStrip, bool hideInMainWindow) {
  ZQChatData line = systemLine(text, channel, gameText("EChatChannel_Sys"));
  line.bHiddenuichat = hideInStrip;
  line.bHiddenuichatmain = hideInMainWindow;
  recvChat(std::move(line));
}

void ZQChat::addBroadcastChatData(const std::string& text) {
  recvChat(systemLine(text, EChatChannel::EChatChannel_Broadcast, gameText("EChatChannel_Broadcast")));
}

void ZQChat::addMaketeamChatData(const std::string& text) {
  recvChat(systemLine(text, EChatChannel::EChatChannel_MakeTeam, ""));
}

// Trims first and adds after, so the history peaks at 1001 lines. Numbers rise by one per line and
// lines leave only from the front, which getChatDataByID counts on.
void ZQChat::recvChat(ZQChatData data) {
  while (_listChatHistory.size() > kLinesKept) _dropOldestLine();
  data.nChatUID = ++_iChatUID;
  const ChatLine line = _listChatHistory.emplace_back(std::make_shared<ZQChatData>(std::move(data)));
  uichat::Instance().addChatData(line);
  uichatmain::Instance().addChatData(line);
  uifriends::Instance().addChatData(line);
  uiscreenchat::Instance().addChatData(line);
  // A blacklisted sender's line is still stored and given to the views; only the notices, voice
  // and bubble are withheld.
  if (!line->isFromBlackList()) _announce(*line);
}

// Broadcast and horn notices come before the early return, so they also appear for system lines
// and the player's own; voice and bubble don't.
void ZQChat::_announce(const ZQChatData& line) {
  const int channel = line.iChannel;
  if (channel == EChatChannel::EChatChannel_Broadcast) uinotification::Instance().addText(line.getContent());
  if (channel == EChatChannel::EChatChannel_Horn)
    uinotificationscroll2::Instance().addText(gameText("chat_hornformat", line.strName, line.getContent()));
  if (line.bSystem || line.isFromPlayerRole()) return;
  if (channel != EChatChannel::EChatChannel_BulletScreen && !fliesOverMap(channel) && isVoiceShow(channel))
    voicePlayAdd(line.nVoiceID, channel);
  if (ZQActor* sender = findActor(line.iSenderID))
    sender->addChatBubble(line.getContent(), ZQConfig::Instance().fChatBubbleDuration);
}

void ZQChat::_dropOldestLine() {
  if (const auto voice = _listChatHistory.front()->nVoiceID) _deleteVoice(*voice);
  _listChatHistory.pop_front();
}

// Works out the index from the number, without a search: with 1001 lines and the newest numbered
// 1500, the oldest is 500, and 502 is at index 2. An empty history puts oldest above _iChatUID, so
// nothing matches.
ChatLine ZQChat::getChatDataByID(int uid) const {
  const int oldest = _iChatUID - static_cast<int>(_listChatHistory.size()) + 1;
  return uid >= oldest && uid <= _iChatUID ? _listChatHistory[uid - oldest] : nullptr;
}

// Each row sees what the rows before it have left.
template <class CodeOf>
std::string ZQChat::_replaceMarks(std::string text, CodeOf codeOf) {
  const auto& rows = ZQCsvExpressionManager::Instance().getDatas();
  // The finder's numbers must equal the row indexes, so rows are added in table order, and only
  // those it doesn't have yet.
  while (_expressionMarks.size() < std::ssize(rows))
    _expressionMarks.add(rows[_expressionMarks.size()]->strExpressionMark);
  // Searching on from *at + 1 gives each row one turn at most, so the loop ends even when a code
  // contains its own mark.
  for (auto at = _expressionMarks.find(text); at; at = _expressionMarks.find(text, *at + 1)) {
    const ZQCsvExpression& row = *rows[*at];
    text = replace(text, row.strExpressionMark, codeOf(row));
  }
  return text;
}

std::string ZQChat::replaceExpression(std::string text, bool small) {
  return _replaceMarks(std::move(text), [small](const ZQCsvExpression& row) {
    return small ? row.strExpressionCodeSmall : row.strExpressionCode;
  });
}

// Puts a space after the first character of each mark found, so a mark "#12" becomes "# 12" and
// isn't taken for an expression later. The cut goes by UTF-8 character, since a cut by byte could
// split one.
std::string ZQChat::plainName(std::string_view name) {
  return Instance()._replaceMarks(defuse(name), [](const ZQCsvExpression& row) {
    const std::string first = subUtf8(row.strExpressionMark, 1, 1);
    return first + ' ' + row.strExpressionMark.substr(first.size());
  });
}

bool ZQChat::isChannelShow(int channel) const {
  const auto at = _dicChatSetting.find(channel);
  return at == _dicChatSetting.end() || at->second;
}

bool ZQChat::isVoiceShow(int channel) const {
  if (const auto at = _dicVoiceSetting.find(channel); at != _dicVoiceSetting.end()) return at->second;
  return channel != EChatChannel::EChatChannel_World && channel != EChatChannel::EChatChannel_Camp;
}

// Writes a flag for every channel from 1, defaults included, since readSwitches goes by position.
void ZQChat::saveSetting() const {
  std::string shown, heard;
  for (int channel = 1; channel <= highestChannel(); ++channel) {
    shown += isChannelShow(channel) ? "1;" : "0;";
    heard += isVoiceShow(channel) ? "1;" : "0;";
  }
  ZQUserConfig::Instance().setChatChannelSetting(shown);
  ZQUserConfig::Instance().setVoiceChannelSetting(heard);
}

void ZQChat::loadSetting() {
  _dicChatSetting = readSwitches(ZQUserConfig::Instance().getChatChannelSetting());
  _dicVoiceSetting = readSwitches(ZQUserConfig::Instance().getVoiceChannelSetting());
  int heard = 0;
  // Only the two lowest-numbered channels that are on stay on: with 2, 3 and 5 heard, 5 is
  // switched off. The change isn't written to the config here.
  for (int channel = 1; channel <= highestChannel(); ++channel)
    if (isVoiceShow(channel) && ++heard > kVoiceChannels) setVoiceShow(channel, false);
}

}  // namespace zq

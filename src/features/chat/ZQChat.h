// The one history that every view of chat reads, and the rules of what is said and heard.
#pragma once

#include <cstdint>
#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "chat/WordFinder.h"
#include "chat/ZQChatData.h"
#include "common/Singleton.h"
#include "common/Timer.h"
#include "protocol/chat_protocol_fwd.h"

namespace zq {

class ChatMsgData;
class UIObject;
class uibase;

// What the player has unlocked to decorate his lines, and what he wears of it: 0 for none.
struct ChatExhibition {
  struct Unit {
    int id = 0;
    std::int64_t expiretime = 0;  // server time; 0 for never
  };
  std::vector<Unit> unlockedchatexhibit;  // sorted by id
  int chosenbubble = 0, chosenheadframe = 0, chosenheadexpression = 0, chosenchatbullet = 0;

  // By EChatExhibitionType; null for a kind that isn't worn.
  int* chosen(int kind);
};

// Channels are of EChatChannel.
class ZQChat final : public Singleton<ZQChat> {
 public:
  void reset();
  void forgetRole();
  void update(double delta);
  // For a while or for good: the device gets its sound back.
  void onAppLeave();
  // The player has joined or left a team or a league, which open and close their channels.
  static void refreshChannels();

  // ---- the history
  void recvChat(ZQChatData line);
  // Lines of the system's own, whose markup and expressions are shown: players' names in them go through
  // `plainName`, which leaves them neither.
  void addChatData(const std::string& text, int channel, bool hideInStrip = false,
                   bool hideInMainWindow = false);
  void addBroadcastChatData(const std::string& text);
  void addMaketeamChatData(const std::string& text);
  static std::string plainName(std::string_view name);
  // Oldest first, numbered without gaps.
  const std::deque<ChatLine>& getChatHistory() const { return _listChatHistory; }
  ChatLine getChatDataByID(int uid) const;
  std::string replaceExpression(std::string text, bool small);

  void onSayAckG2C(const SayAckG2C& msg);
  void onRecSayNtfG2C(const RecSayNtfG2C& msg);
  void onSystemChatAckM2C(const SystemChatAckM2C& msg);
  void onScrollbarAckM2C(const ScrollbarAckM2C& msg);
  void onSystemMsgNtfM2C(const SystemMsgNtfM2C& msg);

  // ---- the player's switches: which channels the strip shows, and whose voices play by themselves
  bool isChannelShow(int channel) const;
  void setChannelShow(int channel, bool on) { _dicChatSetting[channel] = on; }
  bool isVoiceShow(int channel) const;
  void setVoiceShow(int channel, bool on) { _dicVoiceSetting[channel] = on; }
  void saveSetting() const;
  void loadSetting();

  // ---- sending. False means that nothing went out, and that the player has been told why.
  // Passing starts the channel's cooldown.
  bool checkSendMsg(int channel);
  bool sendMsgUserChat(int channel, const std::string& text, const std::string& receiverName = {},
                       const std::optional<std::string>& voiceFilePath = std::nullopt,
                       std::optional<int> functionType = std::nullopt,
                       std::optional<int> functionOpt = std::nullopt);
  bool sendMsgEmoticon(int channel, const std::string& word, const std::string& receiverName, int emoticonId);
  struct SentInput {
    std::string content;
    std::vector<ChatLink> links;
  };
  void addSendHistory(std::string content, std::vector<ChatLink> links = {});
  // Oldest first.
  const std::deque<SentInput>& getSendHistory() const { return _listSendHistory; }
  // The text with stars in place of markup and forbidden words; the player is told when there were any.
  std::string maskWord(const std::string& text);

  // ---- recording
  static constexpr double VOICECHAT_MAXLEN = 10;
  // Called once at most, and only when words were recognised. They aren't masked yet.
  using VoiceCallback = std::function<void(const std::string& path, const std::string& text)>;
  // Makes a button one to hold and talk. The press is its dialog's own, which calls voiceButtonDown.
  void regButton(const UIObject& button);
  void voiceButtonDown(uibase& dialog, VoiceCallback callback) {
    _speaker = &dialog;
    voiceStart(std::move(callback));
  }
  // The dialog whose button is held.
  uibase* getSpeaker() const { return _bVoiceWork ? _speaker : nullptr; }
  void voiceButtonUp();
  void voiceButtonExit();
  void voiceButtonEnter();
  void voiceStart(VoiceCallback callback);
  void voiceFinish();
  void voiceCancel();
  void onVoiceEvent(int code, const std::string& path, const std::string& text);

  // ---- playback
  enum class EVoiceState { Idle = 1, Playing, ReadyNext, Stop };
  void voicePlayNow(std::optional<int> voiceId, bool isAuto = false);
  void voicePlayAdd(std::optional<int> voiceId, std::optional<int> channel = std::nullopt);
  void voicePlayStop();
  void voicePlayReady();
  void resetVoicePlay();
  static std::string getVoiceFullPath(int voiceId);
  int getNewVoiceID() { return ++_iVoiceUID; }
  std::string getNewVoiceFullPath() { return getVoiceFullPath(getNewVoiceID()); }

  // ---- exhibitions. The record is empty until the server's first notice.
  ChatExhibition chatExhibition;
  // Null for a locked one.
  const ChatExhibition::Unit* getUnlockedChatExhibitById(int id) const;
  // Empty for one that is locked or never expires.
  std::string getValidityText(int id) const;
  bool reqChooseChatExhibition(int kind, int id);
  void reqShowHeadBubble(int id);

  void onChatExhibitionNtfG2C(const ChatExhibitionNtfG2C& msg);
  void onUnlockChatExhibitionNtfG2C(const UnlockChatExhibitionNtfG2C& msg);
  void onChatExhibitionExpireNtfG2C(const ChatExhibitionExpireNtfG2C& msg);
  void onChooseChatExhibitionAckG2C(const ChooseChatExhibitionAckG2C& msg);
  void onShowHeadBubbleEndNtfG2C(const ShowHeadBubbleEndNtfG2C& msg);
  void onShowHeadBubbleBeginG2C(const ShowHeadBubbleBeginG2C& msg);

  // ---- the emoticon bag, which the server keeps and tells page by page
  static constexpr int kBagPageSize = 18;
  enum EBagOperation { Like, Delete };
  std::map<int, std::vector<Emoticon>> mapExpressionBagData;  // by page, from 0
  int nExpressionBagDataCount = 0;
  // By its position from 1. A page that isn't here yet is asked for.
  std::optional<Emoticon> getExpressionBagDataByIndex(int index);
  void reqExpressionBagData(int page);
  void reqStoreExpressionBag(int id, const std::string& word);
  void reqOperateExpressionBag(std::uint64_t guid, EBagOperation type);

  void onStoreExpressionBagAckG2C(const StoreExpressionBagAckG2C& msg);
  void onExpressionBagDataAckG2C(const ExpressionBagDataAckG2C& msg);
  void onOperateExpressionBagAckG2C(const OperateExpressionBagAckG2C& msg);

 private:
  void _dropOldestLine();
  void _announce(const ZQChatData& line);
  template <class CodeOf>
  std::string _replaceMarks(std::string text, CodeOf codeOf);

  void _saveVoice(const ChatMsgData& data, ZQChatData& line);
  void _deleteVoice(int voiceId);
  void _endRecording();
  void _playNextVoice();
  void _lowerVolume();
  void _restoreVolume();

  void _forgetBag();

  std::deque<ChatLine> _listChatHistory;
  int _iChatUID = 0;
  // A channel without an entry has its default.
  std::map<int, bool> _dicChatSetting, _dicVoiceSetting;
  WordFinder _expressionMarks, _undueWords;

  // The frame times before which these channels refuse.
  std::optional<double> _fWorldLastSendTime, _fFactionLastSendTime;
  std::deque<SentInput> _listSendHistory;

  int _iVoiceUID = 0;
  bool _bVoiceWork = false;
  uibase* _speaker = nullptr;
  std::string _recordingPath;
  // By the recording's file: the next one may begin before the words of the last are known.
  std::map<std::string, VoiceCallback> _callbackVoiceFinish;
  Timer _voiceAutoFinishTimer;

  struct QueuedVoice {
    int voiceid;
    std::optional<int> channel;
    double time;
  };
  std::unordered_map<int, double> _dicVoiceTime;
  std::vector<QueuedVoice> _listVoicePlay;  // in the order of arrival
  EVoiceState _voiceState = EVoiceState::Idle;
  double _voicePlayStartTime = 0;
  double _voicePlayDuration = 0;  // or what is left of the pause
  bool _voiceIsAutoPlaying = false;
  bool _bVoiceLower = false;
  double _volumeBefore = 0;

  std::optional<int> _lastSendPage;
};
extern template class Singleton<ZQChat>;

}  // namespace zq

// A player of level 30 in the town, where Linnet and Rook stand.
#pragma once

#include "chat/ZQChat.h"
#include "common/Files.h"
#include "common/Text.h"
#include "headless/HeadlessVoice.h"
#include "network/protocol.enums.h"
#include "protocol/chat_protocol_fwd.h"
#include "protocol/other_define_fwd.h"
#include "sample/servers/SampleChat.h"
#include "sample/servers/SampleWorld.h"
#include "support/SampleGameTest.h"

namespace zq {

inline constexpr int kWorld = EChatChannel::EChatChannel_World, kCamp = EChatChannel::EChatChannel_Camp,
                     kLeague = EChatChannel::EChatChannel_League, kTeam = EChatChannel::EChatChannel_Team,
                     kStage = EChatChannel::EChatChannel_Stage, kSys = EChatChannel::EChatChannel_Sys,
                     kWhisper = EChatChannel::EChatChannel_Whisper, kHorn = EChatChannel::EChatChannel_Horn;
inline constexpr std::int64_t kLinnet = SampleWorld::kLinnet, kRook = SampleWorld::kRook;

using Texts = std::vector<std::string>;

// Gives chat tests a logged-in player and both directions of a conversation. The hear functions
// hand a server line straight to the chat and return the entry it became, while said() collects
// what the player's client sent out.
class ChatTest : public SampleGameTest {
 protected:
  void SetUp() override { logIn({.level = 30}); }

  static ZQChat& chat() { return ZQChat::Instance(); }
  static HeadlessVoice& device() { return HeadlessVoice::Instance(); }
  // Needs at least one line in the history. The reference points into that history, so use it
  // before further lines can push the entry out.
  static const ZQChatData& newest() { return *chat().getChatHistory().back(); }
  static const ZQChatData& hear(const RecSayNtfG2C& line) {
    chat().onRecSayNtfG2C(line);
    return newest();
  }
  static const ZQChatData& hear(int channel, const std::string& text, std::int64_t speaker = kLinnet) {
    return hear(SampleChat::lineOf(speaker, channel, text));
  }
  static const ZQChatData& hearVoice(int channel, const std::string& text, int bytes = 2048,
                                     std::int64_t speaker = kLinnet) {
    // The message is const, yet addVoice() still writes to it: such a message is a handle to
    // shared content, so hear() receives the voice as well.
    const RecSayNtfG2C line = SampleChat::lineOf(speaker, channel, text);
    SampleChat::addVoice(line, bytes);
    return hear(line);
  }
  // The words of the voice that was last started and not stopped.
  static std::string playing() { return trim(readFile(device().playing).value_or("")); }

  // The server only listens from now on.
  static void silenceServer() {
    server().on<SayReqC2G>([](const SayReqC2G&) {});
  }
  std::vector<ChatMsgData> said() {
    // Lets lines that are still on their way arrive first.
    settle();
    std::vector<ChatMsgData> lines;
    for (const SayReqC2G& req : sent<SayReqC2G>()) lines.push_back(req.data());
    return lines;
  }
  void openWindow(const std::string& tab) {
    play("tap uichat button_openchatmain\ntap uichatmain uilist_channel/[" + tab + "]/toggle_channel");
  }
  // What a child of each visible row of a list says.
  static Texts rows(const std::string& dialog, const std::string& list, const std::string& child) {
    // Hidden rows are left out, so a position in the result need not be the row's position in the
    // list.
    Texts texts;
    for (const auto& item : control(dialog, list).items())
      if (item->isVisible()) texts.push_back(item->child(child)->GetText());
    return texts;
  }
  static Texts bubbles() { return rows("uichatbubble", "uilist_bubble", "text_bubble"); }
};

}  // namespace zq

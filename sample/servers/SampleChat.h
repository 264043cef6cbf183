// Chat in the sample game: the player's lines come back, Linnet answers some of them, and the server keeps
// his exhibitions and emoticons.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "chat/ChatLink.h"
#include "protocol/chat_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleChat final : public SampleFeature, public Singleton<SampleChat> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;

  // A line of Linnet's or Rook's, to be sent.
  static RecSayNtfG2C lineOf(std::int64_t speaker, int channel, const std::string& text);
  // Gives it a recording of its words.
  static void addVoice(const RecSayNtfG2C& line, int bytes);
  void unlock(int exhibition, std::optional<int> seconds = std::nullopt);
  void addEmoticon(int picture, const std::string& word);

 private:
  void say(const ChatMsgData& said);
  void answer(const ChatMsgData& said);
  void serveExhibitions();
  void serveEmoticons();
  void showItem(std::int64_t owner, const UInt64& guid);

  std::map<int, std::int64_t> _unlocked = {{101, 0}, {301, 0}, {401, 0}, {501, 0}};  // until when
  std::map<int, int> _chosen;                                                        // by kind
  std::vector<Emoticon> _emoticons;
  std::uint64_t _lastGuid = std::uint64_t{9} << 32;
};

}  // namespace zq

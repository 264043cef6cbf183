// The input of a chat line: typed words, one link that stands there as its visible form, and a recording.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "chat/ChatLink.h"
#include "host/Dialogs.h"

namespace zq {

class ChatInput {
 public:
  struct Target {
    int channel;
    std::string receiver = {};  // of a whisper
    bool operator==(const Target&) const = default;
  };

  void bind(const UIObject& field) { _field = field; }
  std::string getText() const { return _field->GetText(); }
  // False, and the player is told, when it doesn't fit.
  bool add(const ChatPick& pick);
  void setContent(const std::string& content, std::vector<ChatLink> links);
  // Recognised words take the place of the text. Their recording goes out only with these words, to this
  // target.
  void setSpoken(const std::string& path, const std::string& words, const Target& target);
  void clear();
  // Masks what was typed. The visible form of a link is the system's own.
  void mask();

  // Forgets the links whose visible form the player has deleted.
  int getValidUrlCount();
  // With the markup of the links.
  std::string getRealContent() const;
  // What went out leaves the input; what was refused stays.
  enum class History { Remember, Skip };
  bool send(const Target& target, History history = History::Remember);

 private:
  bool append(const std::string& text);

  struct Recording {
    std::string path, words;
    Target target;
  };
  UIObject _field;
  std::vector<ChatLink> _listLink;
  std::optional<Recording> _strVoice;
};

}  // namespace zq

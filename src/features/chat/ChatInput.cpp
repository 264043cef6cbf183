/*
 * Keeps the text of an input field together with the links and the recording that belong to it.
 * The field holds just the visible form of a link, and getRealContent swaps in the markup when the
 * line is sent. Links are matched to the text by searching for that form, so edits by the player
 * are noticed only when a method looks.
 */
#include "chat/ChatInput.h"

#include "chat/ZQChat.h"
#include "ui/notify.h"

namespace zq {
namespace {

bool replaceFirst(std::string& text, const std::string& part, const std::string& replacement) {
  const std::size_t at = text.find(part);
  if (at != text.npos) text.replace(at, part.size(), replacement);
  return at != text.npos;
}

}  // namespace

bool ChatInput::add(const ChatPick& pick) {
  const auto* link = std::get_if<ChatLink>(&pick);
  if (!link) return append(std::get<std::string>(pick));
  // Counting first drops links whose text was deleted, so the player can replace one.
  if (getValidUrlCount() > 0) {
    notify("uichatmain_link_limit");
    return false;
  }
  // The link is remembered only once its text fits, so a refusal leaves nothing behind.
  if (!append(link->text)) return false;
  _listLink.push_back(*link);
  return true;
}

// The field counts characters, but what is picked must fit in bytes.
bool ChatInput::append(const std::string& text) {
  const std::string longer = getText() + text;
  // With a limit of 10, three characters of three bytes each plus "ab" make 11 and are refused. A
  // limit of 0 or less means none.
  if (const int limit = _field->GetCharacterLimit(); limit > 0 && std::ssize(longer) > limit) {
    notify("uichatmain_input_limit");
    return false;
  }
  _field->SetPureText(longer);
  return true;
}

void ChatInput::setContent(const std::string& content, std::vector<ChatLink> links) {
  _field->SetPureText(content);
  _listLink = std::move(links);
  _strVoice.reset();
}

void ChatInput::setSpoken(const std::string& path, const std::string& words, const Target& target) {
  setContent(ZQChat::Instance().maskWord(words), {});
  // Set after setContent, which drops any recording. The words are read back from the field, since
  // send compares them with its text.
  _strVoice = {path, getText(), target};
}

void ChatInput::clear() { setContent("", {}); }

void ChatInput::mask() {
  ZQChat& chat = ZQChat::Instance();
  std::string masked, rest = getText();
  for (const ChatLink& link : _listLink)
    if (const std::size_t at = rest.find(link.text); at != rest.npos) {
      masked += chat.maskWord(rest.substr(0, at)) + link.text;
      rest.erase(0, at + link.text.size());
    }
  _field->SetPureText(masked + chat.maskWord(rest));
}

int ChatInput::getValidUrlCount() {
  std::string rest = getText();
  // Each link uses up its own occurrence in the copy, so two links with equal text need it twice.
  std::erase_if(_listLink, [&](const ChatLink& link) { return !replaceFirst(rest, link.text, ""); });
  return static_cast<int>(_listLink.size());
}

std::string ChatInput::getRealContent() const {
  std::string content = getText();
  for (const ChatLink& link : _listLink) replaceFirst(content, link.text, link.richtext);
  return content;
}

bool ChatInput::send(const Target& target, History history) {
  // The button can be touched while the edit goes on.
  mask();
  const std::string text = getText();
  if (text.empty()) return false;
  // Edited words or another target leave the text to go out without its recording.
  if (_strVoice && (_strVoice->words != text || _strVoice->target != target)) _strVoice.reset();
  ZQChat& chat = ZQChat::Instance();
  if (!chat.sendMsgUserChat(target.channel, getRealContent(), target.receiver,
                            _strVoice ? std::optional(_strVoice->path) : std::nullopt))
    return false;
  if (history == History::Remember) chat.addSendHistory(text, _listLink);
  clear();
  return true;
}

}  // namespace zq

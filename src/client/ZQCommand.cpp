/*
 * Takes a typed line and picks its route: a leading slash sends it to the server as chat,
 * otherwise a debug command of that name is tried, and failing that the whole line is evaluated.
 * Names from the custom file replace the first word on both routes, once loadCustomConfig has run.
 * The answer and the failure flag belong to the latest line, since process clears both first.
 */
#include "core/ZQCommand.h"

#include "client/DebugCommands.h"
#include "client/DebugEvaluator.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/chat_protocol.h"
#include "protocol/other_define.h"
#include "ui/uinotification.h"

namespace zq {
namespace {
constexpr int kCommandChannel = 1;
}

// Loads once: a later call returns nothing, even if the first load failed, because the object
// stays in place.
std::optional<bool> ZQCommand::loadCustomConfig() {
  if (_customFile) return std::nullopt;
  return _customFile.emplace().load(ZQGameClient::Instance().getPath("gameconfig/zqcommand.cfg"));
}

std::optional<bool> ZQCommand::process(const std::string& line) {
  _answer.clear();
  _failed = false;
  if (line.size() <= 1) return false;
  auto words = split(line, " ");
  if (words.empty()) words = {line};
  const bool forServer = words[0].starts_with('/');
  if (forServer) words[0].erase(0, 1);
  if (_customFile)
    if (const auto meant = _customFile->tryGetString(words[0])) words[0] = *meant;

  if (forServer) {
    sendToServer(line, words);
    return std::nullopt;
  }
  // An empty result means that no debug command took the word, so the line goes on to the
  // evaluator as typed, without the replaced name.
  if (const auto ran = runDebugCommand(words[0], std::span(words).subspan(1))) return *ran;

  auto [text, ran] = evaluateDebugLine(line);
  _answer = std::move(text);
  _failed = !ran;
  if (_failed)
    printLog("ERR", "%s", _answer);
  else if (!_answer.empty())
    print(_answer);
  // True even when evaluation failed; _failed tells the two apart.
  return true;
}

void ZQCommand::run(std::string_view command) { runDebugCommand(command, {}); }

// The test uses the raw line, while the text sent is rebuilt from the words, so a replaced name
// reaches the server.
void ZQCommand::sendToServer(const std::string& line, const std::vector<std::string>& words) {
  if (line == "/showme") uinotification::Instance().addText("c : " + numberText(serverTime()));
  std::string text = "/" + words[0];
  for (std::size_t i = 1; i < words.size(); ++i) text += " " + words[i];
  SayReqC2G request;
  auto data = request.mutable_data();
  data.set_channel(kCommandChannel);
  data.set_recername("");
  data.set_text(text);
  send(request);
}

}  // namespace zq

// A server in memory, for tests and the terminal client: what it expects and what it answers are typed
// messages, and both sides go through real bytes.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "core/core.enums.h"
#include "network/Record.h"

namespace zq {

class HeadlessServer final : public Singleton<HeadlessServer> {
 public:
  // What the server does with a message: on<PingReqC2G>([](const PingReqC2G&) { ... }).
  template <class Message>
  void on(std::function<void(const Message&)> answer) {
    _answers[Message::kProtocol] = [answer](const Record& message) { answer(Message(message)); };
  }
  // A script: the next message of this type is to be this one, and gets these answers. Several messages of a
  // type come in the order of their lines.
  void expect(const Record& message, std::vector<Record> answers = {});
  // What of the script did not happen or happened otherwise, a line each; empty when all went as written.
  std::string unmet() const;
  // Arrives at the client with the next tick, or after `seconds`.
  void send(const Record& message, double seconds = 0);
  void sendBytes(int typeId, std::string bytes, double seconds = 0);
  // The latest message of each type id that was sent.
  const std::map<int, std::string>& latest() const { return _latest; }

  // The messages of a type that the client has sent.
  template <class Message>
  std::vector<Message> received() const {
    std::vector<Message> messages;
    for (const auto& [typeId, bytes] : _received)
      if (typeId == Message::kProtocol) messages.emplace_back().parse(bytes);
    return messages;
  }
  std::vector<int> receivedTypes() const;
  void forget() { _received.clear(); }

  bool isConnected() const { return _connected; }
  // Breaks the connection, as a dead network does.
  void disconnect();
  // Seconds that a request takes to arrive.
  double latency = 0;
  // Told of each message that it has dealt with.
  std::function<void(const Record& message)> onHandled;
  // While set, connecting fails, which is reported as this.
  bool refuse = false;
  int refusal = ENetworkHandleType::ConnectFail;
  // A close that the client asked for is reported so many seconds later; without a value, never.
  std::optional<double> closeReport = 0;
  std::string host;
  int port = 0;

 private:
  friend void CS_ConnectServer(const std::string&, int);
  friend void CS_CloseSocket();
  friend void CS_SendMessage(int, const std::string&);
  friend std::int64_t CS_GetPingAckTime();
  bool _connected = false;
  int _connection = 0;  // messages of an earlier connection never arrive
  std::int64_t _pingAckTime = 0;
  void handle(int typeId, const std::string& bytes);
  struct Line {
    int typeId;
    Record message;
    std::vector<Record> answers;
  };
  std::vector<Line> _script;
  std::string _differences;
  std::unordered_map<int, std::function<void(const Record&)>> _answers;
  std::vector<std::pair<int, std::string>> _received;
  std::map<int, std::string> _latest;
};
extern template class Singleton<HeadlessServer>;

}  // namespace zq

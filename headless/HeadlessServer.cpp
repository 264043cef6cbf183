/*
 * Stands in for the network and the server behind it: the CS_ functions are the client's end, the
 * methods the server's. A message from the client is noted, waits for the latency and reaches
 * handle(), which checks it against the script, sends the scripted answers and then calls the
 * registered one. Whatever goes to the client is queued with HeadlessHost::later() and ends in
 * ZQDrovNetwork. A connection number, raised at each connect, close and break, tells queued work
 * that its connection is gone.
 */
#include "headless/HeadlessServer.h"

#include "common/Log.h"
#include "headless/HeadlessHost.h"
#include "host/Network.h"
#include "host/Time.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoHandler.h"
#include "network/ZQProtoRegister.h"
#include "protocol/gameworld_protocol.h"

namespace zq {

template class Singleton<HeadlessServer>;

namespace {
constexpr double kConnectTime = 0.1;

// Queued even for 0 seconds, so the logic isn't called back from inside the call that caused the
// change.
void report(int state, double seconds = 0) {
  HeadlessHost::Instance().later(seconds, [state] { ZQDrovNetwork::Instance().processHandle(state); });
}
}  // namespace

// A message without a type id or one that can't be serialized is logged and dropped. One that
// nobody handles is logged too, but still goes out.
void HeadlessServer::send(const Record& message, double seconds) {
  const auto typeId = ZQProtoRegister::getType(message.name());
  const auto bytes = message.serialize();
  if (!typeId || !bytes)
    return printError("server: %s can't be sent: %s", message.name(), message.debugText());
  if (!ZQProtoHandler::Instance().getFunc(*typeId))
    printError("server: nobody hears %s: ZQProtoHandlerTable.cpp has no row for it", message.name());
  sendBytes(*typeId, *bytes, seconds);
}

// A message whose name has no type id is entered under type 0.
void HeadlessServer::expect(const Record& message, std::vector<Record> answers) {
  _script.push_back({ZQProtoRegister::getType(message.name()).value_or(0), message, std::move(answers)});
}

// Differences come first, then the lines still waiting. Nothing is cleared, so it can be asked at
// any time.
std::string HeadlessServer::unmet() const {
  std::string text = _differences;
  for (const Line& line : _script)
    text += formatText("%s never came: %s\n", line.message.name(), line.message.debugText());
  return text;
}

void HeadlessServer::handle(int typeId, const std::string& bytes) {
  Record message = ZQProtoRegister::getProto(typeId);
  if (!message.parse(bytes)) return printError("server: %d came damaged", typeId);
  // Takes the first line of this type, wherever it stands: messages of different types may come in
  // any order among themselves.
  const auto line = std::find_if(_script.begin(), _script.end(),
                                 [&](const Line& candidate) { return candidate.typeId == typeId; });
  if (line != _script.end()) {
    // Moved out because erasing destroys the line, while its message and answers are needed below.
    const Line expected = std::move(*line);
    _script.erase(line);
    // A message that differs uses up its line all the same and still gets the answers, so the play
    // goes on and unmet() tells of it.
    if (message.debugText() != expected.message.debugText())
      _differences += formatText("%s came as %s instead of %s\n", message.name(), message.debugText(),
                                 expected.message.debugText());
    for (const Record& answer : expected.answers) send(answer);
  }
  // Runs for scripted messages as well, after their answers have been queued.
  if (const auto at = _answers.find(typeId); at != _answers.end()) at->second(message);
  if (onHandled) onHandled(message);
}

std::vector<int> HeadlessServer::receivedTypes() const {
  std::vector<int> types;
  for (const auto& message : _received) types.push_back(message.first);
  return types;
}

// Noted in _latest at once, even if the connection ends before the bytes arrive.
void HeadlessServer::sendBytes(int typeId, std::string bytes, double seconds) {
  _latest[typeId] = bytes;
  HeadlessHost::Instance().later(seconds, [this, typeId, bytes = std::move(bytes), connection = _connection] {
    // Bytes sent on connection 3 are dropped once a reconnect has made it 4, though the client is
    // connected again.
    if (!_connected || connection != _connection) return;
    // Set before the message is delivered, so its handler already reads the new time.
    if (typeId == PingAckG2C::kProtocol) _pingAckTime = CS_GetTimeTicks();
    ZQDrovNetwork::Instance().receive(typeId, bytes);
  });
}

// Only the first call on a live connection reports; a second finds _connected false and does
// nothing.
void HeadlessServer::disconnect() {
  if (!std::exchange(_connected, false)) return;
  ++_connection;
  report(ENetworkHandleType::Disconnect);
}

void CS_ConnectServer(const std::string& host, int port) {
  HeadlessServer& server = HeadlessServer::Instance();
  server.host = host;
  server.port = port;
  // A host that tells no more than it must.
  if (server.closeReport) report(ENetworkHandleType::Connecting);
  const int connection = ++server._connection;
  server._connected = false;
  HeadlessHost::Instance().later(kConnectTime, [&server, connection] {
    // Another connect or a close in the meantime has raised the number; this attempt then ends
    // without a report.
    if (connection != server._connection) return;
    // Set before the report, so that what the logic sends on hearing of the connection isn't
    // dropped. `refuse` counts as it stands now, not as it stood when the client asked.
    server._connected = !server.refuse;
    ZQDrovNetwork::Instance().processHandle(server.refuse ? server.refusal : ENetworkHandleType::Connected);
  });
}

void CS_CloseSocket() {
  HeadlessServer& server = HeadlessServer::Instance();
  ++server._connection;  // one that is still being made never comes about
  // The flag is cleared whether or not a report follows. Closing without a connection reports
  // nothing.
  if (std::exchange(server._connected, false) && server.closeReport)
    report(ENetworkHandleType::Disconnect, *server.closeReport);
}

// Without a connection the message is neither noted nor handled. Otherwise received() shows it at
// once, before the latency has passed.
void CS_SendMessage(int typeId, const std::string& bytes) {
  HeadlessServer& server = HeadlessServer::Instance();
  if (!server._connected) return;
  server._received.emplace_back(typeId, bytes);
  HeadlessHost::Instance().later(server.latency, [&server, typeId, bytes] { server.handle(typeId, bytes); });
}

void CS_CheckConnection() {}
std::int64_t CS_GetPingAckTime() { return HeadlessServer::Instance()._pingAckTime; }

}  // namespace zq

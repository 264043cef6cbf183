/*
 * Plays the server's side of the connection inside the process. Connection states, incoming
 * messages and answers are all handed to HeadlessHost's later instead of being delivered within
 * the call. _connection rises with each connect and each close, so that a delayed connect or
 * message can tell that its connection is gone.
 */
#include "headless/HeadlessServer.h"

#include "client/client.enums.h"
#include "headless/HeadlessHost.h"
#include "host/Network.h"
#include "host/Time.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoRegister.h"
#include "protocol/gameworld_protocol.h"

namespace {
constexpr double kConnectTime = 0.1;
std::int64_t pingAckTime = 0;

void report(int state, double seconds = 0) {
  HeadlessHost::Instance().later(seconds, [state] { ZQDrovNetwork::Instance().processHandle(state); });
}
}  // namespace

void HeadlessServer::send(const Record& message, double seconds) {
  // A message that can't be serialized is dropped; a name without a registered type goes out as
  // type 0.
  if (const auto bytes = message.serialize())
    sendBytes(ZQProtoRegister::getType(message.name()).value_or(0), *bytes, seconds);
}

void HeadlessServer::sendBytes(int typeId, std::string bytes, double seconds) {
  HeadlessHost::Instance().later(seconds, [this, typeId, bytes = std::move(bytes), connection = _connection] {
    // A message sent on connection 3 is dropped after a disconnect and a reconnect, which make it
    // 5.
    if (!_connected || connection != _connection) return;
    // Set before receive, so that the handler of the answer already reads the new time.
    if (typeId == PingAckG2C::kProtocol) pingAckTime = CS_GetTimeTicks();
    ZQDrovNetwork::Instance().receive(typeId, bytes);
  });
}

void HeadlessServer::disconnect() {
  // A second call finds no connection and reports nothing.
  if (!std::exchange(_connected, false)) return;
  ++_connection;
  report(ENetworkHandleType::Disconnect);
}

void CS_ConnectServer(const std::string& host, int port) {
  HeadlessServer& server = HeadlessServer::Instance();
  server.host = host;
  server.port = port;
  report(ENetworkHandleType::Connecting);
  const int connection = ++server._connection;
  HeadlessHost::Instance().later(kConnectTime, [&server, connection] {
    if (connection != server._connection) return;
    server._connected = !server.refuse;
    ZQDrovNetwork::Instance().processHandle(server.refuse ? ENetworkHandleType::ConnectFail
                                                          : ENetworkHandleType::Connected);
  });
}

void CS_CloseSocket() {
  HeadlessServer& server = HeadlessServer::Instance();
  // Raised even when not connected yet, which cancels a connect still waiting for its time.
  ++server._connection;
  if (std::exchange(server._connected, false)) report(ENetworkHandleType::Disconnect);
}

void CS_SendMessage(int typeId, const std::string& bytes) {
  HeadlessServer& server = HeadlessServer::Instance();
  if (!server._connected) return;
  // Kept whether or not an answer is set for the type.
  server._received.emplace_back(typeId, bytes);
  HeadlessHost::Instance().later(0, [&server, typeId, bytes] {
    if (const auto at = server._answers.find(typeId); at != server._answers.end()) at->second(bytes);
  });
}

void CS_CheckConnection() {}
std::int64_t CS_GetPingAckTime() { return pingAckTime; }

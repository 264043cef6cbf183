// The host's socket. States and messages come back through ZQDrovNetwork.processHandle and receive, never
// from inside one of these calls.
#pragma once

#include <cstdint>
#include <string>

namespace zq {

// Reported as Connected or ConnectFail once it is decided, and perhaps as Connecting before. Disconnect is a
// failure too.
void CS_ConnectServer(const std::string& host, int port);
// Ends the connection or the attempt, and counts as done at once. A host may report a connection's end as
// Disconnect, but before the next Connected.
void CS_CloseSocket();
// How both travel is between the host and the servers.
void CS_SendMessage(int typeId, const std::string& bytes);
// Checks the connection at once; a dead one is reported as disconnected.
void CS_CheckConnection();
// The tick of CS_GetTimeTicks at which the latest PingAckG2C arrived (its type id is PingAckG2C::kProtocol,
// of "protocol/gameworld_protocol.h").
std::int64_t CS_GetPingAckTime();

}  // namespace zq

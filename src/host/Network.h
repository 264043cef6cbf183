// The host's socket. States and messages come back through ZQDrovNetwork.processHandle and receive, never
// from inside one of these calls.
#pragma once

#include <cstdint>
#include <string>

namespace zq {

void CS_ConnectServer(const std::string& host, int port);
void CS_CloseSocket();
void CS_SendMessage(int typeId, const std::string& bytes);
// Checks the connection at once; a dead one is reported as disconnected.
void CS_CheckConnection();
// The tick at which the latest ping answer arrived.
std::int64_t CS_GetPingAckTime();

}  // namespace zq

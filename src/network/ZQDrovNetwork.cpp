#include "network/ZQDrovNetwork.h"

#include "common/Log.h"
#include "core/ZQGameClient.h"
#include "host/Network.h"
#include "network/ProtoRuntime.h"
#include "network/ZQProtoHandler.h"
#include "network/ZQProtoRegister.h"
#include "protocol/gameworld_protocol.h"

namespace zq {

template class Singleton<ZQDrovNetwork>;

void ZQDrovNetwork::init(const std::string& dataPath) {
  ProtoRuntime::setSearchPath(
      {dataPath + "gameconfig/drov/protobuf/", dataPath + "gameconfig/drov/protobuf/protos/"});
}

void ZQDrovNetwork::connectToServer(const std::optional<std::string>& host, std::optional<int> port) {
  if (host && port) CS_ConnectServer(*host, *port);
}

void ZQDrovNetwork::closeSocket() {
  eNetworkHandleType = ENetworkHandleType::Disconnect;
  stopPing();
  CS_CloseSocket();
}

void ZQDrovNetwork::send(const Record& message) {
  const auto typeId = ZQProtoRegister::getType(message.name());
  if (!typeId) return print("cant find type for proto! Proto: " + std::string(message.name()));
  if (!isConnected()) return print("ZQDrovNetwork error send " + std::to_string(*typeId) + " " + stackText());
  const auto bytes = message.serialize();
  if (!bytes) return print(formatText("Send msg, Serialize ERROR: %s %d", message.name(), *typeId));
  CS_SendMessage(*typeId, *bytes);
  if (bRecordNetStat) countMessage(_sentMessages, message.name(), bytes->size());
}

void ZQDrovNetwork::receive(int typeId, std::string_view bytes) {
  const auto handler = ZQProtoHandler::Instance().getFunc(typeId);
  if (!handler) return print("drov receive unregiste type: " + std::to_string(typeId));
  if (!isWanted(typeId)) return;
  Record message = ZQProtoRegister::getProto(typeId);
  if (!message) return print("cant find proto. type: " + std::to_string(typeId));
  if (!message.parse(bytes))
    return print("Proto ID not matched between client & server : " + std::to_string(typeId));
  handler(message);
  if (bRecordNetStat) countMessage(_receivedMessages, message.name(), bytes.size());
}

void ZQDrovNetwork::onSystemTimeDetailNtfG2C(const SystemTimeDetailNtfG2C& msg) {
  ZQGameClient& client = ZQGameClient::Instance();
  client.setServerTime(msg.timedetail());
  client.setLastLoginTime(msg.lastlogintime().toNumber());
  print(formatText("systemtime %s lastlogintime %s", client.getServerTime(), client.getLastLoginTime()));
}

}  // namespace zq

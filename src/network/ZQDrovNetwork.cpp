/*
 * Carries messages between the typed records and the host's socket. Outgoing records are named,
 * checked, serialized and, if they expect an answer, noted in `_unanswered`, so that a repetition
 * is held back until the answer arrives or the wait runs out. Incoming bytes first settle such a
 * note, then are parsed and handed to the function registered for their type id. The `_receiving`
 * flag links both ways: what a handler sends doesn't count as a request of the player. Schema
 * paths must be set by init before messages are built.
 */
#include "network/ZQDrovNetwork.h"

#include "common/Log.h"
#include "core/Throttle.h"
#include "core/ZQGameClient.h"
#include "host/Network.h"
#include "network/ProtoRuntime.h"
#include "network/RecordTypes.h"
#include "network/ZQProtoHandler.h"
#include "network/ZQProtoRegister.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/other_protocol.h"

namespace zq {

template class Singleton<ZQDrovNetwork>;

void ZQDrovNetwork::init(const std::string& dataPath) {
  ProtoRuntime::setSearchPath(
      {dataPath + "gameconfig/drov/protobuf/", dataPath + "gameconfig/drov/protobuf/protos/"});
}

void ZQDrovNetwork::connectToServer(const std::string& host, std::optional<int> port) {
  // Without a port nothing happens, and the connection state stays as it was.
  if (!port) return;
  // A host may report no more than how the attempt ends.
  eNetworkHandleType = ENetworkHandleType::Connecting;
  CS_ConnectServer(host, *port);
}

void ZQDrovNetwork::closeSocket() {
  // Must come before the state changes, as isConnected() reads that state. An attempt that never
  // got through leaves no close time.
  if (isConnected()) _closeTime = playTime();
  eNetworkHandleType = ENetworkHandleType::Disconnect;
  stopPing();
  CS_CloseSocket();
}

bool ZQDrovNetwork::send(const Record& message, const IsAwaited& isAwaited) {
  const auto refuse = [](const std::string& reason) {
    print(reason);
    return false;
  };
  const auto typeId = ZQProtoRegister::getType(message.name());
  if (!typeId) return refuse("cant find type for proto! Proto: " + std::string(message.name()));
  // The way back into the world is asked of the account's server.
  if (message.name().ends_with("C2A") ? !isConnected() : !isHeard())
    return refuse("ZQDrovNetwork error send " + std::to_string(*typeId) + " " + stackText());
  const auto bytes = message.serialize();
  if (!bytes) return refuse(formatText("Send msg, Serialize ERROR: %s %d", message.name(), *typeId));

  // Can't be null here: getType took the id from the same table that getMessage searches.
  const ProtocolMessage& request = *ZQProtoRegister::getMessage(*typeId);
  // Counted before the check for repetitions, so a request that is then held back still counts.
  if (!request.isRoutine && !_receiving) ++_requestCount;
  // isFirst also notes the request, so it comes after all other checks: a message refused earlier
  // must not block its next attempt.
  if (!request.answers.empty() && !isFirst(request, *bytes, isAwaited)) return false;
  CS_SendMessage(*typeId, *bytes);
  // The last ping may be ten seconds old.
  if (!request.answers.empty() && _pingTimer && _pingRev && isHeard()) {
    _nPingResendTime = 0;
    pingServer();
  }
  if (bRecordNetStat) countMessage(_sentMessages, message.name(), bytes->size());
  return true;
}

void ZQDrovNetwork::forgetRequests() {
  // Clearing lets the same requests go out again at once. The time serves those who keep their own
  // notes, such as RequestNotes: whatever was sent before it is forgotten.
  _unanswered.clear();
  _forgetTime = playTime();
}

// On a slow line its answer takes as long as a ping's. Not every server answers them; but who enters the
// world may be faster than the first answer.
bool ZQDrovNetwork::isGivenUp(const Unanswered& one) const {
  constexpr std::int64_t kSlack = 1000;
  const double patience = one.request->patience > 0 ? one.request->patience : Throttle::kAnswerWait;
  const bool counts = _nPingtime > 0 || one.request->protocol == EnterWorldReqC2A::kProtocol;
  const std::int64_t ping = counts ? std::min(getPing(), kPingLimit) : 0;
  // The longer wait wins. With a patience of 5 and a ping of 8000 ms it is 9 seconds; as the ping
  // is capped at 15000 ms, the line can't stretch it beyond 16.
  return playTime() - one.time >= std::max(patience, (ping + kSlack) * 0.001);
}

// Skips expired notes without removing them; that is left to isFirst.
bool ZQDrovNetwork::awaitsAnswer(int typeId) const {
  return std::ranges::any_of(
      _unanswered, [&](const Unanswered& one) { return one.request->protocol == typeId && !isGivenUp(one); });
}

bool ZQDrovNetwork::isFirst(const ProtocolMessage& request, const std::string& bytes,
                            const IsAwaited& isAwaited) {
  // Expired notes go first, or a request whose answer never came would block its repetition for
  // good.
  std::erase_if(_unanswered, [this](const Unanswered& one) { return isGivenUp(one); });
  // Notes are compared only within the same kind, by the caller's test if there is one and
  // otherwise byte for byte.
  for (const Unanswered& one : _unanswered)
    if (one.request == &request && (isAwaited ? isAwaited(one.bytes) : one.bytes == bytes)) return false;
  _unanswered.push_back({&request, bytes, playTime()});
  return true;
}

void ZQDrovNetwork::receive(int typeId, std::string_view bytes) {
  // The notes are in sending order, so the oldest request that accepts this type is settled, and
  // one answer settles only one.
  const auto answered = std::ranges::find_if(_unanswered, [&](const Unanswered& one) {
    return std::ranges::count(one.request->answers, typeId) > 0;
  });
  // Done before the handler is looked up and run: an answer that nobody handles still frees its
  // request, and a handler may ask the same again.
  if (answered != _unanswered.end()) _unanswered.erase(answered);

  const auto handler = ZQProtoHandler::Instance().getFunc(typeId);
  if (!handler) return print("drov receive unregiste type: " + std::to_string(typeId));
  if (!isWanted(typeId)) return;
  Record message = ZQProtoRegister::getProto(typeId);
  if (!message) return print("cant find proto. type: " + std::to_string(typeId));
  if (!message.parse(bytes))
    return print("Proto ID not matched between client & server : " + std::to_string(typeId));
  // Some windows that the server opens ask for their content first: that is as good as the player's wish.
  _receiving = typeId != OpenUINtfG2C::kProtocol;
  handler(message);
  // Reset right after the handler, so that later sends count as the player's again.
  _receiving = false;
  if (bRecordNetStat) countMessage(_receivedMessages, message.name(), bytes.size());
}

void ZQDrovNetwork::onSystemTimeDetailNtfG2C(const SystemTimeDetailNtfG2C& msg) {
  ZQGameClient& client = ZQGameClient::Instance();
  client.setServerTime(msg.timedetail());
  client.setLastLoginTime(msg.lastlogintime().toNumber());
  print(formatText("systemtime %s lastlogintime %s", client.getServerTime(), client.getLastLoginTime()));
}

}  // namespace zq

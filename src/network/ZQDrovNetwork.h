// The client's one connection to its servers: messages out and in, the ping, the heart-beat and idle watches,
// and the traffic statistics. What a change of the connection means for the player stands in
// features/login/ZQDrovNetworkSession.cpp.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "common/Singleton.h"
#include "core/core.enums.h"
#include "network/Record.h"
#include "protocol/gameworld_protocol_fwd.h"
#include "protocol/login_protocol_fwd.h"

namespace zq {

struct ProtocolMessage;

class ZQDrovNetwork final : public Singleton<ZQDrovNetwork> {
 public:
  // Messages are built from the schemas under this directory, which ends in a separator.
  void init(const std::string& dataPath);
  void connectToServer(const std::string& host, std::optional<int> port);
  // Closed from now on, whatever the host still reports of it.
  void closeSocket();
  bool isConnected() const { return eNetworkHandleType == ENetworkHandleType::Connected; }
  // Whether the servers hear the player: after a lost connection not before his role is back.
  bool isHeard() const;
  // Whether it went out. A message that can't is dropped with a log line; a request that is meant once
  // (protocol.messages) doesn't go out again, word for word, before its answer, which may never come.
  bool send(const Record& message) { return send(message, {}); }
  // The same for one that waits not for its like, but for the answers to all of its kind that `waitsFor`
  // picks. Only requests that are marked `once` wait, and are waited for.
  template <class Request, class WaitsFor>
  bool sendAfter(const Request& message, WaitsFor waitsFor) {
    return send(message, [&](std::string_view bytes) {
      Request other;
      return other.parse(bytes) && waitsFor(other);
    });
  }
  // Whether a request of this kind, which must be marked `once` too, still waits for its answer. For what a
  // second one of another content would spoil.
  template <class Request>
  bool awaitsAnswer() const {
    return awaitsAnswer(Request::kProtocol);
  }
  // Nobody answers any more what was asked before: the connection or the role is another.
  void forgetRequests();
  bool isForgotten(double sendTime) const { return sendTime < _forgetTime; }
  // How often the player has asked the servers for something: without routine, and without what is sent from
  // inside `receive`.
  int getRequestCount() const { return _requestCount; }

  // Called by the host: for each message that arrived, and each change of the connection.
  void receive(int typeId, std::string_view bytes);
  void processHandle(int state);

  void onSystemTimeDetailNtfG2C(const SystemTimeDetailNtfG2C& msg);
  void onPingAckG2C(const PingAckG2C& msg);
  void onHeartBeatReqA2C(const HeartBeatReqA2C& msg);

  void startPing();
  void stopPing();
  // Milliseconds from request to answer. While one is out, its wait so far, if that is longer than the last.
  std::int64_t getPing() const;
  void setCheckHeartBeat(bool on);
  // The player did something: the idle clock starts again.
  void setKickOffStartTime();
  void update();

  // Writes "netstatistics.csv".
  bool saveNetStat();

  // Connecting since connectToServer, Disconnect since closeSocket, and then what the host reports, but for
  // the end of what closeSocket has closed.
  int eNetworkHandleType = ENetworkHandleType::Disconnect;
  bool bRecordNetStat = false;

 private:
  struct Traffic {
    int count = 0;
    std::int64_t bytes = 0;
  };
  using TrafficByName = std::unordered_map<std::string_view, Traffic>;
  struct Unanswered {
    const ProtocolMessage* request;
    std::string bytes;
    double time;
  };
  // Milliseconds. An answer that takes longer may never come.
  static constexpr std::int64_t kPingLimit = 15000;
  using IsAwaited = std::function<bool(std::string_view bytes)>;  // without one: the same, word for word
  bool send(const Record& message, const IsAwaited& isAwaited);
  bool awaitsAnswer(int typeId) const;
  bool isGivenUp(const Unanswered& one) const;
  // Notes it, unless it has to wait.
  bool isFirst(const ProtocolMessage& request, const std::string& bytes, const IsAwaited& isAwaited);
  void pingServer();
  // Not of a connection, a session or a world that the player has left.
  bool isWanted(int typeId) const;
  void countMessage(TrafficByName& traffic, std::string_view name, std::size_t bytes);

  std::optional<double> _closeTime;     // of a connection whose end the host may still report
  std::vector<Unanswered> _unanswered;  // the oldest first
  double _forgetTime = 0;
  bool _receiving = false;
  int _requestCount = 0;

  std::optional<int> _pingTimer;
  bool _pingRev = true;
  std::int64_t _nPingStartTime = 0, _nPingResendTime = 0, _nPingtime = 0;
  bool _checkHeartBeat = false;
  double _heartBeatTime = 0;
  double _fKickOffStartTime = 0;  // 0 before the first sign of a player

  std::optional<double> _statisticTime;
  TrafficByName _sentMessages, _receivedMessages;
};
extern template class Singleton<ZQDrovNetwork>;

inline bool send(const Record& message) { return ZQDrovNetwork::Instance().send(message); }

}  // namespace zq

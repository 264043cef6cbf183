// Which operation of which manager handles a server's message. The table stands in
// client/ZQProtoHandlerTable.cpp: a row is the operation, whose argument names the message.
#pragma once

#include <unordered_map>
#include <unordered_set>

#include "common/Singleton.h"
#include "network/Record.h"

namespace zq {

class ZQProtoHandler final : public Singleton<ZQProtoHandler> {
 public:
  using Function = void (*)(const Record& message);

  ZQProtoHandler() { registerHandle(); }
  // Null for a type id that nobody handles.
  Function getFunc(int typeId) const {
    const auto at = _handlers.find(typeId);
    return at == _handlers.end() ? nullptr : at->second;
  }
  // Of the session, not of the role's world.
  bool isOfSession(int typeId) const { return _ofSession.contains(typeId); }

 private:
  template <class Manager, class Message>
  static Message messageOf(void (Manager::*)(const Message&));
  template <class Manager, class Message>
  static Manager managerOf(void (Manager::*)(const Message&));

  template <auto Operation>
  void on() {
    using Message = decltype(messageOf(Operation));
    using Manager = decltype(managerOf(Operation));
    static_assert(Message::kProtocol != 0, "only messages with a type id arrive");
    add(Message::kProtocol,
        [](const Record& message) { (Manager::Instance().*Operation)(Message(message)); });
  }
  template <auto Operation>
  void onSession() {
    on<Operation>();
    _ofSession.insert(decltype(messageOf(Operation))::kProtocol);
  }
  void registerHandle();
  void add(int typeId, Function function);

  std::unordered_map<int, Function> _handlers;
  std::unordered_set<int> _ofSession;
};

}  // namespace zq

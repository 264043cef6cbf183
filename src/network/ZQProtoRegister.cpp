/*
 * Translates message names to type ids for sending, and type ids to empty records for receiving,
 * both from the protocolMessages() table.
 */
#include "network/ZQProtoRegister.h"

#include "network/RecordTypes.h"

namespace zq {

std::optional<int> ZQProtoRegister::getType(std::string_view name) {
  // Built once, on the first call. The keys are views of the names in recordTypes().
  static const auto byName = [] {
    std::unordered_map<std::string_view, int> map;
    for (const auto& message : protocolMessages())
      map.emplace(recordTypes()[message.type].name, message.protocol);
    return map;
  }();
  const auto at = byName.find(name);
  return at == byName.end() ? std::nullopt : std::optional(at->second);
}

const ProtocolMessage* ZQProtoRegister::getMessage(int typeId) {
  const auto messages = protocolMessages();
  // The binary search needs the table sorted by type id. It stops at the first id not below the
  // wanted one, hence the test for equality: with 3 and 7 listed, 5 stops at 7 and gives null.
  const auto at =
      std::lower_bound(messages.begin(), messages.end(), typeId,
                       [](const ProtocolMessage& message, int id) { return message.protocol < id; });
  return at != messages.end() && at->protocol == typeId ? &*at : nullptr;
}

Record ZQProtoRegister::getProto(int typeId) {
  const ProtocolMessage* message = getMessage(typeId);
  return message ? Record(message->type) : Record();
}

}  // namespace zq

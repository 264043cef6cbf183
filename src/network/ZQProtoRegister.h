// The protocol's vocabulary: message names and their type ids.
#pragma once

#include <optional>
#include <string_view>

#include "network/Record.h"

namespace zq {
struct ProtocolMessage;
namespace ZQProtoRegister {
std::optional<int> getType(std::string_view name);
// Null when there is none.
const ProtocolMessage* getMessage(int typeId);
// A new, empty message of a type id; an empty handle when there is none.
Record getProto(int typeId);
}  // namespace ZQProtoRegister
}  // namespace zq

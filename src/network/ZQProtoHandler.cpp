/*
 * Stores handlers by type id; emplace keeps the first function when an id is added twice.
 */
#include "network/ZQProtoHandler.h"

namespace zq {

void ZQProtoHandler::add(int typeId, Function function) { _handlers.emplace(typeId, function); }

}  // namespace zq

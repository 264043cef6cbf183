#include "network/ZQProtoHandler.h"

void ZQProtoHandler::add(int typeId, Function function) { _handlers.emplace(typeId, function); }

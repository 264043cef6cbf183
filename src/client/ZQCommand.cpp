#include "client/ZQCommand.h"

#include "common/NotBuilt.h"

std::optional<bool> ZQCommand::process(const std::string&) { NOT_BUILT; }

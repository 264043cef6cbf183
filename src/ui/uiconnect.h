// The moving picture while the client reconnects.
#pragma once

#include "ui/uiconnectauto.h"

namespace zq {

class uiconnect final : public uiconnectauto<uiconnect> {};

}  // namespace zq

// The moving picture while the client reconnects.
#pragma once

#include "ui/uiconnectauto.h"

class uiconnect final : public uiconnectauto<uiconnect> {};

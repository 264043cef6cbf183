// A design that nothing opens.
#pragma once

#include "chat/uichatvoiceauto.h"

class uichatvoice final : public uichatvoiceauto<uichatvoice> {};

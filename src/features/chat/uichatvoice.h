// A design that nothing opens.
#pragma once

#include "chat/uichatvoiceauto.h"

namespace zq {

class uichatvoice final : public uichatvoiceauto<uichatvoice> {};

}  // namespace zq

#include "partner/uipartnerwatching.h"

#include "common/NotBuilt.h"

void uipartnerwatching::show(const ClientPartnerData& partner) { NOT_BUILT; }

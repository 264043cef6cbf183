// An effect over the screen before a boss comes; the server opens and closes it.
#pragma once

#include "ectype/uibosswarningauto.h"

namespace zq {

class uibosswarning final : public uibosswarningauto<uibosswarning> {};

}  // namespace zq

// An effect over the screen before a boss comes; the server opens and closes it.
#pragma once

#include "ectype/uibosswarningauto.h"

class uibosswarning final : public uibosswarningauto<uibosswarning> {};

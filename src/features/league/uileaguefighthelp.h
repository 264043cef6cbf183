// The rules of the league fight; they stand in its design.
#pragma once

#include "league/uileaguefighthelpauto.h"

namespace zq {

class uileaguefighthelp final : public uileaguefighthelpauto<uileaguefighthelp> {};

}  // namespace zq

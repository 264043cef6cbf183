// The rules of the league fight; they stand in its design.
#pragma once

#include "league/uileaguefighthelpauto.h"

class uileaguefighthelp final : public uileaguefighthelpauto<uileaguefighthelp> {};

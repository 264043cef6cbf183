#pragma once

#include "client/uiperformanceauto.h"

class uiperformance final : public uiperformanceauto<uiperformance> {};

#include "client/uiperformance.h"

#include "ectype/uiectypego.h"

#include "common/NotBuilt.h"
void uiectypego::setArrowTarget(double x, double y) { NOT_BUILT; }
void uiectypego::clearArrow() { NOT_BUILT; }

#include "equip/uilegendweapon.h"

#include "common/NotBuilt.h"
void uilegendweapon::refresh() { NOT_BUILT; }
void uilegendweapon::showHelp() { NOT_BUILT; }
void uilegendweapon::show() { NOT_BUILT; }

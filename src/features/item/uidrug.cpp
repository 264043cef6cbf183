#include "item/uidrug.h"

#include "common/NotBuilt.h"
void uidrug::showSetting(const AutoRestoreItemSetting& setting) { NOT_BUILT; }
void uidrug::setHPCD1(int seconds) { NOT_BUILT; }
void uidrug::setHPCD2(int seconds) { NOT_BUILT; }

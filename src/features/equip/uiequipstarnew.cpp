#include "equip/uiequipstarnew.h"

#include "common/NotBuilt.h"

void uiequipstarnew::show() { NOT_BUILT; }
void uiequipstarnew::refresh() { NOT_BUILT; }
void uiequipstarnew::playUpStarEffectByIndex(int ball) { NOT_BUILT; }

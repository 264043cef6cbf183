#include "pet/uipetskill.h"

#include "common/NotBuilt.h"

void uipetskill::refreshMoney() { NOT_BUILT; }
void uipetskill::refreshName() { NOT_BUILT; }
void uipetskill::refreshExp() { NOT_BUILT; }
void uipetskill::refreshSkill() { NOT_BUILT; }

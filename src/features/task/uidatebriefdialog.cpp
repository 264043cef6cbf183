/*
 * Defines showDialog with the NOT_BUILT macro as its whole body.
 */
#include "task/uidatebriefdialog.h"

#include "common/NotBuilt.h"

void uidatebriefdialog::showDialog(int dialogue) { NOT_BUILT; }

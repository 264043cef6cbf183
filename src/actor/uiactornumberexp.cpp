/*
 * The body of the experience popup, which is the NOT_BUILT macro.
 */
#include "actor/uiactornumberexp.h"

#include "common/NotBuilt.h"
void uiactornumberexp::addPopNumber(int kind, const std::string& text) { NOT_BUILT; }

/*
 * Bodies for the popup numbers and the fighting status display of an actor, each consisting of the
 * NOT_BUILT macro alone.
 */
#include "actor/uiactornumber.h"

#include "common/NotBuilt.h"
void uiactornumber::addPopupNumber(int flyText, const std::string& text, std::int64_t actor) { NOT_BUILT; }
void uiactornumber::showFightingStatus(std::int64_t actor) { NOT_BUILT; }
void uiactornumber::addPopupNumberHurt(int flyText, int showFlag, int value, std::int64_t actor,
                                       std::int64_t causer) {
  NOT_BUILT;
}

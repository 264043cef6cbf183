#include "league/uileaguemain.h"

#include "common/NotBuilt.h"

void uileaguemain::refreshRP() { NOT_BUILT; }
void uileaguemain::show(int) { NOT_BUILT; }
void uileaguemain::refresh() { NOT_BUILT; }
int uileaguemain::getShowType() const { NOT_BUILT; }
bool uileaguemain::showsApplicants() const { NOT_BUILT; }
void uileaguemain::refreshMember(bool) { NOT_BUILT; }
void uileaguemain::refreshShowMemberByMsg(std::int64_t) { NOT_BUILT; }

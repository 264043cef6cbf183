#include "mainscreen/uimainsystembutton.h"

#include "common/NotBuilt.h"

void uimainsystembutton::addRefreshRedpoint(int) { NOT_BUILT; }
void uimainsystembutton::refreshRedpoint() { NOT_BUILT; }
void uimainsystembutton::refreshMainRedPoint(const std::vector<int>&) { NOT_BUILT; }
bool uimainsystembutton::isMainRedpoint() { NOT_BUILT; }
bool uimainsystembutton::isShowMainBottom() { NOT_BUILT; }
void uimainsystembutton::showMainBottom() { NOT_BUILT; }
void uimainsystembutton::closeMainBottom() { NOT_BUILT; }

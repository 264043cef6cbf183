#include "mainscreen/uimainsystembutton.h"

#include "common/NotBuilt.h"

void uimainsystembutton::refresh() { NOT_BUILT; }
void uimainsystembutton::refreshButton(int type) { NOT_BUILT; }
void uimainsystembutton::refreshSystemButton() { NOT_BUILT; }
void uimainsystembutton::refreshSystemButtonSub() { NOT_BUILT; }
void uimainsystembutton::refreshActivityNew() { NOT_BUILT; }
void uimainsystembutton::defineButton(MainSystemButton button) { NOT_BUILT; }
std::pair<UIObject, const uimainsystembutton::Row*> uimainsystembutton::getButtonUIObj(int type) {
  NOT_BUILT;
}
bool uimainsystembutton::isShowMainBottom() { NOT_BUILT; }
void uimainsystembutton::showMainBottom() { NOT_BUILT; }
void uimainsystembutton::closeMainBottom() { NOT_BUILT; }
void uimainsystembutton::showMainTop1() { NOT_BUILT; }
void uimainsystembutton::showMainTop2() { NOT_BUILT; }
void uimainsystembutton::addRefreshRedpoint(int type) { NOT_BUILT; }
void uimainsystembutton::refreshRedpoint() { NOT_BUILT; }
void uimainsystembutton::refreshMainRedPoint(const std::vector<int>& types) { NOT_BUILT; }
bool uimainsystembutton::isMainRedpoint() { NOT_BUILT; }
void uimainsystembutton::refreshLegendWeaponButton() { NOT_BUILT; }
void uimainsystembutton::refreshChargeFirstButton() { NOT_BUILT; }
void uimainsystembutton::refreshSpecialrecharge() { NOT_BUILT; }
void uimainsystembutton::refreshFactionAuction(bool force) { NOT_BUILT; }
void uimainsystembutton::refreshAuctionRP() { NOT_BUILT; }
void uimainsystembutton::refreshWhiteBoss() { NOT_BUILT; }
void uimainsystembutton::refreshMultiExp() { NOT_BUILT; }
void uimainsystembutton::refreshOtherButton() { NOT_BUILT; }
void uimainsystembutton::onShow() { NOT_BUILT; }
void uimainsystembutton::onDestroy() { NOT_BUILT; }
void uimainsystembutton::onInit() { NOT_BUILT; }
void uimainsystembutton::onbutton_system(const UIObject&) { NOT_BUILT; }
void uimainsystembutton::ontoggle_control(const UIObject&) { NOT_BUILT; }
void uimainsystembutton::onbutton_fightpowerguidance(const UIObject&) { NOT_BUILT; }
void uimainsystembutton::onbutton_factionauction(const UIObject&) { NOT_BUILT; }
void uimainsystembutton::onbutton_whiteboss(const UIObject&) { NOT_BUILT; }
void uimainsystembutton::onbutton_multiexp(const UIObject&) { NOT_BUILT; }
void uimainsystembutton::onEvent_MainLevelUp() { NOT_BUILT; }

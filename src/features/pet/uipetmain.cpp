#include "pet/uipetmain.h"

#include "common/NotBuilt.h"

void uipetmain::show(int page, std::optional<UInt64> dbid) { NOT_BUILT; }
std::optional<UInt64> uipetmain::getSelectedPetDBID() const { NOT_BUILT; }
void uipetmain::refresh() { NOT_BUILT; }
void uipetmain::refreshPetList(std::optional<UInt64> dbid) { NOT_BUILT; }
void uipetmain::refreshPetListItem(const UInt64& dbid) { NOT_BUILT; }
void uipetmain::refreshToggleGroup() { NOT_BUILT; }
void uipetmain::refreshRP(bool recheck) { NOT_BUILT; }

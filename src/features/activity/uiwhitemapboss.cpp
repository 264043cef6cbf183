#include "activity/uiwhitemapboss.h"

#include "common/NotBuilt.h"

void uiwhitemapboss::refreshTeam() { NOT_BUILT; }

/*
 * Opens the page from the platform's table row if that row allows it, and closes the dialog either
 * way.
 */
#include "login/uitofacebook.h"

#include "host/Platform.h"
#include "login/ZQCsvPlatformconfig.h"

namespace zq {

void uitofacebook::onbutton_go(const UIObject&) {
  const auto* row = ZQCsvPlatformconfigManager::Instance().getDataByPlatformid(CS_GetPlatformId());
  if (row && row->bFacebookwork) CS_OpenFacebook(row->strFacebookurl);
  SetShow(false);
}

}  // namespace zq

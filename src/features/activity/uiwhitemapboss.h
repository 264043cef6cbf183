#pragma once

#include "ui/uibase.h"

class uiwhitemapboss final : public uibase, public Singleton<uiwhitemapboss> {
 public:
  uiwhitemapboss() : uibase("uiwhitemapboss") {}
  void refreshTeam();
};

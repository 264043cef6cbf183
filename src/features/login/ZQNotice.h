// The announcements of the login screen.
#pragma once

#include <string>
#include <vector>

#include "common/Singleton.h"

namespace zq {

struct NoticeData {
  std::string strTitle;
  std::string strContent;
  std::string strButton;
  int iSign = 0;  // which of the two marks shows
  std::string strBG;
};

class ZQNotice final : public Singleton<ZQNotice> {
 public:
  // False, with nothing changed, when the file can't be read.
  bool load();
  std::string getAnnouncementContent() const;

  std::vector<NoticeData> listTips;
};

}  // namespace zq

// The role's head photo, and the ways to a new one.
#pragma once

#include <string>

#include "relation/uiuploadauto.h"

namespace zq {

class uiupload final : public uiuploadauto<uiupload> {
 public:
  void onShow() override;
  void refreshHead(const std::string& url);

 private:
  void onbutton_from_camera(const UIObject&) override;
  void onbutton_from_file(const UIObject&) override;
  void ontoggle_showdefaulthead(const UIObject&) override {}
};

}  // namespace zq

// Makes a custom emoticon of a picture and the player's words.
#pragma once

#include <optional>

#include "chat/uiemoticoncreateauto.h"
#include "ui/Pager.h"

namespace zq {

// Holds the open page and an optional picture id, empty until a first click. The arrow buttons
// share turn, which redraws the pictures, while a new picture or text goes through refreshPreview.
class uiemoticoncreate final : public uiemoticoncreateauto<uiemoticoncreate> {
 public:
  void onShow() override;

 private:
  static constexpr int kPageSize = 9;

  void onbutton_close(const UIObject&) override;
  void onbutton_previous(const UIObject&) override { turn(-1); }
  void onbutton_next(const UIObject&) override { turn(1); }
  void onbutton_save(const UIObject&) override;
  void oninputfield_string(const UIObject& field) override;

  void turn(int pages);
  void refreshPictures();
  void refreshPreview();

  Pager _pager{kPageSize};
  std::optional<int> _nSelectCsvID;
};

}  // namespace zq

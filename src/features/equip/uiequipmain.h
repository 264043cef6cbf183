// The frame of the equipment's pages: the worn pieces on the left, and beside them a page on the chosen one.
#pragma once

#include <optional>

#include "equip/uiequipmainauto.h"

namespace zq {

class uiequipmain final : public uiequipmainauto<uiequipmain> {
 public:
  // Star has no page here: it shows the pieces alone.
  enum EquipUI { None, Strengthen, Star, Gem, Recast, Transfer };

  // None closes the screen. Without a part it opens on the first that has something to do on the page.
  void showUI(int page, std::optional<int> part = std::nullopt);
  void refresh();
  void onEquipOptResult(int page, int part);

  // For the pages.
  void childUIShowCallback() { _hidePagesBut(_iCurUI); }
  void onbutton_item_foralluis(const UIObject& anchor);

  void onShow() override { _refreshFrame(); }
  void onHide() override;

 private:
  void onInit() override;
  void onbutton_close(const UIObject&) override;
  void ontoggle_strengthen(const UIObject& toggle) override { _onTogglePage(toggle, Strengthen); }
  void ontoggle_star(const UIObject&) override {}
  void ontoggle_gem(const UIObject& toggle) override { _onTogglePage(toggle, Gem); }
  void ontoggle_recast(const UIObject& toggle) override { _onTogglePage(toggle, Recast); }
  void ontoggle_changeskill(const UIObject& toggle) override { _onTogglePage(toggle, Transfer); }
  void ontoggle_chosen(const UIObject& toggle);
  void _onTogglePage(const UIObject& toggle, int page);

  int _getDefaultPart() const;
  bool _hasRedPoint(int part) const;
  void _refreshFrame();
  void _refreshPartList();
  void _fillRow(const UIObject& row, int part);
  // Redraws the page, and opens it if `open`.
  void _showPage(bool open);
  void _reopenPage();
  static void _hidePagesBut(int kept);

  int _iCurUI = None;
  int _iCurSelectPart = 0;
};

}  // namespace zq

// The wardrobe: the parts with their pieces on one side, the role trying them on on the other. uifashion.cpp
// browses and saves; uifashionDye.cpp has the panels of the chosen piece: dyeing, details and destroying.
#pragma once

#include <map>

#include "core/ZQEventManager.h"
#include "fashion/FashionPiece.h"
#include "fashion/uifashionauto.h"
#include "ui/Pager.h"

namespace zq {

class uifashion final : public uifashionauto<uifashion> {
 public:
  void show() { showOrRedraw(); }
  // These do nothing while it is hidden.
  void refresh();
  void refreshSelectFashionItem(int onlyID);
  void refreshSumScore();
  void refreshDyeInfo();
  void onFashionEquip();
  // An owned piece is chosen that isn't worn. Previews and colours that are only tried don't count.
  bool isChanged() const { return differsFromWorn(_dicSelectFashionOnlyID); }

  void onShow() override;
  void onHide() override;
  void onDestroy() override { _listener.remove(); }

 private:
  using WornSet = std::map<int, int>;  // only ids by part

  void onInit() override;
  void onEvent(const ZQEvent& event);

  // ---- the choice
  void _initSelectInfo();
  void dropStaleChoices();
  void choose(int part, int number);
  FashionPiece chosenPiece(int part) const;
  FashionPiece chosenPiece() const { return chosenPiece(_nSelectFashionType); }
  int& colorChoice() { return _dicSelectDyeColorCsvID[_nSelectFashionType][_nSelectDyeIndex]; }
  bool _isPreviewing() const;
  static bool differsFromWorn(const WornSet& set);
  static void save(WornSet set);

  // ---- browsing
  Pager& pager(int part);
  UIObject partRow(int part) const;
  UIObject grid() const;
  void refreshGrid();
  void _refreshFashionItem(const UIObject& cell, const FashionPiece& piece);
  void _refreshRedPoint(int part);
  // What a page shows as chosen isn't new any more.
  void markSeen(int number);
  void _refreshUIActor();
  void refreshMoney();
  void turnPage(int pages);
  static std::string _fillColorAlpha(const std::string& color);
  static void showColor(const UIObject& swatch, const UIObject& undyed,
                        const std::optional<std::string>& color);

  void ontoggle_chosentype(const UIObject& toggle);
  void ontoggle_chosenitem(const UIObject& toggle);
  void onbutton_pageup() { turnPage(-1); }
  void onbutton_pagedown() { turnPage(1); }
  void onbutton_save(const UIObject&) override { save(_dicSelectFashionOnlyID); }
  void onbutton_revert(const UIObject&) override;
  void onbutton_previewrevert(const UIObject& button) override { onbutton_revert(button); }
  void onbutton_close(const UIObject&) override;
  void _onSaveWhenClosed(int result, const WornSet& set);

  // ---- the panels
  void _hideDyeGroup(bool hide);
  void refreshSlots(const FashionPiece& piece);
  void _refreshColorList();
  void _refreshDyeItem();
  void _refreshDetails();
  void showSumAttr(bool show);

  void onbutton_show(const UIObject&) override { _hideDyeGroup(false); }
  void onbutton_hide(const UIObject&) override { _hideDyeGroup(true); }
  void ontoggle_chosendyeindex(const UIObject& toggle) override;
  void ontoggle_chosencolor(const UIObject& toggle);
  void onbutton_dyecolor(const UIObject&) override;
  static void onDyeColor(int onlyID, int slot, int color);
  void onbutton_details(const UIObject&) override;
  void onbutton_destroy(const UIObject&) override;
  static void onConfirmDestroy(int onlyID);
  void onbutton_attr(const UIObject&) override { showSumAttr(!_group_sumattr->IsActive()); }
  void onbutton_help(const UIObject&) override;
  void onbutton_fashionsource(const UIObject& button) override;

  int _nSelectFashionType = 1, _nSelectDyeIndex = 1;
  // By part. A part has an owned piece chosen or a preview, never both; 0 for none.
  std::map<int, int> _dicSelectFashionOnlyID, _dicSelectPreviewCsvID;
  std::map<int, std::map<int, int>> _dicSelectDyeColorCsvID;  // the colours being tried, by slot; 0 for none
  std::map<int, Pager> _dicSelectFashionPage;
  EventListener _listener{[this](const ZQEvent& event) { onEvent(event); }};
};

}  // namespace zq

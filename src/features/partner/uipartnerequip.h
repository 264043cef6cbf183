// One slot of a partner: the item that it asks for, and beside it where that is found or how it is made.
#pragma once

#include <optional>
#include <vector>

#include "common/Timer.h"
#include "partner/uipartnerequipauto.h"

namespace zq {

class ZQPartnerData;
struct ZQCsvItemsource;

class uipartnerequip final : public uipartnerequipauto<uipartnerequip> {
 public:
  // Slots count from 1.
  void show(int partnerID, int slot);
  void refresh();
  void refreshEquip();
  void refreshTopList();
  void refreshCompose();

  void onShow() override;
  void onHide() override;

 private:
  void onbutton_compose(const UIObject&) override;
  void onbutton_back(const UIObject&) override;
  void onbuttonequip();
  void onbuttonway();
  void onbuttoncompose();
  void onbuttonchosen(int position);
  void onbuttonitem(int itemID);
  void onButtonClick(int position);
  void close();
  void setAction(const char* text, void (uipartnerequip::*action)());
  void showSource(int itemID);
  void showTree();
  void hideEffects();
  void delayReq();
  const ZQPartnerData* partner() const;

  int _nPartnerID = 0, _nEquipIndex = 0, _nItemID = 0;
  // From the slot's item down to the material that the panel composes.
  std::vector<int> _itemTree{0};
  int _nSourceItemID = 0, _nItemSourceID = 0;
  std::vector<const ZQCsvItemsource*> _listItemSource;
  Timer _delayTimer;
  int _delaySendData = 0;  // the recipe
};

}  // namespace zq

// The hub's list, by pages: partners who can be summoned, those owned, and then those still short of souls.
#pragma once

#include <vector>

#include "partner/uipartnermylistauto.h"

namespace zq {

class ZQPartnerData;
struct ZQCsvPartner;

class uipartnermylist final : public uipartnermylistauto<uipartnermylist> {
 public:
  static constexpr int PAGE_COUNT = 6;
  using Rows = std::vector<const ZQCsvPartner*>;

  void refreshList();
  void refreshPage();
  void refreshRedpoint();
  // In the advance dialog.
  void showNextPartner() { stepPartner(1); }
  void showPrevPartner() { stepPartner(-1); }
  // The one beside a partner, round the ends; null when the list lacks that partner.
  static const ZQCsvPartner* neighbourOf(const Rows& list, std::optional<int> partnerID, int step);

  void onShow() override;

  Rows listPartnerActive, listPartnerExisted, listPartnerInSummon;

 private:
  void onbutton_partnerbag(const UIObject&) override;
  void onbutton_task(const UIObject&) override;
  void onbutton_team(const UIObject&) override;
  void onbutton_compose(const UIObject&) override;
  void onbutton_left(const UIObject&) override { turnTo(_nPageIndex - 1); }
  void onbutton_right(const UIObject&) override { turnTo(_nPageIndex + 1); }
  void onButtonActorInSummon(int id);
  void onButtonActorActive(int id);

  void sortExist();
  void sortInSummon();
  int frontPages() const;
  int pageCount() const;
  void turnTo(int page);
  void stepPartner(int step);
  UIObject addUnowned(const char* itemTemplate, const ZQCsvPartner& row);
  static void flushDefaultItem(const UIObject& item, const ZQCsvPartner& row);
  static void flushListItemExisted(const UIObject& item, const ZQCsvPartner& row);
  void flushListItemInSummon(const UIObject& item, const ZQCsvPartner& row);
  void flushListItemActive(const UIObject& item, const ZQCsvPartner& row);

  int _nPageIndex = 0;
};

}  // namespace zq

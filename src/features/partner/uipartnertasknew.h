// Whom to send on an expedition.
#pragma once

#include <vector>

#include "partner/uipartnertasknewauto.h"

namespace zq {

struct ZQCsvPartnerTask;

class uipartnertasknew final : public uipartnertasknewauto<uipartnertasknew> {
 public:
  void show(int taskId);
  void refresh();
  void refreshPartnerList();
  void refreshTaskPartner();
  bool isTaskNeedSpec(int spec) const;
  bool isSelectPartner(int partnerID) const;
  // It closes, unless the player has gone on to another task, for which these partners are no longer free.
  void onAccepted(int taskId);

  void onShow() override;

 private:
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void onbutton_go(const UIObject&) override;
  void onbutton_auto(const UIObject&) override;
  void onToggleChange(const UIObject& toggle);
  void setToggles();
  const ZQCsvPartnerTask* task() const;

  int _nTaskID = 0;
  std::vector<int> _listSelected;  // in the order chosen
  std::vector<int> _listPartner;
};

}  // namespace zq

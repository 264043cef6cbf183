// A partner of another player.
#pragma once

#include <vector>

#include "partner/PartnerViews.h"
#include "partner/ZQPartnerData.h"
#include "partner/uipartnerwatchingauto.h"
#include "protocol/partner_define_fwd.h"

namespace zq {

class uipartnerwatching final : public uipartnerwatchingauto<uipartnerwatching> {
 public:
  // Nothing happens for one that the tables don't know.
  void show(const ClientPartnerData& partner);
  void refresh();

  void onShow() override;

 private:
  void refreshSkills();
  void onButtonSkill(int position);

  ZQPartnerData _showPartnerData;
  std::vector<PartnerAbility> _listSkill;
};

}  // namespace zq

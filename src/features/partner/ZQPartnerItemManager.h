#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPartnerItemManager final : public Singleton<ZQPartnerItemManager> {
 public:
  void reset();
  void initReq();

  void onComposePartnerItemAckG2C(const ComposePartnerItemAckG2C& msg);
  void onPartnerItemBagAckG2C(const PartnerItemBagAckG2C& msg);
  void onPartnerItemChangeAckG2C(const PartnerItemChangeAckG2C& msg);
};

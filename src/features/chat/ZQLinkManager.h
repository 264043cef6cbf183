#pragma once

#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQLinkManager final : public Singleton<ZQLinkManager> {
 public:
  // Called by the host, with the address of a link that was touched.
  void onTextLinkClick(const std::string& url);
  void onCatPlayerItemAckG2C(const CatPlayerItemAckG2C& msg);
  void onCatPlayerPetAckG2C(const CatPlayerPetAckG2C& msg);
  void onCatPlayerItemNtfG2C(const CatPlayerItemNtfG2C& msg);
  void onCatPlayerBaseInfoAckG2C(const CatPlayerBaseInfoAckG2C& msg);
  void onCatPlayerEquipInfoAckG2C(const CatPlayerEquipInfoAckG2C& msg);
  void onCatPlayerBaseInfoAckM2C(const CatPlayerBaseInfoAckM2C& msg);
  void onCatPlayerPartnerAckG2C(const CatPlayerPartnerAckG2C& msg);
};

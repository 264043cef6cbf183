/*
 * Splits the packets held by ZQRedPacket into the player's own and the rest, and draws both as
 * looping lists. refresh() copies them into two vectors and sets the counts; the lists then ask
 * for rows by index through the two onLoopSetData handlers. Each handler picks a group from the
 * packet's state, and fillRow shows that group alone.
 */
#include "relation/uiredpacketmain.h"

#include "common/Text.h"
#include "network/protocol.enums.h"
#include "relation/ZQCsvRedpacket.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr std::string_view kStay = "group_stay", kOpen = "group_open", kCheck = "group_check",
                           kNothing = "group_nothing";

// Rows are recycled: one of an unknown kind must not keep the texts and buttons of the packet before.
void fillGroup(const UIObject& group, const RedPacket& packet) {
  const auto* row = ZQCsvRedpacketManager::Instance().getDataByRedPacketID(packet.csvid);
  group->FindChild("text_decription")->SetText(row ? row->strDescription : "");
  group->FindChild("text_money")->SetPureText(row ? std::to_string(row->iLockMoneyInclude) : "");
  const auto bind = [&](const char* button, void (ZQRedPacket::*request)(int)) {
    // The index is copied because packet refers into a vector that refresh() clears. For an
    // unknown kind the click is still bound, but does nothing.
    onClick(group->FindChild(button), [request, known = row != nullptr, index = packet.index] {
      if (known) (ZQRedPacket::Instance().*request)(index);
    });
  };
  bind("button_giveout", &ZQRedPacket::reqSendPacket);
  for (const char* button : {"button_look", "button_get", "button_nothing"})
    bind(button, &ZQRedPacket::reqPickUpByLook);
}

void fillRow(const UIObject& row, const RedPacket& packet, std::string_view shown,
             std::initializer_list<std::string_view> groups) {
  row->FindChild("text_name")->SetPureText(defuse(packet.ownername));
  // Every group named by the caller is switched, since a recycled row may still show another one.
  for (const std::string_view name : groups) {
    const UIObject group = row->FindChild(std::string(name));
    group->SetActive(name == shown);
    if (name == shown) fillGroup(group, packet);
  }
}

std::string_view groupOfOthers(int state) {
  // Init is compared as a whole, the others as bits. Empty goes first: a packet with Empty, Open
  // and HadPickUp all set gives kNothing, not kCheck. The empty result matches no name, so all
  // groups are hidden.
  if (state == ERedPackageState::ERedPackage_Init) return kStay;
  if (state & ERedPackageState::ERedPackage_Empty) return kNothing;
  if (!(state & ERedPackageState::ERedPackage_Open)) return {};
  return state & ERedPackageState::ERedPackage_HadPickUp ? kCheck : kOpen;
}

}  // namespace

void uiredpacketmain::onInit() {
  _uilist_my->RegListener(UIConstants::EVENT_LoopSetData,
                          std::bind_front(&uiredpacketmain::onLoopSetDataMine, this));
  _uilist_leauge->RegListener(UIConstants::EVENT_LoopSetData,
                              std::bind_front(&uiredpacketmain::onLoopSetDataLeague, this));
}

void uiredpacketmain::refresh() {
  if (!IsShow()) return;
  _listMine.clear();
  _listLeagues.clear();
  for (const RedPacket& packet : ZQRedPacket::Instance().listAllPackets)
    (packet.isOwn() ? _listMine : _listLeagues).push_back(packet);
  // Set only after both vectors are filled, as the row handlers index into them.
  _uilist_my->SetListLoopModeCount(static_cast<int>(_listMine.size()));
  _uilist_leauge->SetListLoopModeCount(static_cast<int>(_listLeagues.size()));
}

void uiredpacketmain::onLoopSetDataMine(const UIEvent& event) {
  if (event.index < 0 || event.index >= std::ssize(_listMine)) return;
  const RedPacket& packet = _listMine[event.index];
  // Own packets know just two views: whatever is not Init counts as open.
  fillRow(event.item, packet, packet.state == ERedPackageState::ERedPackage_Init ? kStay : kOpen,
          {kStay, kOpen});
}

void uiredpacketmain::onLoopSetDataLeague(const UIEvent& event) {
  if (event.index < 0 || event.index >= std::ssize(_listLeagues)) return;
  const RedPacket& packet = _listLeagues[event.index];
  fillRow(event.item, packet, groupOfOthers(packet.state), {kStay, kOpen, kCheck, kNothing});
}

}  // namespace zq

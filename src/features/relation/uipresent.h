// Giving a gift: the receivers, two pages of gifts, a count and some words. Its state is ZQPresent's.
#pragma once

#include <cstdint>
#include <optional>

#include "relation/uipresentauto.h"
#include "ui/PlayerCard.h"

namespace zq {

class uipresent final : public uipresentauto<uipresent> {
 public:
  // Without a player, for the first of the list.
  void showFriend(std::optional<std::int64_t> player, std::optional<int> itemId);
  void showStranger(const PlayerCard& player);
  void onShow() override;
  void onHide() override;

  // Without a gift to keep, the count starts again at 1.
  void refreshItemList(std::optional<std::int64_t> player, int page, std::optional<int> keep = std::nullopt);
  void updateItemByIdAfterSend(int item);
  void updatePlayerFriendlinessById(std::int64_t player, std::optional<int> degree);
  void setInputNumText(int count);

 private:
  void ontoggle_gift(const UIObject& toggle) override;
  void ontoggle_item(const UIObject& toggle) override;
  void onbutton_plus(const UIObject&) override { stepCount(1); }
  void onbutton_reduce(const UIObject&) override { stepCount(-1); }
  void onbutton_inputnum(const UIObject&) override;
  void onbutton_send(const UIObject&) override;

  void refreshPlayerList();
  void showPage(int page);
  UIObject pageList() const;
  void addGiftCell(int item, int count, int greyKind, bool chosen);
  void onToggleChosenFriend(std::int64_t player);
  void onToggleChosenItem(int item, bool on);
  void onbutton_item(int item);
  void stepCount(int step);
};

}  // namespace zq

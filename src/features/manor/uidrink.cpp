/*
 * Offers the drinks for the player's level and shows the bonus to their experience. The cells come
 * from the item tables and the package, the bonus texts from the last server answer, which show
 * keeps in _msg so that each refresh can draw it again. A tap on a cell leads through a question
 * to ZQManor, which sends the request.
 */
#include "manor/uidrink.h"

#include "actor/ZQActorMain.h"
#include "item/ZQItemManager.h"
#include "item/ZQPackageMain.h"
#include "manor/ZQManor.h"
#include "network/protocol.enums.h"
#include "team/ZQTeam.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/notify.h"

namespace zq {

void uidrink::show(const ManorDrinkExpAddAckG2C& msg) {
  if (!msg) return;
  _msg = msg;
  showAnswer();
}

void uidrink::refresh() {
  const std::vector<int> drinks = ZQItemManager::Instance().getDrinkItems(ZQActorMain::Instance().getLevel());
  const UIObject cells[] = {_group_item1, _group_item2, _group_item3, _group_item4, _group_item5};
  // There are five cells, so of eight drinks the first five are shown.
  for (std::size_t i = 0; i < std::min(drinks.size(), std::size(cells)); ++i) {
    const int drink = drinks[i];
    UIManager::Instance().quickSetItemByItemID(
        cells[i], drink,
        {.countText = std::to_string(ZQPackageMain::Instance().getItemNumber(drink)),
         .onClick = [this, drink](const UIEvent&) { onbutton_drinkitem(drink); }});
  }
  if (!_msg) return;
  // The bonuses arrive in hundredths, and doubles keep the fraction: 250 and 125 show as 2.5 and
  // 1.25, with a total of 3.75.
  const double comfort = _msg.comfortadd(), team = _msg.teamadd();
  _text_comfort->SetPureText(gameText("uihouse_comfort", _msg.comfortvalue()));
  _text_comfortadd->SetPureText(gameText("uihouse_comfortadd", comfort / 100));
  _text_teamadd->SetPureText(gameText("uihouse_teamadd", team / 100, ZQTeam::Instance().getMemberCount()));
  _text_totaladd->SetPureText(gameText("uihosue_totaladd", (comfort + team) / 100));
}

void uidrink::onbutton_drinkitem(int itemId) {
  if (ZQManor::Instance().isDrinking()) return notify("manor_drinking");
  ask(gameText("uihouse_drinkwarn", ZQItemManager::Instance().getItemName(itemId)), [this, itemId] {
    ZQManor::Instance().reqDrink(itemId);
    SetShow(false);
  });
}

void uidrink::onbutton_team(const UIObject&) {
  ZQTeam::Instance().showUI(eTeamAutoOption::eTeamAutoActive, ZQManor::DrinkActivityID);
}

}  // namespace zq

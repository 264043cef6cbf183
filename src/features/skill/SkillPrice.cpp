/*
 * Shows what a skill upgrade costs beside what the player owns, and lets player experience fill a
 * gap. `Panel::show` turns to player experience once `mayUsePlayerExp` allows it and no skill
 * experience is left. `askForPlayerExp` works out the gap and asks; the answer leads to
 * `onCostPlayerExp`, which runs the purchase.
 */
#include "skill/SkillPrice.h"

#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQGameClient.h"
#include "item/ZQPackageMain.h"
#include "ui/Amounts.h"
#include "ui/UIManager.h"
#include "ui/ask.h"
#include "ui/notify.h"

namespace zq {
namespace SkillPrice {

namespace {

bool isItem(const std::vector<int>& need) { return need.size() == 2; }

void showExpKind(const Panel& panel, bool playerExp) {
  panel.skillExpIcon->SetActive(!playerExp);
  panel.playerExpIcon->SetActive(playerExp);
}

void onCostPlayerExp(const UInt64& shortfall, const std::function<void()>& buy) {
  // Compared when the answer arrives, so experience gained or spent since the question counts.
  if (shortfall > ZQActorMain::Instance().getExp()) return notify("uiplayerskilllevelup_lackplayerexp");
  buy();
}

}  // namespace

void Panel::show(const UInt64& money, const UInt64& exp, const UInt64& neededExp) const {
  costMoney->SetPureText(money.toString());
  costExp->SetPureText(exp.toString());
  const UInt64 purse = ZQPackageMain::Instance().getMoney();
  ownMoney->SetText(colorIfShort(ZQCommon::getMoneyText(purse), purse < money, ShortColor::RedOrWhite));

  const ZQActorMain& player = ZQActorMain::Instance();
  const bool playerExp = mayUsePlayerExp() && player.getSkillExp() == UInt64::zero;
  const UInt64 own = playerExp ? UInt64(player.getExp()) : player.getSkillExp();
  showExpKind(*this, playerExp);
  // Judged by `neededExp`, not by the price shown: with 100 shown, 300 needed and 200 owned, the
  // player is short.
  ownExp->SetText(colorIfShort(own.toString(), own < neededExp, ShortColor::RedOrWhite));
}

void Panel::showNone(std::string_view color) const {
  costMoney->SetPureText("0");
  costExp->SetPureText("0");
  showExpKind(*this, false);
  ownMoney->SetText(
      UIManager::getColorString(ZQCommon::getMoneyText(ZQPackageMain::Instance().getMoney()), color));
  ownExp->SetText(UIManager::getColorString(ZQActorMain::Instance().getSkillExp().toString(), color));
}

bool lacksItem(const std::vector<int>& need) {
  // The size test must come first, as both entries are read after it. A row without an item lacks
  // nothing.
  return isItem(need) && ZQPackageMain::Instance().getItemNumber(need[0]) < need[1];
}

void showItem(const UIObject& cell, const std::vector<int>& last, const std::vector<int>* next) {
  const std::vector<int>& need = next ? *next : last;
  cell->SetActive(isItem(need));
  if (!isItem(need)) return;
  UIManager::Instance().quickSetItemByItemID(
      cell, need[0], next ? ItemCell{.needCount = std::int64_t{need[1]}} : ItemCell{.countText = "-/-"});
}

bool mayUsePlayerExp() {
  return ZQActorMain::Instance().getLevel() >= ZQGameClient::Instance().getServerLevel();
}

void askForPlayerExp(const UInt64& needed, const std::string& notice, std::function<void()> buy) {
  // Expects `needed` to be no less than the skill experience: 500 needed with 200 owned leaves
  // 300. The callback keeps this amount, so what is checked later is what the question named.
  const UInt64 shortfall = needed - ZQActorMain::Instance().getSkillExp();
  const std::string question = gameText("uiplayerskill_needcostplayerexp", shortfall.toString());
  ask(notice.empty() ? question : notice + "\n" + question,
      [shortfall, buy = std::move(buy)] { onCostPlayerExp(shortfall, buy); });
}

}  // namespace SkillPrice
}  // namespace zq

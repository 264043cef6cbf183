/*
 * The button opens the league window at its list of applicants and closes this tip.
 */
#include "league/uileagueapplytip.h"

#include "league/uileaguemain.h"
#include "ui/UIManager.h"

namespace zq {

void uileagueapplytip::onbutton_join(const UIObject&) {
  ZQLeague::Instance().openUI(uileaguemain::ApplyList);
  UIManager::Instance().onDlgClose(*this);
}

}  // namespace zq

/*
 * Stores the name before showing, since onShow takes it from the field.
 */
#include "league/uileaguewelcome.h"

#include "common/Text.h"

namespace zq {

void uileaguewelcome::show(const std::string& leagueName) {
  _leagueName = leagueName;
  showOrRedraw();
}

void uileaguewelcome::onShow() { _text_leaguename->SetPureText(defuse(_leagueName)); }

}  // namespace zq

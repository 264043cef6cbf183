/*
 * Runs both sides of handing over the leadership on one dialog, with one id and one timer. The
 * leader's page sends the offer and then waits, with its buttons hidden; the other page counts
 * down from the start and answers through reply. Both countdowns last kAnswerTime and close the
 * dialog when they end.
 */
#include "league/uileaguetrans.h"

#include <cmath>

#include "league/ZQLeague.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr double kAnswerTime = 10;

}  // namespace

void uileaguetrans::show(showtype page, std::int64_t id) {
  _showtype = page;
  _id = id;
  showOrRedraw();
}

void uileaguetrans::refresh() {
  if (!IsShow()) return;
  _group_leader->SetActive(_showtype == showtype::Leader);
  _group_viceleader->SetActive(_showtype == showtype::ViceLeader);
  _text_wait->SetActive(false);
  _button_cancel->SetActive(true);
  _button_trans->SetActive(true);
  // The leader's page starts no countdown of its own here, so one left from an earlier page must
  // be stopped.
  _timer.stop();
  if (_showtype == showtype::ViceLeader) countDown(_text_acceptcountdown, [this] { SetShow(false); });
}

void uileaguetrans::countDown(const UIObject& text, std::function<void()> end) {
  // Rounding up shows 10 for 9.2 seconds left, and 1 during the last second.
  _timer.start(
      kAnswerTime, [text](double left) { text->SetPureText(numberText(std::ceil(left))); }, std::move(end));
}

void uileaguetrans::onbutton_trans(const UIObject&) {
  // The visible wait text is also the mark of an offer under way, so a second press sends nothing.
  // If the request isn't made, the page stays as it was.
  if (_text_wait->IsActive() || !ZQLeague::Instance().reqTransLeader(_id)) return;
  _text_wait->SetActive(true);
  _button_cancel->SetActive(false);
  _button_trans->SetActive(false);
  countDown(_text_waitcountdown, [this] {
    _text_wait->SetActive(false);
    SetShow(false);
    notify("uileaguetrans_timeout");
  });
}

void uileaguetrans::onbutton_cancel(const UIObject&) {
  if (_text_wait->IsActive()) return notify("uileaguetrans_transfering");
  SetShow(false);
}

void uileaguetrans::reply(bool accept) {
  ZQLeague::Instance().reqTransReply(_id, accept);
  SetShow(false);
}

}  // namespace zq

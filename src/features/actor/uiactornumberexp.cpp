/*
 * Shows numbers in two stages: addPopNumber queues them in `_waiting`, and the next update moves
 * them onto the ten lines. A timer runs update every 0.03 seconds while the window shows. Each
 * tick places the waiting numbers, slides the visible lines toward their slots and fades those
 * whose time is up. Once no line is visible the window hides itself, which stops the timer until
 * another number shows it again.
 */
#include "actor/uiactornumberexp.h"

#include "core/ZQGameClient.h"

namespace zq {
namespace {
constexpr double kLineHeight = 60;
constexpr double kMoveTime = 2, kStayTime = 3;  // seconds
constexpr double kFade = 0.08;                  // each tick
constexpr double kUpdateInterval = 0.03;
}  // namespace

void uiactornumberexp::onInit() {
  for (Line& line : _lines) {
    line = {_uilist_actornumberexp->AddListItem()};
    line.item->SetActive(false);
  }
}

void uiactornumberexp::addPopNumber(int kind, const std::string& text) {
  // More than the lines would never be seen.
  if (_waiting.size() == _lines.size()) _waiting.erase(_waiting.begin());
  _waiting.push_back({kind, text});
  if (!IsShow()) SetShow(true);
}

void uiactornumberexp::onShow() {
  _updateTimer.repeat(kUpdateInterval, [this] { update(); });
  update();
}

void uiactornumberexp::forgetRole() {
  _waiting.clear();
  for (Line& line : _lines) {
    line.alpha = 0;
    if (line.item) line.item->SetActive(false);
  }
}

void uiactornumberexp::showLine(const Waiting& waiting) {
  // The last line comes to the front, so an eleventh number takes over the item of the oldest one,
  // visible or not.
  std::rotate(_lines.begin(), _lines.end() - 1, _lines.end());
  for (std::size_t i = 1; i < _lines.size(); ++i) _lines[i].item->BringToBack();
  const double now = playTime();
  Line& line = _lines.front();
  line = {line.item, kLineHeight, 1, now + kStayTime};
  line.item->FindChild("text_value")->SetPureText(waiting.text);
  line.item->FindChild("image_exp")->SetActive(waiting.kind == Exp);
  line.item->FindChild("image_skillexp")->SetActive(waiting.kind == SkillExp);
  line.item->SetCanvasAlpha(line.alpha);
  line.item->SetPos(0, line.y);
  line.item->SetActive(true);
  _slideEnd = now + kMoveTime;
}

void uiactornumberexp::update() {
  for (const Waiting& waiting : std::exchange(_waiting, {})) showLine(waiting);
  const double now = playTime();
  // The share of the slide that remains, from 1 down to 0 over two seconds. It is applied to the
  // already moved y, so a line closes in faster than linearly: from 60 to slot 120, a half left
  // gives 90, then a quarter left gives 112.5.
  const double left = std::max(0.0, (_slideEnd - now) / kMoveTime);
  bool any = false;
  for (std::size_t i = 0; i < _lines.size(); ++i) {
    Line& line = _lines[i];
    if (line.alpha <= 0) continue;
    const double slot = kLineHeight * static_cast<double>(i + 1);
    if (const double y = slot - (slot - line.y) * left; y != line.y) line.item->SetPos(0, line.y = y);
    // Full alpha is gone after 13 ticks, about 0.4 seconds.
    if (now > line.fadeTime) line.item->SetCanvasAlpha(line.alpha = std::max(0.0, line.alpha - kFade));
    if (line.alpha > 0)
      any = true;
    else
      line.item->SetActive(false);
  }
  if (!any) SetShow(false);
}

}  // namespace zq

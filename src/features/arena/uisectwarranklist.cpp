/*
 * Shows the sixteen matches from the last message that ZQActorEctype holds and asks for a new one
 * when opened and then every ten seconds. The requests do not draw anything; refresh has to be
 * called for a new message to appear. A match's button sends the player towards the place where it
 * is fought.
 */
#include "arena/uisectwarranklist.h"

#include "actor/ZQActorMain.h"
#include "arena/ZQCsvSectwarfinalpos.h"
#include "common/Text.h"
#include "ectype/ZQActorEctype.h"
#include "protocol/ectype_protocol.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr int kMatches = 16;
constexpr double kUpdateInterval = 10;
constexpr int kBeingFought = 1;

// The color text wraps the name after defuse, so that the markup it adds is kept.
std::string nameOf(const std::string& player, bool won) {
  return won ? gameText("uisectwarranklist_winnercolor", defuse(player)) : defuse(player);
}

}  // namespace

void uisectwarranklist::onInit() {
  for (int index = 1; index <= kMatches; ++index)
    onClick(_numbered("button_seekpos_", index), [this, index] { onButtonSeekpos(index); });
}

void uisectwarranklist::show() {
  showOrRedraw();
  ZQActorEctype::Instance().reqSectWarBattle();
}

void uisectwarranklist::onShow() {
  refresh();
  setUpdateTimer();
}

void uisectwarranklist::setUpdateTimer() {
  _nextTimer.repeat(kUpdateInterval, [this] { onUpdate(); });
}

void uisectwarranklist::onUpdate() {
  if (IsShow()) ZQActorEctype::Instance().reqSectWarBattle();
}

void uisectwarranklist::refresh() {
  if (!IsShow()) return;
  // Every slot is emptied first, because a match absent from the new message would otherwise keep
  // its old names. Matches numbered outside 1 to 16 are skipped, as they have no controls.
  for (int slot = 1; slot <= kMatches; ++slot) _showMatch(slot, "", "", false);
  for (const auto& match : ZQActorEctype::Instance().msgSectWarBattle.battle())
    if (match.index() >= 1 && match.index() <= kMatches)
      _showMatch(match.index(), nameOf(match.player1name(), match.winplayer() == 1),
                 nameOf(match.player2name(), match.winplayer() == 2), match.state() == kBeingFought);
}

void uisectwarranklist::_showMatch(int slot, const std::string& first, const std::string& second,
                                   bool fighting) {
  // Each match owns two consecutive name fields: slot 3 uses 5 and 6.
  _numbered("text_name_", 2 * slot - 1)->SetPureText(first);
  _numbered("text_name_", 2 * slot)->SetPureText(second);
  _numbered("group_fighting_", slot)->SetActive(fighting);
  _numbered("image_vsinfo_", slot)->SetActive(!fighting);
}

// An index without a table row does nothing; otherwise the window hides so that the way can be
// seen.
void uisectwarranklist::onButtonSeekpos(int index) {
  const auto* stage = ZQCsvSectwarfinalposManager::Instance().getDataByIndex(index);
  if (!stage) return;
  ZQActorMain::Instance().findPathPos(stage->fPosX, stage->fPosY);
  SetShow(false);
  notify("uisectwarranklist_seekpos", stage->iStageid);
}

}  // namespace zq

/*
 * Shows the rewards of a won dungeon and counts five seconds down to goOn, which the continue
 * button calls as well. From there the way leads to the next dungeon, back to the chapter map, or
 * just to closing the window. Leaving for the chapter map first registers what to open after the
 * map change and then goes through doLeave, which the leave button uses too.
 */
#include "ectype/uiectypefinish.h"

#include <algorithm>

#include "core/ZQGameString.h"
#include "ectype/EntryChecks.h"
#include "ectype/ZQActorEctype.h"
#include "ectype/ZQCsvEctypeBaseInfo.h"
#include "ectype/ZQCsvEctypechapterui.h"
#include "ectype/ZQEctypeManager.h"
#include "ectype/uiectypebattlemain.h"
#include "ectype/uiectypestatistics.h"
#include "item/ZQCsvItem.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/ZQOpenUIAction.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr double kStay = 5, kLeaveInterval = 5;
constexpr std::size_t kMostRewards = 5;

struct Reward {
  const ZQCsvItem* item;
  int count;
};

// Higher quality comes first. The sort that uses this is stable, so items of equal quality keep
// the order in which they were collected.
bool sortItem(const Reward& a, const Reward& b) { return a.item->iQuality > b.item->iQuality; }

// Null in any other mode.
const ZQCsvEctypeBaseInfo* advanceDungeon() {
  const ZQCsvEctypeBaseInfo* row = ZQSceneManager::Instance().csvEctypeBaseInfo;
  return row && row->iPlayGameMode == EEctypeMode::eAdvance ? row : nullptr;
}

// Gathers the drops from the end notice or from the collected monster, boss and extra boss drops,
// leaves out ids without an item row, and keeps the best five.
std::vector<Reward> rewards() {
  std::vector<Reward> all;
  const auto add = [&](int id, int count) {
    if (const auto* item = ZQCsvItemManager::Instance().getDataByItemID(id)) all.push_back({item, count});
  };
  const ZQActorEctype& server = ZQActorEctype::Instance();
  // A client-run dungeon gets no end notice in any mode: the kept one would be another dungeon's.
  if (advanceDungeon() && !ZQEctypeManager::Instance().isSingle()) {
    for (const EctypeDropItem& drop : server.msgEctypeEnd.dropitem()) add(drop.id(), drop.num());
  } else {
    for (const auto& drops :
         {server.getMonsterDropItem(), server.getBossDropItem(), server.getBossExtraDropItem()})
      for (const DropItemData& drop : drops) add(drop.itemid(), drop.itemnum());
  }
  std::ranges::stable_sort(all, sortItem);
  // The sort has to come before the cut, or a good item late in the list would be lost. The
  // minimum keeps resize from adding entries with a null item when there are fewer than five.
  all.resize(std::min(all.size(), kMostRewards));
  return all;
}

}  // namespace

bool uiectypefinish::IsCover() const { return ZQEctypeManager::Instance().isSingle(); }

void uiectypefinish::onShow() {
  refresh();
  _countdown.start(
      kStay,
      [this](double left) {
        _text_countdown->SetText(gameText("uiectypefinish_countdown", std::ceil(left)));
      },
      [this] { goOn(); });
}

void uiectypefinish::refresh() {
  if (!IsShow()) return;
  for (const auto& [item, count] : rewards())
    UIManager::Instance().quickSetItemByItemID(_uilist_reward->TryAddListItem(), item->iItemID,
                                               {.countText = count > 0 ? std::to_string(count) : ""});
  _uilist_reward->EndTryAddListItem();
  _fx_ui_ectypefinish->ReplayParticle();
}

void uiectypefinish::stopCountdown() {
  _countdown.stop();
  _text_countdown->SetText(gameText("uiectypefinish_next"));
}

void uiectypefinish::goOn() {
  // Stopped first, so that the countdown can't run goOn a second time after a click.
  stopCountdown();
  if (const ZQEctypeManager& dungeon = ZQEctypeManager::Instance(); dungeon.isSingle())
    return leaveForChapterMap(dungeon.getCurEctypeID());
  const ZQCsvEctypeBaseInfo* here = advanceDungeon();
  if (!here) return SetShow(false);
  const auto* place = ZQCsvEctypechapteruiManager::Instance().getDataByPreConditionEctypeID(here->iUniqueID);
  // Without a following dungeon next is null, and the way leads back to the chapter map. Below
  // that check place can't be null, since next was found through it.
  const auto* next =
      place ? ZQCsvEctypeBaseInfoManager::Instance().getDataByUniqueID(place->iEnterID) : nullptr;
  if (!next) return leaveForChapterMap(here->iUniqueID);
  if (meetsEntryNeeds(*next)) startAsAdvised(*place);
}

void uiectypefinish::leaveForChapterMap(int finished) {
  // The hook has to be in place before the request to leave, as it belongs to the map change that
  // follows. It holds the id by value and needs nothing of this window.
  ZQOpenUIAction::Instance().setMapChangeFinishFunc([finished] { autoJumpNext(finished); });
  doLeave();
}

void uiectypefinish::autoJumpNext(int finished) {
  const auto& rows = ZQCsvEctypechapteruiManager::Instance().getDatas();
  // Looks for the entry that has the finished dungeon as its precondition: if 12 is finished and
  // an entry with precondition 12 enters 13, the chapter map opens at 13. Without such an entry it
  // opens at 12 itself.
  const auto next = std::ranges::find(rows, finished, &ZQCsvEctypechapterui::iPreConditionEctypeID);
  uiectypebattlemain::Instance().show(next == rows.end() ? finished : (*next)->iEnterID);
}

void uiectypefinish::onbutton_leave(const UIObject&) {
  stopCountdown();
  doLeave();
}

void uiectypefinish::doLeave() {
  // The countdown and both buttons can lead here, so requests are held at least five seconds
  // apart. A hidden window returns before it asks the throttle.
  if (!IsShow() || !_fSendFinishTime.atLeast(kLeaveInterval)) return;
  ZQEctypeManager& dungeon = ZQEctypeManager::Instance();
  if (dungeon.isSingle()) return dungeon.reqFinish();
  ZQActorEctype::Instance().reqLeaveEctype();
}

void uiectypefinish::onbutton_statistics(const UIObject&) { uiectypestatistics::Instance().SetShow(true); }

}  // namespace zq

/*
 * Shows one ranking at a time, chosen by a main and a sub label, with the player's own place apart
 * from it. The two labels lead to a table row, kept in _csv, whose type selects the entries in
 * ZQRanking and how cellsOf words them. Entries already held are shown at once; an empty list
 * requests its first page, and scrolling to the bottom requests more. refreshDetailByData then
 * lengthens the list, whose rows _fillRow fills by index. _rows has to match the entries held, as
 * the next page starts from it.
 */
#include "arena/uirank.h"

#include <algorithm>

#include "actor/ZQActorMain.h"
#include "arena/ZQCsvRanking.h"
#include "arena/ZQCsvRankingreward.h"
#include "arena/ZQRanking.h"
#include "arena/uirankreward.h"
#include "chat/ZQLinkManager.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "ectype/ZQCsvEctypechapterui.h"
#include "fashion/showTitleImage.h"
#include "network/protocol.enums.h"
#include "pet/PetViews.h"
#include "pet/ZQCsvPet.h"
#include "ui/Medals.h"
#include "ui/ZQOpenUIAction.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr double kPageInterval = 2;
constexpr int kDecoratedLabel = 4;
// The lists under the labels up to this one are of players.
constexpr int kLastPlayerLabel = 4;

ZQRanking& ranking() { return ZQRanking::Instance(); }
// For values known to fit an int, such as table IDs and titles; a larger one would lose its upper
// bits.
int narrow(const Int64& value) { return static_cast<int>(value.value()); }

// A pet missing from the table gives a visible "no csv" text with its ID instead of an empty cell.
// value3 is passed to petTitle only if the entry has it.
std::string petOf(const RankData& entry) {
  const auto* kind = ZQCsvPetManager::Instance().getDataByPetID(narrow(entry.value2()));
  if (!kind) return "no csv " + entry.value2().toString();
  return entry.has_value3() ? petTitle(narrow(entry.value3()), kind->strName) : kind->strName;
}

std::string dungeonOf(const RankData& entry) {
  const auto* row = ZQCsvEctypechapteruiManager::Instance().getDataByEnterID(narrow(entry.value1()));
  if (!row) return "no csv " + entry.value1().toString();
  return gameText("uirank_ectypeformat", gameText("ectype_difficulty" + std::to_string(row->iMode)),
                  row->iChapterID, row->iSectionID);
}

// What an entry says after its rank.
struct Cells {
  std::array<std::string, 3> texts;
  int title = 0;
};

// The meaning of an entry's values depends on the list: value2 is the second value shown for a
// league but the title for the fight power lists, and the level, arena and tower lists take the
// title from value3. The other lists keep title 0. An unknown kind gives empty cells.
Cells cellsOf(int kind, const RankData& entry) {
  const std::string text1 = defuse(entry.text1()), text2 = defuse(entry.text2());
  const std::string value1 = entry.value1().toString(), value2 = entry.value2().toString();
  switch (kind) {
    case ERankListType::eRankListType_Level:
    case ERankListType::eRankListType_Arena:
    case ERankListType::eRankListType_Tower:
      return {{text1, ZQCommon::getActorProfessionText(narrow(entry.value1())), value2},
              narrow(entry.value3())};
    case ERankListType::eRankListType_PetPower:
      return {{petOf(entry), text1, value1}};
    case ERankListType::eRankListType_WarriorFightPower:
    case ERankListType::eRankListType_AssassinFightPower:
    case ERankListType::eRankListType_MageFightPower:
    case ERankListType::eRankListType_PriestFightPower:
      return {{text1, text2, value1}, narrow(entry.value2())};
    case ERankListType::eRankListType_Fasion:
    case ERankListType::eRankListType_Manor:
    case ERankListType::eRankListType_Treasure:
    case ERankListType::eRankListType_PartnerPower:
      return {{text1, text2, value1}};
    case ERankListType::eRankListType_League:
      return {{text1, value1, value2}};
    case ERankListType::eRankListType_PopularityMale:
    case ERankListType::eRankListType_PopularityFemale:
    case ERankListType::eRankListType_TotalPopularityMale:
    case ERankListType::eRankListType_TotalPopularityFemale:
    case ERankListType::eRankListType_GenerousWeek:
    case ERankListType::eRankListType_GenerousTotal:
      return {{text1, value1, ""}};
    case ERankListType::eRankListType_SingleEctype:
      return {{text1, ZQCommon::getActorProfessionText(narrow(entry.value2())), dungeonOf(entry)}};
    default:
      return {};
  }
}

// The popularity lists are split by sex, so the player can never be placed in the other sex's
// list. refreshMyData uses this to hide the text about having no rank there.
bool canHoldMe(int kind) {
  const int sex = ZQActorMain::Instance().getSex();
  switch (kind) {
    case ERankListType::eRankListType_PopularityMale:
    case ERankListType::eRankListType_TotalPopularityMale:
      return sex == EActorSex::EActorSex_Male;
    case ERankListType::eRankListType_PopularityFemale:
    case ERankListType::eRankListType_TotalPopularityFemale:
      return sex == EActorSex::EActorSex_Female;
    default:
      return true;
  }
}

// Gives null when either label is unknown, so callers must test the result; find is used because
// operator[] would add an empty branch to the shared tree.
const ZQCsvRanking* rowOf(int mainLabel, int subLabel) {
  const auto main = ranking().dicRankTree.find(mainLabel);
  if (main == ranking().dicRankTree.end()) return nullptr;
  const auto sub = main->second.find(subLabel);
  return sub != main->second.end() ? sub->second : nullptr;
}

}  // namespace

void uirank::onInit() {
  _scrollview_rank->RegListener(UIConstants::EVENT_ScrollRectValueChanged,
                                [this](const UIEvent&) { _onScroll(); });
  onFillRow(_uilist_rank, [this](const UIObject& row, int index) { _fillRow(row, index); });
  ranking().init();
}

void uirank::show(int mainLabel, int subLabel) {
  _nMainType = mainLabel;
  _nSubType = subLabel;
  showOrRedraw();
}

void uirank::onShow() {
  ranking().checkReset();
  refresh();
}

void uirank::onHide() { ZQOpenUIAction::Instance().clearUIBack(); }

void uirank::onbutton_close(const UIObject& control) {
  // Going back has to come before the base class closes the window, because onHide clears the way
  // back.
  ZQOpenUIAction::Instance().doUIBack();
  uirankauto::onbutton_close(control);
}

void uirank::refresh() {
  if (!IsShow()) return;
  // Forgets the time of the last page request, so that the first scroll after a refresh need not
  // wait for the interval.
  _lastSendTime.clear();
  _showLabels();
  _showList();
}

// Empty while no table row matches the labels. Compared with a plain int, an empty optional is
// always unequal, which refreshDetailByData relies on.
std::optional<int> uirank::_kind() const { return _csv ? std::optional(_csv->iType) : std::nullopt; }

// ---- labels

void uirank::_showLabels() {
  // Setting a toggle on can call its handler. Without this flag the handler would run _choose,
  // which rebuilds the labels and sets the toggles again, and so on without end.
  isrefreshtype = true;
  _uilist_ranktype->IdleAllListItem();
  for (const auto& [mainLabel, lists] : ranking().dicRankTree) {
    // A main label is drawn from its list with sub label 1 and is left out if it has none. Only
    // the chosen main label is unfolded into its sub labels.
    const ZQCsvRanking* first = rowOf(mainLabel, 1);
    if (!first) continue;
    _addLabel(*first, true);
    if (mainLabel == _nMainType)
      for (const auto& [subLabel, row] : lists) _addLabel(*row, false);
  }
  _uilist_ranktype->SetListReposition(true);
  isrefreshtype = false;
}

void uirank::_addLabel(const ZQCsvRanking& row, bool isMain) {
  const UIObject item = _uilist_ranktype->AddMultiItem(isMain ? "template_maintype" : "template_subtype");
  item->FindChild(isMain ? "text_typemain" : "text_typesub")
      ->SetPureText(isMain ? row.strMainInfo : row.strSubInfo);
  item->FindChild(isMain ? "group_decorate" : "group_decoratesub")
      ->SetActive(row.iMainLabel == kDecoratedLabel);
  const UIObject toggle = item->FindChild("toggle_ranktype");
  // The handler keeps a reference to the table row, so the row has to outlive the label. A main
  // label carries the row of its first list, which a click therefore opens.
  onToggleOn(toggle, [this, &row] {
    if (!isrefreshtype) _choose(row);
  });
  toggle->SetToggleOn(isMain ? row.iMainLabel == _nMainType : row.iSubLabel == _nSubType);
}

void uirank::_choose(const ZQCsvRanking& row) {
  _nMainType = row.iMainLabel;
  _nSubType = row.iSubLabel;
  _showLabels();
  _showList();
}

// ---- the list

void uirank::_showList() {
  _csv = rowOf(_nMainType, _nSubType);
  _text_tips2->SetPureText(_csv ? _csv->strColumn2 : "");
  _text_tips3->SetPureText(_csv ? _csv->strColumn3 : "");
  _text_tips4->SetPureText(_csv ? _csv->strColumn4 : "");
  _uilist_rank->ScrollListToTop();
  // The count drops to 0 first and stays there while a list with no entries yet is being
  // requested; refreshDetailByData raises it when they arrive.
  _uilist_rank->SetListLoopModeCount(0);
  _rows = static_cast<int>(ranking().getEntries(_kind()).size());
  if (_rows > 0)
    _uilist_rank->SetListLoopModeCount(_rows);
  else if (_csv)
    ranking().reqRankList(_csv->iType, 0, PAGE_SIZE);
  refreshMyData();
}

// Entries for a list that is no longer chosen are ignored here; they are counted by _showList when
// that list is opened again. The own row is not redrawn, which is left to refreshMyData.
void uirank::refreshDetailByData(int added, int kind) {
  if (!IsShow() || kind != _kind()) return;
  _rows += added;
  _uilist_rank->SetListLoopModeCount(_rows);
  _uilist_rank->SetListReposition(true);
}

void uirank::_onScroll() {
  if (!IsShow() || !_csv) return;
  // The bottom is in view once the part of the list below the scrolled distance is shorter than
  // the viewport: with a height of 1000 scrolled by 700, the 300 left fit in a viewport of 400.
  const bool seesBottom = _scrollview_rank->GetHeight() > _uilist_rank->GetHeight() - _uilist_rank->GetPosY();
  if (!seesBottom || !_uilist_rank->IsListAtEnd()) return;
  // An unknown size counts as 0 and so stops any request. With 10 rows of 15, the next request
  // runs from 10 to min(19, 15) = 15. The interval is checked only when entries are still missing.
  const int size = ranking().getCount(_csv->iType).value_or(0);
  if (_rows < size && _lastSendTime.moreThan(kPageInterval))
    ranking().reqRankList(_csv->iType, _rows, std::min(_rows + PAGE_SIZE, size));
}

void uirank::_fillRow(const UIObject& row, int index) {
  const ZQRanking::Entries& entries = ranking().getEntries(_kind());
  // Rows count from 0 but entries are keyed by rank from 1, so row 0 looks for rank 1. A gap gives
  // an empty record, and the row then hides both of its buttons.
  const auto found = entries.find(index + 1);
  const RankData entry = found != entries.end() ? found->second : noRecord;
  setData({row->FindChild("text_info1"), row->FindChild("text_info2"), row->FindChild("text_info3"),
           row->FindChild("text_info4")},
          row->FindChild("image_honorarytitle"), entry);
  // Works on text_info1 as well, so it has to follow setData, which writes the rank there.
  showPlace(row, entry.rank(), "image_top", "text_info1");

  const UIObject check = row->FindChild("button_check");
  check->SetActive(static_cast<bool>(entry));
  // The entry is captured by value, since the click comes long after this call and the entries may
  // have changed by then.
  onClick(check, [this, entry] { _watch(entry); });

  const auto* reward =
      entry ? ZQCsvRankingrewardManager::Instance().getDataByRanktype_Ranking(_csv->iType, entry.rank())
            : nullptr;
  const UIObject button = row->FindChild("button_reward");
  button->SetActive(reward != nullptr);
  if (!reward) return;
  button->FindChild("image_reward")->SetSprite(reward->strIcon);
  onClick(button, [reward] { uirankreward::Instance().show(reward->iId); });
}

// The first column is the rank and the three cell texts fill the other columns in order. _csv is
// read only for a real entry, so an empty record can be drawn without a chosen list.
void uirank::setData(const Columns& columns, const UIObject& title, const RankData& entry) const {
  const Cells cells = entry ? cellsOf(_csv->iType, entry) : Cells();
  columns[0]->SetPureText(std::to_string(entry.rank()));
  for (std::size_t i = 0; i < cells.texts.size(); ++i) columns[i + 1]->SetPureText(cells.texts[i]);
  showTitleImage(title, cells.title);
}

// The pet list is tested first and opens the pet, even the player's own. Elsewhere only the player
// lists react, and not to the player's own entry.
void uirank::_watch(const RankData& entry) const {
  if (!_csv) return;
  const std::int64_t player = entry.id().value();
  if (_csv->iType == ERankListType::eRankListType_PetPower)
    ZQLinkManager::Instance().reqCatPlayerPet(player, entry.value4());
  else if (_csv->iMainLabel >= 1 && _csv->iMainLabel <= kLastPlayerLabel &&
           player != ZQActorMain::Instance().getID())
    ZQLinkManager::Instance().reqCatPlayerBaseInfo(player);
}

// There are three outcomes: a placed player sees their row, one who could be placed sees the
// no-rank text, and otherwise both are hidden.
void uirank::refreshMyData() {
  if (!IsShow()) return;
  const RankData mine = ranking().getMine(_kind());
  const bool placed = mine.rank() != 0;
  _group_playerinfo->SetActive(placed);
  _text_noranking->SetActive(!placed && _csv && canHoldMe(_csv->iType));
  if (placed)
    setData({_text_playerinfo1, _text_playerinfo2, _text_playerinfo3, _text_playerinfo4},
            _image_playerinfohonorarytitle, mine);
}

}  // namespace zq

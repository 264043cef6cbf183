/*
 * Shows the sub-stories of one story as rows with partner heads and bonuses, and beside them the
 * requirements of the chosen row. show() stores the story's ID, onShow() resets the choice and
 * builds the sorted rows, and the toggles then move the choice. _nChosenIndex is a position in
 * _csvList counted from 1, and _csvSub is the row found there, so the two are set together
 * whenever the list or the choice changes.
 */
#include "partner/uipartnerstoryattr.h"

#include "common/Format.h"
#include "common/sortByKey.h"
#include "core/ZQCommon.h"
#include "csvtable/Columns.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQCsvPartnerStory.h"
#include "partner/ZQPartnerStoryManager.h"
#include "partner/uipartnerstory.h"
#include "ui/AttributeRows.h"
#include "ui/listen.h"

namespace zq {
namespace {

constexpr int kHeads = 3;

void showHeads(const UIObject& item, const ZQCsvPartnerStory& row) {
  // The requirements and the partner IDs run in parallel: the entry at a place in one belongs to
  // the same place in the other.
  const auto requirements = ZQPartnerStoryData::getCsvRequirements(row);
  for (int place = 1; place <= kHeads; ++place) {
    const UIObject group = item->FindChild(formatText("group_partner%d", place));
    const auto* partner =
        ZQCsvPartnerManager::Instance().getDataByPartnerID(entryOf(row.listIPartnerID, place));
    group->SetActive(partner);
    // A place without a partner row has just had its group hidden, and there is no head to draw.
    if (!partner) continue;
    group->FindChild("image_partnerhead")->SetUIImage(partner->strHead);
    for (const char* image : {"image_partnerhead", "image_bg"})
      group->FindChild(image)->SetImageGray(!entryOf(requirements, place).met);
  }
}

void showBonuses(const UIObject& list, const ZQCsvPartnerStory& row) {
  for (const auto& [name, value] : bonusLines(row.listStrAttr, row.listIAttrValue)) {
    if (name.empty()) continue;
    // The table names the attribute, while its text, value format and icon are all looked up by
    // number.
    const int attribute = ZQCommon::getCharAttrByName(name);
    const UIObject line = list->TryAddListItem();
    line->FindChild("text_attr")
        ->SetPureText(ZQCommon::getCharAttrText(attribute) + " " +
                      ZQCommon::getAttrValueText(attribute, static_cast<double>(value), true));
    line->FindChild("image_attr")->SetUIImage(ZQCommon::getAttrIcon(attribute));
  }
  list->EndTryAddListItem();
}

}  // namespace

void uipartnerstoryattr::show(int storyId) {
  _nPartnerStoryID = storyId;
  showOrRedraw();
}

void uipartnerstoryattr::onShow() {
  // Must come before the refresh, which marks the toggle at this position and takes _csvSub from
  // it.
  _nChosenIndex = 1;
  refresh(true);
  uipartnerstory::Instance().SetShow(false);
}

void uipartnerstoryattr::sort() {
  // Cleared first, so that an unknown story leaves an empty list and not the rows of the one shown
  // before.
  _csvList.clear();
  if (const ZQPartnerStoryData* story = ZQPartnerStoryManager::Instance().getStoryByID(_nPartnerStoryID))
    _csvList = story->getCsvList();
  sortByKey(_csvList, [](const ZQCsvPartnerStory* row) {
    // False orders before true, so the sub-stories that can be activated come first, and within
    // each group the lower iSubID. With parts 1, 2 and 3 of which only 3 can be activated, the
    // order is 3, 1, 2.
    return std::pair(!ZQPartnerStoryData::getCanActive(*row), row->iSubID);
  });
}

void uipartnerstoryattr::refresh(bool sorted) {
  if (!IsShow()) return;
  // Since the choice is kept as a position, leaving the order alone keeps it on the same sub-story
  // after an unlock has changed what can be activated.
  if (sorted) sort();
  int position = 0;
  for (const ZQCsvPartnerStory* row : _csvList) fillRow(_uilist_story->TryAddListItem(), *row, ++position);
  _uilist_story->EndTryAddListItem();
  _csvSub = entryOf(_csvList, _nChosenIndex);
  refreshRequirement();
}

void uipartnerstoryattr::fillRow(const UIObject& item, const ZQCsvPartnerStory& row, int position) {
  item->FindChild("text_storyname")->SetPureText(row.strName);
  showHeads(item, row);
  showBonuses(item->FindChild("uilist_attr"), row);
  item->FindChild("image_active")
      ->SetActive(ZQPartnerStoryManager::Instance().getHadStory(row.iID, row.iSubID));
  const UIObject unlock = item->FindChild("button_unlock");
  unlock->SetActive(ZQPartnerStoryData::getCanActive(row));
  // The button carries the sub-story's own ID, which the request needs, and the toggle below
  // carries the row's position, which onToggleChosen() reads back.
  bindButton(unlock, row.iSubID, [this](int part) { onButtonUnlock(part); });
  setChoice(item->FindChild("toggle_chosen"), position == _nChosenIndex, position,
            [this](const UIObject& toggle) { onToggleChosen(toggle); });
}

void uipartnerstoryattr::refreshRequirement() {
  if (!IsShow() || !_csvSub) return;
  _text_storyname->SetPureText(_csvSub->strName);
  _text_storytips->SetText(_csvSub->strDescription);
  for (const auto& [name, text, met] : ZQPartnerStoryData::getCsvRequirements(*_csvSub)) {
    const UIObject item = _uilist_requirement->TryAddListItem();
    item->FindChild("text_partnername")->SetPureText(name);
    item->FindChild("text_donthave")->SetActive(!met);
    item->FindChild("text_requirement")->SetPureText(text);
  }
  _uilist_requirement->EndTryAddListItem();
}

void uipartnerstoryattr::onToggleChosen(const UIObject& toggle) {
  // The toggle that goes off also reports a change; only the one that goes on names the new
  // choice.
  if (!toggle->GetToggleOn()) return;
  _nChosenIndex = numberOf(toggle);
  _csvSub = entryOf(_csvList, _nChosenIndex);
  refreshRequirement();
}

void uipartnerstoryattr::onButtonUnlock(int part) {
  ZQPartnerStoryManager::Instance().reqPartnerUnlockStory(_nPartnerStoryID, part);
}

void uipartnerstoryattr::onbutton_close(const UIObject&) {
  SetShow(false);
  // onShow() has hidden the list of stories, so closing has to bring it back.
  uipartnerstory::Instance().SetShow(true);
}

}  // namespace zq

/*
 * Channel switches write straight to ZQChat, while a chosen exhibition stays a local selection
 * until the save button requests it. onShow copies what is worn into the selection fields; a touch
 * on a row schedules refreshPreview, which reads the toggles back into those fields, and they feed
 * both the preview and the save. refresh rebuilds the lists from the fields, so a touch still
 * pending has to be read first. kinds() lets the same loops serve all four decorations.
 */
#include "chat/uichatsetting.h"

#include "actor/ZQActorMain.h"
#include "chat/ChatRows.h"
#include "chat/ZQChat.h"
#include "chat/ZQCsvChatexhibition.h"
#include "core/ZQCommon.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"
#include "ui/ui.enums.h"

namespace zq {
namespace {

constexpr int kHeadFrame = EChatExhibitionType::eChatExhibitionType_headframe,
              kHead = EChatExhibitionType::eChatExhibitionType_headexpression,
              kBubble = EChatExhibitionType::eChatExhibitionType_bubble,
              kBullet = EChatExhibitionType::eChatExhibitionType_chatbullet;
constexpr int kChannels[] = {EChatChannel::EChatChannel_Stage,  EChatChannel::EChatChannel_Team,
                             EChatChannel::EChatChannel_Camp,   EChatChannel::EChatChannel_World,
                             EChatChannel::EChatChannel_League, EChatChannel::EChatChannel_Person,
                             EChatChannel::EChatChannel_Sys};
// Cuts kChannels down to Stage, Team, Camp, World and League for the voice switches, so a channel
// inserted among them would push another out of that list.
constexpr std::size_t kSpokenChannels = 5;  // the first of them

ZQChat& chat() { return ZQChat::Instance(); }
// Dereferences without a check, so kind has to be one for which chosen() has a value.
int worn(int kind) { return *chat().chatExhibition.chosen(kind); }
bool isLocked(int id) { return !chat().getUnlockedChatExhibitById(id); }
const ZQCsvChatexhibition* rowOf(int id) { return ZQCsvChatexhibitionManager::Instance().getDataById(id); }

std::string ownHead() {
  const ZQActorMain& player = ZQActorMain::Instance();
  return UIManager::Instance().getImageHeadExpression(player.getProfession(), player.getSex(),
                                                      player.getHeadExpression());
}

// An iSex of 0 fits both sexes; otherwise it is the player's value plus one. A player whose
// getSex() is 0 gets rows with 0 or 1, not those with 2.
bool suitsPlayer(const ZQCsvChatexhibition& head) {
  const ZQActorMain& player = ZQActorMain::Instance();
  return head.iProfession == player.getProfession() && (head.iSex == 0 || head.iSex == player.getSex() + 1);
}

// The member pointers let the show and voice lists share this code: isOn sets the toggle and set
// takes its changes. The listener copies channel and set, because it can run after this call has
// returned.
void fillSwitches(const UIObject& list, const std::string& toggleName, std::span<const int> channels,
                  bool (ZQChat::*isOn)(int) const, void (ZQChat::*set)(int, bool)) {
  for (const int channel : channels) {
    const UIObject item = list->TryAddListItem();
    item->FindChild("image")->SetUIImage(ZQCommon::getChatChannelBg(channel));
    item->FindChild("text_channelname")->SetPureText(ZQCommon::getChatChannelText(channel));
    const UIObject toggle = item->FindChild(toggleName);
    toggle->RegListener(UIConstants::EVENT_ToggleValueChanged,
                        [=](const UIEvent& event) { (chat().*set)(channel, event.control->GetToggleOn()); });
    toggle->SetToggleOn((chat().*isOn)(channel));
  }
  list->EndTryAddListItem();
}

void showDecorated(const UIObject& image, const UIObject& upper, int id, std::string_view defaultKey) {
  const ZQCsvChatexhibition* row = rowOf(id);
  image->SetUIImage(row ? row->strImage : gameText(defaultKey));
  showImageIfAny(upper, row ? row->strUpperimage : "");
}

// Searches from the end, so should the toggles of rows 1 and 4 both be on, the id of row 4 is
// returned. 0 means that none is on.
int selectedIn(const UIObject& list, const std::string& toggleName) {
  for (int i = list->GetListItemCount() - 1; i >= 0; --i)
    if (const UIObject toggle = list->GetListItemByIndex(i)->FindChild(toggleName); toggle->GetToggleOn())
      return numberOf(toggle);
  return 0;
}

}  // namespace

// selection is a reference to the dialog's own field, so writing through a const Kind in this
// temporary array still changes the field.
std::array<uichatsetting::Kind, 4> uichatsetting::kinds() {
  return {
      {{kHeadFrame, "headframe", _toggle_headframe, _group_headframe, _uilist_headframe, _nSelectHeadframeID},
       {kHead, "headexpression", _toggle_headexpression, _group_headexpression, _uilist_headexpression,
        _nSelectHeadexpressionID},
       {kBubble, "chatbubble", _toggle_chatbubble, _group_chatbubble, _uilist_chatbubble,
        _nSelectChatbubbleID},
       {kBullet, "chatbullet", _toggle_chatbullet, _group_chatbullet, _uilist_chatbullet,
        _nSelectChatbulletID}}};
}

void uichatsetting::onShow() {
  for (const Kind& kind : kinds()) kind.selection = worn(kind.type);
  refresh();
  refreshPreview();
}

void uichatsetting::onHide() {
  // Timer and flag are cleared together: with the flag left set, the refresh of the next onShow
  // would read the old toggles over the selections just copied from what is worn.
  _refreshTimer.stop();
  _previewPending = false;
  chat().saveSetting();
}

void uichatsetting::onTab(const UIObject& toggle) {
  if (toggle->GetToggleOn()) refresh();
}

void uichatsetting::refresh() {
  if (!IsShow()) return;
  // The fill would undo a touch that hasn't been read yet.
  if (_previewPending) refreshPreview();
  const bool channels = _toggle_channel->GetToggleOn();
  _group_channelsetting->SetActive(channels);
  _group_preview->SetActive(!channels);
  if (channels) {
    fillSwitches(_uilist_channelshow, "toggle_channelshow", kChannels, &ZQChat::isChannelShow,
                 &ZQChat::setChannelShow);
    fillSwitches(_uilist_channelvoice, "toggle_channelvoice", std::span(kChannels, kSpokenChannels),
                 &ZQChat::isVoiceShow, &ZQChat::setVoiceShow);
  }
  for (const Kind& kind : kinds()) {
    kind.group->SetActive(kind.tab->GetToggleOn());
    if (kind.tab->GetToggleOn()) fillExhibitions(kind);
  }
  // How to get the selection differs from tab to tab, and changes with what is unlocked.
  refreshPreviewSoon();
}

void uichatsetting::fillExhibitions(const Kind& kind) {
  for (const ZQCsvChatexhibition* row : ZQCsvChatexhibitionManager::Instance().getDataListByType(kind.type))
    if (kind.type != kHead || suitsPlayer(*row)) fillExhibition(kind.list->TryAddListItem(), kind, *row);
  kind.list->EndTryAddListItem();
}

void uichatsetting::fillExhibition(const UIObject& item, const Kind& kind, const ZQCsvChatexhibition& row) {
  const auto showImage = [&](const char* child, const std::string& name) {
    const UIObject image = item->FindChild(child);
    showImageIfAny(image, name);
    image->SetImageGray(isLocked(row.iId));
  };
  showImage("image_icon", row.strImage);
  if (kind.type == kHeadFrame) {
    showImage("image_head", ownHead());
    showImage("image_upperhead", row.strUpperimage);
  }
  if (kind.type == kBubble) showImage("image_upperbubble", row.strUpperimage);
  item->FindChild(std::string("text_") + kind.name)->SetPureText(row.strChatBubbleName);
  // This marks what is worn, the toggle below what is selected; the two differ while a choice is
  // unsaved.
  item->FindChild("image_current")->SetActive(row.iId == worn(kind.type));
  item->FindChild("text_validity")->SetPureText(chat().getValidityText(row.iId));
  const UIObject toggle = item->FindChild(std::string("toggle_") + kind.name);
  toggle->SetUserDataNumber(row.iId);
  toggle->SetToggleOn(row.iId == kind.selection);
  toggle->RegListener(UIConstants::EVENT_ToggleValueChanged,
                      [this](const UIEvent&) { refreshPreviewSoon(); });
}

void uichatsetting::refreshPreviewSoon() {
  // exchange sets the flag and returns its old value, so several toggle events before the timer
  // fires start it once.
  if (!std::exchange(_previewPending, true)) _refreshTimer.once(0, [this] { refreshPreview(); });
}

void uichatsetting::refreshPreview() {
  _refreshTimer.stop();
  _previewPending = false;
  if (!IsShow()) return;
  for (const Kind& kind : kinds()) {
    // The list of a hidden group may not have been filled yet, and reading it would then reset
    // that selection to 0.
    if (!kind.group->IsActive()) continue;
    kind.selection = selectedIn(kind.list, std::string("toggle_") + kind.name);
    const ZQCsvChatexhibition* row = rowOf(kind.selection);
    const bool locked = row && isLocked(row->iId);
    _group_info->SetActive(locked);
    if (locked) _text_info->SetText(row->strAccess);
  }
  showDecorated(_image_headframe, _image_upperhead, _nSelectHeadframeID, "uichat_default_imageheadframe");
  showDecorated(_image_chatbubble, _image_upperbubble, _nSelectChatbubbleID,
                "uichat_default_imagebubbleself");
  const ZQCsvChatexhibition* head = rowOf(_nSelectHeadexpressionID);
  _image_headexpression->SetUIImage(head ? head->strImage : ownHead());
}

void uichatsetting::onbutton_save(const UIObject&) {
  // A touch just before the save may still be waiting for the timer; without this the old
  // selection would be compared with what is worn.
  if (_previewPending) refreshPreview();
  bool asked = false;
  for (const Kind& kind : kinds()) {
    if (kind.selection == worn(kind.type)) continue;
    // 0 stands for no toggle on, which has no lock to check and is requested like any other
    // change.
    if (kind.selection != 0 && isLocked(kind.selection)) return notify("uichatsetting_savefail");
    // The request runs for each changed kind that gets here; with || a first success would skip
    // the later ones.
    asked |= chat().reqChooseChatExhibition(kind.type, kind.selection);
  }
  if (asked) notify("uichatsetting_save");
}

}  // namespace zq

/*
 * Puts together the look of a new role and sends it off with the name. _dicAvatar keeps an
 * Appearance for each pair of profession and sex, and avatar() picks that of the current pair, so
 * switching the sex does not lose the other look. Presets, random draws and single taps write
 * there, and refreshUIList and refreshActor read it back for the lists and the main actor. The
 * pieces and colours on offer come from the ZQCsvCreateRoleDiy row of the same pair.
 */
#include "login/uicreaterolediy.h"

#include "actor/ZQActorMain.h"
#include "actor/actor.enums.h"
#include "chat/ZQChat.h"
#include "common/Log.h"
#include "core/Random.h"
#include "core/ZQCommon.h"
#include "core/ZQGameString.h"
#include "fashion/ZQCsvFashion.h"
#include "fashion/ZQCsvFashionColor.h"
#include "host/CreateRole.h"
#include "login/RoleLook.h"
#include "login/ZQCreateRole.h"
#include "login/ZQCsvCreateRoleColor.h"
#include "login/ZQCsvCreateRoleDiy.h"
#include "login/uicreaterole.h"
#include "network/protocol.enums.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/ui.enums.h"
#include "ui/uinotification.h"

namespace zq {
namespace {
constexpr double MainListItemHeight = 105;
constexpr double ChildListHeight = 450;
// A colour set whose iIconColor has this value stands for the piece's own colour. It is shown with
// image_nocolorbg and never gets the image_choosecolor mark.
constexpr int OriginColorID = 999;
constexpr double kSexTime = 0.1;

void playDress() {
  ZQActorMain::Instance().playAnimation("dress", EAnimationPriority::High, EWrapMode::Once);
  ZQCreateRole::Instance().stopCREffect();
}
}  // namespace

void uicreaterolediy::onInit() {
  _toggle_male->RegListener(UIConstants::EVENT_PointerClick,
                            [this](const UIEvent&) { selectSex(EActorSex::EActorSex_Male); });
  _toggle_female->RegListener(UIConstants::EVENT_PointerClick,
                              [this](const UIEvent&) { selectSex(EActorSex::EActorSex_Female); });
  _image_drag->RegListener(UIConstants::EVENT_Drag, [](const UIEvent& drag) { CS_CRSetRoleDir(-drag.x); });
}

void uicreaterolediy::show(int profession, int sex, std::optional<std::string> manualName,
                           std::optional<std::string> autoName) {
  _iPro = profession;
  _iSex = sex;
  _strManuName = std::move(manualName);
  _strAutoName = std::move(autoName);
  // Filled only when empty, so choices outlast a trip back to the first screen; after clear() the
  // next show starts from the first presets again. A pair without a row gets an empty look.
  if (_dicAvatar.empty())
    for (int pro = 1; pro <= EProfessionIdx::EProfessionIdx_Max; ++pro)
      for (const int one : {EActorSex::EActorSex_Male, EActorSex::EActorSex_Female})
        _dicAvatar[{pro, one}] = presetAvatar(pro, one, 1);
  _fSelectSexTime.clear();
  SetShow(true);
}

void uicreaterolediy::onShow() {
  // Set before refreshAll, which opens the list at this part. Each showing therefore starts with
  // the cloth.
  _iSelectFashionPart = FashionPart::Fashion_Cloth;
  if (_strManuName) _inputfield_name->SetText(*_strManuName);
  if (_strAutoName) _inputfield_name->SetText(*_strAutoName);
  RoleLook::showSex(_toggle_male, _toggle_female, _iPro, _iSex);
  refreshAll();
}

const ZQCsvCreateRoleDiy* uicreaterolediy::row() const {
  return ZQCsvCreateRoleDiyManager::Instance().getDataByPro_Sex(_iPro, _iSex);
}

// Any part other than cloth, hair and face is treated as the emotion. The pointers lead into the
// row, so an Offer must not be used after the row is gone.
uicreaterolediy::Offer uicreaterolediy::offer(const ZQCsvCreateRoleDiy& row, int part) {
  switch (part) {
    case FashionPart::Fashion_Cloth:
      return {&row.listIClothID, &row.listStrClothColorID};
    case FashionPart::Fashion_Hair:
      return {&row.listIHairID, &row.listStrHairColorID};
    case FashionPart::Fashion_Face:
      return {&row.listIFacialID, &row.listStrFacialColorID};
    default:
      return {&row.listIEmotionID, nullptr};
  }
}

// An empty result means that the piece has no colours, either because the part has none or because
// no set was found for it. Callers then leave colorid unset.
std::vector<int> uicreaterolediy::colorsOf(const Offer& offer, int piece) {
  const std::string* sets = offer.colors ? RoleLook::colorSets(*offer.pieces, *offer.colors, piece) : nullptr;
  return sets ? RoleLook::ids(*sets) : std::vector<int>();
}

uicreaterolediy::Appearance uicreaterolediy::presetAvatar(int profession, int sex, int number) {
  const auto* row = ZQCsvCreateRoleDiyManager::Instance().getDataByPro_Sex(profession, sex);
  // Presets count from 1. An empty look tells the caller that there is no such row or preset.
  if (!row || number > static_cast<int>(row->listStrPresetFashion.size())) return {};
  auto ids = RoleLook::ids(row->listStrPresetFashion[number - 1]);
  // Missing ids become 0, so a preset always fills all four parts.
  ids.resize(4);
  Appearance look;
  // This order must match the order of the ids within a preset. The ids 12, 7 give cloth 12, hair
  // 7, emotion 0 and face 0, each with the first colour of its own set if there is one.
  const int parts[] = {FashionPart::Fashion_Cloth, FashionPart::Fashion_Hair, FashionPart::Fashion_Emotion,
                       FashionPart::Fashion_Face};
  for (std::size_t i = 0; i < ids.size(); ++i) {
    const auto colors = colorsOf(offer(*row, parts[i]), ids[i]);
    look[parts[i]] = {ids[i], colors.empty() ? std::nullopt : std::optional(colors.front())};
  }
  return look;
}

void uicreaterolediy::choosePreset(int number) {
  playDress();
  // A preset that does not exist keeps the present look, though the dressing animation still
  // plays.
  if (auto look = presetAvatar(_iPro, _iSex, number); !look.empty()) avatar() = std::move(look);
  refreshAll();
}

// A part without pieces to draw from keeps its choice.
void uicreaterolediy::onbutton_randomdiy(const UIObject&) {
  const auto* offered = row();
  if (!offered) return;
  const auto draw = [](const std::vector<int>& from) {
    // The list must not be empty, or the range would run from 0 to -1. Both uses below test for
    // that first.
    return from[randomInt(0, static_cast<int>(from.size()) - 1)];
  };
  for (const int part : {FashionPart::Fashion_Cloth, FashionPart::Fashion_Hair, FashionPart::Fashion_Emotion,
                         FashionPart::Fashion_Face}) {
    const Offer from = offer(*offered, part);
    if (from.pieces->empty()) continue;
    Choice choice{draw(*from.pieces), std::nullopt};
    // The colour is drawn after the piece, from the set that belongs to it, since a colour of
    // another piece might not be on offer here.
    if (const auto colors = colorsOf(from, choice.fashionid); !colors.empty()) choice.colorid = draw(colors);
    avatar()[part] = choice;
  }
  refreshAll();
}

void uicreaterolediy::refreshAll() {
  refreshUIList();
  refreshActor();
}

void uicreaterolediy::refreshUIList() {
  const auto* offered = row();
  if (!offered) return;
  const Offer from = offer(*offered, _iSelectFashionPart);
  // The map's [] adds a default Choice when the part is missing, so even an empty look can be read
  // here.
  const int worn = avatar()[_iSelectFashionPart].fashionid;
  // If the worn piece is not on offer, the list stays as it was drawn last. refreshAll still goes
  // on to the actor.
  if (std::find(from.pieces->begin(), from.pieces->end(), worn) == from.pieces->end()) return;

  for (int part = 1; part <= FashionPart::Fashion_Max; ++part) {
    const bool selected = part == _iSelectFashionPart;
    const UIObject item = _uilist_fashionlist->TryAddListItem();
    item->SetUserDataNumber(part);
    item->FindChild("text_fashiontype")->SetPureText(gameText("FashionPart" + std::to_string(part)));
    setChoice(item->FindChild("toggle_chosentype"), selected, part,
              [this](const UIObject& toggle) { choosePart(toggle); });
    const UIObject group = item->FindChild("group_fashions");
    group->SetActive(selected);
    // The open part is 105 + 450 = 555 high, a closed one 105.
    item->SetHeight(MainListItemHeight + (selected ? ChildListHeight : 0));
    if (!selected) continue;
    // Kept because chooseFashion and chooseColor later update the lists inside this group without
    // drawing the parts again.
    _selectGroup = group;
    refreshFashions(group, from);
    refreshColors(group, colorsOf(from, worn));
  }
  _uilist_fashionlist->EndTryAddListItem();
  _uilist_fashionlist->SetListReposition(true);
}

void uicreaterolediy::refreshFashions(const UIObject& group, const Offer& from) {
  const UIObject list = group->FindChild("uilist_fashion");
  const int worn = avatar()[_iSelectFashionPart].fashionid;
  for (const int id : *from.pieces) {
    const auto* fashion = ZQCsvFashionManager::Instance().getDataByID(id);
    if (!fashion) {
      // An id of 0 or less is skipped without a word; only a positive one that lacks its row is
      // logged.
      if (id > 0) print(formatText("fashionID : %d     fashionCsv : false", id));
      continue;
    }
    const UIObject item = list->TryAddListItem();
    item->SetUserDataNumber(id);
    item->FindChild("image_icon")->SetUIImage(fashion->strIcon);
    item->FindChild("image_equip")->SetActive(id == worn);
    setChoice(item->FindChild("toggle_chosen"), id == worn, id,
              [this](const UIObject& toggle) { chooseFashion(toggle); });
  }
  list->EndTryAddListItem();
}

void uicreaterolediy::refreshColors(const UIObject& group, const std::vector<int>& colors) {
  const UIObject list = group->FindChild("uilist_color");
  // A face's colour is never picked by hand.
  list->SetActive(_iSelectFashionPart != FashionPart::Fashion_Face);
  if (_iSelectFashionPart == FashionPart::Fashion_Face) return;
  // This may be unset. An id never equals an empty optional, so then no colour shows as chosen.
  const auto chosen = avatar()[_iSelectFashionPart].colorid;
  for (const int id : colors) {
    // Two tables lie between an id and its icon: the id finds the set, and the set's iIconColor
    // finds the row with strColor. If either is missing, the colour is left out of the list.
    const auto* set = ZQCsvCreateRoleColorManager::Instance().getDataByColorID(id);
    const auto* color = set ? ZQCsvFashionColorManager::Instance().getDataByID(set->iIconColor) : nullptr;
    if (!color) continue;
    const bool own = set->iIconColor == OriginColorID;
    const UIObject item = list->TryAddListItem();
    item->SetUserDataNumber(id);
    item->FindChild("image_icon")->SetColor(color->strColor);
    item->FindChild("image_nocolorbg")->SetActive(own);
    setChoice(item->FindChild("toggle_chosen"), id == chosen, id,
              [this](const UIObject& toggle) { chooseColor(toggle); });
    item->FindChild("image_choosecolor")->SetActive(!own && id == chosen);
  }
  list->EndTryAddListItem();
}

void uicreaterolediy::refreshActor() {
  if (!row()) return;
  // References into a std::map stay valid while entries are added, so look can be used throughout,
  // even where look[part] has to add a missing part.
  Appearance& look = avatar();
  const auto wear = [&](AvatarPiece worn, int part) {
    RoleLook::wear(worn, look[part].fashionid, look[part].colorid);
  };
  PlayerAvatar record;
  record.set_weapon(0);
  wear(record.mutable_cloth(), FashionPart::Fashion_Cloth);
  wear(record.mutable_hair(), FashionPart::Fashion_Hair);
  record.set_emotion(look[FashionPart::Fashion_Emotion].fashionid);
  wear(record.mutable_face(), FashionPart::Fashion_Face);
  ZQActorMain& actor = ZQActorMain::Instance();
  actor.setProfession(_iPro);
  actor.setSex(_iSex);
  actor.setFashionByPlayerAvatar(record);
}

void uicreaterolediy::choosePart(const UIObject& toggle) {
  const int part = numberOf(toggle);
  // Redrawing sets the toggle of the open part again. The comparison ends such a repeat here,
  // before it could start another redraw.
  if (!toggle->GetToggleOn() || part == _iSelectFashionPart) return;
  _iSelectFashionPart = part;
  refreshUIList();
}

void uicreaterolediy::chooseFashion(const UIObject& toggle) {
  const int id = numberOf(toggle), part = _iSelectFashionPart;
  // A reference, so the assignment below changes the stored look itself.
  Choice& choice = avatar()[part];
  const auto* offered = row();
  if (!offered || !toggle->GetToggleOn() || id == choice.fashionid) return;
  const auto colors = colorsOf(offer(*offered, part), id);
  // The old colour belonged to the old piece, so the new one starts with the first colour of its
  // own set, or with none.
  choice = {id, colors.empty() ? std::nullopt : std::optional(colors.front())};
  if (part == FashionPart::Fashion_Cloth || part == FashionPart::Fashion_Hair) playDress();
  const UIObject list = _selectGroup->FindChild("uilist_fashion");
  // The pieces on offer are the same as before, so only the image_equip marks move. The colours do
  // depend on the piece and are listed anew afterwards.
  for (int i = 0; i < list->GetListItemCount(); ++i) {
    const UIObject item = list->GetListItemByIndex(i);
    item->FindChild("image_equip")->SetActive(numberOf(item) == id);
  }
  refreshColors(_selectGroup, colors);
  refreshActor();
}

void uicreaterolediy::chooseColor(const UIObject& toggle) {
  const int id = numberOf(toggle);
  const UIObject list = _selectGroup->FindChild("uilist_color");
  UIObject mark;
  // The search ends at the first item with this id. The id must be in the list, because mark is
  // used below without a further test.
  for (int i = 0; i < list->GetListItemCount() && !mark; ++i) {
    const UIObject item = list->GetListItemByIndex(i);
    if (numberOf(item) == id) mark = item->FindChild("image_choosecolor");
  }
  // Switching a toggle off only removes its mark. The stored colour stays until another is
  // switched on.
  if (!toggle->GetToggleOn()) return mark->SetActive(false);
  Choice& choice = avatar()[_iSelectFashionPart];
  if (id == choice.colorid) return;
  choice.colorid = id;
  const auto* set = ZQCsvCreateRoleColorManager::Instance().getDataByColorID(id);
  // The piece's own colour gets no mark, just as in refreshColors.
  mark->SetActive(set && set->iIconColor != OriginColorID);
  refreshActor();
}

void uicreaterolediy::selectSex(int sex) {
  if (sex == _iSex || !_fSelectSexTime.moreThan(kSexTime)) return;
  // From here on row() and avatar() mean the other sex, so refreshAll brings back the look last
  // chosen for it. The random name is drawn for the new sex too.
  _iSex = sex;
  RoleLook::showSex(_toggle_male, _toggle_female, _iPro, _iSex);
  oninputfield_name(_inputfield_name);
  // A typed name is kept; only a drawn one is replaced.
  if (!_strManuName) onbutton_randomname({});
  ZQCreateRole::Instance().setParams(true, "");
  refreshAll();
}

void uicreaterolediy::oninputfield_name(const UIObject& field) {
  if (!RoleLook::hasNewName(field, _strManuName, _strAutoName)) return;
  _strManuName = ZQChat::Instance().maskWord(field->GetText());
  _strAutoName.reset();
  field->SetText(*_strManuName);
}

void uicreaterolediy::onbutton_randomname(const UIObject&) {
  const std::string name = ZQCommon::getRandomName(_iSex);
  if (name.empty()) return;
  _strAutoName = name;
  _strManuName.reset();
  _inputfield_name->SetText(name);
}

void uicreaterolediy::onbutton_create(const UIObject&) {
  oninputfield_name(_inputfield_name);
  // Read after waiting text has been taken in. With neither name set, this is empty and passes the
  // test for stars below.
  const std::string name = _strManuName ? *_strManuName : _strAutoName.value_or("");
  // Masked words leave stars behind.
  if (name.find('*') != std::string::npos)
    return uinotification::Instance().addText(gameText("name_forbidden"));
  std::vector<Choice> pieces;
  // The part is told by position alone: entry 0 is part 1, entry 1 is part 2. A part without a
  // choice goes along as a default Choice, so the later ones do not shift.
  for (int part = 1; part <= FashionPart::Fashion_Max; ++part) pieces.push_back(avatar()[part]);
  ZQLogin::Instance().reqCreateRole(name, _iPro, _iSex, pieces);
}

void uicreaterolediy::onbutton_back(const UIObject&) {
  // Takes in text still waiting in the field, so the first screen receives the name as last typed.
  oninputfield_name(_inputfield_name);
  CS_CRResetRoleDir();
  uicreaterole::Instance().show(_iPro, _iSex, _strManuName, _strAutoName);
  UIManager::Instance().onDlgClose(*this);
}

}  // namespace zq

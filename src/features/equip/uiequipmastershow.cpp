/*
 * Announces master levels one window at a time. show() displays the first kind and queues the
 * others in _next; closing the window feeds that queue back into show(), which does nothing once
 * it is empty. onShow() looks the level up itself, so a queued kind shows the level held when its
 * turn comes.
 */
#include "equip/uiequipmastershow.h"

#include "core/ZQGameString.h"
#include "equip/uibatchesofpromotion.h"

namespace zq {
namespace {

const char* titleKey(MasterKind kind) {
  if (kind == MasterKind::Strengthen) return "uiequipmastershow_strengthenlevel";
  return kind == MasterKind::Star ? "uiequipmastershow_starlevel" : "uiequipmastershow_gemlevel";
}

// Works on its own copy, so the caller's level keeps its values.
MasterLevel withoutValues(MasterLevel level) {
  for (AttributeLine& line : level.bonus) line.value = 0;
  return level;
}

}  // namespace

void uiequipmastershow::show(const std::vector<ShowType>& types) {
  if (types.empty()) return;
  if (!IsShow()) _next.clear();
  // A kind asked for again must not wait twice. With Gem and Star waiting, a call for Strengthen
  // and Gem shows Strengthen and leaves Gem, Star.
  std::erase_if(_next, [&](ShowType waiting) { return std::ranges::count(types, waiting) > 0; });
  _type = types.front();
  _next.insert(_next.begin(), types.begin() + 1, types.end());
  showOrRedraw();
}

void uiequipmastershow::onbutton_close(const UIObject&) {
  SetShow(false);
  // The exchange empties _next and passes a separate list; show() edits _next while it reads its
  // argument, so the two must not be the same vector.
  show(std::exchange(_next, {}));
}

void uiequipmastershow::onShow() {
  uibatchesofpromotion::Instance().SetShow(false);
  const int level = MasterLevel::reached(_type);
  _text_title->SetPureText(gameText(titleKey(_type), level));
  _image_strenthen->SetActive(_type == ShowType::Strengthen);
  _text_star->SetActive(_type == ShowType::Star);
  _image_gem->SetActive(_type == ShowType::Gem);
  _text_levelnew->SetPureText(gameText("uiequipmastershow_level", level));
  _text_levelold->SetPureText(gameText("uiequipmastershow_level", level - 1));
  _text_unlock->SetActive(_type != ShowType::Star);

  const auto now = MasterLevel::find(_type, std::max(level, 1));
  if (!now) return;
  if (_type == ShowType::Strengthen)
    _text_unlock->SetText(
        gameText("uiequipmastershow_nextstrengthenlevel", now->needPartCount, now->needLevel));
  if (_type == ShowType::Gem)
    _text_unlock->SetText(gameText("uiequipmastershow_nextgemlevel", now->needScore));
  // Where the level before has no row, the old column lists the same attributes at 0, so both
  // columns keep matching lines.
  MasterLevel::find(_type, level - 1).value_or(withoutValues(*now)).fillList(_uilist_proold);
  now->fillList(_uilist_pronew);
}

}  // namespace zq

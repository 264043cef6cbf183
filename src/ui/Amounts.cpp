/*
 * Colours amounts by whether they suffice; ownedOfNeeded builds the text and leaves the choice of
 * colour to colorIfShort.
 */
#include "ui/Amounts.h"

#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "ui/UIManager.h"

namespace zq {

std::string colorIfShort(std::string_view text, bool isShort, ShortColor color) {
  // Handled first because this mode colours both cases; the others leave a sufficient amount as
  // plain text.
  if (color == ShortColor::RedOrWhite) {
    const ZQConfig& config = ZQConfig::Instance();
    return UIManager::getColorString(text, isShort ? config.strColorRed : config.strColorWhite);
  }
  if (!isShort) return std::string(text);
  if (color == ShortColor::Red) return UIManager::getColorString(text, ZQConfig::Instance().strColorRed);
  if (color == ShortColor::Quality) return UIManager::getColorString(text, gameText("QualityColor6"));
  return UIManager::getColorString(text, ZQCommon::LackMaterialColor);
}

std::string ownedOfNeeded(std::int64_t owned, std::int64_t needed, ShortColor color) {
  // Having exactly enough isn't short: 5/5 passes, 4/5 is coloured.
  return colorIfShort(formatText("%d/%d", owned, needed), owned < needed, color);
}

}  // namespace zq

/*
 * Fills a row with another player's name, level and head. showPlayer() adds the texts and leaves
 * the pictures to showPlayerHead(), which in turn leaves the frame and its ornament to
 * showHeadFrame().
 */
#include "ui/PlayerHead.h"

#include "common/Text.h"
#include "ui/UIManager.h"

namespace zq {

void showHeadFrame(const UIObject& frame, const UIObject& ornament, int headFrame) {
  const auto [image, upper] = UIManager::Instance().getImageHeadFrame(headFrame);
  frame->SetUIImage(image);
  // Set both ways, so that a row filled before doesn't keep the last player's ornament.
  ornament->SetActive(!upper.empty());
  if (!upper.empty()) ornament->SetUIImage(upper);
}

void showPlayerHead(const UIObject& row, const PlayerCard& player, bool online) {
  const UIObject icon = row->FindChild("image_icon"), frame = row->FindChild("image_headbg"),
                 ornament = row->FindChild("image_upperhead");
  icon->SetUIImage(
      UIManager::Instance().getImageHeadExpression(player.profession, player.sex, player.headExpression));
  showHeadFrame(frame, ornament, player.headFrame);
  // Grey is also taken back here when the row now holds someone online.
  for (const UIObject& image : {icon, frame, ornament}) image->SetImageGray(!online);
}

void showPlayer(const UIObject& row, const PlayerCard& player, bool online) {
  row->FindChild("text_name")->SetPureText(defuse(player.name));
  row->FindChild("text_level")->SetPureText(std::to_string(player.level));
  showPlayerHead(row, player, online);
}

}  // namespace zq

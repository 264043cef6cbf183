// Picks an animation to show over the player's head.
#pragma once

#include "chat/uiheadexpressionchooseauto.h"

namespace zq {

struct ZQCsvChatexhibition;

class uiheadexpressionchoose final : public uiheadexpressionchooseauto<uiheadexpressionchoose> {
 public:
  void onShow() override;

 private:
  void onInit() override;
  void fill(const UIObject& item, const ZQCsvChatexhibition& row);
  void pick(const ZQCsvChatexhibition& row);

  std::vector<const ZQCsvChatexhibition*> _rows;
};

}  // namespace zq

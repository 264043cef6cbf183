// The switches of the channels, and the exhibitions that decorate the player's lines.
#pragma once

#include <array>

#include "chat/uichatsettingauto.h"
#include "common/Timer.h"

namespace zq {

struct ZQCsvChatexhibition;

class uichatsetting final : public uichatsettingauto<uichatsetting> {
 public:
  void onShow() override;
  void onHide() override;
  void refresh();

 private:
  // One of the four kinds that are worn.
  struct Kind {
    int type;
    const char* name;  // in the names of its rows' controls
    UIObject tab, group, list;
    int& selection;
  };
  // In the order in which they are saved.
  std::array<Kind, 4> kinds();

  void onbutton_save(const UIObject&) override;
  void onbutton_close(const UIObject&) override { SetShow(false); }
  void ontoggle_channel(const UIObject& toggle) override { onTab(toggle); }
  void ontoggle_exhibition(const UIObject& toggle) override { onTab(toggle); }
  void ontoggle_chatbubble(const UIObject& toggle) override { onTab(toggle); }
  void ontoggle_headframe(const UIObject& toggle) override { onTab(toggle); }
  void ontoggle_headexpression(const UIObject& toggle) override { onTab(toggle); }
  void ontoggle_chatbullet(const UIObject& toggle) override { onTab(toggle); }

  void onTab(const UIObject& toggle);
  void fillExhibitions(const Kind& kind);
  void fillExhibition(const UIObject& item, const Kind& kind, const ZQCsvChatexhibition& row);
  // One toggle goes off as another goes on: they are read when they have settled.
  void refreshPreviewSoon();
  void refreshPreview();

  int _nSelectHeadframeID = 0, _nSelectHeadexpressionID = 0, _nSelectChatbubbleID = 0,
      _nSelectChatbulletID = 0;
  bool _previewPending = false;
  Timer _refreshTimer;
};

}  // namespace zq

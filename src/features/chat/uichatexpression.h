// Picks what goes into a chat input: an expression, a link or a custom emoticon. It knows nothing of the
// input.
#pragma once

#include <functional>
#include <optional>

#include "chat/ChatLink.h"
#include "chat/uichatexpressionauto.h"
#include "ui/Pager.h"

namespace zq {

enum class EChatExpression { Item = 1, Expression, Task, Pet, Coord, Emoticon };

class uichatexpression final : public uichatexpressionauto<uichatexpression> {
 public:
  static constexpr int PAGESIZE_Expression = 33, PAGESIZE_Item = 33, PAGESIZE_Pet = 6, PAGESIZE_Task = 10,
                       PAGESIZE_Emoticon = 14;
  // Both answer whether they took it; one that refuses has told the player why.
  using OnLink = std::function<bool(const ChatPick&)>;
  using OnEmoticon = std::function<bool(int id, const std::string& word)>;

  void show(OnLink onLink, bool expressionsOnly = false, OnEmoticon onEmoticon = nullptr);
  void onShow() override { refresh(); }
  void refresh();
  void refreshEmoticon();

  EChatExpression echatexpression = EChatExpression::Expression;

 private:
  void onInit() override { _nPageIndex = 1; }
  void onbutton_previous(const UIObject&) override { turn(-1); }
  void onbutton_next(const UIObject&) override { turn(1); }
  void onbutton_emoticon_manage(const UIObject&) override;
  void onbutton_emoticon_create(const UIObject&) override;
  void ontoggle_expression(const UIObject& toggle) override { onTab(toggle, EChatExpression::Expression); }
  void ontoggle_emoticon(const UIObject& toggle) override { onTab(toggle, EChatExpression::Emoticon); }
  void ontoggle_item(const UIObject& toggle) override { onTab(toggle, EChatExpression::Item); }
  void ontoggle_pet(const UIObject& toggle) override { onTab(toggle, EChatExpression::Pet); }
  void ontoggle_task(const UIObject& toggle) override { onTab(toggle, EChatExpression::Task); }
  void ontoggle_coord(const UIObject& toggle) override;

  void onTab(const UIObject& toggle, EChatExpression tab);
  void turn(int pages);
  // Shows a tab's list if it is the current one, and says so.
  bool showList(const UIObject& list, EChatExpression tab) const;
  // The current page, brought within those that there are.
  Pager pageOf(std::size_t entries, int pageSize);
  void refreshTabs();
  void refreshExpression();
  void refreshItem();
  void refreshPet();
  void refreshTask();
  void pickLink(const std::optional<ChatLink>& link);

  int _nPageIndex = 1;
  OnLink _funcCallback;
  OnEmoticon _funcEmoticonCallback;
  bool _bEmotiononly = false;
  bool _settingTabs = false;
};

}  // namespace zq

// One custom emoticon: the player's own can be liked or deleted, another's can be saved.
#pragma once

#include "chat/ZQChat.h"
#include "chat/uiemoticonshowauto.h"

namespace zq {

class uiemoticonshow final : public uiemoticonshowauto<uiemoticonshow> {
 public:
  void show(const Emoticon& entry);
  void onShow() override;

 private:
  void onbutton_save(const UIObject&) override;
  void onbutton_like(const UIObject&) override { operate(ZQChat::Like); }
  void onbutton_delete(const UIObject&) override { operate(ZQChat::Delete); }
  void operate(ZQChat::EBagOperation operation);

  Emoticon _data;
};

}  // namespace zq

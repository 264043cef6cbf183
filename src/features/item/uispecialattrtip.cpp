/*
 * Keeps both attributes and their values in fields, because onShow, which writes the texts, takes
 * no arguments; show must therefore store them before it calls showOrRedraw.
 */
#include "item/uispecialattrtip.h"

#include "core/ZQCommon.h"

namespace zq {

void uispecialattrtip::show(int attr1, double value1, int attr2, double value2) {
  _attr1Type = attr1;
  _attr1Val = value1;
  _attr2Type = attr2;
  _attr2Val = value2;
  showOrRedraw();
}

void uispecialattrtip::onShow() {
  _text_speicalattr1->SetPureText(ZQCommon::getCharAttrText(_attr1Type));
  _text_speicalattrvalue1->SetPureText(ZQCommon::getAttrValueText(_attr1Type, _attr1Val));
  _text_speicalattr2->SetPureText(ZQCommon::getCharAttrText(_attr2Type));
  _text_speicalattrvalue2->SetPureText(ZQCommon::getAttrValueText(_attr2Type, _attr2Val));
}

}  // namespace zq

/*
 * Fills the controls of one award, which it finds by name through the caller's function, so that
 * different windows can share it. Item and name come first, then the one group of the award's type
 * with its text.
 */
#include "manor/ManorAwardView.h"

#include "core/ZQCommon.h"
#include "manor/ZQCsvManoraward.h"
#include "manor/manor.enums.h"
#include "ui/ItemCells.h"

namespace zq {

void drawManorAward(const ZQCsvManoraward& award,
                    const std::function<UIObject(const std::string& name)>& control) {
  fillItemCell(control("group_item"), award.iID, 1);
  control("text_name")->SetPureText(award.strName);
  // A type that is none of these three hides all the groups, and the switch then fills in nothing.
  for (const int type : {EManorAwardType::Money, EManorAwardType::LockGold, EManorAwardType::Attribute})
    control("group_awardtype" + std::to_string(type))->SetActive(type == award.iAwardType);
  switch (award.iAwardType) {
    case EManorAwardType::Money:
      return control("text_moneynum")->SetPureText(std::to_string(award.iAttrValue));
    case EManorAwardType::LockGold:
      return control("text_lockgoldnum")->SetPureText(std::to_string(award.iAttrValue));
    case EManorAwardType::Attribute:
      control("text_attrname")->SetPureText(ZQCommon::getCharAttrText(award.strAttrType));
      return control("text_attrvalue")
          ->SetPureText(ZQCommon::getAttrValueText(award.strAttrType, award.iAttrValue, true));
  }
}

}  // namespace zq

/*
 * Shows a partner from its table row, with the skill panel opened and hidden alongside.
 * showByPartnerID stores the id and the list to browse, then draws; the source and voice buttons
 * look the row up by that id and do nothing without one.
 */
#include "partner/uipartneractor.h"

#include "core/ZQCommon.h"
#include "item/uiitemsource.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerManager.h"
#include "partner/uipartnermain.h"
#include "partner/uipartnermylist.h"
#include "partner/uipartnerskill.h"
#include "ui/UIManager.h"
#include "world/ZQSceneManager.h"

namespace zq {

void uipartneractor::showByPartnerID(int partnerID, std::vector<const ZQCsvPartner*> list) {
  _nPartnerID = partnerID;
  _listPartner = std::move(list);
  showOrRedraw();
  uipartnerskill::Instance().showByPartnerID(partnerID);
}

void uipartneractor::onHide() { uipartnerskill::Instance().SetShow(false); }

const ZQCsvPartner* uipartneractor::row() const {
  return ZQCsvPartnerManager::Instance().getDataByPartnerID(_nPartnerID);
}

void uipartneractor::refresh() {
  if (!IsShow() || !row()) return;
  // The quality follows from the star and profession in the row, as there is no owned partner to
  // ask.
  const int quality = ZQPartnerManager::Instance().getQuality(row()->iStar, row()->iPartnerProfession);
  _text_partnername->SetPureText(row()->strPartnerName);
  _image_namebg->SetUIImage(ZQCommon::getPartnerNameBgIcon(quality));
  showPartnerKind(*this, *row(), quality);
  showPartnerModel(_uiactor, *row());
}

void uipartneractor::browse(int step) {
  // The list goes in as a copy, which is then moved back into _listPartner, so the next step
  // browses the same partners. Without a neighbour nothing changes.
  if (const ZQCsvPartner* next = uipartnermylist::neighbourOf(_listPartner, _nPartnerID, step))
    showByPartnerID(next->iPartnerID, _listPartner);
}

void uipartneractor::onbutton_source(const UIObject& button) {
  if (!row()) return;
  UIManager::Instance().addPopup(uiitemsource::Instance(), button);
  uiitemsource::Instance().show(row()->iSoulStone);
}

void uipartneractor::onbutton_voice(const UIObject&) {
  if (row()) ZQSceneManager::Instance().playNpcVoice(row()->strVoice);
}

void uipartneractor::onbutton_close(const UIObject&) {
  SetShow(false);
  uipartnermain::Instance().show(EPartnerMain::List);
}

}  // namespace zq

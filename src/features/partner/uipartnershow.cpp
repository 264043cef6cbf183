/*
 * Plays a queue of partners, one for each call of update. show and showByMsg both go through
 * start, which begins a new queue or adds to the one on show; update moves on, and past the last
 * entry finish hides the dialog and runs the callback.
 */
#include "partner/uipartnershow.h"

#include "core/ZQCommon.h"
#include "csvtable/Columns.h"
#include "host/Effects.h"
#include "partner/PartnerViews.h"
#include "partner/ZQCsvPartner.h"
#include "partner/ZQPartnerLottery.h"

namespace zq {
namespace {
constexpr int kGreatTalent = 3;
}

void uipartnershow::show(int partnerID, std::function<void()> callback) {
  start({partnerID}, std::move(callback));
}

bool uipartnershow::showByMsg(std::function<void()> callback) {
  return start(ZQPartnerLottery::Instance().getResult().partners, std::move(callback));
}

// While it shows already, these follow those that the player hasn't seen yet.
bool uipartnershow::start(const std::vector<int>& partners, std::function<void()> callback) {
  std::vector<const ZQCsvPartner*> rows;
  for (const int id : partners)
    if (const auto* row = ZQCsvPartnerManager::Instance().getDataByPartnerID(id)) rows.push_back(row);
  // Nothing is shown and the callback is dropped uncalled, so a caller that gets false must carry
  // on by itself.
  if (rows.empty()) return false;
  if (IsShow()) {
    _button_skip->SetActive(true);
  } else {
    _showList.clear();
    // update raises the index before reading, so the first entry is number 1.
    _showIndex = 0;
    _callback = nullptr;
  }
  _showList.insert(_showList.end(), rows.begin(), rows.end());
  // One callback is kept: a new one replaces that of the queue on show, an empty one leaves it.
  if (callback) _callback = std::move(callback);
  SetShow(true);
  return true;
}

void uipartnershow::onShow() {
  // Forgets the voice of an earlier showing, so the first update has none to stop.
  _nSoundID.reset();
  update();
  _button_skip->SetActive(_showList.size() > 1);
}

void uipartnershow::update() {
  const ZQCsvPartner* row = entryOf(_showList, ++_showIndex);
  if (!row) return finish();
  GetSelfDlg()->PlayAnimator("ui_uipartnershow");
  const std::string talent = ZQCommon::getPartnerTalent(row->iIntelligence);
  _image_talent->SetUIImage(talent);
  _image_talentbig->SetUIImage(talent);
  _image_bgbig->SetActive(row->iIntelligence >= kGreatTalent);
  _text_partnername->SetPureText(row->strPartnerName);
  dressPartner(_uiactor_partner, *row);
  _fx_show->ReplayParticle();
  if (_nSoundID) CS_StopSound(*_nSoundID);
  _nSoundID = CS_PlaySound(row->strVoice);
}

void uipartnershow::finish() {
  SetShow(false);
  // Taken out before it runs, so that a callback which starts another showing can store its own.
  if (const auto callback = std::exchange(_callback, nullptr)) callback();
}

}  // namespace zq

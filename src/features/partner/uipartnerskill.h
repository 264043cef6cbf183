// A partner's skills and specialities; those that its star hasn't unlocked name the quality that will.
#pragma once

#include "partner/uipartnerskillauto.h"

namespace zq {

class ZQPartnerData;
struct ZQCsvPartner;
struct ZQCsvPartnerStar;

class uipartnerskill final : public uipartnerskillauto<uipartnerskill> {
 public:
  void showByPartnerData(const ZQPartnerData& partner);
  // With nothing marked as locked.
  void showByPartnerID(int partnerID);
  void refresh();

  void onShow() override { refresh(); }

 private:
  const ZQCsvPartner* _showCsv = nullptr;
  const ZQCsvPartnerStar* _showStarCsv = nullptr;
};

}  // namespace zq

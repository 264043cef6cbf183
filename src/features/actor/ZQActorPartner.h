// A partner that fights beside a player.
#pragma once

#include "actor/ZQActor.h"
#include "ai/ZQPartnerAI.h"
#include "ai/ZQThreatList.h"

struct ZQCsvPartner;

class ZQActorPartner final : public ZQActor {
 public:
  ZQActorPartner();
  void reset() override;
  int getType() const override { return EActorType::Partner; }
  ZQMonsterAI* getActorAI() const override { return _ai.get(); }
  ZQThreatList* getThreatList() const override { return &_threatList; }
  void setCsvID(int id) override;
  void refreshProperty(bool force = false) override;
  void initAttrs() override;
  void update() override;

  const ZQCsvPartner* getDataCsv() const { return _csv; }
  int getStarNum() const { return _starNum; }
  void setStarNum(int count) { _starNum = count; }
  int getQuality() const;
  int getPartnerElement() const;
  void initAI();

 private:
  const ZQCsvPartner* _csv = nullptr;
  std::unique_ptr<ZQPartnerAI> _ai;
  mutable ZQThreatList _threatList;
  int _starNum = 0;
  bool _hasInitAI = false;
};

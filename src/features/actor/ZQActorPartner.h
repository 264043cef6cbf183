// A partner that fights beside a player.
#pragma once

#include "actor/ZQActor.h"
#include "ai/ZQPartnerAI.h"
#include "ai/ZQThreatList.h"

namespace zq {

struct ZQCsvPartner;

class ZQActorPartner final : public ZQActor {
 public:
  ZQActorPartner();
  void reset() override;
  int getType() const override { return EActorType::Partner; }
  ZQMonsterAI* getActorAI() const override { return _actorAI.get(); }
  ZQThreatList* getThreatList() const override { return &_threatList; }
  void setCsvID(int id) override;
  void refreshProperty(bool force = false) override;
  void initAttrs() override;
  void update() override;

  const ZQCsvPartner* getDataCsv() const { return _dataCsv; }
  int getStarNum() const { return _iStarNum; }
  void setStarNum(int count) { _iStarNum = count; }
  int getQuality() const;
  int getPartnerElement() const;
  void initAI();

 private:
  const ZQCsvPartner* _dataCsv = nullptr;
  // Built with a reference to this actor, and kept for its whole life: reset clears its state but
  // doesn't replace it.
  std::unique_ptr<ZQPartnerAI> _actorAI;
  // Mutable because the const getThreatList hands out a pointer that can be written through.
  mutable ZQThreatList _threatList;
  // Feeds getQuality, which works the quality out anew on each call.
  int _iStarNum = 0;
  bool _bHasInitAI = false;
};

}  // namespace zq

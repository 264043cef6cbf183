// The rules by which the client itself puts a buff on an actor.
#pragma once

#include <unordered_map>

#include "common/Singleton.h"
#include "skill/StatusRules.h"

namespace zq {

class ZQActor;

class ZQBuffManager final : public Singleton<ZQBuffManager> {
 public:
  // Whether it was added, stacked, renewed or turned into another.
  bool addBuff(ZQActor& caster, int status, int level, ZQActor& target);
  void removeBuff(ZQActor& actor, int status);
  // By EResistType: what the one hit holds against a buff, and what its caster breaks through.
  double getResistanceValue(const ZQActor* actor, int resistType) const;
  double getAntiResistValue(const ZQActor* actor, int resistType) const;
  const StatusRules& getRules(const ZQCsvStatus& row);

  // While one lives, hits are this buff's and its caster's. Effects nest: the outer one's come back after it.
  class [[nodiscard]] ResultData {
   public:
    ResultData(const ZQCsvStatus& row, ZQActor* caster);
    ~ResultData();
    ResultData(const ResultData&) = delete;

   private:
    const ZQCsvStatus* _outerRow;
    ZQActor* _outerCaster;
  };
  const ZQCsvStatus* getResultBuffCsv() const { return _resultBuffCsv; }
  ZQActor* getResultCaster() const { return _resultCaster; }

 private:
  bool isRefused(const ZQCsvStatus& row, const ZQActor& target) const;

  ZQActor* _resultCaster = nullptr;
  const ZQCsvStatus* _resultBuffCsv = nullptr;
  std::unordered_map<const ZQCsvStatus*, StatusRules> _rules;
};

}  // namespace zq

// A pet: the player's own runs its AI, another player's trails its owner.
#pragma once

#include "actor/ZQActor.h"
#include "ai/ZQPetAI.h"
#include "ai/ZQThreatList.h"
#include "core/Throttle.h"

namespace zq {

struct ZQCsvPet;

class ZQActorPet final : public ZQActor {
 public:
  ZQActorPet();
  void reset() override;
  int getType() const override { return EActorType::Pet; }
  // Other players' pets have this object too, although update runs it for the player's own only.
  ZQMonsterAI* getActorAI() const override { return _actorAI.get(); }
  ZQThreatList* getThreatList() const override { return &_threatList; }
  void setCsvID(int id) override;
  void refreshProperty(bool force = false) override;
  void update() override;
  // Only the player's own pet shows bubbles.
  void addChatBubble(const std::string& text, std::optional<double> seconds, bool pet) override;

  const ZQCsvPet* getDataCsv() const { return _dataCsv; }
  int getQuality() const { return _nQuality; }
  void setQuality(int quality) { _nQuality = quality; }
  int getStrengthLvl() const { return _nStrengthLvl; }
  void setStrengthLvl(int level) { _nStrengthLvl = level; }
  int getStarNum() const { return _nStarNum; }
  void setStarNum(int count) { _nStarNum = count; }
  int getSeniority() const { return _nSeniority; }
  void setSeniority(int seniority) { _nSeniority = seniority; }

  void addThreatID(std::int64_t monster) { _threatList.add(monster); }
  void setSkills(std::vector<int> ids, std::vector<int> levels);
  // Counting from 1; 0 without skills.
  int getSkillID(int index) const;
  int getSkillLevel(int index) const;
  // Also the highest index for which getSkillID finds an entry.
  int getSkillCount() const { return static_cast<int>(_skillIDs.size()); }
  void onActorPetState(int state);
  void initAI();

 private:
  // Compared anew on each call, so a change of owner takes effect at the next update.
  bool isMine() const;
  void follow();

  const ZQCsvPet* _dataCsv = nullptr;
  std::unique_ptr<ZQPetAI> _actorAI;
  // Mutable so that the const getThreatList can return a pointer to it that allows changes.
  mutable ZQThreatList _threatList;
  // Parallel lists: the entries at position 0 of both belong to skill index 1.
  std::vector<int> _skillIDs, _skillLevels;
  bool _bHasInitAI = false;
  // Paces follow, and so matters only for pets of other players.
  Throttle _fFollowTime;
  // Stored values only; setting one refreshes neither the model nor the attributes.
  int _nQuality = 0, _nStrengthLvl = 0, _nStarNum = 0, _nSeniority = 0;
};

}  // namespace zq

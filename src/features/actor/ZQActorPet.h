// A pet: the player's own runs its AI, another player's trails its owner.
#pragma once

#include "actor/ZQActor.h"
#include "ai/ZQPetAI.h"
#include "ai/ZQThreatList.h"

struct ZQCsvPet;

class ZQActorPet final : public ZQActor {
 public:
  ZQActorPet();
  void reset() override;
  int getType() const override { return EActorType::Pet; }
  ZQMonsterAI* getActorAI() const override { return _ai.get(); }
  ZQThreatList* getThreatList() const override { return &_threatList; }
  void setCsvID(int id) override;
  void refreshProperty(bool force = false) override;
  void update() override;
  // Only the player's own pet shows bubbles.
  void addChatBubble(const std::string& text, std::optional<double> seconds, bool pet) override;

  const ZQCsvPet* getDataCsv() const { return _csv; }
  int getQuality() const { return _quality; }
  void setQuality(int quality) { _quality = quality; }
  int getStrengthLvl() const { return _strengthLvl; }
  void setStrengthLvl(int level) { _strengthLvl = level; }
  int getStarNum() const { return _starNum; }
  void setStarNum(int count) { _starNum = count; }
  int getSeniority() const { return _seniority; }
  void setSeniority(int seniority) { _seniority = seniority; }

  void addThreatID(std::int64_t monster) { _threatList.add(monster); }
  void setSkills(std::vector<int> ids, std::vector<int> levels);
  // Counting from 1; 0 without skills.
  int getSkillID(int index) const;
  int getSkillLevel(int index) const;
  int getSkillCount() const { return static_cast<int>(_skillIDs.size()); }
  void onActorPetState(int state);
  void initAI();

 private:
  bool isMine() const;
  void follow();

  const ZQCsvPet* _csv = nullptr;
  std::unique_ptr<ZQPetAI> _ai;
  mutable ZQThreatList _threatList;
  std::vector<int> _skillIDs, _skillLevels;
  bool _hasInitAI = false;
  std::optional<double> _followTime;  // of the last check
  int _quality = 0, _strengthLvl = 0, _starNum = 0, _seniority = 0;
};

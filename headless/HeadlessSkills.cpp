#include "headless/HeadlessSkills.h"

namespace {
HeadlessSkills& skills() { return HeadlessSkills::Instance(); }

template <class Fields>
void record(std::unordered_map<int, Fields>& bySkill, const Fields& fields, auto... texts) {
  Fields& kept = bySkill[fields.skill] = fields;
  ((kept.*texts = skills().keep(fields.*texts)), ...);
}
}  // namespace

std::string_view HeadlessSkills::keep(std::string_view text) {
  const auto at = _texts.find(text);
  return at != _texts.end() ? *at : *_texts.emplace(text).first;
}

void CS_RefreshSkillCsvByEventMove(const HostSkillMove& fields) {
  record(skills().moves, fields, &HostSkillMove::castAction, &HostSkillMove::endAction);
}
void CS_RefreshSkillCsvByEventSkill(const HostSkillCast& fields) {
  record(skills().casts, fields, &HostSkillCast::castAction, &HostSkillCast::voice);
}
void CS_RefreshSkillCsvByEventIntonateSkill(const HostSkillSing& fields) {
  record(skills().sings, fields, &HostSkillSing::keepAction, &HostSkillSing::voice,
         &HostSkillSing::endAction);
}
void CS_RefreshSkillCsvByEventHurt(const HostSkillHurt& fields) {
  record(skills().hurts, fields, &HostSkillHurt::castAction, &HostSkillHurt::hitAction);
}
void CS_RefreshSkillCsvByEventDead(const HostSkillDead& fields) { record(skills().deaths, fields); }

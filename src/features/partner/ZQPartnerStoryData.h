// A story: its sub-stories, each of which asks for partners of some star and advance level.
#pragma once

#include <string>
#include <vector>

namespace zq {

struct ZQCsvPartnerStory;

class ZQPartnerStoryData {
 public:
  struct Requirement {
    std::string name, text;
    bool met;
  };

  void addCsv(const ZQCsvPartnerStory* row) { _csvList.push_back(row); }
  // Orders the rows by their sub id.
  void init();
  const std::vector<const ZQCsvPartnerStory*>& getCsvList() const { return _csvList; }
  // The first row, which speaks for the whole story.
  const ZQCsvPartnerStory* getCsv() const { return _csvList.empty() ? nullptr : _csvList.front(); }

  // By a task that isn't done.
  bool isLocked() const;
  int getStoryProgress() const;
  int getStoryMaxProgress() const { return static_cast<int>(_csvList.size()); }
  bool getIsShowRedpoint() const;

  // Not unlocked yet, and all its partners meet it.
  static bool getCanActive(const ZQCsvPartnerStory& row);
  // One for each partner of the row.
  static std::vector<Requirement> getCsvRequirements(const ZQCsvPartnerStory& row);

  int iStoryID = 0;

 private:
  std::vector<const ZQCsvPartnerStory*> _csvList;
};

}  // namespace zq

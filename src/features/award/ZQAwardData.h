// A sign-in, online or seven-day award: its row, and how it stands by what ZQAward was told.
#pragma once

#include <vector>

namespace zq {

struct ZQCsvAward;

struct ZQAwardData {
  const ZQCsvAward* csv;
  int onlinestarttime = 0;  // the minute at which its countdown begins

  bool isGotAward() const;
  bool isCanGetAward() const;
  // Each without its entries of 0 or less.
  std::vector<int> getItemIDList() const;
  std::vector<int> getItemNumList() const;
  // Seconds: the whole of its countdown, and what is left of that.
  double getOnlineSpan() const;
  double getOnlineLeftTime() const;
};

}  // namespace zq

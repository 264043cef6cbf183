// How far the player has come with the questions of one activity, as the server tells it.
#pragma once

#include <cstdint>
#include <map>

namespace zq {

struct ZQQuestionData {
  // The results come as the bits of one number.
  static constexpr int MaxRound = 32;

  void setQuestionResult(std::uint32_t record);
  void setTotalQuestionReward(int lastRound);
  // Seconds until the activity's window ends, by the server's clock.
  static int getInitLeftTime(int activity);
  double getLeftTime() const;

  int iRightNum = 0, iTotalRound = 0;
  int iCurRound = 0;                  // from 1; above the total when all are answered
  int iHelpnNum = 0, iHelpTimes = 0;  // calls for help: allowed, and made
  int iPoolId = 0;
  std::uint32_t iRecord = 0;
  int iCurQuestionId = 0;
  int iFinalAward = 0;      // 0 until it is fetched
  bool bHaveAsked = false;  // for help with the current question

  // Another player's question, which this one answers.
  int iHelpActivityId = 0;
  std::int64_t iHelpTargetId = 0;
  int iHelpQuestionId = 0;

  std::map<int, std::int64_t> dicQuestionReward;  // counts by item
  std::map<int, bool> dicQuestionResult;          // by round
  double iLeftTime = 0;                           // the client's time at which the window ends
};

}  // namespace zq

// League shipping: a list of tasks that each ask for some of an item, which other members may help to fill.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "common/Singleton.h"
#include "protocol/praytask_protocol.h"

namespace zq {

struct ZQCsvPraytaskreward;

// As the servers tell it to whoever enters the world.
struct ToldShipping {
  // While his own is shown both are the same record, so that what he hands in changes both.
  PrayTaskAckG2C _msgPrayTask = noRecord, _msgMyPrayTask = noRecord;
  double _fLastMsgTime = 0;
  double _fLastSendHelpTime = 0;  // not again before
  std::optional<int> autojumppraytaskid;
};

class ZQPrayTask final : public Singleton<ZQPrayTask>, ToldShipping {
 public:
  void reset() { static_cast<ToldShipping&>(*this) = {}; }
  // Without a player, the player's own. The screen opens with the answer, on that task.
  void openUI(std::optional<std::int64_t> player, std::optional<int> prayTask = std::nullopt);

  void reqPrayTaskList(std::int64_t player);
  void reqPrayTaskDoIt();
  // On the list shown; `submitType` is of PrayTaskSubmitType.
  void reqPrayTaskSubmit(int prayTask, int submitType);
  // Calls for help in the league's channel; unless forced, not too often.
  void sendMyPraytaskHelp(int prayTask, bool force);

  static bool isFinished(const PrayTaskEntry& entry);
  static bool hasAskedHelp(const PrayTaskEntry& entry);

  // ---- the list shown, which may be another member's
  std::int64_t getPrayTaskOwnerID() const { return _msgPrayTask.playerid().value(); }
  bool isOwnList() const;
  std::vector<PrayTaskEntry> getPrayTaskList() const;
  // Empty when the list lacks it.
  PrayTaskEntry getPrayTaskByID(int prayTask) const;
  void setPrayTaskStatus(int prayTask, int status);
  bool getPrayTaskInProgress() const;
  double getCurPrayTaskLeftTime() const;
  bool getIsAllFinishedPrayTask() const;
  int getFinishedPrayTaskCount() const;
  int getHelpPrayTaskCount() const;
  // For what is filled, and for all of it; null when no row fits.
  const ZQCsvPraytaskreward* getCurRewardData() const { return _rewardFor(true); }
  const ZQCsvPraytaskreward* getTotalRewardData() const { return _rewardFor(false); }

  // ---- the player's own
  std::vector<PrayTaskEntry> getMyPrayTaskList() const;
  bool getMyPrayTaskInProgress() const;

  void onPrayTaskAckG2C(const PrayTaskAckG2C& msg);
  void onPrayTaskSubmitAckG2C(const PrayTaskSubmitAckG2C& msg);
  void onPunlishPrayTaskNtfG2C(const PunlishPrayTaskNtfG2C& msg);

 private:
  const ZQCsvPraytaskreward* _rewardFor(bool finishedOnly) const;
};

}  // namespace zq

/*
 * Keeps the host's clock and the queue of reports to the logic. later stamps a report with its due
 * time, and tick moves the clock, runs the standing work and then the reports that are due. The
 * CS_ calls read this clock or record what they were given in analytics and store.
 */
#include "headless/HeadlessHost.h"

#include <ctime>

#include "core/core.enums.h"
#include "host/Files.h"
#include "host/Platform.h"
#include "host/Time.h"

namespace zq {

template class Singleton<HeadlessHost>;

double HeadlessHost::startTime() { return static_cast<double>(std::time(nullptr)); }

// Counts from the clock as it stands, so 0 seconds means the next tick.
void HeadlessHost::later(double seconds, std::function<void()> report) {
  _reports.push_back({_time + seconds, std::move(report)});
}

void HeadlessHost::tick(double delta) {
  _time += delta;
  // Work must not call everyTick: growing _work would invalidate this loop.
  for (const auto& work : _work) work(delta);
  // What a report asks for comes in the next tick, in the order of asking.
  std::vector<Report> due;
  // Due reports are moved out before one is called, because a call may add to _reports through
  // later. They run in the order of asking, not of time: one asked for 0.5 seconds ahead runs
  // before a later one for 0.1 when one tick reaches both.
  std::erase_if(_reports, [&](Report& report) {
    if (report.time > _time) return false;
    due.push_back(std::move(report));
    return true;
  });
  for (const auto& report : due) report.call();
}

double CS_GetTime() { return HeadlessHost::Instance().getTime(); }
double CS_GetDateTime() { return HeadlessHost::Instance().getTime(); }
std::int64_t CS_GetTimeTicks() {
  // Milliseconds, cut to whole ones.
  return static_cast<std::int64_t>(HeadlessHost::Instance().getTime() * 1000);
}

int CS_GetPlatformId() { return HeadlessHost::Instance().platformId; }
void CS_OnTalkingDataEvent(const std::string& event) { HeadlessHost::Instance().analytics.push_back(event); }

void CS_TrackEventAppsFlyer(const std::string& event, const std::string& values) {
  HeadlessHost::Instance().analytics.push_back(event + " " + values);
}
int CS_GetSdkAccountType() { return 0; }
void CS_OnChargeSuccess(const std::string& order) {
  HeadlessHost::Instance().store.push_back("OnChargeSuccess " + order);
}
void CS_SdkCommand(int command, const std::string& argument) {
  // Account ids are written nowhere.
  const bool secret = command == ESdkCommand::SetUserID;
  HeadlessHost::Instance().store.push_back("SdkCommand " + std::to_string(command) + " " +
                                           (secret ? "" : argument));
}

// Options that only a host which draws and moves has a use for.
void CS_SetJoystickHideOnRelease(bool) {}
void CS_SetVoiceChs2Cht(bool) {}
void CS_SetEffectLevel(int) {}
void CS_SetEffectVisible(bool) {}
void CS_SetTerrainVisible(bool) {}
void CS_StopUpdate(bool) {}

}  // namespace zq

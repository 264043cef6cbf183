// The servers of the sample game: an account gateway that keeps the player's roles, and a game server that
// puts them into the world. Tests change what it knows, or replace an answer with HeadlessServer::on.
#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "protocol/login_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleServer final : public SampleFeature, public Singleton<SampleServer> {
 public:
  SampleServer();
  // Answers from now on, and the client plays online.
  void serve() override;
  void addLines(Terminal& terminal) override;
  void onLevelChange() override;
  // The servers' clock, in seconds since 1970. It runs with the device's until it is set.
  double now() const;
  void setClock(double time);
  void sendRoles();
  RoleSummary addRole(const std::string& name, int profession, int sex, int level = 1);

  int version;
  int loginResult = 0;              // EMsgResult, for every login
  int queue = 0;                    // players ahead: so many logins are refused until one is taken
  std::optional<double> lastLogin;  // told up to the next entry into the world; today without one
  std::vector<RoleSummary> roles;
  std::set<std::string> takenNames;

 private:
  void enterWorld(std::int64_t id, int loginType);
  RoleSummary findRole(std::int64_t id) const;
  void sendTime() const;

  double _clockLead = 0;
  bool _roleWaits = false;
  GameSettingAckG2C _settings;
};

}  // namespace zq

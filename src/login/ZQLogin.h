/*
 * One shared object that takes the connection's events and the login messages, the latter by const
 * reference. huawei_ts is optional, so a value that was never set can be told from an empty text;
 * test it before reading it.
 */
#pragma once

#include <optional>
#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQLogin final : public Singleton<ZQLogin> {
 public:
  bool isEnterWorld();
  void quitToLogin();
  void connectServer();
  void setSdkAccountType(int kind);
  std::optional<std::string> huawei_ts;  // from the last store login
  void onConnected();
  void onDisconnect();
  void onConnectFailed();

  void onVersionAckA2C(const VersionAckA2C& msg);
  void onLoginAckA2C(const LoginAckA2C& msg);
  void onRoleListNtfA2C(const RoleListNtfA2C& msg);
  void onCreateRoleAckA2C(const CreateRoleAckA2C& msg);
  void onEnterWorldAckA2C(const EnterWorldAckA2C& msg);
  void onKickClientNtfA2C(const KickClientNtfA2C& msg);
  void onStageListAckM2C(const StageListAckM2C& msg);
  void onCardActiveAckG2C(const CardActiveAckG2C& msg);
  void onPlataccidNtfA2C(const PlataccidNtfA2C& msg);
  bool hasRoles();
};

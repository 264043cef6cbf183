/*
 * Each method consists of the NOT_BUILT macro alone, and no message or member is read.
 * isEnterWorld and hasRoles promise a bool but hold no return of their own, so the macro must not
 * fall through: running off the end of such a function is undefined in C++.
 */
#include "login/ZQLogin.h"

#include "common/NotBuilt.h"

bool ZQLogin::isEnterWorld() { NOT_BUILT; }
void ZQLogin::quitToLogin() { NOT_BUILT; }
void ZQLogin::onConnected() { NOT_BUILT; }
void ZQLogin::onDisconnect() { NOT_BUILT; }
void ZQLogin::onConnectFailed() { NOT_BUILT; }
void ZQLogin::onVersionAckA2C(const VersionAckA2C&) { NOT_BUILT; }
void ZQLogin::onLoginAckA2C(const LoginAckA2C&) { NOT_BUILT; }
void ZQLogin::onRoleListNtfA2C(const RoleListNtfA2C&) { NOT_BUILT; }
void ZQLogin::onCreateRoleAckA2C(const CreateRoleAckA2C&) { NOT_BUILT; }
void ZQLogin::onEnterWorldAckA2C(const EnterWorldAckA2C&) { NOT_BUILT; }
void ZQLogin::onKickClientNtfA2C(const KickClientNtfA2C&) { NOT_BUILT; }
void ZQLogin::onStageListAckM2C(const StageListAckM2C&) { NOT_BUILT; }
void ZQLogin::onCardActiveAckG2C(const CardActiveAckG2C&) { NOT_BUILT; }
void ZQLogin::onPlataccidNtfA2C(const PlataccidNtfA2C&) { NOT_BUILT; }
void ZQLogin::connectServer() { NOT_BUILT; }
void ZQLogin::setSdkAccountType(int) { NOT_BUILT; }
bool ZQLogin::hasRoles() { NOT_BUILT; }

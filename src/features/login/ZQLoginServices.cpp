// What other features ask of the session once a role is in the world: lines, gift codes, and what the store
// is told of the role.
#include <nlohmann/json.hpp>

#include "actor/ZQActorMain.h"
#include "chat/ZQLinkManager.h"
#include "common/Text.h"
#include "core/ZQCommon.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "host/Platform.h"
#include "login/ZQLogin.h"
#include "login/ZQServerList.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/card_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "ui/uinotification.h"
#include "world/ZQSceneManager.h"
#include "world/uibigminimap.h"

namespace zq {
namespace {
// Eight fields; a "|" of a player's or a server's name would shift those behind it.
std::string roleInfo(const std::string& number, const std::string& server, const std::string& role,
                     const std::string& name, int profession, const std::string& level) {
  // The order is fixed, as the reader can tell the fields only by their place; an unknown value
  // stays as an empty field and is not left out.
  const std::string fields[] = {number,
                                server,
                                role,
                                name,
                                std::to_string(profession),
                                ZQCommon::getActorProfessionText(profession),
                                level,
                                numberText(ZQGameClient::Instance().getLastLoginTime())};
  std::string text;
  for (const std::string& field : fields) {
    // Compares addresses: only the first element lies where the array begins, so the others get a
    // separator in front, even after an empty field.
    if (&field != fields) text += '|';
    // A name "A|B" goes out as "A B".
    text += replace(field, "|", " ");
  }
  return text;
}

// One store on one system takes objects instead.
bool storeTakesObjects() {
  return CS_GetPlatformId() == EPlatformType::EPlatformType_Velmara &&
         ZQGameClient::Instance().getRuntime() == ZQConstants::OS_iOS;
}

// A name cut in the middle of a character must not stop the player.
std::string objectText(const nlohmann::json& object) {
  // Writes one compact line and leaves characters beyond ASCII as they are. Broken UTF-8 becomes
  // the replacement character, where the default handler of the library would throw.
  return object.dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}
}  // namespace

void ZQLogin::reqLineInfo() { send(StageListReqC2G()); }

// Keeps the list for getLineInfo before anyone else sees it. The link manager is asked first, and
// the map gets the list only when that returns false.
void ZQLogin::onStageListAckM2C(const StageListAckM2C& msg) {
  msgStageList = msg;
  // The map lists them for who asked there, not for a link that ends while it is open.
  if (!ZQLinkManager::Instance().onStageList(msg)) uibigminimap::Instance().refreshLineInfo(msg);
}

// Looks up the current line in the last list received, by the ID that onEnterWorldAckA2C stored.
// Gives {0, 0} when the list lacks that line, as it does before a first list has come.
std::pair<int, int> ZQLogin::getLineInfo() const {
  for (const StageData& line : StageListAckM2C(msgStageList).stagelist())
    if (line.lineid() == ZQSceneManager::Instance().iLineID) return {line.mapid(), line.serverid()};
  return {0, 0};
}

// Without a map or a server nothing is sent, and the caller isn't told. Only presence counts, so a
// 0 passes as given. The other two are left unset in the message when absent.
void ZQLogin::reqSwitchLine(std::optional<int> mapid, std::optional<int> serverid, std::optional<int> action,
                            std::optional<int> refmapid) {
  if (!mapid || !serverid) return;
  SwitchMapReqC2G req;
  req.set_mapid(*mapid);
  req.set_serverid(*serverid);
  if (action) req.set_action(*action);
  if (refmapid) req.set_refmapid(*refmapid);
  send(req);
}

void ZQLogin::reqActiveCard(const std::string& code) {
  CardActiveReqC2G req;
  req.set_code(code);
  send(req);
}

void ZQLogin::onCardActiveAckG2C(const CardActiveAckG2C& msg) {
  uinotification::Instance().addText(msg.ret() == ESysErrorType::ESuccess
                                         ? gameText("login_cardsuccess")
                                         : ZQCommon::getSysErrorText(msg.ret()));
}

// Empty when the chosen server is not in the loaded list, and the callers pass that on as it is.
std::string ZQLogin::serverNumber() const {
  const ServerData* server = ZQServerList::Instance().getServerData(strServerName);
  return server ? server->strNumber : std::string();
}

// Takes the role from ZQActorMain, so the actor must have been filled before the call.
void ZQLogin::setSdkRoleInfo() {
  ZQActorMain& role = ZQActorMain::Instance();
  CS_SetRoleGameInfo(roleInfo(serverNumber(), strServerName, std::to_string(role.getID()), role.getName(),
                              role.getProfession(), std::to_string(role.getLevel())));
}

void ZQLogin::setSdkCreateRoleInfo(const std::string& name, int profession,
                                   std::optional<std::int64_t> newRoleId) {
  // Without newRoleId the third field is empty, and the level is empty in any case. Number 5,
  // server East and name Ann with profession 2 give a text that begins "5|East||Ann|2|".
  if (!storeTakesObjects())
    return CS_SetRoleGameInfo(roleInfo(serverNumber(), strServerName,
                                       newRoleId ? std::to_string(*newRoleId) : std::string(), name,
                                       profession, std::string()));
  CS_CreateRole(objectText({{"roleLevel", 1},
                            {"roleId", roleid},
                            {"roleName", name},
                            {"serverId", serverNumber()},
                            {"serverName", strServerName}}));
}

// Does nothing for stores that take the text form, as setSdkRoleInfo has told them already. ID and
// level go as text here, not as numbers.
void ZQLogin::sdkEnterWorld() {
  if (!storeTakesObjects()) return;
  ZQActorMain& role = ZQActorMain::Instance();
  CS_EnterWorld(objectText({{"roleId", std::to_string(role.getID())},
                            {"roleName", role.getName()},
                            {"roleLevel", std::to_string(role.getLevel())},
                            {"serverId", serverNumber()},
                            {"serverName", strServerName}}));
}

}  // namespace zq

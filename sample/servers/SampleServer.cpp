/*
 * Answers for the account: version, login queue, role list, role creation, entry into the world
 * and the servers' clock. A login leads either to the role list, from which the client picks a
 * role to enter with, or straight back into the world after a hiccup. Both ways meet in
 * enterWorld, which copies the chosen summary into the shared role, lets the features add their
 * part and sends the result. The fields for queue, login result and version steer what the client
 * is told.
 */
#include "sample/servers/SampleServer.h"

#include <ctime>

#include "core/ZQConfig.h"
#include "headless/HeadlessClient.h"
#include "headless/HeadlessHost.h"
#include "network/ZQProtoDefine.h"
#include "network/protocol.enums.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/player_protocol.h"
#include "sample/servers/SampleGame.h"
#include "sample/servers/SampleWorld.h"

namespace zq {
namespace {
constexpr int kAccount = 7, kServerLevel = 40, kServerDay = 3;
constexpr double kHeartBeat = ZQProtoDefine::KeepAliveInterval;

const SampleFeature::Entry entry = SampleFeature::enter<SampleServer>("account");
}  // namespace

SampleServer::SampleServer() : version(ZQProtoDefine::GAME_VERSION) {}

void SampleServer::serve() {
  ZQConfig::Instance().bIsOffline = false;
  on([this](const VersionReqC2A&) {
    VersionAckA2C ack;
    ack.set_version(version);
    send(ack);
  });
  // Each answer prompts the next request, so the exchange keeps itself going once a login has
  // started it, and stops when the client falls silent.
  on([](const HeartBeatAckC2A&) { send(HeartBeatReqA2C(), kHeartBeat); });
  on([this](const LoginReqC2A&) {
    LoginAckA2C ack;
    // While a queue stands, each login only shortens it. With queue at 2, two attempts are told 2
    // and then 1, and the third is let through with loginResult.
    ack.set_result(queue > 0 ? static_cast<int>(EMsgResult::ZQ_LOGIN_ONLINE_MAX) : loginResult);
    ack.set_queuenum(queue);
    send(ack);
    if (queue > 0) {
      --queue;
      return;
    }
    send(HeartBeatReqA2C(), kHeartBeat);  // not to those who queue
    // It waits on while the way back breaks too.
    if (_roleWaits && HeadlessServer::Instance().isConnected()) {
      // Used up by one return: the next ordinary login gets the role list again.
      _roleWaits = false;
      enterWorld(role().id, EEnterWorldType::eEnterWorldType_Reconnect);
    } else if (loginResult == EMsgResult::ZQ_MSG_RESULT_SUCCESS) {
      sendRoles();
    }
  });
  on([this](const CreateRoleReqC2A& req) {
    const ClientCreateInfo info = req.createinfo();
    CreateRoleAckA2C ack;
    ack.mutable_createinfo().copy(info);
    if (takenNames.contains(info.name())) {
      ack.set_result(EMsgResult::ZQ_MSG_RESULT_FAIL);
    } else {
      ack.set_result(EMsgResult::ZQ_MSG_RESULT_SUCCESS);
      // addRole also records the name as taken, so a second request for it fails above.
      ack.set_roleid(addRole(info.name(), info.profession(), info.sex()).roleid());
    }
    send(ack);
  });
  on([this](const EnterWorldReqC2A& req) {
    enterWorld(req.roleid().value(), EEnterWorldType::eEnterWorldType_Login);
  });
  on([this](const ReselectRoleReqC2G&) { sendRoles(); });
  on([this](const GameSettingReqC2G&) { send(_settings); });
  on([this](const SetGameSettingReqC2G& req) {
    _settings.set_gamesetting(req.gamesetting());
    _settings.set_excludeskill(req.excludeskill());
    _settings.set_preferredtarget(req.preferredtarget());
  });
  on([](const PingReqC2G&) { send(PingAckG2C()); });
  on([](const ServerlevelReqC2G&) {
    ServerlevelNtfG2C ntf;
    ntf.set_serverlevel(kServerLevel);
    ntf.set_serverday(kServerDay);
    send(ntf);
  });
}

// Ids follow the length of the list: 1000, then 1001. Removing an entry would make a later id
// repeat.
RoleSummary SampleServer::addRole(const std::string& name, int profession, int sex, int level) {
  RoleSummary role;
  role.set_roleid(Int64(1000 + static_cast<std::int64_t>(roles.size())));
  role.set_rolename(name);
  role.set_level(level);
  role.set_profession(profession);
  role.set_sex(sex);
  takenNames.insert(name);
  return roles.emplace_back(role);
}

void SampleServer::sendRoles() {
  RoleListNtfA2C list;
  list.set_result(EMsgResult::ZQ_MSG_RESULT_SUCCESS);
  list.set_accountid(kAccount);
  for (const RoleSummary& role : roles) list.add_rolelist(role);
  send(list);
}

RoleSummary SampleServer::findRole(std::int64_t id) const {
  const auto found = std::ranges::find(roles, Int64(id), &RoleSummary::roleid);
  return found == roles.end() ? RoleSummary(noRecord) : *found;
}

// enterWorld takes the level from the summary, so a level gained in the world has to be written
// there or the next entry would undo it.
void SampleServer::onLevelChange() {
  if (RoleSummary summary = findRole(role().id)) summary.set_level(role().level);
}

void SampleServer::enterWorld(std::int64_t id, int loginType) {
  const RoleSummary summary = findRole(id);
  EnterWorldAckA2C ack;
  if (!summary) {
    ack.set_result(EMsgResult::ZQ_MSG_RESULT_FAIL);
    return send(ack);
  }
  ack.set_result(EMsgResult::ZQ_MSG_RESULT_SUCCESS);
  ack.set_logintype(loginType);
  ack.set_serverday(kServerDay);
  // An id of 0 means that no role has entered yet. Entering again with the same role keeps its
  // purse, bag and settings; only a change of role clears them.
  if (role().id != 0 && role().id != id) {
    SampleGame::Instance().forgetRole();
    _settings = GameSettingAckG2C();
  }
  // The shared role is filled before the features are asked, because their fillRole may read it.
  SampleRole& player = role();
  player.id = id;
  player.name = summary.rolename();
  player.level = summary.level();
  player.profession = summary.profession();
  player.sex = summary.sex();
  RoleData data = ack.mutable_roledata();
  data.set_roleid(Int64(id));
  data.set_name(player.name);
  data.set_level(player.level);
  data.set_profession(player.profession);
  data.set_sex(player.sex);
  SampleWorld::Instance().placeRole(data, loginType == EEnterWorldType::eEnterWorldType_Login);
  data.set_money(Int64(player.money));
  data.set_gold(static_cast<int>(player.gold));
  data.set_lockgold(static_cast<int>(player.lockGold));
  data.set_exp(Int64(player.exp));
  data.set_viplevel(player.vip);
  data.set_factioncoin(player.factionCoins);
  data.set_relivetimes(player.revivals);
  data.set_serverlevel(kServerLevel);
  data.set_factionid(EFactionID::EFaction_PlayerNone);
  BattleInfo battle = data.mutable_battleinfo();
  for (const auto& [type, value] :
       {std::pair(ECharAttr::CharAttr_MaxHP, 500), std::pair(ECharAttr::CharAttr_MaxMP, 100),
        std::pair(ECharAttr::CharAttr_MoveSpeed, 500)}) {
    AttributeData attribute = battle.add_attrdata();
    attribute.set_attrtype(type);
    attribute.set_attrvalue(value);
  }
  battle.set_curhp(480);
  battle.set_curmp(90);
  battle.set_fightpower(player.fightPower);
  const auto& features = SampleGame::Instance().features();
  // fillRole has to come before the send to get into the message. onEnterWorld comes after it, so
  // the client knows its role before the features' own messages arrive.
  for (SampleFeature* feature : features) feature->fillRole(data);
  send(ack);
  sendTime();
  // Only after sendTime, which reads it. Later notices fall back on the current time as the last
  // login.
  lastLogin.reset();
  for (SampleFeature* feature : features) feature->onEnterWorld();
}

double SampleServer::now() const { return HeadlessHost::Instance().getTime() + _clockLead; }

// Moves the lead over the host's clock, not the clock itself. With the host at 100 and no lead,
// setting 500 makes the lead 400; setting 450 right after lowers it to 350.
void SampleServer::setClock(double time) {
  _clockLead += time - now();
  sendTime();
}

void SampleServer::sendTime() const {
  const auto seconds = static_cast<std::time_t>(std::round(now()));
  // localtime returns a buffer that later calls may overwrite, hence the copy.
  const std::tm date = *std::localtime(&seconds);
  SystemTimeDetailNtfG2C notice;
  SystemTimeDetail detail = notice.mutable_timedetail();
  // tm counts years from 1900 and months from 0, so March 2026 arrives as 126 and 2.
  detail.set_sys_year(date.tm_year + 1900);
  detail.set_sys_mon(date.tm_mon + 1);
  detail.set_sys_mday(date.tm_mday);
  detail.set_sys_hour(date.tm_hour);
  detail.set_sys_min(date.tm_min);
  detail.set_sys_sec(date.tm_sec);
  notice.set_lastlogintime(Int64(static_cast<std::int64_t>(lastLogin.value_or(seconds))));
  send(notice);
}

void SampleServer::addLines(Terminal& terminal) {
  terminal.add("clock TIME", "the servers' time: 2026-03-14 20:30", [this](const Words::Rest& text) {
    const auto time = parseClock(text.text);
    if (time) setClock(*time);
    // refuse is called only when the text gave no time, and its result then becomes the line's.
    return time || refuse("that is no time");
  });
  terminal.add("role NAME LEVEL", "the account has one role more",
               [this](const std::string& name, int level) {
                 addRole(name, EProfessionIdx::EProfessionIdx_SwordMan, EActorSex::EActorSex_Male, level);
               });
  terminal.add("hiccup", "the connection breaks, and the role waits in the world for its return", [this] {
    // Set before the connection breaks, so that the client's next login already finds the role
    // waiting and skips the role list.
    _roleWaits = true;
    HeadlessServer::Instance().disconnect();
  });
  terminal.add("disconnect", "the connection breaks", [] { HeadlessServer::Instance().disconnect(); });
}

}  // namespace zq

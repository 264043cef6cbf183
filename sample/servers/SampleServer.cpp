#include "sample/servers/SampleServer.h"

#include <ctime>

#include "core/ZQConfig.h"
#include "headless/HeadlessServer.h"
#include "network/ZQProtoDefine.h"
#include "network/protocol.enums.h"
#include "protocol/gameworld_protocol.h"
#include "sample/servers/SampleWorld.h"

namespace {
constexpr int kAccount = 7;

HeadlessServer& server() { return HeadlessServer::Instance(); }

SystemTimeDetailNtfG2C timeNotice() {
  const std::time_t now = std::time(nullptr);
  const std::tm date = *std::localtime(&now);
  SystemTimeDetailNtfG2C notice;
  SystemTimeDetail detail = notice.mutable_timedetail();
  detail.set_sys_year(date.tm_year + 1900);
  detail.set_sys_mon(date.tm_mon + 1);
  detail.set_sys_mday(date.tm_mday);
  detail.set_sys_hour(date.tm_hour);
  detail.set_sys_min(date.tm_min);
  detail.set_sys_sec(date.tm_sec);
  return notice;
}
}  // namespace

SampleServer::SampleServer() : version(ZQProtoDefine::GAME_VERSION) {}

void SampleServer::start() {
  ZQConfig::Instance().bIsOffline = false;
  server().on<VersionReqC2A>([this](const VersionReqC2A&) {
    VersionAckA2C ack;
    ack.set_version(version);
    server().send(ack);
  });
  server().on<LoginReqC2A>([this](const LoginReqC2A&) {
    LoginAckA2C ack;
    ack.set_result(queue > 0 ? static_cast<int>(EMsgResult::ZQ_LOGIN_ONLINE_MAX) : loginResult);
    ack.set_queuenum(queue);
    server().send(ack);
    if (queue > 0)
      --queue;
    else if (loginResult == EMsgResult::ZQ_MSG_RESULT_SUCCESS)
      sendRoles();
  });
  server().on<CreateRoleReqC2A>([this](const CreateRoleReqC2A& req) {
    const ClientCreateInfo info = req.createinfo();
    CreateRoleAckA2C ack;
    ack.mutable_createinfo().copy(info);
    if (takenNames.contains(info.name())) {
      ack.set_result(EMsgResult::ZQ_MSG_RESULT_FAIL);
    } else {
      ack.set_result(EMsgResult::ZQ_MSG_RESULT_SUCCESS);
      ack.set_roleid(addRole(info.name(), info.profession(), info.sex()).roleid());
    }
    server().send(ack);
  });
  server().on<EnterWorldReqC2A>([this](const EnterWorldReqC2A& req) { enterWorld(req.roleid().value()); });
  server().on<ReselectRoleReqC2G>([this](const ReselectRoleReqC2G&) { sendRoles(); });
  server().on<GameSettingReqC2G>([this](const GameSettingReqC2G&) { server().send(_settings); });
  server().on<SetGameSettingReqC2G>([this](const SetGameSettingReqC2G& req) {
    _settings.set_gamesetting(req.gamesetting());
    _settings.set_excludeskill(req.excludeskill());
    _settings.set_preferredtarget(req.preferredtarget());
  });
  server().on<PingReqC2G>([](const PingReqC2G&) { server().send(PingAckG2C()); });
}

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
  server().send(list);
}

void SampleServer::enterWorld(std::int64_t id) {
  const auto role = std::find_if(roles.begin(), roles.end(),
                                 [id](const RoleSummary& one) { return one.roleid().value() == id; });
  EnterWorldAckA2C ack;
  if (role == roles.end()) {
    ack.set_result(EMsgResult::ZQ_MSG_RESULT_FAIL);
    return server().send(ack);
  }
  ack.set_result(EMsgResult::ZQ_MSG_RESULT_SUCCESS);
  ack.set_logintype(EEnterWorldType::eEnterWorldType_Login);
  ack.set_serverday(3);
  RoleData data = ack.mutable_roledata();
  data.set_roleid(role->roleid());
  data.set_name(role->rolename());
  data.set_level(role->level());
  data.set_profession(role->profession());
  data.set_sex(role->sex());
  data.set_mapid(SampleWorld::kTown);
  data.set_posx(12);
  data.set_posy(4);
  data.set_money(UInt64(2500));
  data.set_gold(20);
  data.set_serverlevel(40);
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
  battle.set_fightpower(120);
  server().send(ack);
  server().send(timeNotice());
}

/*
 * Runs the client's network layer against a headless server in simulated time. Messages go out
 * through send(), which returns whether they did, and come back through the server's send() or
 * straight into receive(). Most tests call connect() first, since without a connection messages
 * are dropped. Results are read from the connection state, from what the server received and from
 * counts of log lines. The last two tests load changed copies of the schemas instead.
 */
#include <fstream>

#include "common/Files.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "host/Network.h"
#include "login/ZQLogin.h"
#include "login/uikickoff.h"
#include "network/ProtoRuntime.h"
#include "network/RecordTypes.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoHandler.h"
#include "network/ZQProtoRegister.h"
#include "protocol/EProtocolType.h"
#include "protocol/card_protocol.h"
#include "protocol/gameworld_protocol.h"
#include "protocol/item_protocol.h"
#include "protocol/league_protocol.h"
#include "protocol/login_protocol.h"
#include "protocol/vip_protocol.h"
#include "support/ClientTest.h"
#include "support/Damage.h"
#include "ui/uinotification.h"

namespace zq {
namespace {

class TransportTest : public ClientTest {
 protected:
  // Clears the log once connected, so that later counts start from there. It may be called again
  // after a disconnect. The ASSERT ends only this helper, not the test that called it.
  void connect() {
    network().connectToServer("game", 7001);
    ASSERT_TRUE(client->waitUntil(2, [&] { return network().isConnected(); }));
    log.clear();
  }
  // Leaves lastlogintime unset; a test that needs it sets it on the returned notice. The time is
  // written through a handle into the notice, so it needs no setting back.
  static SystemTimeDetailNtfG2C timeNotice() {
    SystemTimeDetailNtfG2C notice;
    SystemTimeDetail time = notice.mutable_timedetail();
    time.set_sys_year(2020);
    time.set_sys_mon(3);
    time.set_sys_mday(4);
    time.set_sys_hour(5);
    time.set_sys_min(6);
    time.set_sys_sec(7);
    return notice;
  }
  static ZQDrovNetwork& network() { return ZQDrovNetwork::Instance(); }
  static HeadlessServer& server() { return HeadlessServer::Instance(); }
};

// Without a port no attempt is made: the state stays Disconnect and processHandle isn't even
// logged. With one, a refusal passes through Connecting and shows as ConnectFail a little later.
TEST_F(TransportTest, StatesFollowTheHost) {
  network().connectToServer("game", std::nullopt);
  client->wait(0.5);
  EXPECT_EQ(network().eNetworkHandleType, ENetworkHandleType::Disconnect);
  EXPECT_EQ(logged("processHandle"), 0);

  server().refuse = true;
  network().connectToServer("game", 7001);
  client->frame();
  EXPECT_EQ(network().eNetworkHandleType, ENetworkHandleType::Connecting);
  client->wait(0.5);
  EXPECT_EQ(network().eNetworkHandleType, ENetworkHandleType::ConnectFail);
  server().refuse = false;
  connect();
  EXPECT_EQ(server().port, 7001);
  network().closeSocket();
  EXPECT_EQ(network().eNetworkHandleType, ENetworkHandleType::Disconnect);
  // A state that the client doesn't know is stored as it is.
  network().processHandle(77);
  EXPECT_EQ(network().eNetworkHandleType, 77);
}

TEST_F(TransportTest, WhatCantGoOutIsDropped) {
  log.clear();
  network().send(PingReqC2G());
  EXPECT_EQ(logged("ZQDrovNetwork error send " + std::to_string(PingReqC2G::kProtocol)), 1);
  // Connecting afterwards shows that the ping was dropped, not kept for later.
  connect();
  client->wait(0.2);
  EXPECT_TRUE(server().received<PingReqC2G>().empty());
  // This record is only a part of other messages and has no protocol number of its own, so it
  // can't be sent even on an open line.
  network().send(SystemTimeDetail());
  EXPECT_EQ(logged("cant find type for proto! Proto: SystemTimeDetail"), 1);
}

// A request is refused while an equal one waits for its answer. Equal includes the contents: part
// 1 doesn't hold back part 2. An answer of the right type frees the oldest one waiting, so after
// one StrengthenAckG2C part 1 may go again and part 2 may not.
TEST_F(TransportTest, WhatIsMeantOnceGoesOutOnceBeforeItsAnswer) {
  connect();
  network().startPing();  // this server answers none
  client->wait(3);
  const auto strengthen = [](int part) {
    StrengthenReqC2G req;
    req.set_partid(part);
    return network().send(req);
  };
  EXPECT_TRUE(network().send(EnterWorldReqC2A()));
  EXPECT_TRUE(strengthen(1));
  EXPECT_FALSE(strengthen(1));
  EXPECT_TRUE(strengthen(2));
  client->wait(2);
  server().send(StarAckG2C());  // answers something else
  client->wait(0.1);
  EXPECT_FALSE(strengthen(1));
  server().send(StrengthenAckG2C());  // answers the first
  client->wait(0.1);
  EXPECT_FALSE(strengthen(2));
  EXPECT_TRUE(strengthen(1));
  client->wait(1);
  // Part 2 went out 2 + 0.1 + 0.1 + 1 = 3.2 seconds ago and is given up. Part 1 was sent again
  // only one second ago and still holds.
  EXPECT_TRUE(strengthen(2));  // after three seconds
  EXPECT_FALSE(network().send(EnterWorldReqC2A())) << "the line may be slow";
  EXPECT_FALSE(strengthen(1));
  server().disconnect();
  client->wait(0.1);
  EXPECT_FALSE(strengthen(1));
  connect();
  // It was last sent little more than a second ago, so it is the new connection that has freed it.
  EXPECT_TRUE(strengthen(1));
  // Parts 1, 2, 1, 2 and 1 again; the refused ones didn't reach the server.
  EXPECT_EQ(server().received<StrengthenReqC2G>().size(), 5u);
  for (const Record& request :
       {Record(LeagueVoiceReqC2M()), Record(BuyVipBagReqC2G()), Record(CardActiveReqC2G())})
    EXPECT_TRUE(network().send(request) && !network().send(request)) << request.name();
}

// How long a request holds back its equal depends on the pings: 3 seconds when they are answered
// at once, 5 when an answer takes 4, and 16 when none comes at all.
TEST_F(TransportTest, OnASlowLineARequestIsGivenUpLater) {
  connect();
  double delay = 0.1;
  // The delay is captured by reference, so the test changes the line by assigning to it. Zero
  // means no answer, not an immediate one.
  server().on<PingReqC2G>([&](const auto&) {
    if (delay > 0) server().send(PingAckG2C(), delay);
  });
  network().startPing();
  client->wait(2);  // the next ping in turn is far off
  // Tests the limit from both sides. The equal request is refused 0.1 seconds before it and, as
  // that refusal doesn't start the time anew, is free 0.1 seconds after it, ready for the next
  // call.
  const auto waits = [&](double seconds) {
    EXPECT_TRUE(network().send(StarReqC2G()));
    client->wait(seconds - 0.1);
    EXPECT_FALSE(network().send(StarReqC2G())) << seconds;
    client->wait(0.2);
  };
  waits(3);
  delay = 4;
  waits(5);
  EXPECT_TRUE(network().send(LeagueCanApplyListReqC2G()));
  client->wait(2);
  EXPECT_TRUE(network().send(StarReqC2G()));
  client->wait(2.1);
  EXPECT_TRUE(network().send(LeagueCanReplyListReqC2G()));
  client->wait(1.4);
  // Sent 2.1 + 1.4 = 3.5 seconds ago, so the 3 seconds of a fast line would have freed it.
  EXPECT_FALSE(network().send(StarReqC2G())) << "a new ping doesn't make the line fast";
  client->wait(4);
  delay = 0;  // not every server answers pings
  waits(16);
  EXPECT_TRUE(network().send(StarReqC2G()));
}

// Pings, movement and the client's own answer to a heartbeat go out without the player asking for
// anything, so they leave the count alone. Changing the map raises it by one.
TEST_F(TransportTest, WhatThePlayerAsksForIsCounted) {
  connect();
  const int before = network().getRequestCount();
  network().send(PingReqC2G());
  network().send(CharMoveTargetReqC2G());
  server().send(HeartBeatReqA2C());
  client->wait(0.1);
  EXPECT_EQ(network().getRequestCount(), before);
  network().send(SwitchMapReqC2G());
  EXPECT_EQ(network().getRequestCount(), before + 1);
}

TEST_F(TransportTest, WhatCantBeHandledIsDropped) {
  connect();
  EXPECT_FALSE(ZQProtoHandler::Instance().getFunc(EProtocolType::EChooseHeadPicAckG2C));
  network().receive(EProtocolType::EChooseHeadPicAckG2C, "");
  EXPECT_EQ(logged("drov receive unregiste type: " + std::to_string(EProtocolType::EChooseHeadPicAckG2C)), 1);
  network().receive(-1, "");
  EXPECT_EQ(logged("drov receive unregiste type: -1"), 1);
  // The type is known but the bytes don't parse. The handler must not run on them, which the
  // missing "systemtime" line below confirms.
  network().receive(SystemTimeDetailNtfG2C::kProtocol, "\xff\xff\xff");
  EXPECT_EQ(logged("Proto ID not matched between client & server : " +
                   std::to_string(SystemTimeDetailNtfG2C::kProtocol)),
            1);
  EXPECT_EQ(logged("systemtime"), 0);
  server().send(PingReqC2G());
  EXPECT_EQ(logged("server: nobody hears PingReqC2G"), 1);
}

TEST_F(TransportTest, ServerTimeArrives) {
  connect();
  SystemTimeDetailNtfG2C notice = timeNotice();
  // The second argument is the low half, so this reads as 99. The next notice lacks the field and
  // has to bring the value back to 0, not leave the old one.
  notice.set_lastlogintime(Int64(0, 99));
  server().send(notice);
  client->frame();
  EXPECT_EQ(ZQGameClient::Instance().getLastLoginTime(), 99);
  server().send(timeNotice());
  client->frame();
  EXPECT_EQ(ZQGameClient::Instance().getLastLoginTime(), 0);
  EXPECT_EQ(logged("systemtime"), 2);
}

// An expected request is listed by unmet() until it arrives, and then its answers are sent, both
// of them here. If another one comes, unmet() shows what was sent, mapid 6, so that the difference
// can be seen.
TEST_F(TransportTest, TheScriptSaysWhatWasDifferent) {
  connect();
  server().expect(PingReqC2G(), {PingAckG2C(), timeNotice()});
  EXPECT_NE(server().unmet().find("PingReqC2G"), std::string::npos);
  network().send(PingReqC2G());
  client->wait(0.1);
  EXPECT_EQ(server().unmet(), "");
  EXPECT_EQ(logged("systemtime"), 1);

  SwitchMapReqC2G wanted, sent;
  wanted.set_mapid(5);
  sent.set_mapid(6);
  server().expect(wanted);
  network().send(sent);
  client->wait(0.1);
  EXPECT_NE(server().unmet().find("mapid: 6"), std::string::npos) << server().unmet();
}

TEST_F(TransportTest, Ping) {
  connect();
  double delay = 0.12;
  server().on<PingReqC2G>([&](const PingReqC2G&) {
    if (delay > 0) server().send(PingAckG2C(), delay);
  });
  EXPECT_EQ(network().getPing(), 0);
  network().startPing();
  client->wait(1.5);
  ASSERT_EQ(server().received<PingReqC2G>().size(), 1u);
  EXPECT_NEAR(network().getPing(), 120, 70);  // whole frames
  // From here pings stay unanswered. The last value, about 120, holds at first, until the wait for
  // the new answer is longer than that; then the value grows with the wait.
  delay = 0;
  ASSERT_TRUE(client->waitUntil(12, [] { return server().received<PingReqC2G>().size() == 2; }));
  EXPECT_NEAR(network().getPing(), 120, 70) << "a new one doesn't make the line fast";
  // One second takes the wait past the old 120, so that the next three seconds add 3000 in full.
  client->wait(1);
  const auto waited = network().getPing();
  client->wait(3);
  EXPECT_NEAR(network().getPing() - waited, 3000, 70);
  network().stopPing();
  client->wait(20);
  EXPECT_EQ(server().received<PingReqC2G>().size(), 2u);
}

TEST_F(TransportTest, HeartBeat) {
  for (const int kind : {ZQConstants::OS_iOS, ZQConstants::OS_Win}) {
    runtime = kind;
    frame = 0.05;
    start();
    client->wait(10);  // until the dialogs are there
    uinotification::Instance().SetShow(true);
    connect();
    network().setCheckHeartBeat(true);
    client->wait(100);
    // Comes after 100 seconds and starts the count anew. Otherwise the 180 seconds of silence
    // would be over 80 seconds from here, well within the 179.8 in which nothing may be told.
    server().send(HeartBeatReqA2C());
    ASSERT_TRUE(client->waitUntil(1, [] { return server().received<HeartBeatAckC2A>().size() == 1; }));
    const auto told = [] {
      return HeadlessUI::Instance().screenText("uinotification").find(gameText("login_kick")) !=
             std::string::npos;
    };
    EXPECT_FALSE(client->waitUntil(179.8, told));
    client->wait(1);
    // On Windows the silence has no such effect.
    EXPECT_EQ(told(), kind != ZQConstants::OS_Win);
  }
}

TEST_F(TransportTest, AnIdlePlayerIsKickedOff) {
  client->wait(5);
  connect();
  ZQConfig::Instance().fKickOffDuration = 60;
  network().setKickOffStartTime();
  client->wait(61);
  EXPECT_FALSE(uikickoff::Instance().IsShow());  // no role is in the world

  EnterWorldAckA2C entered;
  entered.mutable_roledata().set_roleid(Int64(0, 7));
  server().send(entered);
  ASSERT_TRUE(client->waitUntil(1, [] { return ZQLogin::Instance().isEnterWorld(); }));
  client->wait(40);
  // Starts the idle time again after 40 seconds. The 59 that follow would make 99 without it,
  // beyond the limit of 60; with it the dialog comes only in the 2 seconds after.
  network().setKickOffStartTime();
  client->wait(59);
  EXPECT_FALSE(uikickoff::Instance().IsShow());
  client->wait(2);
  EXPECT_TRUE(uikickoff::Instance().IsShow());
}

TEST_F(TransportTest, Statistics) {
  connect();
  const auto talk = [&](int times) {
    for (int i = 0; i < times; ++i) {
      network().send(PingReqC2G());
      server().send(timeNotice());
    }
    client->frame();
  };
  network().bRecordNetStat = false;  // the developers' console turns it on
  // Nothing of these 50 may be counted, as the 12 in the last check confirms.
  talk(50);
  network().bRecordNetStat = true;
  talk(9);
  ASSERT_TRUE(network().saveNetStat());
  const std::string path = ZQGameClient::Instance().getWritePath("netstatistics.csv");
  const std::string head =
      "TotalTime,00:00\nTotalSend,0.000k\nTotalRecv,0.000k\n\n"
      "SendType,Count,Bytes,Avg,,RecvType,Count,Bytes,Avg\n";
  // Nine messages of a type are too few for a row, so the file has its head and no more.
  EXPECT_EQ(readFile(path), head);
  talk(3);
  ASSERT_TRUE(network().saveNetStat());
  const std::string text = readFile(path).value();
  // 9 + 3 = 12: saving doesn't reset the counts.
  EXPECT_NE(text.find("\nPingReqC2G,12,0.000k,0.00,,SystemTimeDetailNtfG2C,12,0."), std::string::npos)
      << text;
}

TEST_F(TransportTest, TheServersOwnSchemasMayNameNestedRecordsOtherwise) {
  // Made while the usual schemas are loaded and added to a list after the change, so a record has
  // to survive the switch. Its id of 1 << 40 needs more than 32 bits, which shows that both halves
  // arrive.
  RoleSummary early;
  early.set_rolename("Rook");
  early.set_roleid(Int64(std::int64_t{1} << 40));

  const std::string protos = folder() + "protos/", path = protos + "login_protocol.proto";
  std::filesystem::copy(SAMPLE_DIR "gameconfig/drov/protobuf/protos", protos);
  std::string schema = replace(readFile(path).value(), "RoleSummary", "TheirRole");
  replaceFile(path, replace(schema, "int32 queuenum", "string queuenum"));
  ProtoRuntime::setSearchPath({protos});
  log.clear();

  RoleListNtfA2C sent, got;
  RoleSummary role;
  role.set_rolename("Heron");
  sent.add_rolelist(role);
  sent.add_rolelist(early);
  ASSERT_TRUE(got.parse(sent.serialize().value()));
  EXPECT_EQ(got.rolelist()[0].rolename(), "Heron");
  EXPECT_EQ(got.rolelist()[1].rolename(), "Rook");
  EXPECT_EQ(got.rolelist()[1].roleid().value(), std::int64_t{1} << 40);
  EXPECT_EQ(logged("[ERR]"), 0);

  // The field is a string in the changed schema. Setting a number must fail without harm and be
  // logged once, however often it is tried.
  for (int i = 0; i < 2; ++i) LoginAckA2C().set_queuenum(3);
  EXPECT_EQ(logged("LoginAckA2C.queuenum is of another kind"), 1);
}

// One schema can't be parsed and another is gone. The loop goes through all messages of the
// protocol and expects exactly those of these two files to be without a type.
TEST_F(TransportTest, OneBrokenSchemaLeavesTheOthers) {
  const std::string protos = folder() + "protos/";
  std::filesystem::copy(SAMPLE_DIR "gameconfig/drov/protobuf/protos", protos);
  std::ofstream(protos + "pet_protocol.proto") << "syntax = \"proto2\"; message {";
  std::filesystem::remove(protos + "mail_protocol.proto");
  log.clear();
  ProtoRuntime::setSearchPath({protos});
  EXPECT_FALSE(ZQProtoRegister::getProto(EProtocolType::ESetBattleReqC2G));
  EXPECT_GT(logged("pet_protocol.proto"), 0);
  for (const auto& message : protocolMessages()) {
    const std::string file = recordTypes()[message.type].file;
    const bool works = file != "pet_protocol" && file != "mail_protocol";
    EXPECT_EQ(static_cast<bool>(ZQProtoRegister::getProto(message.protocol)), works) << file;
  }
  EXPECT_GT(logged("mail_protocol.proto"), 0);
}

}  // namespace
}  // namespace zq

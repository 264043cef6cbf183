// Marriage in the sample game: Linnet says yes to a proposal, makes one, or wants her freedom back.
#include "network/protocol.enums.h"
#include "protocol/login_protocol.h"
#include "sample/servers/SampleRelation.h"
#include "sample/servers/SampleServer.h"

namespace zq {
namespace {

constexpr Int64 kLinnet(SampleWorld::kLinnet);
constexpr int kJadeRing = 19012, kAgree = EMarriageReplyType::EMarriageReplyType_Agree;

class SampleMarriage final : public SampleFeature, public Singleton<SampleMarriage> {
 public:
  void serve() override {
    on([this](const MarriageProposeReqC2G& req) {
      if (role().pay({{req.itemid(), 1}})) marry();
    });
    on([this](const MarriageReplyReqC2G& req) {
      if (req.result() == kAgree) marry();
    });
    on([this](const MarriageDivorceReplyReqC2G& req) {
      if (req.result() != kAgree) return;
      _marriage = noRecord;
      MarriageDivorceDoneNtfG2C ntf;
      ntf.set_spouseid(kLinnet);
      send(ntf);
    });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("courtship", "the matchmaker lets you propose to Linnet",
                 [] { send(aboutLinnet(MarriageProposeStartNtfG2C())); });
    terminal.add("proposal", "Linnet proposes to you", [] {
      MarriageProposeAckG2C ack = aboutLinnet(MarriageProposeAckG2C());
      ack.set_itemid(kJadeRing);
      ack.set_context("Walk the marsh with me.");
      send(ack);
    });
    terminal.add("divorce", "Linnet wants a divorce", [] { send(MarriageDivorceApplyAckG2C()); });
  }

  void fillRole(RoleData& data) override {
    if (_marriage) data.set_marriagedata(_marriage);
  }

 private:
  template <class Data>
  static Data aboutLinnet(Data data) {
    data.set_spouseid(kLinnet);
    data.set_spousename("Linnet");
    return data;
  }

  void marry() {
    _marriage = aboutLinnet(MarriageData());
    _marriage.set_spouseprofession(1);
    _marriage.set_lovevalue(20);
    _marriage.set_weddingday(Int64(static_cast<std::int64_t>(SampleServer::Instance().now())));
    MarriageDoneNtfG2C done;
    done.set_data(_marriage);
    send(done);
    MarriageBroadcastNtfG2C news;
    news.set_player1(Int64(role().id));
    news.set_playername1(role().name);
    news.set_player2(kLinnet);
    news.set_playername2("Linnet");
    send(news);
  }

  MarriageData _marriage = noRecord;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleMarriage>("marriage");

}  // namespace
}  // namespace zq

// Master and apprentice in the sample game: Linnet teaches whoever asks, and Rook would like to learn.
#include "network/protocol.enums.h"
#include "relation/ZQCsvTeacherstagereward.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SampleRelation.h"

namespace zq {
namespace {

constexpr std::int64_t kLinnet = SampleWorld::kLinnet, kRook = SampleWorld::kRook;
constexpr int kBaishi = EApplyRelationType::eApplyRelationType_Baishi;

class SampleTeacher final : public SampleFeature, public Singleton<SampleTeacher> {
 public:
  void serve() override {
    on([](const ShiTuPlayerListReqC2M& req) {
      ShiTuPlayerListAckM2C ack;
      ack.set_type(req.type());
      // The type decides who is listed: Linnet for kBaishi, Rook for any other.
      SampleRelation::describe(ack.add_list(), req.type() == kBaishi ? kLinnet : kRook);
      send(ack);
    });
    // Whoever the request names, the master is Linnet; likewise the student below is Rook.
    on([this](const AddTeacherReqC2M&) {
      _hasMaster = true;
      send(AddTeacherAckG2C());
    });
    on([this](const AddStudentReqC2M&) {
      _hasStudent = true;
      send(AddStudentAckG2C());
    });
    on([this](const ApplyListReqC2M&) {
      ApplyListAckM2C ack;
      if (_rookWaits) SampleRelation::describe(ack.add_sourceplayer(), kRook).set_type(kBaishi);
      send(ack);
    });
    on([this](const AnswerShituReqC2G& req) {
      // The exchange stands first so that a refusal also ends Rook's request. An answer while he
      // isn't waiting changes nothing.
      if (std::exchange(_rookWaits, false) && req.isagree()) _hasStudent = true;
    });
    on([this](const ShiTuInfoReqC2G&) { tellAll(); });
    // Linnet confirms a report at once.
    on([this](const ReportStudentTaskReqC2G&) {
      // Set, not counted up, so a repeated report stays at stage 2.
      _stage = 2;
      tellAll();
    });
    on([this](const DeleteShituReqC2G& req) {
      (req.targetid().value() == kLinnet ? _hasMaster : _hasStudent) = false;
      // Only the relation ends: _stage and _taken keep their values, so a new apprenticeship goes
      // on from there.
      DeleteShituAckG2C ack;
      ack.set_targetid(req.targetid());
      ack.set_relation(req.relation());
      send(ack);
    });
    on([this](const ShituTaskStageAwdInfoReqC2G&) {
      ShituTaskStageAwdInfoAckG2C ack;
      ack.set_mask(UInt64(_taken));
      send(ack);
    });
    on([this](const FetchShituTaskStageAwdReqC2G& req) {
      FetchShituTaskStageAwdAckG2C ack;
      // reward must run before the mask is read, so that the answer includes the bit it has just
      // set.
      ack.set_result(reward(req.stage()) ? ESysErrorType::ESuccess : SampleItems::kRefused);
      ack.set_mask(UInt64(_taken));
      send(ack);
    });
  }

  void addLines(Terminal& terminal) override {
    terminal.add("apprentice", "Rook asks to be your apprentice", [this] {
      _rookWaits = true;
      AskRelationAgreeNtfG2C ntf;
      SampleRelation::describe(ntf.mutable_sourceplayer(), kRook).set_type(kBaishi);
      send(ntf);
    });
  }

 private:
  // The role's own progress stands in the entry for Linnet, while Rook as a student stays at stage
  // 1.
  void tellAll() const {
    ShiTuInfoAckG2C ack;
    if (_hasMaster) fill(ack.add_relations(), kLinnet, ERelationType::eRelationTeacher, _stage);
    if (_hasStudent) fill(ack.add_relations(), kRook, ERelationType::eRelationStudent, 1);
    send(ack);
  }

  static void fill(ShiTuRelationData entry, std::int64_t player, int relation, int stage) {
    SampleRelation::describe(entry, player);
    entry.set_online(true);
    entry.set_relation(relation);
    entry.set_studentachievepage(stage);
    StudentTaskData task = entry.add_studentachieves();
    // Stage 1 gives achievement 101, already achieved, so it can be reported right away; stage 2
    // gives 102 with no status set.
    task.set_achievementid(100 + stage);
    if (stage == 1) task.set_status(EAchievementStatus::EAchievementStatus_Achieve);
  }

  bool reward(int stage) {
    const auto* row = ZQCsvTeacherstagerewardManager::Instance().getDataById(stage);
    // Only stages already passed are paid: none while _stage is 1, and stage 1 once it is 2. The
    // shift binds before the &, so this tests the stage's own bit.
    if (!row || stage >= _stage || (_taken >> stage & 1)) return false;
    // Stage 1 turns a mask of 0 into 2; a second request then finds 2 >> 1 & 1 to be 1 and is
    // refused.
    _taken |= 1u << stage;
    // Items and counts are paired by position, so listINum must be at least as long as listIItem.
    for (std::size_t i = 0; i < row->listIItem.size(); ++i) role().give(row->listIItem[i], row->listINum[i]);
    return true;
  }

  bool _hasMaster = false, _hasStudent = false, _rookWaits = false;
  int _stage = 1;
  // One bit for each stage whose reward has been fetched, sent to the client as it is.
  std::uint64_t _taken = 0;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleTeacher>("teacher");

}  // namespace
}  // namespace zq

/*
 * Checks how a task's binary definition and its texts are read from disk through ZQTaskManager.
 * Tests build a byte string with numbered() and hand it to read(), which writes it as the data
 * file of that id and asks the manager for the task; the getters are then compared with what the
 * offsets predict. The fixture remembers each path it wrote and deletes it at the end. Later tests
 * use the sample tasks and the player from TaskTest to cover refused files, damaged bytes and
 * placeholders in texts.
 */
#include "TaskTest.h"
#include "support/Damage.h"

namespace zq {
namespace {

class DefinitionTest : public TaskTest {
 protected:
  // Runs after each test, also a failed one, so the next finds none of these files. A path written
  // twice is listed twice; the second remove finds nothing and just returns false.
  ~DefinitionTest() override {
    for (const std::string& path : _written) std::filesystem::remove(path);
  }
  // Writes bytes as the definition of id, replacing an earlier file, and returns what the manager
  // makes of it, null if it refuses. The file is deleted afterwards, so id must not be one of the
  // sample's own tasks.
  const ZQTaskData* read(int id, const std::string& bytes) {
    // The stream is a temporary that closes at the end of this statement, so the bytes are written
    // out before the manager looks for them. Binary mode matters: numbered() holds a byte 10,
    // which text mode would widen to two bytes on Windows.
    std::ofstream(_written.emplace_back(game() + formatText("gameconfig/task/%d.data", id)), std::ios::binary)
        << bytes;
    return ZQTaskManager::Instance().getTaskData(id);
  }
  // Every byte is its own offset, but for the id: a field that is read from the wrong place can't pass.
  static std::string numbered(int id, std::size_t length = 299) {
    // The default length of 299 is the shortest that is accepted: the last number starts at 295
    // and takes four bytes.
    std::string bytes(length, 0);
    for (std::size_t i = 0; i < length; ++i) bytes[i] = static_cast<char>(i % 251);
    // The id stands in bytes 4 to 7, lowest byte first: 1000 is 0x3E8, so they become E8 03 00 00.
    for (int i = 0; i < 4; ++i) bytes[4 + i] = static_cast<char>(id >> 8 * i);
    return bytes;
  }
  // The number numbered() leaves at offset, lowest byte first. At 8 the bytes are 8, 9, 10, 11,
  // which make 0x0B0A0908; at 262 they have wrapped to 11, 12, 13, 14. The id is not considered,
  // so offsets 1 to 7 would give a wrong answer.
  static std::uint32_t unsignedAt(std::uint32_t offset) {
    std::uint32_t value = 0;
    for (std::uint32_t i = 0; i < 4; ++i) value |= (offset + i) % 251 << 8 * i;
    return value;
  }

 private:
  std::vector<std::string> _written;
};

TEST_F(DefinitionTest, EveryNumberIsReadFromItsOffset) {
  // Eleven bytes more than the fields take: a longer file is accepted too.
  const ZQTaskData* task = read(1000, numbered(1000, 310));
  ASSERT_TRUE(task);
  const auto& base = task->getBase();
  const auto& take = task->getTake();
  const auto& goal = task->getFulfil();
  const auto& award = task->getAward();
  // Lists are checked at one or two entries, which pins down their stride. Pack items at 134 and
  // 150 are 4 bytes apart (134 + 4 * 4); award items at 247 and 262 are 5 apart (247 + 3 * 5),
  // since a count byte follows each id.
  const std::pair<int, std::int64_t> words[] = {{8, base.getType()},
                                                {13, base.getTakenItemID()},
                                                {39, base.getTaskPlayIDAfterTake()},
                                                {43, base.getTaskPlayIDAfterComplete()},
                                                {48, base.getPlotDialogIDTake()},
                                                {52, base.getPlotDialogIDCanFulfil()},
                                                {56, base.getPlotDialogIDFulfil()},
                                                {60, base.getOpenUIID()},
                                                {64, base.getOpenUIParam()},
                                                {68, base.getNoviceHelpID()},
                                                {72, base.getNoviceHelpIDCanDone()},
                                                {76, take.getMode()},
                                                {80, take.getNpcID()},
                                                {84, take.getLevelMin()},
                                                {88, take.getLevelMax()},
                                                {93, take.getAreaMapID()},
                                                {97, take.getAreaLeft()},
                                                {101, take.getAreaBottom()},
                                                {105, take.getAreaRight()},
                                                {109, take.getAreaTop()},
                                                {113, task->getTimeLimit()},
                                                {117, goal.getMode()},
                                                {121, goal.getNpcID()},
                                                {125, goal.getDropMonsterID()},
                                                {129, goal.getDropItemID()},
                                                {134, goal.getPackItemIDList()[0]},
                                                {150, goal.getPackItemIDList()[4]},
                                                {155, goal.getMonsterID()},
                                                {159, goal.getMonsterCount()},
                                                {163, goal.getMonsterLevelMin()},
                                                {167, goal.getMonsterLevelMax()},
                                                {171, goal.getMonsterMapType()},
                                                {175, goal.getMonsterMapID()},
                                                {179, goal.getMonsterMapPoint().fX},
                                                {183, goal.getMonsterMapPoint().fY},
                                                {187, goal.getRoleLevel()},
                                                {202, goal.getAutoCompleteTime()},
                                                {207, goal.getAreaMapID()},
                                                {211, goal.getAreaLeft()},
                                                {215, goal.getAreaBottom()},
                                                {219, goal.getAreaRight()},
                                                {223, goal.getAreaTop()},
                                                {227, goal.getInteractID()},
                                                {231, goal.getEctypeID()},
                                                {235, award.getMoney()},
                                                {239, award.getLockGold()},
                                                {243, award.getExp()},
                                                {247, award.getItemIDs()[0]},
                                                {262, award.getItemIDs()[3]},
                                                {267, award.getSkillPoint()},
                                                {271, award.getOptionalType()},
                                                {280, award.getOptionalRewardIDs()[1]},
                                                {295, award.getShowRewardItem()}};
  // Many of these words have their top bit set and are negative as an int, such as 0x9E9D9C9B at
  // 155, so both sides are compared as 32 unsigned bits.
  for (const auto& [offset, value] : words)
    EXPECT_EQ(static_cast<std::uint32_t>(value), unsignedAt(offset)) << offset;
  // Single bytes are read as unsigned: the answer index at 201 must be 201 and not -55. The award
  // count at 266 lies right behind the item id at 262 and holds 266 - 251 = 15.
  const std::pair<int, int> bytes[] = {
      {133, goal.getDropItemCount()},  {154, goal.getPackItemCount()},
      {191, goal.getRightNum()},       {201, goal.getRightAnswerIndices()[9]},
      {266, award.getItemCounts()[3]}, {279, award.getOptionalRewardCounts()[0]}};
  for (const auto& [offset, value] : bytes) EXPECT_EQ(value, offset % 251) << offset;
  // Bytes 235 to 238 make 0xEEEDECEB, which is beyond int, so money must not turn negative on its
  // way.
  EXPECT_GT(award.getMoney(), std::numeric_limits<int>::max());
}

TEST_F(DefinitionTest, EachFlagHasItsOwnByte) {
  const int offsets[] = {12, 33, 34, 35, 36, 37, 38, 47, 92, 206};
  for (int i = 0; i < std::ssize(offsets); ++i) {
    std::string bytes = numbered(2000 + i);
    // One flag at a time is set, and to 2, so a flag may not be tested for being exactly 1. The
    // offsets must stand in the same order as the getters below, as both share the index i.
    for (const int offset : offsets) bytes[offset] = offset == offsets[i] ? 2 : 0;
    // Each round has its own id, so the answer can't be a definition held from the round before.
    const ZQTaskData& task = *read(2000 + i, bytes);
    const auto& base = task.getBase();
    std::vector<bool> wanted(std::size(offsets));
    wanted[i] = true;
    EXPECT_EQ((std::vector{base.getCanBeCancel(), task.getTalkTask(), task.getAutoPathFind(),
                           task.getPathFindAfterAccept(), task.getPathFindAfterComplete(),
                           task.getRunScript(), base.getPlayCompleteEffect(), base.getAutoTakeTask(),
                           task.getTake().getArea(), task.getFulfil().getArea()}),
              wanted);
  }
}

TEST_F(DefinitionTest, AFileThatIsMissingShortOrAnothersIsRefused) {
  ZQTaskManager& manager = ZQTaskManager::Instance();
  // Id 0 is refused without a message, while a real id that has no file is logged.
  EXPECT_FALSE(manager.getTaskData(0));
  EXPECT_EQ(logged("task data file"), 0);
  EXPECT_FALSE(manager.getTaskData(3000));
  EXPECT_EQ(logged("task data file not found : 3000"), 1);
  // One byte short, then a full file whose inner id is 3001. Neither refusal sticks: the same id
  // is asked for again below and succeeds.
  EXPECT_FALSE(read(3000, numbered(3000, 298)));
  EXPECT_FALSE(read(3000, numbered(3001)));

  const ZQTaskData* task = read(3000, numbered(3000));
  ASSERT_TRUE(task);
  // The texts live in a file of their own. Without it the task is still usable, with an empty name
  // and no dialog, and the loss is logged once for both questions.
  EXPECT_EQ(task->getName(), "");
  EXPECT_FALSE(task->hasDialog(TaskConstant::eDlgTypeNpc));
  EXPECT_EQ(logged("3000.string not found"), 1);
}

TEST_F(DefinitionTest, DamagedTasksCanBeListedAndWalkedTo) {
  Damage damage(13);
  const ZQTaskData* first = &definition(Hunt);
  int readable = 0;
  for (int id = 4000; id < 4100; ++id) {
    // Damage may hit what the loader checks, so a refused file is skipped. The count below makes
    // sure that enough of them got through for the test to mean something.
    if (!read(id, damage(numbered(id, 320)))) continue;
    ++readable;
    // Odd ids are open and even ones ready, so path finding meets damaged numbers in both states.
    update({{id, id % 2 ? Open : Ready, 1, 1}});
    tasks().pathFindImmediately(id);
    client->frame();
  }
  EXPECT_GT(readable, 21);
  EXPECT_EQ(std::ssize(listed()), readable);
  // Still the same address after up to 100 more definitions, so a pointer may be kept while others
  // are loaded.
  EXPECT_EQ(&definition(Hunt), first);
}

TEST_F(DefinitionTest, LinesNameTheirSpeakerAndEndAtTheFirstGap) {
  // One object serves the whole test, so the changed player below shows that names are filled in
  // when a text is asked for.
  const ZQTaskDataDialog& texts = definition(Hunt).getDialog();
  const auto line = [&](int index, int kind = TaskConstant::eDlgTypeNpc) {
    const auto [state, words] = texts.getLines(kind, index);
    return std::pair(state, words);
  };
  EXPECT_EQ(line(1), std::pair(1, std::string("<play=wolves />Wolves, Heron!")));
  EXPECT_EQ(line(2), std::pair(2, std::string("I am Heron. Leave it to me.")));
  // Lines count from 1, so 0 is as wrong as an index behind the last line, 2.
  for (const int index : {0, 3, 5, 11}) EXPECT_EQ(line(index).first, TaskConstant::eDlgStateError) << index;
  EXPECT_EQ(line(1, TaskConstant::eDlgTypeFailed).first, TaskConstant::eDlgStateError);
  EXPECT_EQ(texts.getDesc(), "For Heron, a lad");

  player().setSex(1);
  // Angle brackets in a name become wide ones, and a placeholder inside it is not filled in again;
  // otherwise the player's sex would show up in the name.
  player().setName("<me><sex>");
  EXPECT_EQ(line(1).first, TaskConstant::eDlgStateNpc);
  EXPECT_EQ(texts.getDesc(), "For ＜me＞＜sex＞, a lass");
}

}  // namespace
}  // namespace zq

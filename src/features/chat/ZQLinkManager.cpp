/*
 * Builds the links that go into rich texts. The builders write an address, made of a kind and its
 * fields parted by colons, and makeLink wraps it with the visible text in an anchor, coloured if a
 * colour is given. When a link is touched, ZQLinkManager::onTextLinkClick picks a handler by the
 * kind, and that reads the fields by position, so their order here must match the handlers. Item
 * and pet links start with the id of the player who made them, because the details are requested
 * by owner.
 */
#include "chat/ZQLinkManager.h"

#include "activity/ZQActivity.h"
#include "activity/ZQCsvDayactivity.h"
#include "activity/ZQCsvDayquestion.h"
#include "actor/ZQActorMain.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQGameString.h"
#include "equip/ZQEquipMain.h"
#include "item/ZQItem.h"
#include "item/ZQItemManager.h"
#include "login/ZQLogin.h"
#include "network/protocol.enums.h"
#include "pet/PetViews.h"
#include "pet/ZQPetData.h"
#include "task/AcceptedTask.h"
#include "task/ZQTask.h"
#include "task/ZQTaskData.h"
#include "task/ZQTaskManager.h"
#include "ui/UIManager.h"
#include "ui/ZQCsvOpenui.h"
#include "world/ZQCsvWorldMap.h"
#include "world/ZQSceneManager.h"

namespace zq {
namespace {

constexpr int kPlainQuality = 1;

ChatLink makeLink(const std::string& url, const std::string& text, std::string_view color = {}) {
  return {url, text, UIManager::getColorString(formatText("<a href=%s>%s</a>", url, text), color)};
}

std::string bracketed(const std::string& name) { return "[" + name + "]"; }
std::int64_t playerID() { return ZQActorMain::Instance().getID(); }

// Strengthening belongs to the part, whichever piece is linked.
std::string equipName(const ZQItem& item, const ItemData& record) {
  // The number of skills is part of the text's key. With two skills and strengthening 5 it is
  // uiitemequipinfo_name2, filled with the name and 5; with no strengthening, or no info on the
  // part, it is uiitemequipinfo_nostrengthen_name2.
  const std::string skills = std::to_string(record.skill().size());
  const std::string& name = item.getBase().strName;
  const PartInfo* part = ZQEquipMain::Instance().getPartInfo(item.getPart());
  return part && part->strengthen > 0 ? gameText("uiitemequipinfo_name" + skills, name, part->strengthen)
                                      : gameText("uiitemequipinfo_nostrengthen_name" + skills, name);
}

}  // namespace

// The guid makes the link lead to this very piece, not just to its kind. Plain quality passes no
// colour.
std::optional<ChatLink> ZQLinkManager::createLinkItem(const ItemData& record) {
  const ZQItem* item = ZQItemManager::Instance().getItem(record.itemid());
  if (!item) return std::nullopt;
  const ZQCsvItem& row = item->getBase();
  return makeLink(formatText("item:%d:%s", playerID(), UInt64(record.guid()).toString()),
                  bracketed(item->isEquip() ? equipName(*item, record) : row.strName),
                  row.iQuality != kPlainQuality ? ZQCommon::getQulityColor(row.iQuality) : "");
}

// Fields 1 to 3 hold the map and position to walk to. Fields 4 to 6 hold the line, its map and its
// server, for the switch after arrival. The visible text names the place alone.
std::optional<ChatLink> ZQLinkManager::createLinkCoord() {
  const ZQSceneManager& scene = ZQSceneManager::Instance();
  if (!scene.getWorldMap()) return std::nullopt;
  const ZQVector2 pos = ZQActorMain::Instance().getPos();
  const auto [lineMap, server] = ZQLogin::Instance().getLineInfo();
  return makeLink(formatText("map:%d:%.2f:%.2f:%d:%d:%d", scene.getMapID(), pos.fX, pos.fY, scene.iLineID,
                             lineMap, server),
                  gameText("chat_maplink", scene.getWorldMap()->strMapName, pos.fX, pos.fY));
}

// The last field is the state of the player who makes the link, fixed at that moment: 1 if the
// task is in eTaskCanDone, 0 if it isn't or was not accepted. Task 301 that can be done gives
// task:301:1.
std::optional<ChatLink> ZQLinkManager::createLinkTask(int task) {
  const ZQTaskData* data = ZQTaskManager::Instance().getTaskData(task);
  if (!data) return std::nullopt;
  const AcceptedTask* accepted = ZQTask::Instance().getAcceptedTask(task);
  const bool done = accepted && accepted->getTaskState() == ETaskState::eTaskCanDone;
  return makeLink(formatText("task:%d:%d", task, done ? 1 : 0), bracketed(data->getDialog().getName()));
}

std::string ZQLinkManager::getPetTitle(const ZQPetData& pet) {
  return petTitle(pet.clientPetData.seniority(), pet.getName());
}

// The quality is part of the config key, so a pet of quality 3 takes its colour from
// PetQualityColor3.
ChatLink ZQLinkManager::createPet(const ZQPetData& pet) {
  const ClientPetData& data = pet.clientPetData;
  return makeLink(formatText("pet:%d:%s", playerID(), UInt64(data.dbid()).toString()),
                  bracketed(getPetTitle(pet)),
                  ZQConfig::Instance().getString(formatText("PetQualityColor%d", data.quality())));
}

// The level range travels in the address, so joinMatching can turn a player away before a request
// is sent.
ChatLink ZQLinkManager::createAutoteam(std::int64_t leader, int lowestLevel, int highestLevel) {
  return makeLink(formatText("team:%d:%d:%d", leader, lowestLevel, highestLevel),
                  gameText("uichat_teamlink"));
}

ChatLink ZQLinkManager::createApplyteam(std::int64_t leader) {
  return makeLink(formatText("join:%d", leader), gameText("uichat_joinlink"));
}

// The caller's text is shown as it stands, without brackets.
ChatLink ZQLinkManager::createPrayTask(std::int64_t asker, int prayTask, const std::string& text) {
  return makeLink(formatText("praytask:%d:%d", asker, prayTask), text);
}

std::optional<ChatLink> ZQLinkManager::createUI(int openui, std::optional<int> parameter) {
  const auto* row = ZQCsvOpenuiManager::Instance().getDataByID(openui);
  if (!row) return std::nullopt;
  // The parameter's field is left out when there is none: window 12 gives ui:12, and with
  // parameter 3 it gives ui:12:3.
  return makeLink(formatText("ui:%d", openui) + (parameter ? ":" + std::to_string(*parameter) : ""),
                  bracketed(row->strShowText));
}

// The id lets answerLeagueQuestion tell a link to an earlier question from one to the current
// question.
ChatLink ZQLinkManager::createLeagueQuestion(int question) {
  return makeLink(formatText("leaguequestion:%d", question), gameText("league_bonfire_question_linkstart"));
}

std::optional<ChatLink> ZQLinkManager::createDayQuestion(int question, int activity, std::int64_t asker) {
  const auto* row = ZQCsvDayquestionManager::Instance().getDataByID(question);
  if (!row) return std::nullopt;
  ChatLink link = makeLink(formatText("dayquestion:%d:%d:%d", question, activity, asker), row->strQuestion);
  // The finished anchor is set into the sentence, so the question is the part that can be touched,
  // while the link's text stays the bare question.
  link.richtext = gameText("uidayquestion_ask_help_chat", link.richtext);
  return link;
}

ChatLink ZQLinkManager::createActivity(int activity) {
  const auto* row = ZQCsvDayactivityManager::Instance().getDataByActivityID(activity);
  return makeLink(formatText("activity:%d", activity),
                  bracketed(ZQActivity::Instance().getActivityName(row)));
}

ChatLink ZQLinkManager::createRedPacket(int index) {
  return makeLink(formatText("redpacket:%d", index), gameText("redpacket_link"));
}

}  // namespace zq

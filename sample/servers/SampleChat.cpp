/*
 * Answers the client's chat requests and sends what is typed at the terminal as lines of others or
 * system messages. What the player says goes through say(), which charges for the channel,
 * acknowledges, echoes the line with his own data and hands it to answer() for a possible reply.
 * Unlocked and chosen exhibitions are kept in two maps, against which choices are checked and from
 * which the client is told on entering the world. Emoticons are one ordered list, handed out in
 * pages.
 */
#include "sample/servers/SampleChat.h"

#include "actor/actor.enums.h"
#include "chat/ZQChat.h"
#include "chat/ZQCsvChatexhibition.h"
#include "core/ZQCommon.h"
#include "csvtable/ZQCsvConfig.h"
#include "headless/HeadlessHost.h"
#include "network/protocol.enums.h"
#include "protocol/item_protocol.h"
#include "protocol/relation_protocol.h"
#include "sample/servers/SampleEquip.h"
#include "sample/servers/SampleItems.h"
#include "sample/servers/SamplePets.h"
#include "sample/servers/SampleQuestions.h"
#include "sample/servers/SampleServer.h"
#include "sample/servers/SampleWorld.h"
#include "trade/ZQVip.h"

namespace zq {
namespace {

const SampleFeature::Entry entry = SampleFeature::enter<SampleChat>("chat");

using Name = const std::string&;
using Rest = Words::Rest;

constexpr int kMoney = 1, kHorn = 315;
constexpr double kThinking = 2;

// The names have to be typed exactly so. For others the terminal has already been told why when
// the empty result comes back.
std::optional<std::int64_t> speakerNamed(Name name) {
  if (name == "Linnet") return SampleWorld::kLinnet;
  if (name == "Rook") return SampleWorld::kRook;
  Terminal::Instance().refuse("only Linnet and Rook talk");
  return std::nullopt;
}

// Takes the payment as well as checking it, so it may be called only once for a line. World and
// camp cost money at the configured prices, a horn costs one horn item, and other channels are
// free.
bool paysFor(int channel) {
  const ZQCsvConfig& prices = *ZQCommon::getSharedConfig();
  if (channel == EChatChannel::EChatChannel_World)
    return SampleRole::Instance().pay({{kMoney, prices.iWorldChatMoney}}, EItemChange::EItemChange_ChatWorld);
  if (channel == EChatChannel::EChatChannel_Camp)
    return SampleRole::Instance().pay({{kMoney, prices.iFactionChatMoney}},
                                      EItemChange::EItemChange_ChatFaction);
  if (channel == EChatChannel::EChatChannel_Horn) return SampleRole::Instance().pay({{kHorn, 1}});
  return true;
}

}  // namespace

void SampleChat::serve() {
  on([this](const SayReqC2G& req) { say(req.data()); });
  on([this](const CatPlayerItemReqC2G& req) { showItem(req.playerid().value(), req.itemguid()); });
  on([](const CatPlayerPetReqC2G& req) {
    const ClientPetData pet = SamplePets::Instance().find(req.petguid());
    // A pet that isn't the player's, or isn't there, gets no answer, whereas showItem() sends an
    // error in that case.
    if (req.playerid().value() != role().id || !pet) return;
    CatPlayerPetAckG2C ack;
    ack.set_petdetail(pet);
    send(ack);
  });
  serveExhibitions();
  serveEmoticons();
}

void SampleChat::addLines(Terminal& terminal) {
  terminal.add("says NAME CHANNEL TEXT", "Linnet or Rook writes to World, Stage, Horn...",
               [](Name name, Name channelName, const Rest& text) {
                 const auto speaker = speakerNamed(name);
                 // The word typed completes the name of an enum member: World becomes
                 // EChatChannel_World.
                 const auto channel = EChatChannel::members().value("EChatChannel_" + channelName);
                 if (!channel) return refuse("there is no such channel");
                 if (speaker) send(lineOf(*speaker, *channel, text.text));
                 // False only for an unknown name, which speakerNamed() has already refused.
                 return speaker.has_value();
               });
  terminal.add("blacklist NAME", "puts Linnet or Rook on the black list", [](Name name) {
    const auto player = speakerNamed(name);
    if (!player) return false;
    RefreshRelationDataNtfG2C ntf;
    ntf.mutable_relation().set_playerid(Int64(*player));
    ntf.mutable_relation().set_name(name);
    ntf.mutable_relation().set_relation(ERelationType::eRelationBlackList);
    send(ntf);
    return true;
  });
  terminal.add("proclaim PLACES TEXT", "a system message: 1 chat window + 2 strip + 4 notice + 8 bar ...",
               [](int places, const Rest& text) {
                 SystemMsgNtfM2C ntf;
                 // A sum of flags: 5 asks for the chat window and the notice together.
                 ntf.set_type(places);
                 ntf.set_text(text.text);
                 send(ntf);
               });
  terminal.add("exhibition ID [SECONDS]", "unlocks a head frame, a chat bubble or the like",
               [this](int id, std::optional<int> seconds) {
                 // Checked here because unlock() itself takes whatever id it is given.
                 if (!ZQCsvChatexhibitionManager::Instance().getDataById(id))
                   return refuse("there is no such row");
                 unlock(id, seconds);
                 return true;
               });
}

// Every speaker but Linnet goes out as Rook, so callers have to pass one of these two ids.
RecSayNtfG2C SampleChat::lineOf(std::int64_t speaker, int channel, const std::string& text) {
  const bool linnet = speaker == SampleWorld::kLinnet;
  RecSayNtfG2C ntf;
  ChatMsgData data = ntf.mutable_data();
  data.set_channel(channel);
  data.set_senderid(Int64(speaker));
  data.set_sendername(linnet ? "Linnet" : "Rook");
  data.set_profession(linnet ? EProfessionID::EProfessionID_Swordman
                             : EProfessionID::EProfessionID_Performer);
  data.set_sex(linnet ? 1 : 0);
  data.set_senderlevel(12);
  data.set_text(text);
  return ntf;
}

// The recording is the text itself, filled up with spaces to the wanted size, or cut if it is
// longer. The line is const, yet its data is a handle through which the bytes reach it.
void SampleChat::addVoice(const RecSayNtfG2C& line, int bytes) {
  ChatMsgData data = line.data();
  std::string sound = data.text();
  sound.resize(bytes, ' ');
  // Taken as unsigned so that bytes of non-ASCII text don't turn into negative numbers.
  for (const unsigned char byte : sound) data.add_voicefile(byte);
}

void SampleChat::say(const ChatMsgData& said) {
  // A command of the debug console.
  if (said.text().starts_with('/')) return;
  // Paid before the acknowledgement, which has to carry the outcome. An unpaid line ends there,
  // with neither echo nor answer.
  const bool paid = paysFor(said.channel());
  SayAckG2C ack;
  ack.mutable_data().set_result(paid ? EChatErrorType::EChatErrorType_Success : SampleItems::kRefused);
  send(ack);
  if (!paid) return;
  RecSayNtfG2C echo;
  ChatMsgData data = echo.mutable_data();
  // Copied first: the sender's fields below then replace what the client sent. In the other order
  // the copy would overwrite them.
  data.copy(said);
  data.set_senderid(Int64(role().id));
  data.set_sendername(role().name);
  data.set_profession(role().profession);
  data.set_sex(role().sex);
  data.set_senderlevel(role().level);
  // For a kind nothing was chosen of, the map creates an entry of 0.
  data.set_bubble(_chosen[EChatExhibitionType::eChatExhibitionType_bubble]);
  data.set_headframe(_chosen[EChatExhibitionType::eChatExhibitionType_headframe]);
  data.set_headexpression(_chosen[EChatExhibitionType::eChatExhibitionType_headexpression]);
  data.set_chatbullet(_chosen[EChatExhibitionType::eChatExhibitionType_chatbullet]);
  send(echo);
  answer(said);
}

// She wants to see what is shown around, and who speaks to her gets her voice.
void SampleChat::answer(const ChatMsgData& said) {
  // The order matters: a line with a recording gets a spoken answer even if its text also links an
  // item.
  if (!said.voicefile().empty()) {
    const RecSayNtfG2C line = lineOf(SampleWorld::kLinnet, said.channel(), "I hear you well.");
    // The sentence has 16 characters, so 3056 spaces follow it.
    addVoice(line, 3 * 1024);
    send(line, kThinking);
  } else if (said.functiontype() == EChatFunction::eChatFunction_DayQuestionHelp) {
    SampleQuestions::Instance().help();
  } else if (said.text().find("<a href=item:") != std::string::npos) {
    send(lineOf(SampleWorld::kLinnet, said.channel(),
                "Bring it to <a href=map:1:8.50:11.50:0:1:100>[Willowbrook (8, 11)]</a>"),
         kThinking);
  }
}

void SampleChat::showItem(std::int64_t owner, const UInt64& guid) {
  ItemData item = role().find(guid);
  // The bag is searched first, then what is worn, since a worn piece can be shown as well.
  for (const auto& [part, piece] : SampleEquip::Instance().worn)
    if (piece.guid() == guid) item = piece;
  // Items of other players are refused like missing ones, as only the role's own are known here.
  if (owner != role().id || !item) {
    CatPlayerItemNtfG2C ntf;
    ntf.set_errorcode(SampleItems::kRefused);
    return send(ntf);
  }
  CatPlayerItemAckG2C ack;
  ack.set_itemdetail(item);
  send(ack);
}

// Sends the whole state at each entry, as the messages about single unlocks and choices only tell
// of changes.
void SampleChat::onEnterWorld() {
  ChatExhibitionNtfG2C ntf;
  ChatExhibitionData data = ntf.mutable_data();
  for (const auto& [id, end] : _unlocked) {
    ChatExhibitionUnit unit = data.add_unlockedchatexhibit();
    unit.set_id(id);
    // A time of 0 stands for an exhibition that doesn't expire.
    unit.set_expiretime(Int64(end));
  }
  data.set_chosenbubble(_chosen[EChatExhibitionType::eChatExhibitionType_bubble]);
  data.set_chosenheadframe(_chosen[EChatExhibitionType::eChatExhibitionType_headframe]);
  data.set_chosenheadexpression(_chosen[EChatExhibitionType::eChatExhibitionType_headexpression]);
  data.set_chosenchatbullet(_chosen[EChatExhibitionType::eChatExhibitionType_chatbullet]);
  send(ntf);
}

void SampleChat::unlock(int exhibition, std::optional<int> seconds) {
  // What is already unlocked is neither prolonged nor made permanent. This also keeps the timer
  // below simple: there is at most one for an exhibition, so it can't take away a later, longer
  // unlock.
  if (_unlocked.contains(exhibition)) return;
  // An absolute time in whole seconds: 60 seconds from 1000.7 on give 1060.
  _unlocked[exhibition] = seconds ? static_cast<std::int64_t>(SampleServer::Instance().now()) + *seconds : 0;
  UnlockChatExhibitionNtfG2C ntf;
  ntf.mutable_unit().set_id(exhibition);
  ntf.mutable_unit().set_expiretime(Int64(_unlocked[exhibition]));
  send(ntf);
  if (!seconds) return;
  HeadlessHost::Instance().later(*seconds, [this, exhibition] {
    _unlocked.erase(exhibition);
    ChatExhibitionExpireNtfG2C expired;
    expired.set_id(exhibition);
    send(expired);
  });
}

void SampleChat::serveExhibitions() {
  on([this](const ChooseChatExhibitionReqC2G& req) {
    // The id 0 takes the chosen one off and needs no unlocking.
    const bool owned = req.id() == 0 || _unlocked.contains(req.id());
    if (owned) _chosen[req.type()] = req.id();
    ChooseChatExhibitionAckG2C ack;
    // The answer repeats type and id even when refused, so the result is what tells whether the
    // choice holds.
    ack.set_result(owned ? ESysErrorType::ESuccess : SampleItems::kRefused);
    ack.set_type(req.type());
    ack.set_id(req.id());
    send(ack);
  });
  on([](const ShowHeadBubbleReqC2G& req) {
    ShowHeadBubbleBeginG2C begin;
    begin.set_playerid(Int64(role().id));
    begin.set_id(req.id());
    send(begin);
  });
}

void SampleChat::addEmoticon(int picture, const std::string& word) {
  // Counted up before use, so no two emoticons share a guid, even if picture and word are the
  // same.
  _emoticons.push_back({picture, word, ++_lastGuid});
}

void SampleChat::serveEmoticons() {
  on([this](const ExpressionBagDataReqC2G& req) {
    ExpressionBagDataAckG2C ack;
    ack.set_page(req.page());
    // Counts the whole list, while the loop adds only the page asked for.
    ack.set_totalnum(static_cast<int>(_emoticons.size()));
    for (int i = 0; i < std::ssize(_emoticons); ++i) {
      // Pages start at 0. With 10 to a page, the emoticon at index 12 would be on page 1. A page
      // past the end comes back empty.
      if (i / ZQChat::kBagPageSize != req.page()) continue;
      ExpressionBagData data = ack.add_data();
      data.set_id(_emoticons[i].id);
      data.set_word(_emoticons[i].word);
      // The guid is optional in Emoticon, but addEmoticon() fills it for everything in this list.
      data.set_guid(UInt64(*_emoticons[i].guid));
    }
    send(ack);
  });
  on([this](const StoreExpressionBagReqC2G& req) {
    // The list may fill the storage exactly: with room for 20, the twentieth is taken and the next
    // one refused.
    const bool room = std::ssize(_emoticons) < ZQVip::Instance().getEmoticonStorage();
    if (room) addEmoticon(req.data().id(), req.data().word());
    StoreExpressionBagAckG2C ack;
    ack.set_result(room ? ESysErrorType::ESuccess : SampleItems::kRefused);
    send(ack);
  });
  // What is liked moves to the front.
  on([this](const OperateExpressionBagReqC2G& req) {
    // Wrapped in an optional to be compared with the optional guid of the entries.
    const auto at = std::ranges::find(_emoticons, std::optional(req.id().bits()), &Emoticon::guid);
    // Rotating keeps the order of the others: liking C in A, B, C gives C, A, B.
    if (at != _emoticons.end() && req.type() == ZQChat::Like) std::rotate(_emoticons.begin(), at, at + 1);
    if (at != _emoticons.end() && req.type() == ZQChat::Delete) _emoticons.erase(at);
    // Also sent when the guid is unknown and nothing has changed.
    send(OperateExpressionBagAckG2C());
  });
}

}  // namespace zq

/*
 * Holds a local copy of the player's emoticon bag, page by page, and asks the server for pages as
 * they are read. Reading an absent page can send a request and returns nothing; the answer fills
 * the page and refreshes the views. A successful store, or the answer to an operation, drops the
 * whole copy, so reading starts again from page 0.
 */
#include "chat/ChatFilter.h"
#include "chat/ZQChat.h"
#include "chat/uichatexpression.h"
#include "chat/uiemoticonbag.h"
#include "chat/uiemoticoncreate.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/chat_protocol.h"
#include "ui/notify.h"

namespace zq {
namespace {

void refreshViews() {
  uichatexpression::Instance().refreshEmoticon();
  uiemoticonbag::Instance().refresh();
}

}  // namespace

std::optional<Emoticon> ZQChat::getExpressionBagDataByIndex(int index) {
  // With 18 to a page, index 18 is page 0, slot 17, and index 19 is page 1, slot 0.
  const int page = index > 0 ? (index - 1) / kBagPageSize : 0;
  const std::size_t slot = index > 0 ? (index - 1) % kBagPageSize : kBagPageSize - 1;
  const auto held = mapExpressionBagData.find(page);
  if (held != mapExpressionBagData.end())
    return slot < held->second.size() ? std::optional(held->second[slot]) : std::nullopt;
  // Before a first answer the count is unknown, so page 0 is asked for whatever the index. After
  // that a page must begin below the count: of 40 entries, page 2 begins at 36 and is asked for,
  // page 3 at 54 is not.
  if (mapExpressionBagData.empty())
    reqExpressionBagData(0);
  else if (page == 0 || page * kBagPageSize < nExpressionBagDataCount)
    reqExpressionBagData(page);
  return std::nullopt;
}

void ZQChat::reqExpressionBagData(int page) {
  // A repeat of the last request is dropped until an answer or _forgetBag clears _lastSendPage.
  if (std::exchange(_lastSendPage, page) == page) return;
  ExpressionBagDataReqC2G req;
  req.set_page(page);
  send(req);
}

void ZQChat::onExpressionBagDataAckG2C(const ExpressionBagDataAckG2C& msg) {
  // Even an empty answer leaves an entry here, so the page counts as held and isn't asked for
  // again.
  std::vector<Emoticon>& entries = mapExpressionBagData[msg.page()];
  entries.clear();
  for (const ExpressionBagData& data : msg.data()) {
    entries.push_back({data.id(), filterChatLabel(data.word())});
    if (data.has_guid()) entries.back().guid = data.guid().bits();
  }
  _lastSendPage.reset();
  nExpressionBagDataCount = std::max(msg.totalnum(), 0);
  refreshViews();
}

void ZQChat::reqStoreExpressionBag(int id, const std::string& word) {
  StoreExpressionBagReqC2G req;
  req.mutable_data().set_id(id);
  req.mutable_data().set_word(word);
  send(req);
}

void ZQChat::onStoreExpressionBagAckG2C(const StoreExpressionBagAckG2C& msg) {
  if (refused(msg.result())) return;
  notify("uichatmain_emoticon_save");
  _forgetBag();
  refreshViews();
  if (!uiemoticoncreate::Instance().IsShow()) return;
  uiemoticoncreate::Instance().SetShow(false);
  uichatexpression::Instance().SetShow(true);
}

void ZQChat::reqOperateExpressionBag(std::uint64_t guid, EBagOperation type) {
  OperateExpressionBagReqC2G req;
  req.set_id(UInt64(guid));
  req.set_type(type);
  send(req);
}

void ZQChat::onOperateExpressionBagAckG2C(const OperateExpressionBagAckG2C&) {
  _forgetBag();
  refreshViews();
}

void ZQChat::_forgetBag() {
  mapExpressionBagData.clear();
  nExpressionBagDataCount = 0;
  _lastSendPage.reset();
}

}  // namespace zq

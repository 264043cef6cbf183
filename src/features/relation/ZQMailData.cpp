/*
 * Combines a mail's title and its later body, and prepares both for display. The title part is
 * there from construction; until setInfo brings the body, getters fall back on the title or on
 * empty values. Players' text is defused, while the system's goes out unchanged.
 */
#include "relation/ZQMailData.h"

#include "common/Text.h"
#include "core/ZQGameString.h"
#include "network/protocol.enums.h"
#include "protocol/mail_protocol.h"

namespace zq {

void ZQMailData::setTitleInfo(const MailTitleInfo& title) {
  clientMailTitleInfo = {title.mailid(),   title.title(),    title.sendername(), title.createtime().value(),
                         title.mailtype(), title.mailstate()};
}

// A body without a title of its own takes the listed one, so getTitle can rely on the body once it
// is there.
void ZQMailData::setInfo(const MailInfo& info) {
  const MailAttachment attachment = info.attachment();
  clientMailInfo = Body{info.mailstate(),
                        info.content().has_title() ? info.content().title() : clientMailTitleInfo.title,
                        info.content().content(),
                        attachment.lockgold(),
                        attachment.money(),
                        {}};
  for (const ItemData& item : attachment.item()) clientMailInfo->item.push_back(item);
}

std::string ZQMailData::getTitle() const {
  const std::string& title = clientMailInfo ? clientMailInfo->title : clientMailTitleInfo.title;
  return getIsSystem() ? title : defuse(title);
}

std::string ZQMailData::getContent() const {
  if (!clientMailInfo) return {};
  return getIsSystem() ? clientMailInfo->content : defuse(clientMailInfo->content, LineBreaks::Keep);
}

// For the system's mail the sender sent by the server is ignored in favour of a game text.
std::string ZQMailData::getSenderName() const {
  return getIsSystem() ? gameText("uimail_systemmail") : defuse(clientMailTitleInfo.sendername);
}

bool ZQMailData::getIsSystem() const { return clientMailTitleInfo.mailtype == EMailType::EMailType_System; }

std::vector<ItemData> ZQMailData::getItemList() const {
  return clientMailInfo ? clientMailInfo->item : std::vector<ItemData>();
}

// Attachments come with the body, so this is false before it is fetched. Once taken, the state
// decides, although the body still lists the items.
bool ZQMailData::isHadItem() const {
  if (!clientMailInfo || clientMailTitleInfo.mailstate == EMailState::EMailState_GotAttachment) return false;
  return getLockGold() > 0 || getMoney() != UInt64::zero || !clientMailInfo->item.empty();
}

// The state is kept in both parts and New in either counts, which is why setRead and setGetItem
// change both.
bool ZQMailData::getIsNew() const {
  return clientMailTitleInfo.mailstate == EMailState::EMailState_New ||
         (clientMailInfo && clientMailInfo->mailstate == EMailState::EMailState_New);
}

void ZQMailData::setRead() {
  const auto read = [](int& state) {
    // Only New advances, so reading again doesn't undo GotAttachment.
    if (state == EMailState::EMailState_New) state = EMailState::EMailState_HadRead;
  };
  read(clientMailTitleInfo.mailstate);
  if (clientMailInfo) read(clientMailInfo->mailstate);
}

void ZQMailData::setGetItem() {
  clientMailTitleInfo.mailstate = EMailState::EMailState_GotAttachment;
  if (clientMailInfo) clientMailInfo->mailstate = EMailState::EMailState_GotAttachment;
}

}  // namespace zq

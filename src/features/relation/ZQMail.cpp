/*
 * Keeps the mailbox in step with the server and redraws its windows and red point. Titles arrive
 * by the list and add messages, and a body joins its title when the read request is answered.
 * Sending a request leaves the mails untouched: read marks, bodies and removals follow the
 * answers. Taking attachments leads on to a request to delete the mail.
 */
#include "relation/ZQMail.h"

#include "chat/uichat.h"
#include "network/ZQDrovNetwork.h"
#include "network/protocol.enums.h"
#include "protocol/mail_protocol.h"
#include "relation/uifriends.h"
#include "ui/notify.h"

namespace zq {

template class Singleton<ZQMail>;

namespace {

template <class Request>
void sendAboutMail(const UInt64& id) {
  Request req;
  req.set_mailid(id);
  send(req);
}

// A code without a name among the members is passed over silently.
void notifyIfMember(EnumMembers results, int code) {
  if (results.name(code)) notifyResult(results, code);
}

}  // namespace

void ZQMail::reset() {
  _listMail.clear();
  msgGlobal = false;
}

ZQMailData* ZQMail::getMail(const UInt64& id) {
  const auto at = std::ranges::find(_listMail, id, &ZQMailData::getID);
  return at == _listMail.end() ? nullptr : &*at;
}

// A listed mail is updated in place, which avoids a double entry and keeps a body already fetched.
void ZQMail::addMail(const MailTitleInfo& title) {
  if (ZQMailData* listed = getMail(title.mailid()))
    listed->setTitleInfo(title);
  else
    _listMail.emplace_back(title);
}

bool ZQMail::getRedpoint() const {
  return msgGlobal || std::ranges::any_of(_listMail, &ZQMailData::getIsNew);
}

void ZQMail::refreshRedTip() {
  uichat::Instance().refreshRedpoint();
  uifriends::Instance().refreshRedpoint();
}

void ZQMail::reqMailRead(const UInt64& id) { sendAboutMail<MailReadReqC2G>(id); }
void ZQMail::reqMailDelete(const UInt64& id) { sendAboutMail<MailDeleteReqC2G>(id); }
void ZQMail::reqMailGetAttachment(const UInt64& id) { sendAboutMail<MailGetAttachmentReqC2G>(id); }

void ZQMail::checkMailGlobal() {
  // Reads and clears the flag in one step, so a second call sends nothing until another notice
  // comes.
  if (!std::exchange(msgGlobal, false)) return;
  send(MailGlobalReqC2M());
  refreshRedTip();
}

void ZQMail::onMailListNtfG2C(const MailListNtfG2C& msg) {
  // Only a message marked as first starts the list afresh; others add to it.
  if (msg.isfirst()) _listMail.clear();
  for (const MailTitleInfo& title : msg.mailtitlelist()) addMail(title);
  uifriends::Instance().refreshMail();
  refreshRedTip();
}

void ZQMail::onMailAddNtfG2C(const MailAddNtfG2C& msg) {
  if (!msg.has_mailtitleinfo()) return;
  addMail(msg.mailtitleinfo());
  uifriends::Instance().refreshMail();
  refreshRedTip();
  uichat::Instance().onNewMail();
}

void ZQMail::onMailReadAckG2C(const MailReadAckG2C& msg) {
  if (msg.result() != EReadMailResult::EReadMailResult_Success)
    return notifyIfMember(EReadMailResult::members(), msg.result());
  ZQMailData* mail = msg.has_mailinfo() ? getMail(msg.mailinfo().mailid()) : nullptr;
  // The mail may have been removed while the request was under way.
  if (!mail) return;
  mail->setInfo(msg.mailinfo());
  // Must follow setInfo, which would otherwise bring back the state sent with the body.
  mail->setRead();
  uifriends::Instance().refreshMailDetail();
  refreshRedTip();
}

void ZQMail::onMailDeleteAckG2C(const MailDeleteAckG2C& msg) {
  if (msg.result() != EDeleteMailResult::EDeleteMailResult_Success)
    return notifyIfMember(EDeleteMailResult::members(), msg.result());
  // Nothing erased means nothing to redraw.
  if (!std::erase_if(_listMail, [id = msg.mailid()](const ZQMailData& mail) { return mail.getID() == id; }))
    return;
  uifriends::Instance().refreshMail();
  refreshRedTip();
}

void ZQMail::onMailGetAttachmentAckG2C(const MailGetAttachmentAckG2C& msg) {
  ZQMailData* mail = getMail(msg.mailid());
  if (mail && msg.result() == EGetAttachmentResult::EGetAttachmentResult_Success) {
    mail->setGetItem();
    uifriends::Instance().refreshMailDetail();
    // The mail stays listed, marked as taken, until the deletion is acknowledged.
    reqMailDelete(msg.mailid());
  }
  // Runs for success too, and even if the mail is no longer listed.
  notifyIfMember(EGetAttachmentResult::members(), msg.result());
}

void ZQMail::onMailGlobalNtfM2C(const MailGlobalNtfM2C&) {
  msgGlobal = true;
  refreshRedTip();
}

}  // namespace zq

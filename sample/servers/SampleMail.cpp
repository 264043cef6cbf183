/*
 * Keeps the role's mails in memory, each as a title for the list and a body for reading, both
 * under the same id. deliver() creates a mail and announces its title at once; the body follows
 * only when the client asks to read it. Reading marks the title, taking the attachments empties
 * the body, and deleting drops both. On entering the world the titles that remain are sent as one
 * list.
 */
#include "sample/servers/SampleMail.h"

#include "core/ZQConstants.h"
#include "item/ZQCsvItem.h"
#include "network/protocol.enums.h"
#include "sample/servers/SampleServer.h"

namespace zq {
namespace {
const SampleFeature::Entry entry = SampleFeature::enter<SampleMail>("mail");
}

SampleMail::Mail* SampleMail::find(const UInt64& id) {
  const auto at = _mails.find(id.value());
  return at == _mails.end() ? nullptr : &at->second;
}

void SampleMail::serve() {
  on([this](const MailReadReqC2G& req) {
    MailReadAckG2C ack;
    if (Mail* mail = find(req.mailid())) {
      // The state sits in the title, so a list sent later shows the mail as read.
      mail->title.set_mailstate(EMailState::EMailState_HadRead);
      ack.set_mailinfo(mail->body);
    } else {
      ack.set_result(EReadMailResult::EReadMailResult_MailIdError);
    }
    send(ack);
  });
  on([this](const MailGetAttachmentReqC2G& req) {
    MailGetAttachmentAckG2C ack;
    ack.set_mailid(req.mailid());
    Mail* mail = find(req.mailid());
    // An unknown mail and one that has nothing attached get the same result.
    if (!mail || !mail->body.has_attachment()) {
      ack.set_result(EGetAttachmentResult::EGetAttachmentResult_NoAttachment);
      return send(ack);
    }
    const MailAttachment attached = mail->body.attachment();
    if (attached.money().value() > 0) role().give(ZQConstants::MoneyItemID, attached.money().value());
    if (attached.lockgold() > 0) role().give(ZQConstants::LockGoldItemID, attached.lockgold());
    for (const ItemData& item : attached.item()) role().give(item.itemid(), item.itemnum());
    // Cleared after everything has been handed out, which makes a second request end in
    // NoAttachment above.
    mail->body.clear_attachment();
    send(ack);
  });
  on([this](const MailDeleteReqC2G& req) {
    MailDeleteAckG2C ack;
    ack.set_mailid(req.mailid());
    if (!_mails.erase(req.mailid().bits())) ack.set_result(EDeleteMailResult::EDeleteMailResult_MailIdError);
    send(ack);
  });
}

void SampleMail::addLines(Terminal& terminal) {
  terminal.add("mail MONEY [ITEM]", "a mail of the system's with so much money, and one of an item",
               [this](int money, std::optional<int> item) {
                 if (item && !ZQCsvItemManager::Instance().getDataByItemID(*item))
                   return refuse("there is no such item");
                 // The title has been announced by the time the attachments are added. They still
                 // reach the player, because the record shares its contents with the stored body,
                 // which is only sent on reading.
                 MailInfo mail = deliver("Thanks from the village", "For keeping the marsh safe.");
                 if (money > 0) mail.mutable_attachment().set_money(Int64(money));
                 if (item) mail.mutable_attachment().add_item(role().newStack(*item, 1));
                 return true;
               });
}

void SampleMail::onEnterWorld() {
  if (_mails.empty()) return;
  MailListNtfG2C ntf;
  ntf.set_isfirst(true);
  for (const auto& [id, mail] : _mails) ntf.add_mailtitlelist(mail.title);
  send(ntf);
}

MailInfo SampleMail::deliver(const std::string& title, const std::string& text, const std::string& sender) {
  const UInt64 id(19, ++_delivered);
  Mail& mail = _mails[id.value()];
  mail.title.set_mailid(id);
  mail.title.set_title(title);
  mail.title.set_sendername(sender);
  // The running number is added to the clock, so mails delivered within one second still differ:
  // the first two, both at 1000, are dated 1001 and 1002.
  mail.title.set_createtime(Int64(static_cast<std::int64_t>(SampleServer::Instance().now()) + _delivered));
  if (sender.empty()) mail.title.set_mailtype(EMailType::EMailType_System);
  mail.body.set_mailid(id);
  mail.body.mutable_content().set_title(title);
  mail.body.mutable_content().set_content(text);
  MailAddNtfG2C ntf;
  ntf.set_mailtitleinfo(mail.title);
  send(ntf);
  return mail.body;
}

}  // namespace zq

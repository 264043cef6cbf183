// The mailbox. The server pushes titles only; a body is fetched when its mail is opened.
#pragma once

#include <vector>

#include "common/Singleton.h"
#include "protocol/mail_protocol_fwd.h"
#include "relation/ZQMailData.h"

namespace zq {

class ZQMail final : public Singleton<ZQMail> {
 public:
  void reset();

  // In the order of arrival.
  const std::vector<ZQMailData>& getMailList() const { return _listMail; }
  // Null when it isn't listed. The pointer holds until the server's next message.
  ZQMailData* getMail(const UInt64& id);
  void addMail(const MailTitleInfo& title);
  bool getRedpoint() const;
  void refreshRedTip();

  void reqMailRead(const UInt64& id);
  void reqMailDelete(const UInt64& id);
  void reqMailGetAttachment(const UInt64& id);
  // Claims the mail that the global server has announced, if it has.
  void checkMailGlobal();

  void onMailListNtfG2C(const MailListNtfG2C& msg);
  void onMailAddNtfG2C(const MailAddNtfG2C& msg);
  void onMailReadAckG2C(const MailReadAckG2C& msg);
  void onMailDeleteAckG2C(const MailDeleteAckG2C& msg);
  void onMailGetAttachmentAckG2C(const MailGetAttachmentAckG2C& msg);
  void onMailGlobalNtfM2C(const MailGlobalNtfM2C& msg);

 private:
  std::vector<ZQMailData> _listMail;
  bool msgGlobal = false;  // such a notice has come; it says nothing more
};
extern template class Singleton<ZQMail>;

}  // namespace zq

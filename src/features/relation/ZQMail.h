#pragma once

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQMail final : public Singleton<ZQMail> {
 public:
  void reset();
  bool getRedpoint();

  void onMailListNtfG2C(const MailListNtfG2C& msg);
  void onMailAddNtfG2C(const MailAddNtfG2C& msg);
  void onMailReadAckG2C(const MailReadAckG2C& msg);
  void onMailDeleteAckG2C(const MailDeleteAckG2C& msg);
  void onMailGetAttachmentAckG2C(const MailGetAttachmentAckG2C& msg);
  void onMailGlobalNtfM2C(const MailGlobalNtfM2C& msg);
};

// The role's mailbox in the sample game.
#pragma once

#include <map>
#include <string>

#include "protocol/mail_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {

class SampleMail final : public SampleFeature, public Singleton<SampleMail> {
 public:
  void serve() override;
  void addLines(Terminal& terminal) override;
  void onEnterWorld() override;

  // From the system without a sender. Each is a second younger than the one before. The record can still be
  // given attachments.
  MailInfo deliver(const std::string& title, const std::string& text, const std::string& sender = {});

 private:
  struct Mail {
    MailTitleInfo title;
    MailInfo body;
  };
  Mail* find(const UInt64& id);

  std::map<std::uint64_t, Mail> _mails;
  int _delivered = 0;
};

}  // namespace zq

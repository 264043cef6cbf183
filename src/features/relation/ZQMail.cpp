#include "relation/ZQMail.h"

#include "common/NotBuilt.h"

void ZQMail::reset() { NOT_BUILT; }
void ZQMail::onMailListNtfG2C(const MailListNtfG2C&) { NOT_BUILT; }
void ZQMail::onMailAddNtfG2C(const MailAddNtfG2C&) { NOT_BUILT; }
void ZQMail::onMailReadAckG2C(const MailReadAckG2C&) { NOT_BUILT; }
void ZQMail::onMailDeleteAckG2C(const MailDeleteAckG2C&) { NOT_BUILT; }
void ZQMail::onMailGetAttachmentAckG2C(const MailGetAttachmentAckG2C&) { NOT_BUILT; }
void ZQMail::onMailGlobalNtfM2C(const MailGlobalNtfM2C&) { NOT_BUILT; }
bool ZQMail::getRedpoint() { NOT_BUILT; }

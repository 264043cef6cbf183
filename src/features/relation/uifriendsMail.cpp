// The Mail tab. The choice is a mail, not a row: what arrives meanwhile doesn't move Get and Delete to
// another.
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "relation/ZQMail.h"
#include "relation/uifriends.h"
#include "ui/ItemCells.h"
#include "ui/UIManager.h"
#include "ui/listen.h"
#include "ui/notify.h"

namespace zq {
namespace {

ZQMail& mailbox() { return ZQMail::Instance(); }

std::string dateOf(const ZQMailData& mail) {
  return ZQCommon::getServerDateStr(static_cast<double>(mail.getCreateTime()));
}

}  // namespace

// The list comes first because it settles _chosenMailID, which the detail then reads.
void uifriends::refreshMail() {
  refreshMailList();
  refreshMailDetail();
}

// Newest first. Equal times must compare false both ways, as the sort requires a strict order;
// being stable, it then leaves such mails as the mailbox had them.
bool uifriends::sortMail(const ZQMailData* a, const ZQMailData* b) {
  return a->getCreateTime() > b->getCreateTime();
}

void uifriends::refreshMailList() {
  if (!showsTab(EFriends::Mail)) return;
  std::vector<const ZQMailData*> mails;
  // These pointers serve this call only; the row listeners keep the mail's id instead.
  for (const ZQMailData& mail : mailbox().getMailList()) mails.push_back(&mail);
  std::ranges::stable_sort(mails, sortMail);
  _group_nomail->SetActive(mails.empty());
  // The count is taken before the cut: with 60 mails and a limit of 50 it says 60 above 50 rows. A
  // negative limit is treated as 0.
  _text_num->SetPureText(gameText("uifriends_mail_count", mails.size()));
  if (const int most = std::max(ZQConfig::Instance().nMailShowCount, 0); std::ssize(mails) > most) {
    notify("uifriends_mail_showlimit");
    mails.resize(most);
  }
  // The choice stands as long as the mailbox still has that mail. If it is gone, or nothing was
  // chosen, the newest mail takes its place, and with no rows there is no choice.
  if (!_chosenMailID || !mailbox().getMail(*_chosenMailID))
    _chosenMailID = mails.empty() ? std::nullopt : std::optional(mails.front()->getID());

  for (const ZQMailData* mail : mails) {
    const UIObject row = _uilist_mail->TryAddListItem(), toggle = row->FindChild("toggle_mail");
    row->SetUserDataUInt64(mail->getID().value());
    row->FindChild("text_title")->SetText(mail->getTitle());
    row->FindChild("text_time")->SetPureText(dateOf(*mail));
    row->FindChild("toggle_isopen")->SetToggleOn(!mail->getIsNew());
    // The exchange stores the new id and compares the old one in a single step. Setting the toggle
    // of the mail already chosen, as the redraw does just below, therefore doesn't refresh the
    // detail again.
    onToggleOn(toggle, [this, id = mail->getID()] {
      if (std::exchange(_chosenMailID, id) != id) refreshMailDetail();
    });
    toggle->SetToggleOn(mail->getID() == _chosenMailID);
  }
  _uilist_mail->EndTryAddListItem();
}

void uifriends::refreshMailDetail() {
  if (!showsTab(EFriends::Mail)) return;
  // Any row: the player may have moved on before a body came.
  for (int i = 0, count = _uilist_mail->GetListItemCount(); i < count; ++i) {
    const UIObject row = _uilist_mail->GetListItemByIndex(i);
    // A row can outlive its mail until the list is redrawn, so a missing one is passed over.
    if (const ZQMailData* listed = mailbox().getMail(UInt64(row->GetUserDataUInt64())))
      row->FindChild("toggle_isopen")->SetToggleOn(!listed->getIsNew());
  }
  const ZQMailData* mail = _chosenMailID ? mailbox().getMail(*_chosenMailID) : nullptr;
  _group_noselect->SetActive(!mail);
  _group_detail->SetActive(mail != nullptr);
  if (!mail) return;
  // Choosing a mail is what asks for its body. The detail is drawn meanwhile with what is known so
  // far.
  if (mail->isNeedReq()) mailbox().reqMailRead(mail->getID());
  _text_title->SetPureText(mail->getTitle());
  _text_text->SetText(mail->getContent());
  _text_sendfrom->SetText(mail->getSenderName() + "\n" + dateOf(*mail));
  if (mail->isHadItem()) fillAttachments(*mail);
  // This runs for a mail without items too, so that the reward list is closed with no rows added.
  _uilist_rewards->EndTryAddListItem();
  // Get and Delete never show together: a mail that holds something must be emptied first.
  _button_getattach->SetActive(mail->isHadItem());
  // Without its body nobody knows what the mail holds.
  _button_delete->SetActive(!mail->isHadItem() && !mail->isNeedReq());
}

void uifriends::fillAttachments(const ZQMailData& mail) {
  UIManager& ui = UIManager::Instance();
  if (mail.getMoney() != UInt64::zero)
    ui.quickSetItemByItemID(_uilist_rewards->TryAddListItem(), ZQConstants::MoneyItemID,
                            {.countText = mail.getMoney().toString()});
  if (mail.getLockGold() > 0)
    fillItemCell(_uilist_rewards->TryAddListItem(), ZQConstants::LockGoldItemID, mail.getLockGold());
  // The click handler carries its own copy of the item, because the mail may be gone by the time
  // of the click.
  for (const ItemData& item : mail.getItemList())
    ui.quickSetItemByItemID(
        _uilist_rewards->TryAddListItem(), item.itemid(),
        {.countText = std::to_string(item.itemnum()), .onClick = [item](const UIEvent& event) {
           UIManager::Instance().showInfoByMsgItem(item, noRecord, event.control);
         }});
}

void uifriends::onbutton_getattach(const UIObject&) {
  if (_chosenMailID) mailbox().reqMailGetAttachment(*_chosenMailID);
}

void uifriends::onbutton_delete(const UIObject&) {
  // This only sends the request; the row and the choice stay until the list is refreshed.
  if (_chosenMailID) mailbox().reqMailDelete(*_chosenMailID);
}

}  // namespace zq

// One mail: its title as the server lists it, and its body once that has been asked for.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "protocol/item_define.h"

namespace zq {

class MailInfo;
class MailTitleInfo;

class ZQMailData {
 public:
  explicit ZQMailData(const MailTitleInfo& title) { setTitleInfo(title); }
  void setTitleInfo(const MailTitleInfo& title);
  void setInfo(const MailInfo& info);

  UInt64 getID() const { return clientMailTitleInfo.mailid; }
  // These three are fit for a label: only the system's mail keeps its markup and links.
  std::string getTitle() const;
  std::string getContent() const;
  std::string getSenderName() const;
  std::int64_t getCreateTime() const { return clientMailTitleInfo.createtime; }
  bool getIsSystem() const;

  int getLockGold() const { return clientMailInfo ? clientMailInfo->lockgold : 0; }
  UInt64 getMoney() const { return clientMailInfo ? clientMailInfo->money : UInt64::zero; }
  std::vector<ItemData> getItemList() const;
  // Attachments wait to be taken.
  bool isHadItem() const;

  bool getIsNew() const;
  bool isNeedReq() const { return !clientMailInfo; }
  void setRead();
  void setGetItem();

 private:
  struct Title {
    UInt64 mailid;
    std::string title, sendername;
    std::int64_t createtime = 0;
    int mailtype = 0, mailstate = 0;
  };
  struct Body {
    int mailstate;
    std::string title, content;
    int lockgold;
    UInt64 money;
    std::vector<ItemData> item;
  };
  Title clientMailTitleInfo;
  std::optional<Body> clientMailInfo;
};

}  // namespace zq

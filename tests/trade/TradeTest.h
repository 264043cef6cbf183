// The sample game with a swordman of level 30 in the town, who has 2500 money and 20 gold.
#pragma once

#include <gmock/gmock.h>

#include <regex>

#include "common/Text.h"
#include "network/protocol.enums.h"
#include "support/SampleGameTest.h"

namespace zq {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class TradeTest : public SampleGameTest {
 protected:
  void SetUp() override { logIn({.level = 30}); }

  // The requests of a type since the last call, each as its fields on one line.
  template <class Message>
  std::vector<std::string> requests() {
    settle();
    std::vector<std::string> lines;
    const auto all = sent<Message>();
    for (std::size_t& i = _seen[Message::kProtocol]; i < all.size(); ++i)
      lines.push_back(trim(std::regex_replace(all[i].debugText(), std::regex("\\s+"), " ")));
    return lines;
  }
  // The text of a child in each row of a list that is in sight.
  static std::vector<std::string> column(const std::string& dialog, const std::string& list,
                                         const std::string& child) {
    std::vector<std::string> texts;
    for (int row = 0, rows = control(dialog, list).rowCount(); row < rows; ++row)
      if (const auto shown =
              HeadlessUI::Instance().findVisible(dialog, list + "/" + std::to_string(row) + "/" + child))
        texts.push_back(shown->GetText());
    return texts;
  }
  void tap(const std::string& dialog, const std::string& path, int times = 1,
           Place place = Place::current()) {
    for (int i = 0; i < times; ++i) play("tap " + dialog + " " + path, place);
  }
  void keyIn(const std::string& dialog, const std::string& button, const std::string& digits) {
    tap(dialog, button);
    for (const char digit : digits) tap("uiinputnumber", std::string("button_") + digit);
    tap("uiinputnumber", "button_ok");
  }

 private:
  std::map<int, std::size_t> _seen;
};

}  // namespace zq

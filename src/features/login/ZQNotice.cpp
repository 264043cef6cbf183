/*
 * Reads the announcements from a configuration file into a list that a successful load replaces,
 * and hands out the content of the first one.
 */
#include "login/ZQNotice.h"

#include "common/Text.h"
#include "core/ZQXmlFile.h"

namespace zq {

bool ZQNotice::load() {
  const auto root = ZQXmlFile::Instance().readXml("gameconfig/announcement.cfg");
  if (!root) return false;
  listTips.clear();
  for (const XmlNode* node : root->elements("announcement")) {
    // A missing attribute reads as empty text, and a sign that is no number as 0.
    const auto text = [&](const char* name) { return node->attribute(name).value_or(""); };
    listTips.push_back(
        {text("title"), text("content"), text("button"), toInteger(text("sign")).value_or(0), text("bg")});
  }
  return true;
}

std::string ZQNotice::getAnnouncementContent() const {
  return listTips.empty() ? std::string() : listTips.front().strContent;
}

}  // namespace zq

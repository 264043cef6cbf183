/*
 * Turns the configured server list into areas with their servers, and finds servers and areas by
 * name. One pass over the top-level elements fills the lists, and the lookups search them from the
 * front. The pointers that the lookups return lead into listArea, so they hold only until the next
 * load or another change of that list.
 */
#include "login/ZQServerList.h"

#include "common/Text.h"
#include "core/ZQGameClient.h"
#include "core/ZQXmlFile.h"

namespace zq {
namespace {
ServerData readServer(const XmlNode& node) {
  ServerData server;
  const auto text = [&](const char* name) { return node.attribute(name).value_or(""); };
  server.strName = text("name");
  server.strHost = text("host");
  // Pieces that are no number are dropped: "8001|x|8002" gives the ports 8001 and 8002.
  for (const auto& piece : split(text("port"), "|"))
    if (const auto port = toInteger(piece)) server.listPort.push_back(*port);
  server.strStatus = text("status");
  server.strUsage = text("usage");
  server.strChannel = text("channel");
  server.strNumber = text("number");
  return server;
}

// A template so that a const list gives a pointer to const, for areas as well as for servers.
template <class List>
auto* findByName(List& list, std::string_view name) {
  const auto at =
      std::find_if(list.begin(), list.end(), [&](const auto& one) { return one.strName == name; });
  return at == list.end() ? nullptr : &*at;
}
}  // namespace

bool ZQServerList::load() {
  const auto root = ZQXmlFile::Instance().readXml("gameconfig/server.cfg");
  if (!root) return false;
  listArea.clear();
  for (const XmlNode& node : root->children) {
    if (node.kind != XmlNode::Kind::Element) continue;
    if (node.name == "recommend") listRecommend = split(node.attribute("name").value_or(""), "|");
    if (node.name == "backaward") listBackAward = split(node.attribute("name").value_or(""), "|");
    // The key is the one that published server lists hold.
    if (node.name == "iosfucked" && node.attribute("value") == "1")
      ZQGameClient::Instance().setPaidHidden(true);
    if (node.name != "area") continue;
    // The reference serves this round only, as the next emplace_back may move the areas.
    AreaData& area = listArea.emplace_back();
    area.strName = node.attribute("name").value_or("");
    area.strStatus = node.attribute("status").value_or("");
    for (const XmlNode* server : node.elements("server")) area.listServer.push_back(readServer(*server));
  }
  return true;
}

const ServerData* ZQServerList::getServerData(std::string_view name) const {
  for (const AreaData& area : listArea)
    if (const auto* server = findByName(area.listServer, name)) return server;
  return nullptr;
}

const AreaData* ZQServerList::getAreaData(std::string_view name) const { return findByName(listArea, name); }

bool ZQServerList::isCanBackAward(std::string_view name) const {
  return std::find(listBackAward.begin(), listBackAward.end(), name) != listBackAward.end();
}

}  // namespace zq

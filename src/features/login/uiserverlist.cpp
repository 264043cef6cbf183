/*
 * Draws the server picker: a row of tabs on one side and the servers of the chosen tab on the
 * other. refresh() builds the tabs and opens the first, showTab() picks the lists to fill, and
 * every row ends in fillServer(), whose button leads to chooseServer(). The choice is kept in
 * ZQLogin and ZQUserConfig by name alone.
 */
#include "login/uiserverlist.h"

#include "core/ZQGameString.h"
#include "login/ZQLogin.h"
#include "login/ZQServerList.h"
#include "login/ZQUserConfig.h"
#include "login/uilogin.h"
#include "ui/UIManager.h"
#include "ui/listen.h"

namespace zq {
namespace {
void showStatus(const UIObject& item, const std::string& status) {
  item->FindChild("image_serverstatus1")->SetActive(status == "hot");
  item->FindChild("image_serverstatus2")->SetActive(status == "new");
}
}  // namespace

void uiserverlist::refresh() {
  const auto& areas = ZQServerList::Instance().listArea;
  // Tab 0 belongs to no area, so the loop runs one past the number of areas: with 3 areas it makes
  // tabs 0 to 3, and tab 3 reads areas[2]. showTab() uses the same shift.
  for (int tab = 0; tab <= static_cast<int>(areas.size()); ++tab) {
    const UIObject item = _uilist_servergroup->TryAddListItem();
    item->FindChild("text_servergroupname")
        ->SetPureText(tab == 0 ? gameText("uiserverlist_recommendarea") : areas[tab - 1].strName);
    // An empty status matches neither "hot" nor "new", so the first tab has both marks switched
    // off.
    showStatus(item, tab == 0 ? std::string() : areas[tab - 1].strStatus);
    bindToggle(item->FindChild("toggle_chosen"), tab, [this](int chosen) { showTab(chosen); });
  }
  _uilist_servergroup->EndTryAddListItem();
  UIManager::Instance().setListSelect(_uilist_servergroup, 1);
  showTab(0);
}

void uiserverlist::showTab(int tab) {
  const ZQServerList& servers = ZQServerList::Instance();
  if (tab < 0 || tab > static_cast<int>(servers.listArea.size())) return;
  _group_recommend->SetActive(tab == 0);
  _group_normal->SetActive(tab != 0);
  if (tab == 0) {
    fillServers(_uilist_lastloginserverlist, ZQUserConfig::Instance().listLastServers);
    fillServers(_uilist_recommendserverlist, servers.listRecommend);
    return;
  }
  for (const ServerData& server : servers.listArea[tab - 1].listServer)
    fillServer(_uilist_normalserverlist->TryAddListItem(), server);
  _uilist_normalserverlist->EndTryAddListItem();
}

void uiserverlist::fillServers(const UIObject& list, const std::vector<std::string>& names) {
  for (const std::string& name : names) {
    // A server that has gone still shows by its name; choosing it connects to nothing.
    ServerData gone;
    gone.strName = name;
    const ServerData* server = ZQServerList::Instance().getServerData(name);
    fillServer(list->TryAddListItem(), server ? *server : gone);
  }
  list->EndTryAddListItem();
}

void uiserverlist::fillServer(const UIObject& row, const ServerData& server) {
  row->FindChild("text_channelname")->SetPureText(server.strChannel);
  row->FindChild("text_servernname")->SetPureText(server.strName);
  row->FindChild("text_servernum")->SetPureText(server.strNumber);
  showStatus(row, server.strStatus);
  const UIObject load = row->FindChild("image_serverstatus");
  load->SetActive(!server.strUsage.empty());
  // The usage is part of the text key that gives the picture, so without a usage there is no key
  // to ask for and the picture is hidden instead.
  if (!server.strUsage.empty()) load->SetUIImage(gameText("uiserverlist_usage_" + server.strUsage));
  const UIObject button = row->FindChild("button_serverlistbg1");
  button->FindChild("text_servernname")->SetPureText(server.strName);
  onClick(button, [this, name = server.strName] { chooseServer(name); });
}

void uiserverlist::chooseServer(const std::string& name) {
  ZQLogin::Instance().strServerName = name;
  ZQUserConfig::Instance().addLastServer(name);
  // Comes after strServerName is set, so the login screen behind the list can draw the new choice.
  uilogin::Instance().refreshServerName();
  SetShow(false);
}

}  // namespace zq

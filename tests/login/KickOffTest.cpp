/*
 * Shows the kick-off dialog over an open connection and two other dialogs, then checks that the
 * connection closes by itself while the dialog stays until its button is tapped, which also takes
 * the message box away.
 */
#include "login/uikickoff.h"
#include "network/ZQDrovNetwork.h"
#include "pet/uisavepet.h"
#include "support/ClientTest.h"
#include "ui/uimessagebox.h"

namespace zq {

class KickOffTest : public ClientTest {};

TEST_F(KickOffTest, ClosesTheConnectionAndWaitsForAButton) {
  // The connection is asked for before startUp() and is up when that returns.
  ZQDrovNetwork::Instance().connectToServer("server", 1);
  startUp();
  ASSERT_TRUE(HeadlessServer::Instance().isConnected());
  uimessagebox::Instance().show("Still there?");
  uisavepet::Instance().SetShow(true);
  uikickoff::Instance().SetShow(true);
  client->wait(1);
  EXPECT_FALSE(HeadlessServer::Instance().isConnected());
  EXPECT_TRUE(uikickoff::Instance().IsShow());
  EXPECT_TRUE(HeadlessUI::Instance().tap("uikickoff", "button_ok"));
  EXPECT_FALSE(uikickoff::Instance().IsShow());
  EXPECT_FALSE(uimessagebox::Instance().IsShow());
  EXPECT_TRUE(uisavepet::Instance().IsShow()) << "only its own button ends it";
}

}  // namespace zq

// The phone: the device, its picture and sound, and the store with its account. Accounts, tokens and device
// ids are answered when asked for, and written nowhere.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "common/Singleton.h"

namespace zq {

class HeadlessPhone final : public Singleton<HeadlessPhone> {
 public:
  // ---- the device
  std::string model = "Terminal";
  int screenWidth = 1920, screenHeight = 1080;
  bool network = true;
  double battery = 0.75;
  bool albumFull = false;
  int album = 0;  // pictures saved to it
  bool music = true, sound = true;
  int sceneLevel = 0;               // 0 before the logic chose
  int width = 1920, height = 1080;  // drawn
  std::vector<std::string> vibrations;

  // ---- head photos
  std::string photo = "photo.jpg";  // the file that the player crops next; empty when they give up
  int photoSource = 0;
  std::map<std::string, std::string> uploads;    // files, by their names in the storage
  std::map<std::string, std::string> downloads;  // files, by their addresses

  // ---- payment
  struct Order {
    std::string rechargeId, currency;
    double price = 0;
    int gold = 0;
    std::string priceText, title, extra;
  };
  std::map<std::string, Order> orders;
  std::optional<int> payOutcome;  // of ESdkEventFromSdk; success unless set
  double payDelay = 0;            // seconds until the store tells it
  // The store's own line to the game's servers, which doesn't pass through the client.
  std::function<void(const std::string& order, bool paid)> onPay;

  // ---- the store's account, and whether the store accepts the next login
  bool acceptLogin = true;
  bool loggedIn = false;
  int loginKind = -1;
  std::string userId = "user", userName = "Player", token = "token";

  // What the store and the share service were given.
  std::vector<std::string> roleInfo, shared, opened;
};

}  // namespace zq

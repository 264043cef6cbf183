/*
 * Builds the order for a store's payment and the text of its purchase event. make starts from a
 * plain title and extra, and a platform's case may replace either. Joined texts have their
 * separators stripped from the values first, so that a value can't split a field. Where a platform
 * needs a notify address and has none, no order is made.
 */
#include "award/StoreOrder.h"

#include "actor/ZQActorMain.h"
#include "award/ZQCsvRecharge.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameString.h"
#include "league/ZQLeague.h"
#include "network/protocol.enums.h"

namespace zq {
namespace {

std::string without(std::string text, std::string_view separators) {
  // The cast matters: where char is signed, bytes of UTF-8 above 0x7f would be negative, pass for
  // control characters and be erased.
  std::erase_if(text, [&](char c) {
    return static_cast<unsigned char>(c) < ' ' || c == '\x7f' || separators.find(c) != separators.npos;
  });
  return text;
}

// Empty parts keep their place: a, nothing and c give a||c. At least one part is needed, since the
// last bar is popped.
std::string joinedTitle(std::initializer_list<std::string> parts) {
  std::string title;
  for (const std::string& part : parts) title += without(part, "|") + '|';
  title.pop_back();
  return title;
}

// A setting that the file lacks doesn't read empty, but as a notice of that.
std::optional<std::string> notifyAddress(std::string server, std::string_view path) {
  while (server.ends_with('/')) server.pop_back();
  if (!server.starts_with("https://") && !server.starts_with("http://")) return std::nullopt;
  return server.append(path);
}

}  // namespace

// Rounded to whole cents because a float can't hold most prices exactly: 4.99 is held as about
// 4.98999977, comes to 499 and goes back to 4.99.
double priceOf(const ZQCsvRecharge& goods) { return roundHalfUp(double{goods.fRechargeMoney} * 100) / 100; }

std::optional<StoreOrder> StoreOrder::make(const UInt64& id, const ZQCsvRecharge& goods, int platform) {
  const ZQConfig& config = ZQConfig::Instance();
  const int runtime = ZQGameClient::Instance().getRuntime();
  const std::string gold = std::to_string(goods.iRechargeGold);
  std::string title = goods.strTitle;
  // The default is the ID's last three digits without padding: 1234005 gives 5. Platforms and
  // runtimes without a case below keep it.
  std::optional<std::string> extra = std::to_string(id.value() % 1000);
  switch (platform) {
    case EPlatformType::EPlatformType_Quorel:
      title = joinedTitle({title, goods.strProductID, gold});
      extra = notifyAddress(config.strPayNotifyQuorel, "/pay/quorel");
      break;
    case EPlatformType::EPlatformType_Velmara:
      if (runtime == ZQConstants::OS_iOS) extra = goods.strProductID;
      if (runtime == ZQConstants::OS_Android) extra = goods.strGoogleID;
      break;
    case EPlatformType::EPlatformType_360:
      title = joinedTitle({title, goods.strProductID, gold, gameText("recharge_appname"),
                           std::to_string(ZQActorMain::Instance().getVIPLevel()),
                           ZQLeague::Instance().getLeagueName()});
      extra = notifyAddress(config.strPayNotify360, "/pay/s360");
      break;
  }
  if (!extra) return std::nullopt;
  return StoreOrder{id.toString(), formatText("%.2f", priceOf(goods)), std::move(title), std::move(*extra)};
}

std::string StoreOrder::purchaseEvent() const {
  const std::pair<const char*, std::string> items[] = {{"af_revenue", priceText},
                                                       {"af_content_type", title},
                                                       {"af_content_id", extra},
                                                       {"af_price", priceText},
                                                       {"af_currency", gameText("recharge_currencytype")},
                                                       {"af_order_id", order}};
  std::string text;
  // A price of 4.99 adds af_price,4.99; to the text. The semicolon after the last item is popped
  // below.
  for (const auto& [name, value] : items) text += name + (',' + without(value, ",;")) + ';';
  text.pop_back();
  return text;
}

}  // namespace zq

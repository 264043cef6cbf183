// A proposal to the player. It ends with a yes or a no only, and a newer one takes its place.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "relation/uianswermarriageauto.h"

namespace zq {

class uianswermarriage final : public uianswermarriageauto<uianswermarriage> {
 public:
  struct Proposal {
    std::int64_t spouseid;
    std::string spousename, context;
    int itemid;
  };
  void show(const Proposal& proposal);
  void refresh();
  void onShow() override { refresh(); }

 private:
  void onbutton_yes(const UIObject&) override;
  void onbutton_no(const UIObject&) override;
  void onbutton_item(const UIObject&) override {}
  void answer(int result);

  std::optional<Proposal> _proposal;
};

}  // namespace zq

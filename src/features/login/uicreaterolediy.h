// The second screen of role creation: the appearance, by preset, by chance or piece by piece.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "core/Throttle.h"
#include "login/ZQLogin.h"
#include "login/uicreaterolediyauto.h"

namespace zq {

struct ZQCsvCreateRoleDiy;

class uicreaterolediy final : public uicreaterolediyauto<uicreaterolediy> {
 public:
  void show(int profession, int sex, std::optional<std::string> manualName,
            std::optional<std::string> autoName);
  // Forgets every appearance: the next role starts from the presets.
  void clear() { _dicAvatar.clear(); }

 private:
  using Choice = ZQLogin::FashionDiy;
  using Appearance = std::map<int, Choice>;  // by FashionPart
  // The pieces of a part that a row offers; the emotion has no colours.
  struct Offer {
    const std::vector<int>* pieces = nullptr;
    const std::vector<std::string>* colors = nullptr;
  };

  void onInit() override;
  void onShow() override;
  void onbutton_back(const UIObject&) override;
  void onbutton_randomdiy(const UIObject&) override;
  void onbutton_preset1(const UIObject&) override { choosePreset(1); }
  void onbutton_preset2(const UIObject&) override { choosePreset(2); }
  void onbutton_preset3(const UIObject&) override { choosePreset(3); }
  void onbutton_randomname(const UIObject&) override;
  void onbutton_create(const UIObject&) override;
  void oninputfield_name(const UIObject&) override;
  void ontoggle_male(const UIObject&) override {}
  void ontoggle_female(const UIObject&) override {}

  void choosePreset(int number);
  void choosePart(const UIObject& toggle);
  void chooseFashion(const UIObject& toggle);
  void chooseColor(const UIObject& toggle);
  void selectSex(int sex);

  const ZQCsvCreateRoleDiy* row() const;
  static Offer offer(const ZQCsvCreateRoleDiy& row, int part);
  static std::vector<int> colorsOf(const Offer& offer, int piece);
  Appearance& avatar() { return _dicAvatar[{_iPro, _iSex}]; }
  static Appearance presetAvatar(int profession, int sex, int number);
  void refreshAll();
  void refreshUIList();
  void refreshFashions(const UIObject& group, const Offer& offer);
  void refreshColors(const UIObject& group, const std::vector<int>& colors);
  void refreshActor();

  std::map<std::pair<int, int>, Appearance> _dicAvatar;  // by profession and sex
  int _iPro = 0, _iSex = 0;
  std::optional<std::string> _strManuName, _strAutoName;
  Throttle _fSelectSexTime;
  int _iSelectFashionPart = 0;
  UIObject _selectGroup;  // of the part whose pieces show
};

}  // namespace zq

// What several partner dialogs draw alike. Where a dialog is given, its controls have the same names in all.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "host/Dialogs.h"

namespace zq {

class ZQPartnerData;
class uibase;
struct ZQCsvPartner;
struct ZQCsvPartnerStar;

// From 0 to 1; full where nothing is needed.
void showShare(const UIObject& slider, double have, double need);
// Without a count.
void showItem(const UIObject& cell, int itemID);

// ---- the partner
// With its advance level.
std::string partnerTitle(const ZQPartnerData& partner);
void dressPartner(const UIObject& model, const ZQCsvPartner& row);
// Dressed, at the size of its row.
void showPartnerModel(const UIObject& model, const ZQCsvPartner& row);
// Element and talent.
void showPartnerKind(uibase& dialog, const ZQCsvPartner& row, int quality);
// Title and power.
void showPartnerGrowth(uibase& dialog, const ZQPartnerData& partner);
// Head, frames and name in a list's row.
void showPartnerHead(const UIObject& item, const ZQCsvPartner& row, int quality);
// A row of five.
void showPartnerStars(const UIObject& list, const ZQPartnerData& partner);

// ---- the four main attributes
// Of ECharAttr.
int attackAttribute(const ZQCsvPartner& row);
// In group_pro1 to 4, with what the next star adds.
void showMainAttributes(uibase& dialog, const ZQPartnerData& partner);
// Both heads, and the list of old and new values.
void showBeforeAndAfter(uibase& dialog, const ZQPartnerData& before, const ZQPartnerData& after);

// ---- what stars unlock, each kind in the order of its list in the partner's row
struct PartnerAbility {
  enum Kind { Skill, Speciality, Passive };

  static int countOf(Kind kind, const ZQCsvPartnerStar& star);
  // Positions without a row are left out.
  static std::vector<PartnerAbility> listOf(Kind kind, const ZQCsvPartner& row);
  void showIcon(const UIObject& image) const;

  Kind kind;
  int position;  // from 1
  std::string name, icon, description;
};

}  // namespace zq

// What the pet dialogs draw alike.
#pragma once

#include <optional>
#include <span>
#include <string>

#include "host/Dialogs.h"
#include "network/protocol.enums.h"

namespace zq {

class ZQPetData;
struct ZQCsvPet;

void showPetModel(const UIObject& model, const ZQCsvPet& kind);
void showPetHead(const UIObject& head, const UIObject& starIcon, const ZQCsvPet& kind);
void showPetAttackType(const UIObject& physical, const UIObject& magic, const ZQCsvPet& kind);
void showPetSeniority(const UIObject& image, const ZQPetData& pet);
// The list is emptied without a pet.
void showPetStars(const UIObject& list, const ZQPetData* pet);
bool hasStarGlow(const ZQPetData& pet);

// Both are fit for a label, whoever chose the name. The title has the seniority in front.
std::string petName(const ZQPetData& pet);
std::string petTitle(const ZQPetData& pet);
std::string petTitle(int seniority, std::string_view name);
// In its colour.
std::string petQualityText(int quality);
std::string petNatureText(int nature);

// Of the skill table or the passive skills', as the pet skill's row says. Nothing when a row is missing.
struct PetSkillLook {
  const std::string &name, &icon;
};
std::optional<PetSkillLook> petSkillLook(int skill, int level);

// A socket that the record lacks reads as closed and empty.
struct PetSocket {
  bool open = false;
  int skill = 0, level = 0;
};
// From 1, of any record with a skillinfo.
template <class Record>
PetSocket socketOf(const Record& record, int index) {
  for (const auto& socket : record.skillinfo())
    if (--index == 0)
      return {socket.socketstate() == EPetSocketState::ePetSocket_Open, static_cast<int>(socket.skillid()),
              static_cast<int>(socket.skilllevel())};
  return {};
}
// A button with the children image_petskill_icon and text_skilllevel.
void showPetSocket(const UIObject& button, const PetSocket& socket);
void showPetSockets(std::span<const UIObject> buttons, const ZQPetData& pet);
// Does nothing for an empty socket.
void showPetSocketTip(const PetSocket& socket);

}  // namespace zq

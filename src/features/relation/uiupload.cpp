/*
 * Asks for the player's own photo on every show, and sends both buttons to one upload call that
 * differs only in the command.
 */
#include "relation/uiupload.h"

#include "core/core.enums.h"
#include "relation/ZQPhotoManager.h"

namespace zq {

void uiupload::onShow() { ZQPhotoManager::Instance().reqMyHead(); }

void uiupload::refreshHead(const std::string& url) {
  // Without a photo for this url the image stays as it is.
  if (const auto path = ZQPhotoManager::Instance().getPhoto(url)) _image_myimage->SetUIImage(*path);
}

void uiupload::onbutton_from_camera(const UIObject&) {
  ZQPhotoManager::Instance().uploadPhoto(ESdkCommand::UploadPhotoByTake);
}

void uiupload::onbutton_from_file(const UIObject&) {
  ZQPhotoManager::Instance().uploadPhoto(ESdkCommand::UploadPhotoByPick);
}

}  // namespace zq

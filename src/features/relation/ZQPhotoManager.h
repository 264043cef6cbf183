// The role's head photo: from the phone to the photo storage, and from there into the cache.
#pragma once

#include <optional>
#include <string>

#include "common/Singleton.h"
#include "protocol/sdk_protocol_fwd.h"

namespace zq {

class ZQPhotoManager final : public Singleton<ZQPhotoManager> {
 public:
  void reset() { _strCroppedPath.clear(); }

  // `source` is of ESdkCommand.
  void uploadPhoto(int source);
  void onPhotoCropped(const std::string& path);
  void reqUpload();
  void onPhotoUpload() {}

  void reqMyHead();
  // Where the photo lies on the device, or will once it has arrived. Nothing for an address that isn't a
  // plain one in the photo storage.
  std::optional<std::string> getPhoto(const std::string& url);
  void downloadPhoto(const std::string& url, const std::string& path);

  void onHeadPicUploadPolicyAckA2C(const HeadPicUploadPolicyAckA2C& msg);
  void onHeadPicUploadResultNtfG2C(const HeadPicUploadResultNtfG2C& msg);
  void onHeadPicAckG2C(const HeadPicAckG2C& msg);
  void onHeadPicUploadPolicyAckG2C(const HeadPicUploadPolicyAckG2C& msg);

 private:
  std::string _strCroppedPath;  // until it is handed over for the upload
};

}  // namespace zq

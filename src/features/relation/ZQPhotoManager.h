#pragma once

#include <string>

#include "common/Singleton.h"
#include "protocol/messages.h"

class ZQPhotoManager final : public Singleton<ZQPhotoManager> {
 public:
  void onPhotoCropped(const std::string& path);
  void onPhotoUpload() {}

  void onHeadPicUploadPolicyAckA2C(const HeadPicUploadPolicyAckA2C& msg);
  void onHeadPicUploadResultNtfG2C(const HeadPicUploadResultNtfG2C& msg);
  void onHeadPicAckG2C(const HeadPicAckG2C& msg);
  void onHeadPicUploadPolicyAckG2C(const HeadPicUploadPolicyAckG2C& msg);
};

#include "relation/ZQPhotoManager.h"

#include "common/NotBuilt.h"

void ZQPhotoManager::onHeadPicUploadPolicyAckA2C(const HeadPicUploadPolicyAckA2C&) { NOT_BUILT; }
void ZQPhotoManager::onHeadPicUploadResultNtfG2C(const HeadPicUploadResultNtfG2C&) { NOT_BUILT; }
void ZQPhotoManager::onHeadPicAckG2C(const HeadPicAckG2C&) { NOT_BUILT; }
void ZQPhotoManager::onHeadPicUploadPolicyAckG2C(const HeadPicUploadPolicyAckG2C&) { NOT_BUILT; }
void ZQPhotoManager::onPhotoCropped(const std::string&) { NOT_BUILT; }

/*
 * Moves the head photo in both directions. For an upload, onPhotoCropped keeps the path of the
 * cropped file and asks for an upload policy, and the A2C answer takes the path back out and hands
 * file, name and policy to the phone. For display, getPhoto turns an address in the photo storage
 * into a path in the cache and starts a download when no file lies there. The kept path is the
 * only state between these steps.
 */
#include "relation/ZQPhotoManager.h"

#include "actor/ZQActorMain.h"
#include "common/Log.h"
#include "common/Text.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGlobals.h"
#include "host/Photos.h"
#include "network/ZQDrovNetwork.h"
#include "protocol/sdk_protocol.h"
#include "relation/uiupload.h"
#include "ui/notify.h"

namespace zq {
namespace {

constexpr int kHeadIndex = 1;

// The cache lies in the update directory, which phones read before the game's own data: a name that left the
// cache could plant settings or tables.
bool isPlainPath(std::string_view path) {
  constexpr std::string_view kPlain = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789._-";
  const std::vector<std::string> segments = split(path, "/");
  return !segments.empty() && std::ranges::all_of(segments, [&](const std::string& segment) {
    // The first test keeps to the listed characters, the second refuses an empty segment or one of
    // dots alone: in 12/../x the middle segment fails, while a.b passes.
    return segment.find_first_not_of(kPlain) == segment.npos &&
           segment.find_first_not_of('.') != segment.npos;
  });
}

}  // namespace

void ZQPhotoManager::uploadPhoto(int source) { CS_GenPhoto(source); }

void ZQPhotoManager::onPhotoCropped(const std::string& path) {
  print("ZQPhotoManager.onPhotoCropped " + path);
  _strCroppedPath = path;
  reqUpload();
}

void ZQPhotoManager::reqUpload() {
  print("ZQPhotoManager.reqUpload");
  HeadPicUploadPolicyReqC2G req;
  req.set_index(kHeadIndex);
  send(req);
}

void ZQPhotoManager::onHeadPicUploadPolicyAckA2C(const HeadPicUploadPolicyAckA2C& msg) {
  print(formatText("ZQPhotoManager.onHeadPicUploadPolicyAckA2C %d %d", msg.index(), msg.time().value()));
  // Taking the path out empties the field, so a second policy answer finds nothing and one crop is
  // uploaded once.
  const std::string path = std::exchange(_strCroppedPath, {});
  if (path.empty()) return;
  // The name joins role, index and the time from the answer: role 7001, index 1 and time 500 give
  // 7001_1_500.
  CS_UploadPhoto(path,
                 formatText("%d_%d_%d", ZQActorMain::Instance().getID(), msg.index(), msg.time().value()),
                 msg.policy());
}

void ZQPhotoManager::onHeadPicUploadPolicyAckG2C(const HeadPicUploadPolicyAckG2C& msg) {
  // Read for its result alone; the policy itself comes with onHeadPicUploadPolicyAckA2C.
  refused(msg.result());
}

void ZQPhotoManager::onHeadPicUploadResultNtfG2C(const HeadPicUploadResultNtfG2C& msg) {
  refused(msg.result());
}

void ZQPhotoManager::reqMyHead() {
  HeadPicReqC2G req;
  req.set_index(kHeadIndex);
  send(req);
}

void ZQPhotoManager::onHeadPicAckG2C(const HeadPicAckG2C& msg) {
  uiupload& dialog = uiupload::Instance();
  if (!isNullorEmpty(msg.headpath()) && dialog.IsShow()) dialog.refreshHead(msg.headpath());
}

std::optional<std::string> ZQPhotoManager::getPhoto(const std::string& url) {
  const std::string_view base = ZQConfig::Instance().tryGetString("PhotoStorageUrl").value_or("");
  // The base has to end in a slash, or a base of photos would also match photos2/x. The rest is
  // checked before it becomes part of a file path.
  if (!base.ends_with('/') || !url.starts_with(base) || !isPlainPath(url.substr(base.size()))) {
    print("ZQPhotoManager.getPhoto error url: " + url);
    return std::nullopt;
  }
  const std::string path = ZQGameClient::Instance().getUpdatePath("cachephoto/" + url.substr(base.size()));
  print("ZQPhotoManager.getPhoto " + path);
  // A file that is already there is used as it is; the path is returned without waiting for the
  // download.
  if (!ZQGlobals::fileExist(path)) downloadPhoto(url, path);
  return path;
}

void ZQPhotoManager::downloadPhoto(const std::string& url, const std::string& path) {
  if (!url.empty() && !path.empty()) CS_DownloadPhoto(url, path);
}

}  // namespace zq

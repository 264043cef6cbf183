/*
 * Follows a head photo from the phone's picker through the server's upload permission to the
 * storage, and back into the local cache. It also checks which addresses getPhoto() accepts, since
 * part of the address becomes a path on disk. HeadlessPhone records uploads and downloads without
 * performing them, so tests compare those records and write a cached file themselves where one is
 * needed.
 */
#include <filesystem>
#include <fstream>
#include <sstream>

#include "RelationTest.h"
#include "core/ZQCommon.h"
#include "core/ZQConfig.h"
#include "core/ZQConstants.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "headless/HeadlessPhone.h"
#include "protocol/sdk_protocol.h"
#include "relation/ZQPhotoManager.h"
#include "relation/uiupload.h"

namespace zq {
namespace {

// Has to match the PhotoStorageUrl line of the sample settings to the letter, since the last test
// searches for that line to replace it. The closing slash is part of the value.
const std::string kStorage = "https://photos.example/heads/";

class PhotoTest : public RelationTest {
 protected:
  static HeadlessPhone& phone() { return HeadlessPhone::Instance(); }
  static ZQPhotoManager& photos() { return ZQPhotoManager::Instance(); }
};

TEST_F(PhotoTest, ACroppedPhotoIsUploadedOnceAndShownAtTheNextOpening) {
  uiupload::Instance().SetShow(true);
  act("tap uiupload button_from_file\nwait 0.5");
  EXPECT_EQ(phone().photoSource, 1006);
  EXPECT_EQ(last<HeadPicUploadPolicyReqC2G>(), "index: 1");
  // The name is made of the role's id, the index from the policy request and a third number, and
  // serves both as the name in the storage and as the file name in the cache.
  const std::string name = std::to_string(role().id) + "_1_1700";
  EXPECT_EQ(phone().uploads, (std::map<std::string, std::string>{{name, "photo.jpg"}}));
  EXPECT_EQ(logged("may-upload"), 0);
  EXPECT_EQ(control("uiupload", "image_myimage").image(), "");
  // A second permission finds no photo waiting, as the first one used it up, so the number of
  // uploads stays at 1.
  hear(HeadPicUploadPolicyAckA2C());
  EXPECT_EQ(phone().uploads.size(), 1);

  uiupload::Instance().showOrRedraw();
  settle();
  const std::string path = ZQGameClient::Instance().getUpdatePath("cachephoto/" + name);
  EXPECT_EQ(phone().downloads[kStorage + name], path);
  HeadPicAckG2C none;
  // The word NULL stands for no head path, and the window then shows the file cached for the
  // role's own upload.
  none.set_headpath("NULL");
  hear(none);
  EXPECT_EQ(control("uiupload", "image_myimage").image(), path);
}

TEST_F(PhotoTest, APhotoThatWasRefusedIsToldAndDoesNotGoUpForTheNextRole) {
  leaveUnanswered<HeadPicUploadPolicyReqC2G>();
  uiupload::Instance().SetShow(true);
  act("tap uiupload button_from_camera");
  EXPECT_EQ(phone().photoSource, 1005);
  HeadPicUploadPolicyAckG2C refusal;
  refusal.set_result(kRefused);
  hear(refusal);
  EXPECT_TRUE(toast(ZQCommon::getSysErrorText(kRefused)));
  ZQGameManager::Instance().resetWhenLogin();
  // The photo was still waiting when the role changed. A permission that comes in afterwards must
  // find nothing to send, or one role's picture would be stored for another.
  photos().onHeadPicUploadPolicyAckA2C(HeadPicUploadPolicyAckA2C());
  EXPECT_TRUE(phone().uploads.empty());
}

TEST_F(PhotoTest, OnlyPlainNamesInTheStorageReachTheCache) {
  // Each of these would lead out of the cache folder, name a folder instead of a file, or hide its
  // meaning behind an encoding or an empty part. They are refused before any download starts.
  for (const char* rest :
       {"", "../gameconfig/zqconfig.cfg", "a/../../b", "..\\b", "/etc/x", "a//b", "a/", "%2e%2e/b", "."})
    EXPECT_FALSE(photos().getPhoto(kStorage + rest)) << rest;
  EXPECT_FALSE(photos().getPhoto("https://elsewhere.example/heads/a.jpg"));
  EXPECT_TRUE(phone().downloads.empty());

  const auto path = photos().getPhoto(kStorage + "7/a-1.jpg");
  ASSERT_EQ(path, ZQGameClient::Instance().getUpdatePath("cachephoto/7/a-1.jpg"));
  // Checked with an ASSERT because the next lines create folders and write a file at this path,
  // which must lie inside the test's own folder.
  ASSERT_TRUE(path->starts_with(folder()));
  std::filesystem::create_directories(std::filesystem::path(*path).parent_path());
  // The stream is a temporary and closes at the end of the statement, so the file is complete when
  // getPhoto() looks for it.
  std::ofstream(*path) << "picture";
  // The first call recorded a download. Clearing that record lets the check below prove that a
  // file already in the cache isn't fetched again.
  phone().downloads.clear();
  EXPECT_EQ(photos().getPhoto(kStorage + "7/a-1.jpg"), path);
  EXPECT_TRUE(phone().downloads.empty());
}

TEST_F(PhotoTest, WithoutAWholeStorageAddressNoPhotoIsFetched) {
  // A phone reads its update directory first, so the sample game's own settings stay untouched.
  ZQGameClient::Instance().init(ZQConstants::OS_Android, folder(), SAMPLE_DIR, folder() + "update/");
  std::ostringstream settings;
  settings << std::ifstream(SAMPLE_DIR "gameconfig/zqconfig.cfg").rdbuf();
  const std::filesystem::path file = ZQGameClient::Instance().getUpdatePath("gameconfig/zqconfig.cfg");
  // Stops the test if a settings file is there already, since the lambda below overwrites this
  // path.
  ASSERT_FALSE(std::filesystem::exists(file));
  std::filesystem::create_directories(file.parent_path());
  // Writes the sample settings with another storage line, loads them, and tells whether the
  // address is accepted. The stream is closed again before load() reads the file.
  const auto fetches = [&](const std::string& setting, const std::string& url) {
    std::ofstream(file) << replace(settings.str(), "PhotoStorageUrl " + kStorage, setting);
    EXPECT_TRUE(ZQConfig::Instance().load());
    return photos().getPhoto(url).has_value();
  };
  EXPECT_FALSE(fetches("", kStorage + "a.jpg"));
  // Every text starts with an empty prefix, so a missing setting has to mean that no address
  // matches, not that all do.
  EXPECT_FALSE(fetches("", "elsewhere.example/a.jpg"));
  // Without its closing slash the setting is also the beginning of another host's name, so
  // comparing the beginnings alone would accept this address.
  EXPECT_FALSE(
      fetches("PhotoStorageUrl https://photos.example", "https://photos.example.forged.example/a.jpg"));
  EXPECT_TRUE(phone().downloads.empty());
  // Shows that the new settings are really in use, so the refusals above don't come from a load
  // that changed nothing.
  EXPECT_TRUE(fetches("PhotoStorageUrl https://other.example/", "https://other.example/a.jpg"));
}

}  // namespace
}  // namespace zq

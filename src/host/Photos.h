// Head photos: the phone's camera and album, and the storage that holds them.
#pragma once

#include <string>

namespace zq {

// `source` is of ESdkCommand. The store event PhotoCropped brings the file, unless the player gives up.
void CS_GenPhoto(int source);
// The store event PhotoUplaoded follows. The policy authorises the upload: it belongs in no log.
void CS_UploadPhoto(const std::string& path, const std::string& name, const std::string& policy);
// Nothing tells of its end: the file is there when it has arrived.
void CS_DownloadPhoto(const std::string& url, const std::string& path);

}  // namespace zq

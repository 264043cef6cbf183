// What a role has seen once or switched on, kept for it.
#include "protocol/common_protocol.h"
#include "sample/servers/SampleFeature.h"

namespace zq {
namespace {

// Remembers the latest value of each setting by its type. A change is sent straight back to the
// client, and onEnterWorld repeats all stored ones.
class SampleRoleSettings final : public SampleFeature, public Singleton<SampleRoleSettings> {
 public:
  void serve() override {
    on([this](const SetRoleSettingsNtfC2G& ntf) {
      _values[ntf.settingstype()] = ntf.value();
      tell({{ntf.settingstype(), ntf.value()}});
    });
  }
  void onEnterWorld() override {
    // With nothing stored, no message goes out, so the client never gets an empty list.
    if (!_values.empty()) tell(_values);
  }

 private:
  static void tell(const std::map<int, int>& values) {
    RoleSettingsNtfG2C ntf;
    for (const auto& [type, value] : values) {
      RoleSettingsData setting = ntf.add_settingsinfo();
      setting.set_type(type);
      setting.set_value(value);
    }
    send(ntf);
  }

  std::map<int, int> _values;
};

const SampleFeature::Entry entry = SampleFeature::enter<SampleRoleSettings>("rolesettings");

}  // namespace
}  // namespace zq

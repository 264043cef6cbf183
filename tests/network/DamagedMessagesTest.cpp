// Whatever a server or a line sends, the client goes on.
#include <google/protobuf/compiler/importer.h>
#include <google/protobuf/dynamic_message.h>

#include "network/RecordTypes.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoHandler.h"
#include "support/ClientTest.h"
#include "support/Damage.h"

namespace {

namespace pb = google::protobuf;

// Messages with every field filled, many with values that no server should send.
class Filler {
 public:
  Filler() : _importer(&_tree, nullptr) { _tree.MapPath("", SAMPLE_DIR "gameconfig/drov/protobuf/protos"); }

  std::string message(const RecordType& type) {
    const auto* file = _importer.Import(std::string(type.file) + ".proto");
    std::unique_ptr<pb::Message> message(
        _factory.GetPrototype(file->FindMessageTypeByName(type.name))->New());
    fill(*message, 0);
    return message->SerializePartialAsString();
  }

 private:
  std::int64_t number() {
    static constexpr std::int64_t kOdd[] = {0, -1, INT32_MAX, INT32_MIN, INT64_MAX, INT64_MIN};
    return _random() % 4 ? static_cast<std::int64_t>(_random() % 20) : kOdd[_random() % std::size(kOdd)];
  }
  void fill(pb::Message& message, int depth) {
    const auto& to = *message.GetReflection();
    for (int i = 0; i < message.GetDescriptor()->field_count(); ++i) {
      const auto* field = message.GetDescriptor()->field(i);
      if (!field->is_required() && _random() % 8 == 0) continue;
      for (int count = field->is_repeated() ? _random() % 4 : 1; count > 0; --count) {
#define PUT(Type, value) \
  field->is_repeated() ? to.Add##Type(&message, field, value) : to.Set##Type(&message, field, value)
        switch (field->cpp_type()) {
          case pb::FieldDescriptor::CPPTYPE_INT32:
            PUT(Int32, static_cast<std::int32_t>(number()));
            break;
          case pb::FieldDescriptor::CPPTYPE_UINT32:
            PUT(UInt32, static_cast<std::uint32_t>(number()));
            break;
          case pb::FieldDescriptor::CPPTYPE_INT64:
            PUT(Int64, number());
            break;
          case pb::FieldDescriptor::CPPTYPE_UINT64:
            PUT(UInt64, static_cast<std::uint64_t>(number()));
            break;
          case pb::FieldDescriptor::CPPTYPE_FLOAT:
            PUT(Float, _random() % 8 ? static_cast<float>(number()) : NAN);
            break;
          case pb::FieldDescriptor::CPPTYPE_DOUBLE:
            PUT(Double, _random() % 8 ? static_cast<double>(number()) : INFINITY);
            break;
          case pb::FieldDescriptor::CPPTYPE_BOOL:
            PUT(Bool, _random() % 2 == 0);
            break;
          case pb::FieldDescriptor::CPPTYPE_STRING:
            PUT(String, _random() % 2 ? std::string("a%s;%d<b>") : std::string(_random() % 300, 'x'));
            break;
          case pb::FieldDescriptor::CPPTYPE_MESSAGE:
            if (depth < 4)
              fill(*(field->is_repeated() ? to.AddMessage(&message, field)
                                          : to.MutableMessage(&message, field)),
                   depth + 1);
            break;
          default:
            break;
        }
#undef PUT
      }
    }
  }

  pb::compiler::DiskSourceTree _tree;
  pb::compiler::Importer _importer;
  pb::DynamicMessageFactory _factory;
  std::mt19937 _random{3};
};

TEST_F(ClientTest, DamagedMessages) {
  client->wait(10);  // the dialogs are there, and answer to messages too
  Filler filler;
  Damage damage(4);
  int handled = 0, refused = 0;
  for (int round = 0; round < 12; ++round) {
    for (const auto& message : protocolMessages()) {
      if (!ZQProtoHandler::Instance().getFunc(message.protocol)) continue;
      const RecordType& type = recordTypes()[message.type];
      SCOPED_TRACE(type.name);
      const std::string bytes = filler.message(type);
      log.clear();
      ZQDrovNetwork::Instance().receive(message.protocol, round % 3 ? damage(bytes) : bytes);
      ++(logged("Proto ID not matched") ? refused : handled);
    }
    client->wait(0.5);
  }
  EXPECT_GT(handled, 627 * 4);
  EXPECT_GT(refused, 100);
}

}  // namespace

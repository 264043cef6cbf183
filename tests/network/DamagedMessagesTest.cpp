// Whatever a server or a line sends, the client goes on: before the login, and with each feature in use.
//
// ROUNDS=200 build/check/test_network sends more than the few rounds of every check.
#include <google/protobuf/compiler/importer.h>
#include <google/protobuf/dynamic_message.h>

#include "common/Text.h"
#include "common/sortByKey.h"
#include "login/ZQLogin.h"
#include "network/RecordTypes.h"
#include "network/ZQDrovNetwork.h"
#include "network/ZQProtoHandler.h"
#include "support/Damage.h"
#include "support/SampleGameTest.h"
#include "support/Stories.h"
#include "ui/uibase.h"

namespace zq {
namespace {

namespace pb = google::protobuf;

// Messages with every field filled, many with values that no server should send; the same for the same seed.
class Filler {
 public:
  Filler() : _importer(&_tree, nullptr) { _tree.MapPath("", SAMPLE_DIR "gameconfig/drov/protobuf/protos"); }

  std::string message(const RecordType& type, unsigned seed) {
    _random.seed(seed);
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
  std::mt19937 _random;
};

int rounds(int usual) {
  return toInteger(std::getenv("ROUNDS") ? std::getenv("ROUNDS") : "").value_or(usual);
}

std::vector<ProtocolMessage> handledMessages() {
  std::vector<ProtocolMessage> messages;
  for (const auto& message : protocolMessages())
    if (ZQProtoHandler::Instance().getFunc(message.protocol)) messages.push_back(message);
  return messages;
}

// Each message has its own, so that adding one to the protocol changes nothing for the others.
unsigned seedOf(const ProtocolMessage& message, int round) { return message.protocol * 1000u + round; }

// Once a message has ended the session or taken the role out of its world, others are dropped unread.
bool isListening() { return !ZQLogin::Instance().hasQuit() && !ZQLogin::Instance().hasLeftWorld(); }

TEST_F(ClientTest, DamagedMessages) {
  client->wait(10);  // the dialogs are there, and answer to messages too
  Filler filler;
  int handled = 0, refused = 0;
  for (int round = 0; round < rounds(12); ++round) {
    for (const auto& message : handledMessages()) {
      if (!isListening()) {
        start();
        client->wait(10);
      }
      const RecordType& type = recordTypes()[message.type];
      SCOPED_TRACE(type.name);
      const unsigned seed = seedOf(message, round);
      const std::string bytes = filler.message(type, seed);
      log.clear();
      ZQDrovNetwork::Instance().receive(message.protocol, round % 3 ? Damage(seed)(bytes) : bytes);
      ++(logged("Proto ID not matched") ? refused : handled);
    }
    client->wait(0.5);
  }
  const int received = handled + refused;
  EXPECT_GT(handled, received * 2 / 5);  // a third came whole
  EXPECT_GT(refused, received / 3);
}

bool isOfSession(const ProtocolMessage& message) {
  return ZQProtoHandler::Instance().isOfSession(message.protocol);
}

class OddMessagesTest : public SampleGameTest, public testing::WithParamInterface<std::string> {};

// The story fills the managers and shows which dialogs draw from them; those are opened again and again,
// since many a message closes them.
TEST_P(OddMessagesTest, FindAFeatureInUse) {
  SampleGame::Instance().addLines(*client);
  std::set<std::string> used;
  for (const std::string& line : actionsOf(GetParam())) {
    play(line);
    for (HeadlessDialog* dialog : HeadlessUI::Instance().shown()) used.insert(dialog->name);
  }
  const unsigned story = std::accumulate(GetParam().begin(), GetParam().end(), 0u);
  Filler filler;
  int received = 0;
  for (int round = 0; round < rounds(2); ++round) {
    std::vector<ProtocolMessage> messages = handledMessages();
    // Those of the session may end it, and come only once all others have been heard.
    const bool last = round + 1 == rounds(2);
    if (!last) std::erase_if(messages, isOfSession);
    const auto seed = [&](const ProtocolMessage& message) { return story + seedOf(message, round); };
    sortByKey(messages, [&](const ProtocolMessage& message) { return std::mt19937(seed(message))(); });
    for (const auto& message : messages) {
      const RecordType& type = recordTypes()[message.type];
      if (received++ % 8 == 0) {
        client->frame();
        for (const std::string& name : used)
          if (uibase* dialog = uibase::find(name)) dialog->SetShow(true);
      }
      log.clear();
      ZQDrovNetwork::Instance().receive(message.protocol, filler.message(type, seed(message)));
      ASSERT_EQ(logged("Proto ID not matched"), 0) << type.name;
      ASSERT_TRUE(last || isListening()) << type.name;
    }
    client->wait(2);
  }
}

INSTANTIATE_TEST_SUITE_P(, OddMessagesTest, testing::ValuesIn(stories()),
                         [](const auto& info) { return info.param; });

}  // namespace
}  // namespace zq

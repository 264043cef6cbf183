/*
 * Gives typed records their contents through protobuf's runtime reflection. A Record is a handle:
 * _node points at a message, _root keeps alive the whole message around it, and _binding turns a
 * slot number into a field. Runtime reads the schema files on demand and builds the bindings, by
 * which the readers and writers then go. An empty handle, or a slot that the schema lacks, reads
 * as zero or empty text and ignores writes. Each Root also holds its Runtime, so records outlive a
 * change of the search path.
 */
#include "network/Record.h"

#include <google/protobuf/compiler/importer.h>
#include <google/protobuf/descriptor.h>
#include <google/protobuf/dynamic_message.h>

#include "common/Log.h"
#include "network/ProtoRuntime.h"
#include "network/RecordTypes.h"

namespace zq {
namespace pb = google::protobuf;

// What a typed class needs of one message of the schemas. By slot: the field, null for one that the schema
// lacks or has of another kind, and the binding of a nested record.
struct RecordBinding {
  const RecordType* type = nullptr;
  // Owned by the runtime's _factory, so it is good only as long as that runtime lives.
  const pb::Message* prototype = nullptr;
  const pb::Reflection* reflection = nullptr;
  std::vector<const pb::FieldDescriptor*> fields;
  std::vector<const RecordBinding*> nested;
};

namespace {

using Kind = pb::FieldDescriptor::CppType;

// Integers, enums, bools and floats all pass as Number, because the readers and writers convert
// between them. A list never fits a single field, as reflection has separate calls for the two.
bool fits(const RecordField& ours, const pb::FieldDescriptor& theirs) {
  const auto kind = theirs.cpp_type() == Kind::CPPTYPE_MESSAGE  ? RecordField::Nested
                    : theirs.cpp_type() == Kind::CPPTYPE_STRING ? RecordField::Text
                                                                : RecordField::Number;
  return kind == ours.kind && theirs.is_repeated() == ours.repeated;
}

class Runtime final : public pb::compiler::MultiFileErrorCollector {
 public:
  explicit Runtime(const std::vector<std::string>& folders) : _importer(&_tree, this), _factory() {
    // The folders share one virtual root, and protobuf searches them in the order of mapping: a
    // file found in an earlier folder hides its namesake in a later one.
    for (const auto& folder : folders) _tree.MapPath("", folder);
    pb::SetLogHandler(
        [](pb::LogLevel, const char*, int, const std::string& text) { printLog("PROTO", "%s", text); });
    _alone.resize(recordTypes().size());
  }

  // For a record that is made by itself. Null when the schema can't be read or lacks the message.
  const RecordBinding* bind(int type) {
    // Asks whether the type was tried before, not whether that succeeded. A stored null is a
    // remembered failure, so a bad schema is neither searched nor reported again for this type.
    if (!_alone[type]) {
      _alone[type] = nullptr;  // a record may hold its own kind
      _alone[type] = load(type);
    }
    return *_alone[type];
  }

  void AddError(const std::string& file, int line, int column, const std::string& text) override {
    // Protobuf counts lines and columns from 0, editors from 1.
    printError("message schema %s:%d:%d: %s", file, line + 1, column + 1, text);
  }
  void AddWarning(const std::string&, int, int, const std::string&) override {}

 private:
  // Tries the type's own name in its file first, then the fields that hold it. When the file
  // itself failed, import has already reported it, so the missing message is reported only for a
  // file that was read.
  const RecordBinding* load(int index) {
    const RecordType& type = recordTypes()[index];
    const pb::FileDescriptor* file = import(type.file);
    if (const auto* message = file ? file->FindMessageTypeByName(type.name) : nullptr)
      return bindTo(type, *message);
    if (const RecordBinding* binding = bindByHolder(index)) return binding;
    if (file) printError("message schema %s.proto has no %s", type.file, type.name);
    return nullptr;
  }

  const pb::FileDescriptor* import(const char* name) {
    // A file that failed once isn't tried again, so its error shows up once and not for each of
    // its messages.
    if (_broken.contains(name)) return nullptr;
    const pb::FileDescriptor* file = _importer.Import(std::string(name) + ".proto");
    if (!file) {
      _broken.insert(name);
      printError("message schema %s.proto can't be used", name);
    }
    return file;
  }

  // The servers' files may know a nested record by another name than ours: a field that holds it tells.
  const RecordBinding* bindByHolder(int index) {
    // Looks for a nested field declared with this type, binds its holder and takes what the
    // holder's schema has in that slot. If our type A sits in a field that the schema declares as
    // B, the result is the binding of A to B. The search may come back to a type still being
    // bound; the null that bind stored beforehand ends that circle.
    const auto types = recordTypes();
    for (std::size_t holder = 0; holder < types.size(); ++holder)
      for (std::size_t slot = 0; slot < types[holder].fields.size(); ++slot) {
        const RecordField& field = types[holder].fields[slot];
        if (field.kind != RecordField::Nested || field.type != index) continue;
        const RecordBinding* binding = bind(static_cast<int>(holder));
        if (binding && binding->nested[slot]) return binding->nested[slot];
      }
    return nullptr;
  }

  const RecordBinding* bindTo(const RecordType& type, const pb::Descriptor& message) {
    // The key is the pair, since one of our types may stand for several schema messages. The entry
    // exists before its fields are filled, so a message that contains itself finds it here and the
    // recursion ends. The reference stays good while nested calls insert more, which std::map
    // guarantees and a vector would not.
    const auto [at, fresh] = _bindings.try_emplace({&type, &message});
    RecordBinding& binding = at->second;
    if (!fresh) return &binding;
    binding.type = &type;
    binding.prototype = _factory.GetPrototype(&message);
    binding.reflection = binding.prototype->GetReflection();
    for (const RecordField& ours : type.fields) {
      const pb::FieldDescriptor* field = message.FindFieldByName(ours.name);
      if (!field) {
        printError("message schema %s: %s has no field %s", message.file()->name(), message.name(),
                   ours.name);
      } else if (!fits(ours, *field)) {
        printError("message schema %s: %s.%s is of another kind than the client reads",
                   message.file()->name(), message.name(), ours.name);
        field = nullptr;
      }
      // Pushed even when null, as is the nested binding below: both vectors must stay in step with
      // type.fields, because a slot is an index into all three.
      binding.fields.push_back(field);
      const bool nested = field && ours.kind == RecordField::Nested;
      binding.nested.push_back(nested ? bindTo(recordTypes()[ours.type], *field->message_type()) : nullptr);
    }
    return &binding;
  }

  // The order of these members matters. The importer works through the tree, and the factory's
  // prototypes rest on the importer's descriptors; destruction runs backwards, so the factory goes
  // first and the tree last.
  pb::compiler::DiskSourceTree _tree;
  pb::compiler::Importer _importer;
  pb::DynamicMessageFactory _factory;
  std::map<std::pair<const RecordType*, const pb::Descriptor*>, RecordBinding> _bindings;
  // By record type, in three states: no value before the first try, null after a failure, else the
  // binding.
  std::vector<std::optional<const RecordBinding*>> _alone;
  std::set<std::string> _broken;
};

// Returned by reference so that setSearchPath can put a new runtime in place. The first one has no
// folders, so no schema file is found until a path is set.
std::shared_ptr<Runtime>& runtime() {
  static auto current = std::make_shared<Runtime>(std::vector<std::string>());
  return current;
}

// A message with the runtime that its type lives in.
struct Root {
  // Must stay the first member: it is then destroyed last, after the message and the detached
  // parts, whose types belong to this runtime's factory.
  std::shared_ptr<Runtime> runtime;
  std::unique_ptr<pb::Message> message;
  // Parts that were cleared out of it, to which there may still be handles.
  std::vector<std::unique_ptr<pb::Message>> detached = {};
};

// Valid because _node is only ever set from a pb::Message pointer; a pointer to a derived class
// would have to be converted to that first.
pb::Message* message(void* node) { return static_cast<pb::Message*>(node); }

template <class T>
T saturate(double value) {
  // Only NaN differs from itself. It becomes 0, since converting it to an integer is undefined.
  if (!(value == value)) return 0;
  // 2^63 and 2^64 themselves don't fit, though the nearest double to the largest value is just that.
  if (value <= static_cast<double>(std::numeric_limits<T>::min())) return std::numeric_limits<T>::min();
  if (value >= static_cast<double>(std::numeric_limits<T>::max())) return std::numeric_limits<T>::max();
  // Drops the fraction towards zero: 2.9 gives 2 and -2.9 gives -2. Values beyond the range were
  // caught above, so 1e30 has already become the largest T.
  return static_cast<T>(value);
}

}  // namespace

void ProtoRuntime::setSearchPath(std::vector<std::string> folders) {
  // The old runtime isn't destroyed as long as some Root shares it. Records made from now on get
  // bindings of their own, even for the same type.
  runtime() = std::make_shared<Runtime>(folders);
}

Record::Record() = default;
// A second handle to the same message: a write through one shows in the other. To copy the
// contents, use copy().
Record::Record(const Record& other) = default;
// The other handle keeps its _binding but loses its _node, and it is _node that the methods test
// for emptiness.
Record::Record(Record&& other) noexcept
    : _root(std::move(other._root)), _node(std::exchange(other._node, nullptr)), _binding(other._binding) {}
Record& Record::operator=(const Record& other) = default;
Record& Record::operator=(Record&& other) noexcept {
  // The old message goes last: `other` may live in it.
  const auto old = std::exchange(_root, std::move(other._root));
  _node = std::exchange(other._node, nullptr);
  _binding = other._binding;
  return *this;
}
Record::~Record() = default;

Record::Record(int type) {
  const RecordBinding* binding = runtime()->bind(type);
  // Without a usable schema the record stays an empty handle. The type has to be a valid index, as
  // bind doesn't check it.
  if (!binding) return;
  auto root = std::make_shared<Root>(runtime(), std::unique_ptr<pb::Message>(binding->prototype->New()));
  _node = root->message.get();
  _root = std::move(root);
  _binding = binding;
}

// Our name for the type, which may differ from the name in the schema.
std::string_view Record::name() const { return _node ? _binding->type->name : std::string_view(); }

void Record::copy(const Record& other) {
  // Copies contents into the existing message, so other handles to it see the change. An empty
  // source clears the target, and a source of another record type changes nothing.
  if (!_node || _node == other._node) return;
  if (!other._node) return message(_node)->Clear();
  if (_binding == other._binding) return message(_node)->CopyFrom(*message(other._node));
  // What is one type to us may be two to the servers, or the schemas were read anew between the two.
  if (_binding->type != other._binding->type) return;
  message(_node)->Clear();
  // By slot, because the two sides have different descriptors and CopyFrom demands equal ones.
  // Fields that either schema lacks, or that the source hasn't set, stay cleared.
  for (int slot = 0; slot < static_cast<int>(_binding->fields.size()); ++slot)
    if (_binding->fields[slot] && other.has(slot)) copyField(other, slot);
}

std::optional<std::string> Record::serialize() const {
  // No bytes for an empty handle or while a required field is unset, which is what IsInitialized
  // checks, nested messages included.
  if (!_node || !message(_node)->IsInitialized()) return std::nullopt;
  return message(_node)->SerializeAsString();
}

bool Record::parse(std::string_view bytes) {
  // The size is checked here: the library takes it as an int. What is missing is the caller's to report.
  if (!_node || bytes.size() > INT_MAX) return false;
  // The partial parse keeps what it could read even when required fields are missing; the second
  // test then turns the result into false. So after a false the record may hold part of the data.
  return message(_node)->ParsePartialFromArray(bytes.data(), static_cast<int>(bytes.size())) &&
         message(_node)->IsInitialized();
}

std::string Record::debugText() const { return _node ? message(_node)->ShortDebugString() : "(none)"; }

bool Record::has(int slot) const {
  if (!_node) return false;
  const auto* field = _binding->fields[slot];
  if (!field) return false;
  // HasField is not allowed on a repeated field, so a list counts as set once it has an item.
  if (field->is_repeated()) return count(slot) > 0;
  return _binding->reflection->HasField(*message(_node), field);
}

void Record::clear(int slot) {
  // Covers the empty handle, the missing field and the unset one, so that the release calls below
  // have something to take.
  if (!has(slot)) return;
  const auto* field = _binding->fields[slot];
  const auto& reflection = *_binding->reflection;
  if (field->cpp_type() != Kind::CPPTYPE_MESSAGE) return reflection.ClearField(message(_node), field);
  // Nested messages are moved here instead of being destroyed, because another Record may still
  // point into them; such a handle goes on working, cut off from the message. They are freed with
  // the root at the latest.
  auto& detached = static_cast<Root*>(_root.get())->detached;
  // With no other handle into the message, nobody can miss what was cleared, now or earlier.
  const bool alone = _root.use_count() == 1 && _node == static_cast<Root*>(_root.get())->message.get();
  if (field->is_repeated())
    while (count(slot) > 0) detached.emplace_back(reflection.ReleaseLast(message(_node), field));
  else
    detached.emplace_back(reflection.ReleaseMessage(message(_node), field));
  if (alone) detached.clear();
}

std::int64_t Record::readWhole(int slot) const {
  if (!_node) return 0;
  const auto* field = _binding->fields[slot];
  if (!field) return 0;
  const auto& from = *message(_node);
  const auto& reflection = *_binding->reflection;
  switch (field->cpp_type()) {
    case Kind::CPPTYPE_INT32:
      return reflection.GetInt32(from, field);
    case Kind::CPPTYPE_UINT32:
      return reflection.GetUInt32(from, field);
    case Kind::CPPTYPE_INT64:
      return reflection.GetInt64(from, field);
    case Kind::CPPTYPE_UINT64:
      // A value above the signed range comes out negative, 2^64-1 as -1; writeWhole casts it back
      // to the same bits.
      return static_cast<std::int64_t>(reflection.GetUInt64(from, field));
    case Kind::CPPTYPE_BOOL:
      return reflection.GetBool(from, field);
    case Kind::CPPTYPE_ENUM:
      return reflection.GetEnumValue(from, field);
    case Kind::CPPTYPE_FLOAT:
      return saturate<std::int64_t>(reflection.GetFloat(from, field));
    case Kind::CPPTYPE_DOUBLE:
      return saturate<std::int64_t>(reflection.GetDouble(from, field));
    default:
      return 0;
  }
}

double Record::getReal(int slot) const {
  if (!_node) return 0;
  const auto* field = _binding->fields[slot];
  if (!field) return 0;
  if (field->cpp_type() == Kind::CPPTYPE_FLOAT) return _binding->reflection->GetFloat(*message(_node), field);
  if (field->cpp_type() == Kind::CPPTYPE_DOUBLE)
    return _binding->reflection->GetDouble(*message(_node), field);
  // Whole numbers beyond 2^53 may be rounded here: 9007199254740993 becomes 9007199254740992. Use
  // readWhole where every digit counts.
  return static_cast<double>(readWhole(slot));
}

std::string Record::getText(int slot) const {
  if (!_node) return {};
  const auto* field = _binding->fields[slot];
  if (!field) return {};
  // GetString aborts on a field that isn't text, so the slot must be declared as Text; bindTo has
  // made sure that the schema agrees.
  return _binding->reflection->GetString(*message(_node), field);
}

int Record::count(int slot) const {
  if (!_node) return 0;
  const auto* field = _binding->fields[slot];
  // For repeated fields only: FieldSize must not be asked of a single one.
  return field ? _binding->reflection->FieldSize(*message(_node), field) : 0;
}

namespace {

// One list item in each form that valueAt can hand out; a number fills whole and real, a text only
// text.
struct Item {
  std::int64_t whole = 0;
  double real = 0;
  std::string text;
};

// The index must have been checked by the caller, since reflection doesn't promise to do it.
Item readItem(const pb::Message& from, const pb::Reflection& reflection, const pb::FieldDescriptor* field,
              int index) {
  const auto whole = [](std::int64_t value) { return Item{value, static_cast<double>(value), {}}; };
  const auto real = [](double value) { return Item{saturate<std::int64_t>(value), value, {}}; };
  switch (field->cpp_type()) {
    case Kind::CPPTYPE_INT32:
      return whole(reflection.GetRepeatedInt32(from, field, index));
    case Kind::CPPTYPE_UINT32:
      return whole(reflection.GetRepeatedUInt32(from, field, index));
    case Kind::CPPTYPE_INT64:
      return whole(reflection.GetRepeatedInt64(from, field, index));
    case Kind::CPPTYPE_UINT64:
      return whole(static_cast<std::int64_t>(reflection.GetRepeatedUInt64(from, field, index)));
    case Kind::CPPTYPE_BOOL:
      return whole(reflection.GetRepeatedBool(from, field, index));
    case Kind::CPPTYPE_ENUM:
      return whole(reflection.GetRepeatedEnumValue(from, field, index));
    case Kind::CPPTYPE_FLOAT:
      return real(reflection.GetRepeatedFloat(from, field, index));
    case Kind::CPPTYPE_DOUBLE:
      return real(reflection.GetRepeatedDouble(from, field, index));
    case Kind::CPPTYPE_STRING:
      return {0, 0, reflection.GetRepeatedString(from, field, index)};
    default:
      return {};
  }
}

}  // namespace

template <class T>
T Record::valueAt(int slot, int index) const {
  // An empty handle and a missing field count 0 items, so this also keeps the null pointers from
  // being used below.
  if (index < 0 || index >= count(slot)) return T{};
  Item item = readItem(*message(_node), *_binding->reflection, _binding->fields[slot], index);
  if constexpr (std::is_same_v<T, std::string>)
    return std::move(item.text);
  else if constexpr (std::is_same_v<T, double>)
    return item.real;
  else if constexpr (std::is_same_v<T, bool>)
    return item.whole != 0;
  else
    return T(item.whole);
}
// The template's body is in this file alone, so other files can use just the types instantiated
// here; a new one needs its own line.
template int Record::valueAt<int>(int, int) const;
template std::uint32_t Record::valueAt<std::uint32_t>(int, int) const;
template Int64 Record::valueAt<Int64>(int, int) const;
template double Record::valueAt<double>(int, int) const;
template bool Record::valueAt<bool>(int, int) const;
template std::string Record::valueAt<std::string>(int, int) const;

// Takes add, field and reflection from the function around it. Add is for repeated fields and Set
// for single ones; protobuf aborts on the wrong one, so add has to match the slot.
#define WRITE(Type, value)                                 \
  add ? reflection.Add##Type(message(_node), field, value) \
      : reflection.Set##Type(message(_node), field, value)

void Record::writeWhole(int slot, std::int64_t value, bool add) {
  if (!_node) return;
  const auto* field = _binding->fields[slot];
  if (!field) return;
  const auto& reflection = *_binding->reflection;
  switch (field->cpp_type()) {
    case Kind::CPPTYPE_INT32:
      // Keeps the low 32 bits: 2^32+5 is stored as 5.
      return WRITE(Int32, static_cast<std::int32_t>(value));
    case Kind::CPPTYPE_UINT32:
      return WRITE(UInt32, static_cast<std::uint32_t>(value));
    case Kind::CPPTYPE_INT64:
      return WRITE(Int64, value);
    case Kind::CPPTYPE_UINT64:
      return WRITE(UInt64, static_cast<std::uint64_t>(value));
    case Kind::CPPTYPE_BOOL:
      return WRITE(Bool, value != 0);
    case Kind::CPPTYPE_ENUM:
      return WRITE(EnumValue, static_cast<int>(value));
    case Kind::CPPTYPE_FLOAT:
      return WRITE(Float, static_cast<float>(value));
    case Kind::CPPTYPE_DOUBLE:
      return WRITE(Double, static_cast<double>(value));
    default:
      return;
  }
}

void Record::writeReal(int slot, double value, bool add) {
  if (!_node) return;
  const auto* field = _binding->fields[slot];
  if (!field) return;
  const auto& reflection = *_binding->reflection;
  if (field->cpp_type() == Kind::CPPTYPE_FLOAT) return WRITE(Float, static_cast<float>(value));
  if (field->cpp_type() == Kind::CPPTYPE_DOUBLE) return WRITE(Double, value);
  // For whole-number fields the fraction is dropped first, so 2.9 is stored as 2.
  writeWhole(slot, saturate<std::int64_t>(value), add);
}

void Record::writeText(int slot, std::string_view value, bool add) {
  if (!_node) return;
  const auto* field = _binding->fields[slot];
  if (!field) return;
  const auto& reflection = *_binding->reflection;
  WRITE(String, std::string(value));
}
#undef WRITE

// Expects the field on both sides and set in the source, as copy() has checked, and an emptied
// target, or list items would be added to old ones.
void Record::copyField(const Record& other, int slot) {
  const RecordField& field = _binding->type->fields[slot];
  // The source's kind picks the path: floats travel as double, the rest as 64-bit integers, so
  // that large ids aren't rounded on the way. The write then converts to the target's own kind.
  const Kind kind = other._binding->fields[slot]->cpp_type();
  const bool list = field.repeated;
  for (int i = 0; i < (list ? other.count(slot) : 1); ++i) {
    if (field.kind == RecordField::Nested)
      child(slot, list ? Child::Add : Child::Make)
          .copy(list ? other.item(slot, i) : other.child(slot, Child::Read));
    else if (field.kind == RecordField::Text)
      writeText(slot, list ? other.valueAt<std::string>(slot, i) : other.getText(slot), list);
    else if (kind == Kind::CPPTYPE_FLOAT || kind == Kind::CPPTYPE_DOUBLE)
      writeReal(slot, list ? other.valueAt<double>(slot, i) : other.getReal(slot), list);
    else
      writeWhole(slot, list ? other.valueAt<Int64>(slot, i).value() : other.readWhole(slot), list);
  }
}

Record Record::child(int slot, Child how) const {
  Record result;
  const auto* field = _node ? _binding->fields[slot] : nullptr;
  // An unset field must be caught when reading, because MutableMessage would create it and has()
  // would then report it as set.
  if (!field || (how == Child::Read && !has(slot))) return result;
  // Reading hands out a handle that can write too; the class of the field decides what is done with it.
  result._node = how == Child::Add ? _binding->reflection->AddMessage(message(_node), field)
                                   : _binding->reflection->MutableMessage(message(_node), field);
  // Shares the ownership of the whole message, so a nested handle stays usable after the record it
  // came from is gone.
  result._root = _root;
  result._binding = _binding->nested[slot];
  return result;
}

Record Record::item(int slot, int index) const {
  Record result;
  // A bad index gives an empty record, on which reads yield defaults and writes do nothing. A good
  // one gives a handle into the list, not a copy of the item.
  if (index < 0 || index >= count(slot)) return result;
  result._node = _binding->reflection->MutableRepeatedMessage(message(_node), _binding->fields[slot], index);
  result._root = _root;
  result._binding = _binding->nested[slot];
  return result;
}

}  // namespace zq

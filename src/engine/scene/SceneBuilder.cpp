/*
 * Turns JSON into trees of scene objects and fills their components. Build makes objects, poses
 * and components and only queues the field values; FillFields reads them once all objects exist,
 * so that a reference may name an object further down the document. Placing comes last, because it
 * wakes the objects and Awake should find the fields filled. Objects are entered by id and name on
 * the way, and references are looked up there first. Mistakes in the data are logged and the rest
 * is still built.
 */
#include "engine/scene/SceneBuilder.h"

#include <fmt/format.h>

#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/UnknownMembers.h"
#include "engine/ui/RectTransform.h"
#include "reflect/Json.h"

namespace engine {
namespace {

namespace json = boost::json;

struct Pose {
  Vector3 Position{0, 0, 0};
  Quaternion Rotation{1, 0, 0, 0};
  Vector3 Scale{1, 1, 1};
};
BOOST_DESCRIBE_STRUCT(Pose, (), (Position, Rotation, Scale))

/// A member of the wanted type, else the default; the caller sees wrong types as missing ones.
std::string TextOf(const json::object& object, std::string_view name, std::string_view otherwise = {}) {
  const json::value* member = object.if_contains(name);
  return std::string(member != nullptr && member->is_string() ? std::string_view(member->get_string()) : otherwise);
}

// Null both when the member is absent and when it is no array; CheckMembers reports the second
// case.
const json::array* ArrayOf(const json::object& object, std::string_view name) {
  const json::value* member = object.if_contains(name);
  return member == nullptr ? nullptr : member->if_array();
}

struct Member {
  std::string_view Name;
  std::optional<json::kind> Kind;  ///< none: whoever reads it says what is wrong
};
// The kinds must match exactly: a Layer written as 5 is an int64, but 5.0 is a double and gets
// reported.
constexpr Member ObjectMembers[]{{"Name", json::kind::string},
                                 {"Id", json::kind::string},
                                 {"Tag", json::kind::string},
                                 {"Template", json::kind::string},
                                 {"Active", json::kind::bool_},
                                 {"Layer", json::kind::int64},
                                 {"Components", json::kind::array},
                                 {"Children", json::kind::array},
                                 {"Transform", {}},
                                 {"Rect", {}}};

// "Panel/Title" gives "Title". Without a slash rfind returns npos, npos + 1 wraps to 0, and the
// whole name comes back.
std::string LastStep(const std::string& path) { return path.substr(path.rfind('/') + 1); }

/// The nearest one: children before their children.
SceneObject* FindBelow(SceneObject& top, std::string_view name) {
  // The list grows while it is walked, which gives level by level: children B and C first, then
  // B's children, then C's. The loop goes by index because push_back may move the elements. The
  // top itself is not compared.
  std::vector<SceneObject*> waiting = top.Children();
  for (std::size_t i = 0; i < waiting.size(); ++i) {
    SceneObject* object = waiting[i];
    if (object->Name == name) return object;
    for (SceneObject* child : object->Children()) waiting.push_back(child);
  }
  return nullptr;
}

}  // namespace

void SceneBuilder::Report(const SceneObject* object, const std::string& what) const {
  Logger::Write(LogType::Error, _file + ": " + (object != nullptr ? object->Path() + ": " : "") + what);
}

// For things that the document names and that are not there: besides the log, the fault is kept in
// Resources.
void SceneBuilder::ReportMissing(const std::string& what) const {
  Report(nullptr, what);
  Engine::Get().GetResources().NoteFault(_file + ": " + what);
}

void SceneBuilder::ReportUnknown(const SceneObject& object, const std::string& place, const json::value& json,
                                 const reflect::Type& type) const {
  for (const std::string& member : UnknownMembers(json, type, place)) {
    Report(&object, member + ": there is no such field");
  }
}

// Only reports. BuildObject reads the same members by itself and keeps the object's present value
// where the kind is wrong.
void SceneBuilder::CheckMembers(const json::object& values, const SceneObject& object) const {
  for (const json::key_value_pair& member : values) {
    const std::string name(member.key());
    const auto known = std::ranges::find(ObjectMembers, name, &Member::Name);
    if (known == std::end(ObjectMembers)) {
      Report(&object, name + ": there is no such field");
    } else if (known->Kind && known->Kind != member.value().kind()) {
      Report(&object, fmt::format("{}: expected {}, found {}", name, std::string_view(json::to_string(*known->Kind)),
                                  std::string_view(json::to_string(member.value().kind()))));
    }
  }
}

std::vector<SceneObject*> SceneBuilder::Build(const json::value& document) {
  std::vector<SceneObject*> roots;
  const json::object* root = document.if_object();
  const json::array* objects = root == nullptr ? nullptr : ArrayOf(*root, "Objects");
  if (objects == nullptr) {
    Report(nullptr, "expected an object with a list \"Objects\"");
    return roots;
  }
  for (const json::value& item : *objects) {
    // Make gives null only for an item that is no JSON object, so BuildObject can count on one.
    if (SceneObject* made = Make(item)) {
      BuildObject(item, *made);
      roots.push_back(made);
    }
  }
  return roots;
}

void SceneBuilder::FillFields() {
  // The queue is emptied first, so a second call does not fill the same components again. The
  // entries point into the JSON document, which must therefore outlive this call.
  for (const Fill& fill : std::exchange(_fills, {})) FillComponent(fill);
}

void SceneBuilder::Place(const std::vector<SceneObject*>& objects, Scene& scene) {
  for (SceneObject* object : objects) {
    object->_scene = &scene;
    scene._roots.push_back(object);
  }
  // All objects are in the scene before the first one wakes. Their hooks may destroy others of the
  // list, so it is held as references, which then read as none and are skipped.
  const std::vector<Ref<SceneObject>> waking(objects.begin(), objects.end());
  for (const Ref<SceneObject>& object : waking) {
    if (object) object->RefreshActive();
  }
}

void SceneBuilder::PlaceUnder(SceneObject& object, SceneObject* parent) {
  if (parent == nullptr) return Place({&object}, Engine::Get().GetScenes().Active());
  // Attached before the refresh, since being active in the hierarchy depends on the parent.
  object.AttachTo(*parent);
  object.RefreshActive();
}

SceneObject* SceneBuilder::Make(const json::value& source) {
  const json::object* values = source.if_object();
  if (values == nullptr) {
    Report(nullptr, "expected an object with \"Name\"");
    return nullptr;
  }
  const std::string path = TextOf(*values, "Template");
  if (path.empty()) return new SceneObject(TextOf(*values, "Name", "Object"));
  const Ref<SceneObject> found = Engine::Get().GetResources().Load<SceneObject>(path);
  if (!found) {
    ReportMissing(TextOf(*values, "Name", "Object") + ".Template: no template \"" + path + "\"");
    // A plain object stands in for the missing template, so that its own members, components and
    // children in the document are still built and can be referred to.
    return new SceneObject(TextOf(*values, "Name", "Object"));
  }
  // Copied without waking, so the document's changes to the template are in place before any
  // Awake.
  return CopyAsleep(*found);
}

// Applies one JSON entry to an object that is new, copied from a template or already part of one.
// Members left out keep what the object has, so an entry for a template needs to list only the
// differences. The source must be a JSON object; the callers have checked that.
void SceneBuilder::BuildObject(const json::value& source, SceneObject& object) {
  const json::object& values = source.get_object();
  // Marks the object as taken, so that the next entry of the same name in BuildChildren goes to
  // another one.
  _built.insert(&object);
  // An entry may name an inner object by path: "Panel/Title" is applied to Title, which keeps the
  // name "Title".
  object.Name = LastStep(TextOf(values, "Name", object.Name));
  object.Tag = TextOf(values, "Tag", object.Tag);
  if (const json::value* layer = values.if_contains("Layer"); layer != nullptr && layer->is_int64()) {
    object.Layer = static_cast<int>(layer->get_int64());
  }
  if (const json::value* active = values.if_contains("Active"); active != nullptr && active->is_bool()) {
    // Set without a refresh, as nothing may wake before it is placed.
    object._activeSelf = active->get_bool();
  }
  CheckMembers(values, object);
  // The first object of a name keeps the entry, later ones need an Id to be told apart. Objects
  // inside a template get here only when the document has an entry for them.
  _byName.try_emplace(object.Name, &object);
  if (const std::string id = TextOf(values, "Id"); !id.empty() && !_byId.try_emplace(id, &object).second) {
    Report(&object, "Id: \"" + id + "\" is there already");
  }
  if (const json::value* transform = values.if_contains("Transform")) {
    try {
      Transform& target = object.GetTransform();
      // Starts from the present pose, which may come from a template. It is written back only
      // after reading, so a value that throws leaves the transform untouched.
      Pose pose{target.LocalPosition(), target.LocalRotation(), target.LocalScale()};
      reflect::ReadJson(*transform, reflect::TypeOf<Pose>(), &pose);
      ReportUnknown(object, "Transform", *transform, reflect::TypeOf<Pose>());
      target.SetLocalPosition(pose.Position);
      target.SetLocalRotation(pose.Rotation);
      target.SetLocalScale(pose.Scale);
    } catch (const std::exception& failure) {
      Report(&object, std::string("Transform: ") + failure.what());
    }
  }
  if (const json::value* rect = values.if_contains("Rect")) {
    try {
      RectTransform& target = RectTransform::Require(object);
      Anchoring anchoring = target.GetAnchoring();
      if (*rect == "Fill") {
        // Replaces the whole anchoring, not just these three: whatever a template had set in its
        // other fields goes back to the defaults. Anchors in opposite corners with no extra size
        // make it as large as its parent.
        anchoring = {.AnchorMin = {0, 0}, .AnchorMax = {1, 1}, .SizeDelta = {0, 0}};
      } else {
        reflect::ReadJson(*rect, reflect::TypeOf<Anchoring>(), &anchoring);
        ReportUnknown(object, "Rect", *rect, reflect::TypeOf<Anchoring>());
      }
      target.SetAnchoring(anchoring);
    } catch (const std::exception& failure) {
      Report(&object, std::string("Rect: ") + failure.what());
    }
  }
  if (const json::array* components = ArrayOf(values, "Components")) {
    for (const json::value& item : *components) BuildComponent(item, object);
  }
  if (const json::array* children = ArrayOf(values, "Children")) {
    for (const json::value& item : *children) BuildChildren(item, object);
  }
}

void SceneBuilder::BuildComponent(const json::value& source, SceneObject& object) {
  const json::object* values = source.if_object();
  const std::string name = values == nullptr ? std::string() : TextOf(*values, "Type");
  const ComponentClass* componentClass = FindComponentClass(name);
  if (componentClass == nullptr) {
    Report(&object, "Components: no component class \"" + name + "\" is registered, or several have this name");
    return;
  }
  Component* component = nullptr;
  // An entry changes a component that is already there, from the template or an earlier entry,
  // instead of adding a second. The class must be the very same, a derived one does not count; of
  // several the last is taken.
  for (Component* present : object.Components()) {
    if (&present->Class() == componentClass) component = present;
  }
  // Several components of one class on one object are told apart by "Add".
  if (component == nullptr || values->contains("Add")) component = &object.AddComponent(*componentClass);
  if (const json::value* enabled = values->if_contains("Enabled")) {
    if (enabled->is_bool()) {
      component->_enabled = enabled->get_bool();
    } else {
      Report(&object, name + ".Enabled: expected bool");
    }
  }
  // Filling waits for FillFields, because the values may refer to objects that are not built yet.
  _fills.push_back({component, values});
}

// An entry without "Template" may mean an object that is already there. With a slash in its name
// it must exist below the parent. Otherwise it takes the first child of that name without an entry
// so far: with two "Row" children from a template, three "Row" entries change the first, change
// the second and make a new third.
void SceneBuilder::BuildChildren(const json::value& source, SceneObject& parent) {
  const json::object* values = source.if_object();
  if (values != nullptr && !values->contains("Template")) {
    const std::string name = TextOf(*values, "Name");
    if (name.find('/') != std::string::npos) {
      const Ref<SceneObject> inner = parent.Find(name);
      return inner ? BuildObject(source, *inner) : Report(&parent, "Children: no object \"" + name + "\"");
    }
    for (SceneObject* child : parent.Children()) {
      if (child->Name == name && !_built.contains(child)) return BuildObject(source, *child);
    }
  }
  SceneObject* made = Make(source);
  // Not a JSON object, and Make has reported it. Past this point values is not null.
  if (made == nullptr) return;
  made->AttachTo(parent);
  // A layer that came with its template stays.
  if (!values->contains("Layer") && made->Layer == 0) made->Layer = parent.Layer;
  // Below a RectTransform a plain new child gets one too, while a template's copy keeps the
  // transform it came with. This precedes BuildObject, so that "Transform" and "Rect" are applied
  // to the final one.
  if (!values->contains("Template") && parent.GetTransform().AsRect() != nullptr) RectTransform::Require(*made);
  BuildObject(source, *made);
}

void SceneBuilder::FillComponent(const Fill& fill) {
  // Type is set, because BuildComponent takes the class from the catalogue of registered ones.
  const reflect::Type& type = *fill.Target->Class().Type;
  void* self = fill.Target->Class().Self(fill.Target);
  for (const json::key_value_pair& member : *fill.Values) {
    std::string_view name = member.key();
    // These belong to BuildComponent. A field that has one of these names is written with a dot:
    // ".Enabled" passes this test and then loses the dot.
    if (name == "Type" || name == "Enabled" || name == "Add") continue;
    if (name.starts_with('.')) name.remove_prefix(1);
    const std::string where = std::string(type.ShortName()) + "." + std::string(name) + ": ";
    const reflect::Field* field = type.FindField(name);
    if (field == nullptr) {
      Report(&fill.Target->Object(), where + "there is no such field");
      continue;
    }
    // Each field has its own try, so a bad value is reported and the fields after it are still
    // read.
    try {
      reflect::ReadJson(member.value(), field->Type(), field->Address(self),
                        [&](const json::value& reference, const reflect::Type& wanted, void* target) {
                          ReadReference(reference, wanted, target, fill.Target->Object());
                        });
      ReportUnknown(fill.Target->Object(), std::string(type.ShortName()) + "." + std::string(name), member.value(),
                    field->Type());
    } catch (const std::exception& failure) {
      Report(&fill.Target->Object(), where + failure.what());
    }
  }
}

SceneObject* SceneBuilder::FindObject(const std::string& path, SceneObject& asking) const {
  // Only the first step is searched for, the rest is followed from there: "Panel/Title/Icon" looks
  // up "Panel" and then asks it for "Title/Icon".
  if (const std::size_t slash = path.find('/'); slash != std::string::npos) {
    SceneObject* first = FindObject(path.substr(0, slash), asking);
    return first == nullptr ? nullptr : first->Find(path.substr(slash + 1)).get();
  }
  // Ids come before names, and both before the search through the tree.
  if (const auto found = _byId.find(path); found != _byId.end()) return found->second;
  if (const auto found = _byName.find(path); found != _byName.end()) return found->second;
  // Finds what the tables lack, such as inner objects of a template. It starts below the asking
  // object and widens by one parent at a time, so the nearest surroundings win.
  for (SceneObject* above = &asking; above != nullptr; above = above->Parent()) {
    if (SceneObject* found = FindBelow(*above, path)) return found;
  }
  return nullptr;
}

// Reads "#object", "#object:Class" or a resource's path. Failures are thrown; FillComponent
// catches them and adds the field's name to the report.
void SceneBuilder::ReadReference(const json::value& source, const reflect::Type& type, void* reference,
                                 SceneObject& asking) const {
  if (!source.is_string()) throw reflect::JsonError("expected \"#object\" or a resource's path");
  const std::string text(source.get_string());
  // Leaves the reference as it is.
  if (text.empty()) return;
  const std::string wanted = reflect::NameOf(*type.Reference.Target);
  if (text[0] != '#') {
    const Ref<Lived> resource = Engine::Get().GetResources().LoadAny(text);
    if (!resource) {
      const std::string what = "no resource \"" + text + "\"";
      // A missing resource is also kept as a fault; one of the wrong kind is only thrown.
      Engine::Get().GetResources().NoteFault(_file + ": " + what);
      throw reflect::JsonError(what);
    }
    if (!SetReference(type, reference, resource.get())) {
      throw reflect::JsonError("\"" + text + "\" is no " + wanted);
    }
    return;
  }
  const std::size_t colon = text.find(':');
  // In "#Panel:Button" the colon is at 6, so 5 characters from 1 on give "Panel". Without a colon
  // the count is npos and takes the rest.
  const std::string id = text.substr(1, colon == std::string::npos ? colon : colon - 1);
  SceneObject* found = FindObject(id, asking);
  if (found == nullptr) throw reflect::JsonError("no object \"" + id + "\"");
  if (colon != std::string::npos) {
    const ComponentClass* componentClass = FindComponentClass(text.substr(colon + 1));
    for (Component* component : found->Components()) {
      // A class after the colon must match exactly, and the field must accept it too. That picks
      // one component where several would fit the field's type.
      if (&component->Class() == componentClass && type.Reference.Set(reference, component)) return;
    }
  } else if (SetReference(type, reference, found)) {
    return;
  }
  throw reflect::JsonError("\"" + text + "\" has no " + wanted);
}

// Offers the target itself first, then an asset's part, then the object's transform and its
// components in their order. The first that the reference's type accepts is stored, so a field for
// a base class gets the first component derived from it.
bool SetReference(const reflect::Type& type, void* reference, Lived* target) {
  if (type.Reference.Set(reference, target)) return true;
  if (auto* asset = dynamic_cast<Asset*>(target)) return SetReference(type, reference, asset->Part());
  const auto* object = dynamic_cast<SceneObject*>(target);
  if (object == nullptr) return false;
  if (type.Reference.Set(reference, &object->GetTransform())) return true;
  for (Component* component : object->Components()) {
    if (type.Reference.Set(reference, component)) return true;
  }
  return false;
}

}  // namespace engine

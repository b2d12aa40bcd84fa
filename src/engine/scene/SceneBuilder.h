#pragma once
#include <boost/json.hpp>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/scene/SceneObject.h"

namespace engine {

/// Makes scene objects from a file:
///
///   {"Objects": [{
///     "Name": "Status", "Id": "status", "Active": true, "Layer": 5, "Tag": "",
///     "Template": "templates/Panel",
///     "Transform": {"Position": [0, 0, 0], "Rotation": [0, 90, 0], "Scale": [1, 1, 1]},
///     "Rect": {"AnchorMin": [0, 1], "AnchorMax": [1, 1], "SizeDelta": [-20, 40]},
///     "Components": [{"Type": "ExpirationLabelBehaviour", "Label": "#title", "Interval": 2}],
///     "Children": [{"Name": "Title", "Id": "title"}]}]}
///
/// "Rect" makes it a part of the interface, see RectTransform; its children are then too. "Rect": "Fill" covers the
/// parent.
///
/// "#title" refers to an object of the same file by id or name, or to the fitting component on it ("#title:Text" names
/// the class); any other text refers to a resource by path. What stands beside "Template" is laid over its copy:
/// components of the same class and children of the same name are changed, others added. A child's name may be a
/// path into the copy ("Window/Title"). References find what came with a template as well, the nearest first, and may
/// go on by a path ("#Buy/Text").
///
/// A component's own field that is called "Type", "Enabled" or "Add" is written with a dot before it: ".Type".
///
/// Everything wrong is logged with file, object and field, and the rest is made. Nothing is awake yet.
class SceneBuilder {
 public:
  explicit SceneBuilder(std::string file) : _file(std::move(file)) {}

  /// Root objects without a scene; their components' fields are still at their defaults.
  std::vector<SceneObject*> Build(const boost::json::value& document);
  /// The second step, with the same document: fields may refer to any built object, and to resources that refer back.
  void FillFields();
  /// Puts built objects into a scene and wakes them.
  static void Place(const std::vector<SceneObject*>& objects, Scene& scene);
  static void PlaceUnder(SceneObject& object, SceneObject* parent);

 private:
  struct Fill {
    Component* Target;
    const boost::json::object* Values;
  };

  void BuildObject(const boost::json::value& json, SceneObject& object);
  void CheckMembers(const boost::json::object& values, const SceneObject& object) const;
  void BuildComponent(const boost::json::value& json, SceneObject& object);
  void BuildChildren(const boost::json::value& json, SceneObject& parent);
  SceneObject* Make(const boost::json::value& json);
  void FillComponent(const Fill& fill);
  void ReadReference(const boost::json::value& json, const reflect::Type& type, void* reference,
                     SceneObject& asking) const;
  SceneObject* FindObject(const std::string& path, SceneObject& asking) const;
  void Report(const SceneObject* object, const std::string& what) const;
  /// Of a file that this one needs.
  void ReportMissing(const std::string& what) const;
  /// With the place of each member that the type does not have.
  void ReportUnknown(const SceneObject& object, const std::string& place, const boost::json::value& json,
                     const reflect::Type& type) const;

  std::string _file;
  std::unordered_set<const SceneObject*> _built;  ///< by an entry of the file, and not only copied with a template
  std::unordered_map<std::string, SceneObject*> _byId;
  std::unordered_map<std::string, SceneObject*> _byName;
  std::vector<Fill> _fills;
};

/// Points a reference at an object, its transform or the first component that fits; false when nothing does.
bool SetReference(const reflect::Type& type, void* reference, Lived* target);

/// A copy that belongs to no scene yet and has not woken.
SceneObject* CopyAsleep(const SceneObject& source);

}  // namespace engine

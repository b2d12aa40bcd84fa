/*
 * Lays a drawn rail network into the world and passes changes of its paths on to listeners. Laying
 * turns the drawn paths into tracks, which feed both the visible meshes and the graph. The tracks
 * and meshes stay in the object's space, while the graph's positions are converted at the end.
 * Reading the drawn paths sets up the subscriptions on first use.
 */
#include "world/rails/PathsCreator.h"

#include "engine/graphics/Renderer.h"
#include "world/rails/RailGraphBuilder.h"

PathsCreatorData& PathsCreator::Drawn() {
  if (!_initialized) InitializeEditorData();
  return EditorData;
}

const VertexPath& PathsCreator::selectedPath() {
  // The initial index of -1 becomes a huge number in this cast, so asking before a path is
  // selected throws.
  return Drawn().GetVertexPath(static_cast<std::size_t>(SelectedPathIndex));
}
std::vector<VertexPath> PathsCreator::paths() { return Drawn().GetVertexPaths(); }
std::vector<std::vector<VertexPath>> PathsCreator::pathSegments() { return Drawn().GetVertexPathsSegments(); }
std::vector<BezierPath> PathsCreator::bezierPaths() { return Drawn().GetBezierPaths(); }

void PathsCreator::InitializeEditorData() {
  EditorData.Initialize();
  for (std::size_t i = 0; i < EditorData.pathsData.size(); ++i) {
    // Removed before it is added, so that a second call does not make a change count twice.
    UnsubscribeDeletedPath(i);
    EditorData.pathsData[i].Changed.Add(engine::Bind<&PathsCreator::TriggerPathUpdate>(this));
  }
  _initialized = true;
}

void PathsCreator::SubscribeAddedPath() {
  EditorData.pathsData.back().Changed.Add(engine::Bind<&PathsCreator::TriggerPathUpdate>(this));
}

void PathsCreator::UnsubscribeDeletedPath(std::size_t deletedPathIndex) {
  EditorData.pathsData.at(deletedPathIndex).Changed.Remove(engine::Bind<&PathsCreator::TriggerPathUpdate>(this));
}

std::shared_ptr<NavigationPaths> PathsCreator::Lay() {
  const std::vector<Track> tracks = LayTracks(EditorData, Scale);
  ShowTracks(tracks);
  const std::shared_ptr<NavigationPaths> graph = RailGraphBuilder::Build(tracks);
  graph->VehicleScale = Scale;
  graph->TailClearance = TailClearance;
  MoveIntoWorld(*graph);
  return graph;
}

void PathsCreator::ShowTracks(const std::vector<Track>& tracks) {
  if (!GetComponent<engine::MeshFilter>()) return;  // the lanes of boats are not seen
  _meshes.clear();
  // Tracks with the same ShownBy share one mesh, which the first of them creates.
  for (const Track& track : tracks) _meshes.try_emplace(track.ShownBy, Scale).first->second.Add(track);
  for (auto& [shownBy, mesh] : _meshes) {
    mesh.Changed();
    const engine::Ref<engine::SceneObject> object = shownBy.empty() ? &Object() : Object().Find(shownBy);
    // The filter points into the map, whose nodes keep their address while others are added.
    object->GetComponent<engine::MeshFilter>()->Mesh = &mesh;
  }
}

// To be run once for a graph, since a second run would transform its positions again.
void PathsCreator::MoveIntoWorld(NavigationPaths& graph) const {
  for (NavigationPathSegment& segment : graph.PathSegments) {
    for (NavigationPathPoint& point : segment.Points) point.Position = GetTransform().PointToWorld(point.Position);
  }
  for (NavigationLocationPoint& point : graph.LocationPoints) {
    point.Position = GetTransform().PointToWorld(point.Position);
    if (const auto object = Object().Find(point.Name)) object->GetTransform().SetPosition(point.Position);
  }
}

/*
 * Turns the text of a Wavefront model into a mesh, line by line. Positions, coordinates and
 * normals gather in lists of their own, and faces pick from them by number to make vertices and
 * triangles. Negating x in positions and normals takes the model from right-handed to left-handed
 * space. At the end the last part is closed, missing normals are made, and Mesh::Changed checks
 * and measures the result.
 */
#include "engine/graphics/MeshFile.h"

#include <array>
#include <map>
#include <sstream>
#include <stdexcept>

#include "reflect/ParseNumber.h"

namespace engine {
namespace {

// Serves for one text: Read gives its mesh away and leaves none behind.
class Reader {
 public:
  std::unique_ptr<Mesh> Read(std::string_view text) {
    std::istringstream lines{std::string(text)};
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
      ++number;
      std::istringstream words(line);
      if (!ReadLine(words)) throw std::runtime_error("line " + std::to_string(number) + " is wrong: " + line);
    }
    // No "usemtl" follows the last faces, so their part is closed here. It has to happen before
    // Changed, which would otherwise find no sub-mesh, or lack the last one.
    EndPart();
    if (!_hasNormals) AddNormals();
    _mesh->Changed();
    return std::move(_mesh);
  }

 private:
  bool ReadLine(std::istringstream& words) {
    std::string kind;
    words >> kind;
    if (kind == "v") return ReadPosition(words);
    if (kind == "vt") {
      Vector2& place = _coordinates.emplace_back();
      return static_cast<bool>(words >> place.x >> place.y);
    }
    if (kind == "vn") {
      Vector3& normal = _normals.emplace_back();
      words >> normal.x >> normal.y >> normal.z;
      normal.x = -normal.x;
      return static_cast<bool>(words);
    }
    if (kind == "f") return ReadFace(words);
    if (kind == "usemtl") EndPart();
    // Empty lines, comments and kinds that are not read pass as correct.
    return true;
  }

  bool ReadPosition(std::istringstream& words) {
    Vertex& vertex = _positions.emplace_back();
    words >> vertex.Position.x >> vertex.Position.y >> vertex.Position.z;
    if (!words) return false;
    vertex.Position.x = -vertex.Position.x;
    Color color;
    // Without three more numbers the vertex keeps its default colour, and the line is still
    // correct.
    if (words >> color.R >> color.G >> color.B) vertex.Color = color;
    return true;
  }

  bool ReadFace(std::istringstream& words) {
    std::vector<std::uint32_t> corners;
    for (std::string word; words >> word;) {
      // Position, coordinates and normal, where 0 stands for not given: "7//3" becomes 7, 0, 3,
      // and "7" becomes 7, 0, 0.
      std::array<long, 3> numbers{0, 0, 0};
      std::istringstream parts(word);
      std::string part;
      for (std::size_t i = 0; i < 3 && std::getline(parts, part, '/'); ++i) {
        if (part.empty()) continue;
        const std::optional<std::int64_t> number = reflect::ParseNumber<std::int64_t>(part);
        if (!number) return false;
        numbers[i] = *number;
      }
      Vertex vertex;
      // Comes first, because it overwrites the whole vertex, colour included; the other two then
      // fill in their fields.
      if (!Pick(_positions, numbers[0], vertex)) return false;
      if (numbers[1] != 0 && !Pick(_coordinates, numbers[1], vertex.Coordinates)) return false;
      if (numbers[2] != 0 && !Pick(_normals, numbers[2], vertex.Normal)) return false;
      _hasNormals = _hasNormals || numbers[2] != 0;
      // Corners with the same three numbers share a vertex. A position used with two different
      // normals gets two, as each vertex holds only one.
      const auto [known, isNew] = _known.emplace(numbers, static_cast<std::uint32_t>(_mesh->Vertices.size()));
      if (isNew) _mesh->Vertices.push_back(vertex);
      corners.push_back(known->second);
    }
    // Counter-clockwise in the file, clockwise here.
    for (std::size_t i = 2; i < corners.size(); ++i) {
      // A fan around the first corner: a face of corners 0, 1, 2, 3 gives the triangles 0, 2, 1
      // and 0, 3, 2. This suits convex faces.
      _mesh->Indices.insert(_mesh->Indices.end(), {corners[0], corners[i], corners[i - 1]});
    }
    return corners.size() >= 3;
  }

  /// Counted from 1, or from the end when below 0.
  template <class T>
  static bool Pick(const std::vector<T>& list, long number, T& value) {
    // In a list of 5, number 2 gives index 1 and -1 gives index 4. Number 0 gives -1 and is
    // refused, so a corner without a position makes its line wrong.
    const long index = number < 0 ? static_cast<long>(list.size()) + number : number - 1;
    if (index < 0 || index >= static_cast<long>(list.size())) return false;
    value = list[static_cast<std::size_t>(index)];
    return true;
  }

  void EndPart() {
    const auto end = static_cast<std::uint32_t>(_mesh->Indices.size());
    // A "usemtl" before the first face, or two in a row, leaves no empty sub-mesh.
    if (end == _partStart) return;
    _mesh->SubMeshes.push_back({_partStart, end - _partStart, 0});
    _partStart = end;
  }

  /// Flat sides: each triangle gets corners of its own.
  void AddNormals() {
    std::vector<Vertex> corners;
    for (std::uint32_t& index : _mesh->Indices) {
      corners.push_back(_mesh->Vertices[index]);
      // Indices become 0, 1, 2 and so on, but their number and order stay, so the sub-meshes made
      // before still fit.
      index = static_cast<std::uint32_t>(corners.size()) - 1;
    }
    for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
      const Vector3 first = corners[i].Position;
      // Points to the side from which the corners run clockwise: (0,0,0), (0,1,0), (1,0,0) give
      // (0,0,-1).
      const Vector3 normal = Normalize(glm::cross(corners[i + 1].Position - first, corners[i + 2].Position - first));
      for (std::size_t k = i; k < i + 3; ++k) corners[k].Normal = normal;
    }
    _mesh->Vertices = std::move(corners);
  }

  std::unique_ptr<Mesh> _mesh = std::make_unique<Mesh>();
  std::vector<Vertex> _positions;
  std::vector<Vector2> _coordinates;
  std::vector<Vector3> _normals;
  std::map<std::array<long, 3>, std::uint32_t> _known;
  std::uint32_t _partStart = 0;
  // One normal in any face is enough to set it, and then none are made for the others.
  bool _hasNormals = false;
};

}  // namespace

std::unique_ptr<Mesh> ReadMesh(std::string_view text) { return Reader().Read(text); }

}  // namespace engine

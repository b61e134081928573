/*
 * Compiles the text layout of a map into a JSON object tree and loads that as the level's
 * template. The rows become a list of cells, roads are searched across them and leave their exits
 * in the cells, and then clusters, regions, areas and hexes are written, which gives each placed
 * cell its object path. Roads are written last, since they refer to those paths. Mistakes are
 * collected as problems, and building goes on with what remains.
 */
#include "game/metamap/level/MapLevelBuilder.h"

#include "engine/core/Rounding.h"
#include "engine/data/JsonValue.h"
#include "game/foundation/ids/HexType.h"
#include "game/metamap/grid/HexCell.h"
#include "game/metamap/grid/HexMapGrid.h"
#include "game/metamap/hexes/BaseHex.h"
#include "game/metamap/level/MapLevel.h"

#include <deque>
#include <sstream>

namespace Tidewell {

namespace {

// Has to match the keys under which Build() places the grid.
constexpr const char* GridPath = "/Level/Grid";
constexpr unsigned AllDirections = 0b111111;

struct Cell {
  glm::ivec3 Position{0};
  std::string Text;
  const MapLayout::Symbol* Symbol = nullptr;
  HexType Type = HexType::Empty;
  std::string Path;    // of its object; empty while no area has taken the cell
  unsigned Exits = 0;  // bit n: a road leaves n x 60 degrees counter-clockwise from +x

  // Relies on ReadRows, which keeps only cells with a text of exactly two characters.
  char Area() const { return Text[1]; }
};

// The value at a path of object keys, created if missing.
JsonValue& At(JsonValue& value, std::initializer_list<std::string_view> keys) {
  JsonValue* inner = &value;
  for (const std::string_view key : keys) {
    JsonValue* member = inner->Find(key);
    // An existing member is reused, so repeated calls with the same keys add to one object instead
    // of replacing it.
    inner = member ? member : &inner->Set(key, JsonValue(JsonValue::Kind::Object));
  }
  return *inner;
}

void AddLink(JsonValue& component, std::string_view field, const std::string& path) {
  // The list is created with the first link, so a field without links is absent from the output.
  if (!component.Find(field)) component.Set(field, JsonValue(JsonValue::Kind::List));
  component.Find(field)->Add(JsonValue::Of(path));
}

template <class Vector>
JsonValue VectorOf(Vector vector) {
  JsonValue list(JsonValue::Kind::List);
  for (int i = 0; i < vector.length(); ++i) list.Add(JsonValue::Of(vector[i]));
  return list;
}

JsonValue InstanceOf(const std::string& address) {
  JsonValue object(JsonValue::Kind::Object);
  object.Set("base", JsonValue::Of(address));
  return object;
}

void SetModel(JsonValue& object, const std::string& model) {
  At(object, {"components", "ModelView"}).Set("_model", JsonValue::Of(model));
}

// Positive rotations about y are clockwise when seen from above.
void SetTurns(JsonValue& object, int counterClockwiseSixths) {
  // Two sixths counter-clockwise, for example, become a rotation of -120.
  object.Set("rotation", JsonValue::Of(-60 * counterClockwiseSixths));
}

// There is one road model for each pattern of exits, in the rotation with the smallest bit mask.
void SetRoadModel(JsonValue& decor, unsigned exits) {
  unsigned smallest = exits;
  int turns = 0;
  for (int i = 1; i < 6; ++i) {
    // Turns the six-bit mask back by i sixths; bits that drop out at the right come in again at
    // the left. Exits 2 and 5 are 0b100100, which becomes 0b010010 after one turn and 0b001001
    // after two. That is the smallest, so the model is MapRoad09, turned by two sixths.
    const unsigned turnedBack = (exits >> i | exits << (6 - i)) & AllDirections;
    // The strict comparison keeps the fewest turns when a symmetric pattern gives the same mask
    // more than once.
    if (turnedBack < smallest) {
      smallest = turnedBack;
      turns = i;
    }
  }
  SetModel(decor, Format("MapRoad{0:D2}", smallest));
  SetTurns(decor, turns);
}

class Builder {
 public:
  Builder(const ConfigRef<MapLayout>& layout, Problems& problems)
      : _layout(*layout), _file(layout.ToText()), _problems(problems) {
    const Template* level = _layout.Level.Get();
    // Takes the cell size from the level's own grid, so that hex positions and road directions
    // agree with it. Without a grid the default stays.
    if (const auto* grid = level ? level->ExampleInChildren<HexMapGrid>() : nullptr) _cellSize = grid->CellSize();
  }

  JsonValue Build() {
    // The list of cells must not grow after this step, because the road paths hold pointers into
    // it.
    ReadRows();
    std::vector<std::vector<Cell*>> roads;
    // Roads are searched before any hex is written, because BuildHex picks road models and
    // driveways from the finished exits. Roads without a path have been reported and are left out.
    for (const MapLayout::Road& road : _layout.Roads)
      if (auto path = FindPath(road); !path.empty()) roads.push_back(std::move(path));
    JoinAdjacentRoadHexes();
    for (int number = 1; const MapLayout::Cluster& cluster : _layout.Clusters)
      AddCluster(cluster, Format("Cluster{0}", number++));
    // Needs the object paths that AddCluster has given to the cells.
    for (const auto& path : roads) AddRoad(path);
    for (const Cell& cell : _cells) {
      if (cell.Path.empty()) Report("Rows", Format("the area of \"{0}\" is in no region", cell.Text));
      if (cell.Type == HexType::Road && cell.Exits == 0)
        Report("Roads", Format("no road crosses \"{0}\" at {1}", cell.Text, CellToText(cell.Position)));
    }

    JsonValue root(JsonValue::Kind::Object);
    JsonValue& level = At(root, {"children"}).Set("Level", InstanceOf(_layout.Level.Address()));
    // The collected parts are moved out only now that nothing more is added to them, so a builder
    // can be used once.
    At(level, {"children", "Grid", "components"}).Set("HexMapGrid", std::move(_grid));
    JsonValue& continent = At(level, {"children", "Continent"});
    At(continent, {"components"}).Set("HexContinent", std::move(_continent));
    continent.Set("children", std::move(_clusters));
    return root;
  }

 private:
  void Report(std::string where, std::string what) {
    _problems.push_back({_file, 0, std::move(where), std::move(what)});
  }

  void ReadRows() {
    for (int row = 0; row < std::ssize(_layout.Rows); ++row) {
      // Reads the rows from the end, so the last text line becomes row 0. With the rows "a1 . b1"
      // and "c1 d1", c1 lies at (0, 0), d1 at (1, 0), a1 at (0, 1) and b1 at (2, 1).
      std::istringstream words(_layout.Rows[_layout.Rows.size() - 1 - static_cast<std::size_t>(row)]);
      int column = 0;
      for (std::string text; words >> text; ++column) {
        // Water makes no cell but still takes up a column, as does a faulty word, so the cells
        // after it keep their places.
        if (text == ".") continue;
        const MapLayout::Symbol* symbol = text.size() == 2 ? _layout.Legend.Find(text.substr(0, 1)) : nullptr;
        if (const BaseHex* hex = symbol ? symbol->Hex.Example() : nullptr)
          _cells.push_back({.Position = {column, row, 0}, .Text = text, .Symbol = symbol, .Type = hex->Type()});
        else
          Report("Rows", Format("\"{0}\" is not a legend key followed by an area key", text));
      }
    }
  }

  Cell* FindRoadEnd(const std::string& text) {
    // A text that occurs twice would leave open which cell is meant, so it is refused like a
    // missing one.
    if (std::ranges::count(_cells, text, &Cell::Text) == 1) return &*std::ranges::find(_cells, text, &Cell::Text);
    Report("Roads", Format("\"{0}\" must occur exactly once in the rows", text));
    return nullptr;
  }

  // Breadth-first search. Returns the cells from the source to the target and marks their exits. Empty without a way.
  std::vector<Cell*> FindPath(const MapLayout::Road& road) {
    Cell* const from = FindRoadEnd(road.From);
    Cell* const to = FindRoadEnd(road.To);
    if (!from || !to) return {};
    // Maps each reached cell to the next one on its way to the target. The search starts at the
    // target so that the path can be read off from the source onwards. The null entry ends that
    // walk and also keeps the target from being entered again.
    std::map<Cell*, Cell*> towardsTarget{{to, nullptr}};
    for (std::deque<Cell*> open{to}; !open.empty(); open.pop_front()) {
      for (const glm::ivec3 position : NeighbourCells(open.front()->Position)) {
        const auto next = std::ranges::find(_cells, position, &Cell::Position);
        if (next == _cells.end()) continue;
        // Even adjacent buildings are joined over at least one road hex.
        if (&*next == from && open.front() != to) towardsTarget.emplace(from, open.front());
        // Only road hexes are queued, so a way never leads through another building. An entry is
        // never overwritten, and since cells are reached in order of distance, the first one
        // belongs to a shortest way.
        if (next->Type == HexType::Road && towardsTarget.emplace(&*next, open.front()).second) open.push_back(&*next);
      }
    }
    // Equal ends need their own test, because the target is in the map from the start.
    if (from == to || !towardsTarget.contains(from)) {
      Report("Roads", Format("no road hexes lead from \"{0}\" to \"{1}\"", road.From, road.To));
      return {};
    }
    std::vector<Cell*> path{from};
    while (Cell* next = towardsTarget[path.back()]) {
      // Each step is marked in both cells, so that the road pieces meet at the shared edge.
      AddExit(*path.back(), *next);
      AddExit(*next, *path.back());
      path.push_back(next);
    }
    return path;
  }

  // Only for the look: the network has no gaps where no road happens to run.
  void JoinAdjacentRoadHexes() {
    for (Cell& cell : _cells) {
      if (cell.Type != HexType::Road) continue;
      for (const glm::ivec3 position : NeighbourCells(cell.Position)) {
        const auto neighbour = std::ranges::find(_cells, position, &Cell::Position);
        // Only this cell's side is marked, since the loop comes to the neighbour as well and marks
        // the other.
        if (neighbour != _cells.end() && neighbour->Type == HexType::Road) AddExit(cell, *neighbour);
      }
    }
  }

  void AddExit(Cell& cell, const Cell& neighbour) const {
    const glm::vec3 way = CellCenter(neighbour.Position, _cellSize) - CellCenter(cell.Position, _cellSize);
    // Rounds the angle to the nearest sixth of a circle. An angle of -60 degrees gives -1, and
    // adding 6 turns that into bit 5. Both 180 and -180 degrees end at bit 3.
    const int direction = Round::HalfAwayFromZero(glm::degrees(std::atan2(way.z, way.x)) / 60);
    cell.Exits |= 1u << (direction + 6) % 6;
  }

  void AddCluster(const MapLayout::Cluster& cluster, const std::string& name) {
    const std::string path = "/Level/Continent/" + name;
    JsonValue& object = At(_clusters, {name});
    for (const MapLayout::Region& region : cluster.Regions) {
      At(object, {"children"}).Set(region.Id, BuildRegion(region, path + "/" + region.Id));
      // Links from a parent to its direct child use the child's name alone, while the grid, the
      // continent and the roads refer to hexes by full path.
      AddLink(At(object, {"components", "HexCluster"}), "_hexRegions", region.Id);
    }
    AddLink(_continent, "_hexClusters", name);
  }

  JsonValue BuildRegion(const MapLayout::Region& region, const std::string& path) {
    JsonValue object = InstanceOf(_layout.RegionTemplate.Address());
    for (int number = 1; const char key : region.Areas) {
      // The number advances even if the area is then skipped, so the ids of the areas after it
      // don't shift.
      const std::string id = Format("{0}_{1}", region.Id, number++);
      JsonValue area = BuildArea(region, key, path + "/" + id);
      // No children means that no cell has this key or that an earlier area has taken them all.
      if (!area.Find("children")) {
        Report("Clusters", Format("the area \"{0}\" has no hexes of its own", std::string(1, key)));
        continue;
      }
      At(area, {"components", "HexArea"}).Set("_uniqueId", JsonValue::Of(id));
      At(object, {"children"}).Set(id, std::move(area));
      AddLink(At(object, {"components", "HexRegion"}), "_hexAreas", id);
    }
    // The closing slash keeps a region from matching another whose id merely begins with its own.
    // If there are several stock hexes, the one in the lowest row is linked, and within a row the
    // one with the smallest column.
    const auto stock = std::ranges::find_if(
        _cells, [&](const Cell& cell) { return cell.Type == HexType::Stock && cell.Path.starts_with(path + "/"); });
    if (stock != _cells.end())
      At(object, {"components", "HexRegion"}).Set("_regionStockHex", JsonValue::Of(stock->Path));
    return object;
  }

  JsonValue BuildArea(const MapLayout::Region& region, char key, const std::string& path) {
    JsonValue object(JsonValue::Kind::Object);
    At(object, {"components", "HexArea"}).Set("_parentGrid", JsonValue::Of(GridPath));
    for (Cell& cell : _cells) {
      // A cell belongs to the first area that claims it, even if the same key is listed again
      // elsewhere.
      if (cell.Area() != key || !cell.Path.empty()) continue;
      // The position makes the name unique, so no hex replaces another in the area's children.
      const std::string name = Format("Hex_{0}_{1}", cell.Position.x, cell.Position.y);
      cell.Path = path + "/" + name;
      At(object, {"children"}).Set(name, BuildHex(cell, region));
      AddLink(At(object, {"components", "HexArea"}), "_hexesInArea", name);
      AddLink(_grid, "_gridHexes", cell.Path);
      if (cell.Type == HexType::Mall) AddLink(_continent, "_hexMalls", cell.Path);
      if (cell.Type == HexType::Stock) AddLink(_continent, "_hexStocks", cell.Path);
      if (cell.Type == HexType::Shop) AddLink(_continent, "_hexShops", cell.Path);
    }
    return object;
  }

  JsonValue BuildHex(const Cell& cell, const MapLayout::Region& region) const {
    const MapLayout::Symbol& symbol = *cell.Symbol;
    JsonValue object = InstanceOf(symbol.Hex.Address());
    object.Set("position", VectorOf(CellCenter(cell.Position, _cellSize)));
    // The fields go to the component of the hex's actual class, whose name comes from the
    // template's example.
    JsonValue& hex = At(object, {"components", symbol.Hex.Example()->GetType().Name});
    hex.Set("_gridCellPos", VectorOf(cell.Position));
    // The title decides whether there is preview data at all; the decor model then serves as the
    // icon too.
    if (!symbol.Title.empty()) {
      At(hex, {"_previewData"}).Set("_title", JsonValue::Of(symbol.Title));
      At(hex, {"_previewData"}).Set("_icon", JsonValue::Of(symbol.Decor));
    }

    JsonValue& body = At(object, {"children", "Body", "children"});
    // Different for all six neighbours, so that tiles and their clouds don't form a visible pattern.
    const int variant = cell.Position.x - cell.Position.y / 2 + cell.Position.y * 3;
    if (!region.Tiles.empty())
      SetModel(At(body, {"Tile"}), region.Tiles[static_cast<std::size_t>(variant) % region.Tiles.size()]);
    SetTurns(At(body, {"Tile"}), variant % 6);
    if (cell.Type == HexType::Road) {
      SetRoadModel(At(body, {"Decor"}), cell.Exits);
      SetModel(At(body, {"Details"}), region.Roadside);
      SetTurns(At(body, {"Details"}), variant % 6);
      return object;
    }
    SetModel(At(body, {"Decor"}), symbol.Decor);
    // A building keeps its own decor and gets one driveway for each exit. The driveway template
    // points towards +x, so the exit's number is also its number of turns.
    for (int direction = 0; direction < 6; ++direction) {
      if (!(cell.Exits >> direction & 1)) continue;
      SetTurns(At(body, {"Details", "children"})
                   .Set(Format("Driveway{0}", direction), InstanceOf(_layout.Driveway.Address())),
               direction);
    }
    return object;
  }

  void AddRoad(const std::vector<Cell*>& path) {
    // A cell without a path has no object to link to. Build() reports such cells, so the road is
    // dropped here without another message.
    if (std::ranges::any_of(path, [](const Cell* cell) { return cell->Path.empty(); })) return;
    JsonValue road(JsonValue::Kind::Object);
    road.Set("_fromHex", JsonValue::Of(path.front()->Path));
    road.Set("_toHex", JsonValue::Of(path.back()->Path));
    // The two ends are buildings or other named cells with fields of their own, so only the cells
    // between them are listed.
    for (std::size_t i = 1; i + 1 < path.size(); ++i) AddLink(road, "_roadHexes", path[i]->Path);
    if (!_continent.Find("_hexMapRoads")) _continent.Set("_hexMapRoads", JsonValue(JsonValue::Kind::List));
    _continent.Find("_hexMapRoads")->Add(std::move(road));
  }

  const MapLayout& _layout;
  const std::string _file;
  Problems& _problems;
  glm::vec2 _cellSize{1};
  std::vector<Cell> _cells;
  JsonValue _grid{JsonValue::Kind::Object};       // fields of HexMapGrid
  JsonValue _continent{JsonValue::Kind::Object};  // fields of HexContinent
  JsonValue _clusters{JsonValue::Kind::Object};   // children of the continent
};

}  // namespace

Ref<Template> BuildMapLevel(const ConfigRef<MapLayout>& layout, Problems& problems) {
  // The tree passes through text so that the usual template loader reads it. Problems found there
  // join those of the layout in one list.
  const JsonValue level = Builder(layout, problems).Build();
  return Template::FromText(level.ToText(JsonLayout::Compact), "MapLevel", problems);
}

}  // namespace Tidewell

#pragma once
#include "engine/core/OrderedMap.h"
#include "engine/data/ConfigRef.h"
#include "engine/data/Problem.h"
#include "engine/world/Template.h"
#include "game/Game.h"

#include <glm/glm.hpp>

namespace Tidewell {

class BaseHex;
class MapLevel;

// The authored map in a compact text form (assets/data/map/Layout.json), from which BuildMapLevel() makes the level's
// template. A cell is written as two characters: a key of the legend and the key of its area. "." is open water.
struct MapLayout {
  // What a legend key stands for.
  struct Symbol {
    DECLARE_FIELDS(Symbol);
    TemplateRef<BaseHex> Hex;
    std::string Decor;  // a model; road hexes get theirs from the roads that cross them
    std::string Title;  // of the upgrade popup
  };
  struct Region {
    FIELDS(Region) {
      FIELD(Id).Required().Tip("prefix of its areas' ids in analytics");
      FIELD(Areas).Required();
      FIELD(Tiles).Required().Model();
      FIELD(Roadside).Model();
    }
    std::string Id;
    std::string Areas;               // area keys, in the order of play
    std::vector<std::string> Tiles;  // models, alternating from hex to hex
    std::string Roadside;            // a model that stands beside roads
  };
  struct Cluster {
    FIELDS(Cluster) { FIELD(Regions).Required(); }
    std::vector<Region> Regions;
  };
  // Both ends are cells whose text occurs only once. The road takes the shortest chain of road hexes between them.
  struct Road {
    FIELDS(Road) {
      FIELD(From).Required();
      FIELD(To).Required();
    }
    std::string From, To;
  };

  DECLARE_FIELDS(MapLayout);
  TemplateRef<MapLevel> Level;  // the level without its hexes
  TemplateRef<SceneObject> RegionTemplate;
  TemplateRef<SceneObject> Driveway;
  OrderedMap<std::string, Symbol> Legend;
  std::vector<std::string> Rows;  // from north to south; the last one is row 0
  std::vector<Cluster> Clusters;
  std::vector<Road> Roads;
};

struct MapLevelsConfig {
  FIELDS(MapLevelsConfig) { FIELD(FirstMapLevelLayout).Name("_firstMapLevelPrefab").Required(); }
  ConfigRef<MapLayout> FirstMapLevelLayout;
  mutable Ref<Template> Built;

  // Built from the layout on first use. Mistakes in the layout are logged.
  const Template& FirstMapLevelPrefab() const;
};

}  // namespace Tidewell

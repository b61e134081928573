/*
 * Fills a grid with one stand per model that has a shape, scaling each model to fit and labelling
 * it.
 */
#include "engine/demo/ModelGrid.h"

#include "engine/data/Assets.h"
#include "engine/model/Models.h"
#include "engine/motion/ModelView.h"
#include "engine/ui/widgets/Label.h"
#include "engine/world/PartOf.h"

namespace Engine {

void ModelGrid::Started() {
  int count = 0;
  for (const std::string& address : Assets::List("models", ".glb")) {
    // "models/tree.glb" gives "tree"; without a slash, rfind's npos plus 1 wraps to 0.
    const auto start = address.rfind('/') + 1;
    const std::string name = address.substr(start, address.rfind('.') - start);
    if (Models::Get(name)->Shape().Indices.empty()) continue;  // some files hold only clips
    // Columns are centred on x = 0. With 5 columns and a cell of 2, count 7 lands at x 0, z 2.
    const glm::vec2 place =
        _cell * glm::vec2(static_cast<float>(count % _columns) - static_cast<float>(_columns - 1) / 2,
                          static_cast<float>(count / _columns));
    auto* stand = _stand.Instantiate(*_container, &Owner());
    if (!stand) return;
    stand->SetLocalPosition({place.x, 0, place.y});
    auto& view = PartOf<ModelView>(*stand, "Model");
    view.SetModel(name);
    const glm::vec3 size = view.GetModel().Maximum() - view.GetModel().Minimum();
    // A longest side of 2.8 with a size of 1.4 gives 0.5; smaller models aren't enlarged.
    view.Owner().SetLocalScale(std::min(1.0f, _size / std::max({size.x, size.y, size.z})));
    PartOf<Label>(*stand, "Name").SetText(name);
    ++count;
  }
}

}  // namespace Engine

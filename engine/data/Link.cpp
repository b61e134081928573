/*
 * Throws the error for a needed link without a target; an empty path gets wording that quotes no
 * path.
 */
#include "engine/data/Link.h"

#include <stdexcept>

namespace Engine {

void Detail::ThrowMissingLink(const std::string& path) {
  throw std::runtime_error(path.empty() ? "A link that is needed leads nowhere"
                                        : "There is no \"" + path + "\", which is needed");
}

}  // namespace Engine

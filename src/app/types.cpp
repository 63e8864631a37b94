#include "app/types.h"

#include "data/types.h"
#include "ecs/types.h"
#include "engine/types.h"
#include "scene/types.h"

namespace Client {

void DescribeTypes(TypeRegistry& types) {
    Engine::DescribeEngine(types);
    QEcs::DescribeEcs(types);
    DescribeData(types);
    DescribeSave(types);
    DescribeScene(types);
}

} // namespace Client

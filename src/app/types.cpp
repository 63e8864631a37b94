#include "app/types.h"

#include "app/loading_view.h"
#include "data/types.h"
#include "ecs/types.h"
#include "engine/types.h"
#include "framework/types.h"
#include "scene/types.h"

namespace Client {

void DescribeTypes(TypeRegistry& types) {
    Engine::DescribeEngine(types);
    QEcs::DescribeEcs(types);
    DescribeData(types);
    DescribeSave(types);
    DescribeFramework(types);
    DescribeScene(types);
    LoadingView::Describe(types);
}

} // namespace Client

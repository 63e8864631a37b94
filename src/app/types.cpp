#include "app/types.h"

#include "data/types.h"
#include "ecs/types.h"

namespace Client {

void DescribeTypes(TypeRegistry& types) {
    QEcs::DescribeEcs(types);
    DescribeData(types);
    DescribeSave(types);
}

} // namespace Client

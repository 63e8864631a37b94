#pragma once

// `base/` and `core/` stand in the namespace Vantor. The floors above use them like the language itself.
namespace Vantor {}
namespace Engine {
using namespace Vantor;
}
namespace QEcs {
using namespace Vantor;
}
namespace Client {
using namespace Vantor;
}

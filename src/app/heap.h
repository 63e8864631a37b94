#pragma once

namespace Client {

// The system hands memory over page by page, when each is first touched, and that is a fifth of the start. So another
// thread fetches what an island will need. Calls after the first do nothing.
void FetchHeapAhead();

} // namespace Client

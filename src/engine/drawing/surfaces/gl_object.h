#pragma once

#include <utility>

namespace Engine {

// The number of something that the graphics driver keeps for us. It is freed together with this.
class GlObject {
public:
    using Free = void (*)(unsigned id);

    GlObject(unsigned id, Free free) : _id(id), _free(free) {}
    GlObject(GlObject&& other) noexcept : _id(std::exchange(other._id, 0)), _free(other._free) {}
    GlObject& operator=(GlObject&& other) noexcept {
        std::swap(_id, other._id);
        std::swap(_free, other._free);
        return *this;
    }
    ~GlObject();

    unsigned Id() const { return _id; }

private:
    unsigned _id;
    Free _free;
};

} // namespace Engine

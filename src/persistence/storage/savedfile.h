// A file of the player's progress, with the one that was saved before it. Whatever happens while one of them is written,
// the other is whole.
#pragma once
#include <functional>
#include <string>
#include "persistence/storage/serializer.h"

namespace Mirk {

class SavedFile {
public:
    explicit SavedFile(std::string path) : path_(std::move(path)), previous_(path_ + ".previous") {}

    bool Exists() const;  // one of the two
    bool Write(const Bytes& bytes) const;  // false: it couldn't be written (that is logged), and the old one is still there
    // Hands out the file, then the one before it, until `read` is content with one. What makes it throw is set aside under
    // another name, so that nothing writes over it.
    bool Read(const std::function<bool(const Bytes&)>& read) const;

private:
    std::string path_, previous_;
};

}  // namespace Mirk

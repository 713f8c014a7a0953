// A file of the player's progress, with the one that was saved before it. Whatever happens while one of them is written,
// the other is whole.
#pragma once
#include <functional>
#include <string>
#include "persistence/storage/serializer.h"

namespace Mirk {

class SavedFile {
public:
    explicit SavedFile(const std::string& path);

    bool Exists() const;  // one of the two, with something in it
    bool Write(const Bytes& bytes) const;  // false: it couldn't be written (that is logged), and the old one is still there
    // Hands out the file, then the one before it, until `read` is content with one. What makes it throw, and what it rejects for
    // an older one, is set aside under another name: it never takes the older one's place. Throws when the disk can't be read:
    // that says nothing about the file.
    bool Read(const std::function<bool(const Bytes&)>& read) const;

private:
    std::string path_, previous_;
    bool linked_;  // it lies elsewhere
};

}  // namespace Mirk

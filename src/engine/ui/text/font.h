// Font: the faces in which one kind of text is set, from fonts/<path>.font:
//
//   face Vollkorn-Black.ttf               the first one that has a character draws it
//   face NotoSerifSC-Bold.otf 0.035       thicker by that part of its size
//   digits Cantarell-ExtraBold.otf        numbers, with the signs that belong to them
//   line 1.3                              from one line to the next, as a part of the size
#pragma once
#include <memory>
#include <span>
#include <vector>
#include "engine/ui/text/face.h"

namespace engine {

class Font : public Resource {
public:
    static std::shared_ptr<Font> load(const std::string& path);

    float lineHeight() const { return lineHeight_; }  // these are parts of the size
    float capHeight() const { return faces_[0].face->capHeight(); }

    struct Part {
        Asset<Face> face;
        float thicker = 0;
    };
    const Part& part(int index) const { return faces_[size_t(index)]; }
    // Which part draws each character of a text. Signs that several scripts share go with their neighbours.
    void choose(std::span<const char32_t> text, std::vector<int8_t>& parts) const;

private:
    int partFor(char32_t character) const;
    std::vector<Part> faces_;
    int digits_ = 0, chinese_ = 0;
    float lineHeight_ = 1.3f;
};

}  // namespace engine

// PictureShare: where a player's picture of the game can go. Who takes it there is a PictureShareFactory; so far nobody does.
#pragma once
#include <string>

namespace Mirk {

class PictureShareFactory {
public:
    virtual ~PictureShareFactory() = default;
    virtual void PictureSave(const std::string& filePath) = 0;
    virtual void PictureFacebook(const std::string& filePath) = 0;
    virtual void PictureTwitter(const std::string& filePath) = 0;
    virtual void PictureEmail(const std::string& filePath) = 0;
};

class PictureShareDummyClient final : public PictureShareFactory {
public:
    void PictureSave(const std::string&) override {}
    void PictureFacebook(const std::string&) override {}
    void PictureTwitter(const std::string&) override {}
    void PictureEmail(const std::string&) override {}
};

class PictureShare {
    static inline PictureShareDummyClient nobody_;

public:
    static inline PictureShareFactory* factory = &nobody_;

    static void Save(const std::string& path) { factory->PictureSave(path); }
    static void Facebook(const std::string& path) { factory->PictureFacebook(path); }
    static void Twitter(const std::string& path) { factory->PictureTwitter(path); }
    static void Share(const std::string& path) { factory->PictureEmail(path); }  // with whom the player writes to
};

}  // namespace Mirk

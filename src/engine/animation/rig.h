// Rig: a family of figures in one text file, assets/rigs/<name>.txt: bones, the volumes on them, hit zones and clips.
// All measures are from the ground between the feet: x forward, y up, z to the figure's left.
//
//   size 2.5                         one of these measures is so many units of the game
//   paint Skin Goblin                a colour by the name under which volumes use it; "glow" at its end: unlit
//   bone Hips 0 .3 0                 what is indented hangs on it
//     loft Skin 6  .2 .13 .16 | .5 .11 .15          volumes and where they stand: see volumes.h
//     pair Thigh 0 .3 .09                           ThighLeft as written, ThighRight mirrored; so all that hangs on it
//       bar Skin 5  0 .3 .09 .06 | 0 .1 .1 .05
//       zone Leg box 0 .15 .1  .2 .3 .15  layer 10    an object with a trigger; also: sphere x y z radius;
//         <HitEvent HitType="LegLeft"/>               capsule x y z radius height. Components are written as in
//                                                     templates; bones and figures may have them too
//     touch .2 0 .1                    a point that rests on the ground when the figure stands or lies on it
//     loose box 0 .4 .2  .1 .5 .5      its bone can fall off: a kinematic body, and its shape, switched off until then
//     part Helmet                                   a name for what is indented, so that figures can go without it
//     mesh shield                      what is indented is drawn by a renderer of its own, on the bone where this stands:
//                                      it lies on with what falls off, and is off with what is off
//   figure Scout                     all of the above, and:
//     paint Skin Goblin+Ink:10       in another colour
//     without Helmet Belt
//     in Hips                        more for a bone
//   clip run .6 loop                 see choreography.h
//
// The template "Rigs/Goblin/Scout" is the figure Scout, "Rigs/Tower" all of a rig that has no figures.
#pragma once
#include <memory>
#include "engine/animation/clip.h"
#include "engine/animation/outline.h"
#include "engine/render/mesh.h"
#include "engine/scene/template.h"

namespace engine {

class FigureReader;

class Rig : public Resource {
public:
    struct Bone {
        std::string name, path;  // path: below the figure
        int parent = -1;
        vec3 place{0};
        float trails = 0;        // seconds by which its far end lags behind
        vec3 tip{0};             // the far end, from its place
        std::vector<vec3> touches;  // points that can lie on the ground, from its place
    };

    static std::shared_ptr<Rig> load(const std::string& path);
    // The rig that the beginning of a path names, and the rest of the path. Null: there is none.
    static Asset<Rig> find(std::string_view path, std::string_view& rest);
    Rig(std::string text, std::string file);

    const std::vector<Bone>& bones() const { return bones_; }  // of all figures, parents first
    int bone(std::string_view name) const;                     // -1: none
    float size() const { return size_; }
    const Clip::Objects& paths() const { return paths_; }
    std::vector<std::string> figures() const;                  // "" alone where the rig has none

    std::shared_ptr<Template> figure(const std::string& name) const;             // null: no such figure
    std::shared_ptr<Mesh> mesh(const std::string& figure, std::string_view name) const;
    std::shared_ptr<Clip> clip(std::string_view path) const;   // "run", or "Scout/run" for a clip of one figure
    std::vector<std::string> clips(std::string_view figure) const;  // paths; a figure's own replace common ones

private:
    friend class FigureReader;
    const Line* figureLine(std::string_view name) const;
    FigureReader* read(const std::string& figure) const;    // null: no such figure
    mutable std::shared_ptr<FigureReader> last_;  // a figure is asked for its template, then for each mesh
    mutable std::string lastFigure_;
    Outline outline_;
    float size_ = 1;
    std::vector<Bone> bones_;
    Clip::Objects paths_;
};

void enterRigs();  // from here on templates and meshes are found in rigs too

}  // namespace engine

// The words for paints, volumes and the places where they stand. Rigs and carved pictures share them:
//
//   paint Skin Goblin+Ink:10 [glow]              a name for a colour; glow: shows it plain, whatever the light
//   at 0 .5 .2 turn 0 30 0 size .9               what is indented stands in this place
//   both                                         what is indented, and the same mirrored: eyes, ears
//   around 8                                     what is indented, 8 times round the upright axis: battlements, crowns
//   loft Skin 6  .2 .13 .16 | .5 .11 .15         sides; rings: height, half depth, half width [shifts of both]
//   bar Skin 5  0 .3 0 .06 | 0 .1 0 .05          sides; joints: x y z, radius [flat .5] [roll 45] [open]
//                                                  [to Hand: its end hangs on that bone, as a bow's string does]
//   box Hide  0 .05 .1  .2 .1 .13                centre, size [top .8 .9]
//   plate Iron .03  -.1 0 | .1 0 | 0 .4          thickness (0: painted on); outline as seen from the front: z y [edge Gold]
//   disc Iron .05 8 .25                          thickness, sides, radius [edge Gold]
//   star Gold .05 7 .25 .1                       thickness, points, outer and inner radius [edge Gold]
//   face Gem  .5 .4 0 | .3 .4 .3 | 0 .8 0        one flat face, turned away from the place in which it stands
#pragma once
#include <functional>
#include <map>
#include <string>
#include "engine/animation/carving.h"
#include "engine/animation/outline.h"

namespace engine {

class Paints {
public:
    void add(Words& words);            // what follows "paint"
    Paint take(Words& words) const;    // a name, a colour of the palette, or a mix of both

private:
    Color32 color(const Words& words, std::string_view text) const;
    std::map<std::string, Paint, std::less<>> paints_;
};

// Calls the body with every place that "at", "both" or "around" gives to what is indented. False: another word.
bool eachPlace(std::string_view what, Words& words, const mat4& frame, const std::function<void(const mat4&)>& body);

// Carves the volume whose first word has been read. bone: its number by name, -1 where there is none.
void readVolume(std::string_view what, Words& words, const Paints& paints, Carving& carving,
                const std::function<int(std::string_view)>& bone = {});

}  // namespace engine

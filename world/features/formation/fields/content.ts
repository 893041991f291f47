import { dyed, signPicture } from '#world/content/art/signs';
import type { FeatureContent } from '#world/content/FeatureContent';
import { controlSkins } from '#world/content/skins/controls';

const GREEN = 1;
const ORANGE = 4;

export const content: FeatureContent = {
  skins: {
    /** A tab with space for the mark of a won field. */
    formFieldTabSkin: controlSkins.tabSkin.replace(
      '</s:Skin>',
      '<s:Image id="iconDisplay" right="-6" top="-12" width="38" height="38"/></s:Skin>',
    ),
  },
  pictures: () => ({
    ywbg720_3_png: signPicture('laurels-trophy', 64, dyed(GREEN)),
    ywwd366_1_png: signPicture('spiked-dragon-head', 84, dyed(ORANGE)),
    ywwd366_2_png: signPicture('visored-helm', 84, dyed(ORANGE)),
  }),
};

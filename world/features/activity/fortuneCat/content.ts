import { CAT_PERCENTS } from '#game/ui/activity/fortuneCat/catWheel';
import { type FeatureContent, lettering, Sketch } from '#world/content/kit';
import { glimmer } from '../draws/effects';
import { wheelPicture } from '../draws/wheelArt';

export const content: FeatureContent = {
  pictures: () => ({
    cat_wheel_png: wheelPicture(
      560,
      ['#c8322e', '#7d1a24'],
      CAT_PERCENTS.map((percent) => lettering(`x${percent / 100}`, 'gold', 40)),
      196,
    ),
    wheel_pointer_png: new Sketch(56, 70).path('M6 6H50L28 64Z', { fill: '#fff3c4', stroke: '#7a3a08', line: 5 }),
  }),
  effects: () => ({ hllp_b: { d_show: { ...glimmer('#ffe07a'), frameRate: 6 } } }),
  skins: {
    Activity_FortuneCat_tbl:
      '<s:Skin width="632" height="48"><t:Text id="desc" tone="light" size="20" left="0" right="0" verticalCenter="0"/></s:Skin>',
  },
};

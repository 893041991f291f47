import { type FeatureContent, lettering, Sketch, shine } from '#world/content/kit';
import { controlSkins } from '#world/content/skins/controls';
import { presents } from './rewards';
import { templates } from './templates';

function tick(): Sketch {
  const s = new Sketch(64, 64);
  s.circle(32, 32, 27, { fill: s.down('#8fe05a', '#3a9a28'), stroke: '#1d5a14', line: 3 });
  return s.path('M19 33 L29 43 L46 23', { stroke: '#ffffff', line: 7 });
}

export const content: FeatureContent = {
  packages: presents,
  pictures: () => ({ ywwd190_png: tick(), ywwd146_4_png: lettering('Missed', 'ember', 30) }),
  effects: () => ({ ui_7rdl: { show: shine('#ffe070') } }),
  templates,
  skins: {
    /** The golden button with space for the icon of a currency. */
    Activity_PriceButtonSkin: controlSkins.btn_gold_smallSkin.replace(
      '</s:Group>',
      '<s:Image id="iconDisplay" left="12" verticalCenter="-3" width="40" height="40"/></s:Group>',
    ),
  },
};

import { type FeatureContent, fill, Sketch } from '#world/content/kit';
import { controlSkins } from '#world/content/skins/controls';
import { stepPackages } from './gifts';
import { templates } from './templates';

function node(light: string, dark: string): Sketch {
  const s = new Sketch(48, 48);
  s.circle(24, 24, 20, { fill: s.down(light, dark), stroke: '#5a3512', line: 4 });
  return s.oval(24, 16, 9, 5, { fill: '#ffffff66' });
}

function taken(): Sketch {
  const s = new Sketch(64, 64);
  s.circle(32, 32, 26, { fill: s.down('#8fe060', '#3a9a2c'), stroke: '#1d5416', line: 4 });
  return s.path('M19 33 L29 43 L46 23', { stroke: '#ffffff', line: 7 });
}

function paidGround(): Sketch {
  const s = new Sketch(176, 96);
  return s.box(1, 1, 174, 94, 14, { fill: s.down('#ffe9a0', '#f4c060'), stroke: '#d89a30', line: 2 });
}

/** A button with an `icon` before its price. */
const withIcon = (skin: string, size: number) =>
  skin.replace('</s:Group>', `<s:Image id="iconDisplay" left="14" verticalCenter="-3" width="${size}" height="${size}"/></s:Group>`);

export const content: FeatureContent = {
  templates,
  packages: stepPackages(),
  pictures: () => ({
    ywbg574_1_png: node('#c9b691', '#9a8360'),
    ywbg574_2_png: node('#ffe98a', '#f09a1e'),
    ladder_taken_png: taken(),
    ladder_paid_png: paidGround(),
  }),
  skins: {
    Reward_order_tbl2Skin: '<s:Skin width="668" height="124"><t:LadderRow/></s:Skin>',
    Reward_order_Buy_tblSkin: '<s:Skin width="96" height="96"><t:Slot id="item" size="96"/></s:Skin>',
    ladder_priceSkin: withIcon(controlSkins.btn_blue_smallSkin, 38),
    ladder_buySkin: withIcon(controlSkins.btn_goldSkin, 46),
    ladder_barSkin: `<s:Skin><s:Rect fillColor="0xB9A27A" left="0" right="0" top="3" bottom="3"/><s:Rect id="thumb" fillColor="0xF0A028" ${fill}/></s:Skin>`,
  },
};

import { parts } from '#world/anim/body/parts';
import { Sketch, TEXT_FACE } from '#world/content/art/Sketch';
import { pose } from '#world/content/figures/Figure';
import { hair } from '#world/content/figures/hair';
import { backs, clothes, weapons } from '#world/content/figures/wardrobe';
import type { MoodName } from '#world/content/kit';
import { emblem, icon, medal, plainScenery } from '#world/content/kit';
import { CAMPS } from '../common/camps';

/** A card in the carousel of the hall. */
function kindCard(mood: MoodName, sign: string, name: string): Sketch {
  return new Sketch(210, 260)
    .place(plainScenery(mood, 202, 252), 4, 4)
    .place(emblem(mood, sign), 9, 8, 0.75)
    .box(4, 4, 202, 252, 10, { fill: 'none', stroke: '#e8c46a', line: 6 })
    .text(105, 218, 30, name, { family: TEXT_FACE, fill: '#2a1450', stroke: '#2a1450', line: 6 })
    .text(105, 218, 30, name, { family: TEXT_FACE, fill: '#fff6d8' });
}

/** A shining gem, which stands for a hero until he is revealed. */
function stone(light: string, dark: string): Sketch {
  const s = new Sketch(96, 96);
  return s
    .circle(48, 48, 34, { fill: light, opacity: 0.7, filter: s.blur(6) })
    .path('M48,8 L76,38 L48,88 L20,38Z', { fill: s.down(light, dark), stroke: '#fffbe8', line: 3 })
    .path('M48,8 L58,38 L48,88 L38,38Z', { fill: '#ffffff', opacity: 0.35 });
}

function ribbon(light: string, dark: string): Sketch {
  const s = new Sketch(480, 84);
  return s.path('M4,6 H476 L446,42 L476,78 H4 L34,42Z', { fill: s.down(light, dark), stroke: '#ffe9a8', line: 4 });
}

/** The angel who calls the heroes. She is all light, so that nobody takes her for a hero. */
function angel(): Sketch {
  const s = new Sketch(480, 520);
  const colours = {
    skin: '#fff4d2',
    hair: '#ffffff',
    eyes: '#e8b84a',
    cloth: '#fffdf2',
    trim: '#ffe08a',
    metal: '#fff0b8',
    glow: '#ffd86a',
  };
  const wears = { ...hair.long, ...clothes.robe, ...backs.wings, eyesOpen: parts.eyesClosed, weapon: weapons.none };
  return s
    .oval(235, 290, 150, 210, { fill: '#fff0b0', opacity: 0.45, filter: s.blur(36) })
    .draw(`<g transform="translate(220 486) scale(2.05)">${pose({ colours, wears })}</g>`)
    .oval(232, 84, 62, 14, { stroke: '#b8780f', line: 13 })
    .oval(232, 84, 62, 14, { stroke: '#ffe88a', line: 7 });
}

export const recruitPictures = () => ({
  item_47_png: icon('clover', 'forest'),
  draw_angel_png: angel(),
  lottery_kind_1_png: kindCard('forest', 'ringing-bell', 'Common'),
  lottery_kind_2_png: kindCard('gold', 'crown', 'Royal'),
  lottery_kind_8_png: kindCard('rose', 'two-shadows', 'Friendship'),
  ywUIeffect026_0_png: stone('#e8ecf4', '#7a8498'),
  ywUIeffect026_1_png: stone('#9ad8ff', '#2a62c8'),
  ywUIeffect026_2_png: stone('#e8b0ff', '#7a2ac8'),
  ywUIeffect026_3_png: stone('#fff0a0', '#e0820c'),
  ywUIeffect003_16_png: ribbon('#6a34b0', '#2e1460'),
  ywUIeffect003_17_png: ribbon('#b0581a', '#5a2008'),
  ywUIeffect003_18_png: ribbon('#c02a4a', '#58081e'),
  ...Object.fromEntries(CAMPS.map(({ camp, mood }) => [`ywbg388_8_${camp}_png`, medal(mood, 'crown', 66)])),
});

import { gold, paper, qualities } from '#world/content/art/palette';
import { Sketch } from '#world/content/art/Sketch';
import { dyed, signPicture } from '#world/content/art/signs';

const GREEN = 1;
const ORANGE = 4;
const RED = 5;
const edge = { stroke: gold.line, line: 3 };

function sealed(): Sketch {
  const s = new Sketch(160, 160);
  const [light, base, dark] = qualities[RED];
  s.box(10, 32, 140, 98, 10, { fill: s.down(gold.light, gold.base), ...edge });
  s.path('M14 126 L80 72 L146 126', { stroke: gold.dark, line: 3 });
  s.path('M13 35 L80 94 L147 35 Z', { fill: s.down(gold.shine, gold.light), ...edge });
  s.circle(80, 90, 19, { fill: s.down(light, base, dark), stroke: dark, line: 3 });
  return s.circle(80, 90, 10, { stroke: light, line: 2 });
}

function opened(): Sketch {
  const s = new Sketch(160, 160);
  const pale = { stroke: paper.line, line: 3 };
  s.path('M12 64 L80 12 L148 64 V140 H12 Z', { fill: paper.dark, ...pale });
  s.box(32, 34, 96, 90, 6, { fill: paper.light, ...pale });
  s.path('M48 54 H112 M48 70 H112 M48 86 H92', { stroke: paper.dark, line: 5 });
  return s.path('M12 64 L80 110 L148 64 V140 H12 Z', { fill: s.down(paper.base, paper.dark), ...pale });
}

function done(): Sketch {
  const s = new Sketch(96, 96);
  const [light, base, dark] = qualities[GREEN];
  s.circle(48, 48, 38, { fill: s.down(light, base), stroke: dark, line: 4 });
  return s.path('M29 49 L43 63 L68 35', { stroke: '#ffffff', line: 10 });
}

/** The pictures of mails. The skins of the mailbox use these keys. */
export const pictures = () => ({
  ywbg110_1_png: sealed(),
  ywbg110_2_png: opened(),
  ywbg110_png: signPicture('present', 96, dyed(ORANGE)),
  ywwd326_png: done(),
});

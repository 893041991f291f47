import { landscape } from './landscape';
import { gold, night } from './palette';
import { Sketch } from './Sketch';
import { spark } from './theme';

export const GAME_NAME = 'Starveil';

/** The night over the realm, as the login shows it. */
export function loginScene(width = 960, height = 1580): Sketch {
  return landscape(width, height, {
    seed: 11,
    sky: ['#070a24', '#141b52', '#3b3a8e', '#8a5aa8', '#e59a9a', '#ffd9a8'],
    horizon: 0.66,
    light: { x: 0.5, y: 0.36, size: 0.045, colour: '#ffe6b0', star: true },
    stars: 420,
    clouds: '#c9a0d8',
    mist: '#ffd6d0',
    ridges: [
      { at: 0.6, rough: 0.16, colours: ['#8a6aa8', '#e0a0a8'] },
      { at: 0.66, rough: 0.1, colours: ['#5d4a94', '#b07aa8'], grows: 'spires', size: 0.15 },
      { at: 0.74, rough: 0.08, colours: ['#3d3678', '#7a5a9a'], grows: 'pines', size: 0.05 },
      { at: 0.83, rough: 0.07, colours: ['#262560', '#453a7a'], grows: 'pines', size: 0.08 },
      { at: 0.94, rough: 0.05, colours: ['#12143c', '#090a20'], grows: 'pines', size: 0.13 },
    ],
  });
}

/** The name of the game in cast gold, under its star. */
export function logo(): Sketch {
  const s = new Sketch(640, 250);
  const family = 'Cinzel Decorative';
  s.oval(320, 140, 300, 110, { fill: s.round([0.5, 0.5, 0.5], '#1a1250a0', '#1a125000') });
  s.text(320, 172, 104, GAME_NAME, { family, stroke: '#0b0d2e', line: 26, opacity: 0.6, filter: s.blur(3), at: 'translate(0 5)' });
  s.text(320, 172, 104, GAME_NAME, { family, stroke: '#2a1458', line: 20 });
  s.text(320, 172, 104, GAME_NAME, { family, stroke: gold.dark, line: 9 });
  s.text(320, 172, 104, GAME_NAME, { family, fill: s.down('#fffdf0', [gold.light, 0.45], [gold.base, 0.62], '#c77a1c') });
  s.box(130, 196, 380, 34, 17, { fill: s.across('#2a145800', '#2a1458', '#2a1458', '#2a145800') });
  s.text(320, 221, 23, 'HEROES OF THE LAST STAR', { fill: '#ffeec0', stroke: night.deep, line: 0.5 });
  return s;
}

/** What the page itself shows while it loads the first scripts. */
export const pagePictures = {
  'login01_tvmq.jpg': (): Sketch => loginScene(720, 1280).place(logo(), 40, 80),
  /** Behind the game on a wide screen. */
  'idx_bg2.jpg': (): Sketch => loginScene(1280, 720),
};

/** The bar of the very first screen, which knows no sheets yet: frame, filling and the ends. */
export const firstBar = {
  frame(): Sketch {
    const s = new Sketch(67, 27);
    s.box(1, 1, 65, 25, 12.5, { fill: night.deep, stroke: gold.line, line: 2 });
    s.box(2.5, 2.5, 62, 22, 11, { stroke: s.down(gold.shine, gold.base, gold.dark), line: 2.4 });
    return s;
  },
  filling(): Sketch {
    const s = new Sketch(19, 16);
    s.box(0, 0, 19, 16, 7, { fill: s.down('#fff0a8', '#f7b733', '#d97a12') });
    s.box(3, 2, 13, 4, 2, { fill: '#ffffff', opacity: 0.5 });
    return s;
  },
  end(): Sketch {
    const s = new Sketch(44, 44);
    s.path(spark(21, 0.2), { fill: s.down(gold.shine, gold.base), stroke: gold.line, line: 2, at: 'translate(22 22)' });
    return s;
  },
};

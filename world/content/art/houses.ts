/** The houses of the city: a dozen kinds of building, put together from the same walls, roofs and doors, each in a colour. */

import type { Piece } from '../build/Content';
import { gold, night } from './palette';
import { type Pen, Sketch } from './Sketch';

type Dye = readonly [light: string, base: string, dark: string];

const blue: Dye = ['#7ab0f0', '#3f6fc8', '#1f3a7a'];
const red: Dye = ['#f08a70', '#c8443a', '#741c1c'];
const green: Dye = ['#a8d878', '#5a9a3c', '#2c5a1e'];
const purple: Dye = ['#c8a0f0', '#8450c0', '#43246e'];
const amber: Dye = ['#ffd88a', '#e09a30', '#8a4a10'];
const teal: Dye = ['#9ad8d0', '#3c9a98', '#1a5456'];
const plaster: Dye = ['#fff8e8', '#f0dfbe', '#d8bf98'];
const stone: Dye = ['#d8dce8', '#aab0c4', '#7c8298'];
const wood: Dye = ['#b07a48', '#8a5630', '#5a341c'];

const LINE = '#33203a';
const LAMP = '#ffd86a';
const MIDDLE = 105;
const GROUND = 178;

/** What houses are made of. Places are given by their middle, and from top to bottom. */
class Builder {
  readonly s = new Sketch(210, 220);

  constructor(readonly dye: Dye) {}

  private pen(paint: Dye | string): Pen {
    return { fill: typeof paint === 'string' ? paint : this.s.across(...paint), stroke: LINE, line: 3 };
  }

  shape(d: string, paint: Dye | string = this.dye): void {
    this.s.path(d, this.pen(paint));
  }

  wall(x: number, width: number, top: number, paint: Dye | string = plaster, bottom = GROUND): void {
    this.s.box(x - width / 2, top, width, bottom - top, 3, this.pen(paint));
  }

  /** Its upper edge has teeth. */
  rampart(x: number, width: number, top: number, paint: Dye): void {
    const teeth = Math.round(width / 20);
    for (let i = 0; i < teeth; i++) this.wall(x - width / 2 + 6 + (i * (width - 12)) / (teeth - 1), 12, top - 10, paint[1], top + 4);
    this.wall(x, width, top, paint);
  }

  spire(x: number, width: number, top: number, bottom: number): void {
    const [half, waist] = [width / 2, top + 0.6 * (bottom - top)];
    this.shape(`M${x - half},${bottom} Q${x - half / 3},${waist} ${x},${top} Q${x + half / 3},${waist} ${x + half},${bottom}Z`);
  }

  /** A roof seen from its long side; with a `ridge` of 0, a gable. */
  roof(x: number, width: number, ridge: number, top: number, bottom: number, paint = this.dye): void {
    this.shape(`M${x - width / 2},${bottom} L${x - ridge / 2},${top} H${x + ridge / 2} L${x + width / 2},${bottom}Z`, paint);
  }

  cupola(x: number, radius: number, bottom: number): void {
    this.shape(`M${x - radius},${bottom} A${radius},${radius} 0 0 1 ${x + radius},${bottom}Z`);
    this.ball(x, bottom - radius - 5, 6);
  }

  ball(x: number, y: number, radius: number, paint: string = gold.base): void {
    this.s.circle(x, y, radius, this.pen(paint));
  }

  arch(x: number, width: number, top: number, bottom = GROUND, paint: Dye | string = wood): void {
    const half = width / 2;
    this.shape(`M${x - half},${bottom} V${top + half} A${half},${half} 0 0 1 ${x + half},${top + half} V${bottom}Z`, paint);
  }

  windows(top: number, ...places: number[]): void {
    for (const x of places) this.arch(x, 14, top, top + 22, LAMP);
  }

  columns(top: number, ...places: number[]): void {
    for (const x of places) this.wall(x, 15, top, plaster, GROUND - 8);
    this.wall(MIDDLE, 184, GROUND - 12, stone);
  }

  flag(x: number, foot: number): void {
    this.shape(`M${x},${foot} V${foot - 22} L${x + 20},${foot - 15} L${x},${foot - 8}`, gold.base);
  }

  /** Cloth in stripes, from a narrow edge above to a wide one with scallops below. */
  awning(ridge: number, width: number, top: number, bottom: number): void {
    const stripes = 7;
    const at = (span: number, i: number) => MIDDLE + span * (i / stripes - 0.5);
    for (let i = 0; i < stripes; i++) {
      const scallop = `Q${at(width, i + 0.5)},${bottom + 20} ${at(width, i)},${bottom}`;
      this.shape(
        `M${at(ridge, i)},${top} H${at(ridge, i + 1)} L${at(width, i + 1)},${bottom} ${scallop}Z`,
        i % 2 ? plaster[0] : this.dye[1],
      );
    }
  }
}

type Plan = (b: Builder) => void;

const castle: Plan = (b) => {
  b.wall(MIDDLE, 56, 62);
  b.spire(MIDDLE, 76, 6, 66);
  b.rampart(MIDDLE, 120, 112, plaster);
  for (const x of [36, 174]) {
    b.wall(x, 42, 88);
    b.spire(x, 58, 40, 92);
    b.flag(x, 42);
  }
  b.windows(110, 36, 174);
  b.windows(72, MIDDLE);
  b.arch(MIDDLE, 42, 128);
};

const fort: Plan = (b) => {
  b.flag(MIDDLE, 40);
  b.rampart(MIDDLE, 84, 46, stone);
  b.rampart(MIDDLE, 150, 114, stone);
  for (const x of [34, 176]) {
    b.rampart(x, 48, 88, stone);
    b.shape(`M${x - 12},100 h24 v44 l-12,-10 l-12,10Z`);
  }
  b.windows(64, 88, 122);
  b.arch(MIDDLE, 48, 126);
};

const tower: Plan = (b) => {
  b.wall(146, 64, 136, stone);
  b.roof(146, 84, 44, 110, 140);
  b.shape('M62,178 L72,76 H122 L132,178Z', stone);
  b.wall(97, 72, 62, plaster, 96);
  b.spire(97, 104, 4, 66);
  b.windows(69, 84, 110);
  b.windows(106, 97);
  b.windows(148, 156);
  b.arch(97, 28, 142);
};

const temple: Plan = (b) => {
  b.wall(MIDDLE, 150, 90, b.dye[2]);
  b.arch(MIDDLE, 30, 118, GROUND, LAMP);
  b.columns(94, 38, 72, 138, 172);
  b.wall(MIDDLE, 176, 82, plaster, 98);
  b.roof(MIDDLE, 196, 0, 30, 84);
  b.ball(MIDDLE, 63, 11);
};

const dome: Plan = (b) => {
  b.cupola(MIDDLE, 54, 84);
  b.wall(MIDDLE, 120, 82, plaster, 112);
  b.windows(87, 72, 105, 138);
  b.wall(MIDDLE, 160, 114, b.dye[2]);
  b.columns(120, 34, 62, 90, 120, 148, 176);
  b.wall(MIDDLE, 178, 110, stone, 124);
};

const palace: Plan = (b) => {
  b.wall(MIDDLE, 150, 116);
  b.wall(MIDDLE, 76, 76);
  b.shape('M70,78 C40,46 92,36 105,8 C118,36 170,46 140,78Z');
  for (const x of [30, 180]) {
    b.wall(x, 32, 88);
    b.cupola(x, 22, 90);
  }
  b.windows(104, 30, 180);
  b.windows(88, 88, 122);
  b.arch(MIDDLE, 42, 122, GROUND, b.dye);
};

const pagoda: Plan = (b) => {
  for (const [width, top, bottom] of [
    [116, 130, GROUND],
    [84, 84, 116],
    [54, 42, 70],
  ]) {
    const [left, right] = [MIDDLE - width / 2, MIDDLE + width / 2];
    b.wall(MIDDLE, width, top, plaster, bottom);
    b.shape(
      `M${left - 34},${top - 10} Q${left},${top - 6} ${left + 18},${top - 26} H${right - 18} Q${right},${top - 6} ${right + 34},${top - 10} Q${right + 18},${top + 6} ${right},${top + 4} H${left} Q${left - 18},${top + 6} ${left - 34},${top - 10}Z`,
    );
  }
  b.ball(MIDDLE, 12, 7);
  b.windows(144, 66, 144);
  b.arch(MIDDLE, 32, 140);
};

const hall: Plan = (b) => {
  b.wall(158, 18, 38, stone, 80);
  b.wall(MIDDLE, 164, 104);
  b.roof(MIDDLE, 194, 140, 58, 110);
  b.shape('M72,178 V92 L105,52 L138,92 V178Z', plaster);
  b.shape('M60,98 L105,38 L150,98 H138 L105,58 L72,98Z', wood);
  b.ball(MIDDLE, 98, 12, LAMP);
  b.windows(128, 46, 164);
  b.arch(MIDDLE, 36, 128);
};

const forge: Plan = (b) => {
  for (const [x, y, radius] of [
    [176, 14, 11],
    [160, 24, 14],
  ])
    b.s.circle(x, y, radius, { fill: '#ffffff', opacity: 0.8 });
  b.wall(96, 144, 112, stone);
  b.roof(96, 172, 110, 70, 118);
  b.shape('M136,178 L142,40 H174 L184,178Z', stone);
  b.wall(158, 42, 34, stone[2], 48);
  b.arch(80, 62, 126, GROUND, '#3a1c14');
  b.shape('M60,178 Q56,158 70,150 Q72,160 78,160 Q76,146 86,138 Q106,160 100,178Z', ['#ffe86a', '#ff9a2a', '#e8501c']);
};

const mill: Plan = (b) => {
  b.shape('M62,178 L78,76 H132 L148,178Z', plaster);
  b.cupola(MIDDLE, 33, 78);
  b.arch(MIDDLE, 30, 138);
  for (const angle of [35, 125, 215, 305]) {
    const at = `rotate(${angle} ${MIDDLE} 76)`;
    b.s.path('M105,76 V6 H127 V58 H105 M105,23 H127 M105,40 H127', { fill: b.dye[0], stroke: LINE, line: 3, at });
  }
  b.ball(MIDDLE, 76, 8, wood[1]);
};

const stall: Plan = (b) => {
  b.wall(MIDDLE, 150, 90, wood[2]);
  for (const [i, fruit] of [red, amber, green, purple, red, amber, green].entries()) b.ball(51 + 18 * i, 141, 9, fruit[0]);
  b.wall(MIDDLE, 168, 146, wood);
  b.awning(130, 192, 52, 102);
  b.flag(MIDDLE, 52);
};

const tent: Plan = (b) => {
  b.shape('M24,178 L34,100 H176 L186,178Z');
  b.shape('M74,178 Q98,150 105,108 Q112,150 136,178Z', LAMP);
  b.flag(MIDDLE, 28);
  b.awning(0, 180, 26, 100);
};

const arena: Plan = (b) => {
  for (const x of [30, MIDDLE, 180]) b.flag(x, x === MIDDLE ? 56 : 68);
  b.s.oval(MIDDLE, 78, 88, 22, { fill: b.dye[2], stroke: LINE, line: 3 });
  b.shape('M17,78 Q105,112 193,78 V168 Q105,192 17,168Z', plaster);
  b.shape('M17,118 Q105,148 193,118 v9 Q105,157 17,127Z');
  for (const x of [36, 68, 105, 142, 174]) {
    const sag = 10 - Math.abs(x - MIDDLE) / 8;
    b.arch(x, 16, 93 + sag, 117 + sag, b.dye[2]);
    b.arch(x, 20, 139 + sag, 169 + sag, wood);
  }
};

const pyramid: Plan = (b) => {
  b.wall(MIDDLE, 48, 44, stone, 80);
  b.roof(MIDDLE, 68, 36, 26, 48);
  b.windows(54, MIDDLE);
  for (let step = 0; step < 4; step++) b.roof(MIDDLE, 102 + 30 * step, 88 + 30 * step, 78 + 25 * step, 103 + 25 * step, amber);
  b.roof(MIDDLE, 52, 26, 78, GROUND, plaster);
  for (let y = 92; y < GROUND; y += 14) b.s.path(`M94,${y} H116`, { stroke: plaster[2], line: 3 });
};

const mine: Plan = (b) => {
  b.shape('M8,178 L30,104 L62,78 L92,34 L128,58 L146,50 L184,112 L202,178Z', stone);
  b.s.path('M92,34 L98,78 L62,78 M128,58 L150,102 L184,112', { stroke: stone[2], line: 3 });
  b.wall(MIDDLE, 64, 116, '#241628');
  for (const x of [72, 138]) b.wall(x, 12, 112, wood);
  b.wall(MIDDLE, 92, 104, wood, 118);
  for (const [x, y] of [
    [44, 140],
    [166, 150],
    [118, 80],
  ])
    b.shape(`M${x - 9},${y} l9,-11 l10,9 l-8,10Z`);
};

const crystals: Plan = (b) => {
  for (const [x, half, top] of [
    [58, 20, 84],
    [152, 20, 70],
    [MIDDLE, 30, 14],
  ]) {
    b.shape(`M${x - half / 2},160 L${x - half},${top + 1.4 * half} L${x},${top} L${x + half},${top + 1.4 * half} L${x + half / 2},160Z`);
    b.s.path(`M${x},${top + 8} L${x - half + 6},${top + 1.4 * half} L${x - 4},150Z`, { fill: '#ffffff', opacity: 0.45 });
  }
  b.wall(MIDDLE, 140, 152, stone);
  b.wall(MIDDLE, 172, 164, stone);
};

const gate: Plan = (b) => {
  b.arch(MIDDLE, 148, 28, GROUND, stone);
  b.arch(MIDDLE, 100, 52, GROUND, b.s.round([0.5, 0.5, 0.6], ...b.dye));
  b.shape('M105,14 l13,22 l-13,22 l-13,-22Z');
  b.wall(MIDDLE, 176, 166, stone);
};

const plans: Readonly<Record<string, readonly [Plan, Dye]>> = {
  castle: [castle, blue],
  fort: [fort, red],
  wizardTower: [tower, teal],
  soulTower: [tower, purple],
  temple: [temple, blue],
  library: [temple, green],
  dome: [dome, amber],
  palace: [palace, amber],
  pagoda: [pagoda, red],
  manor: [hall, green],
  tradeHall: [hall, teal],
  forge: [forge, red],
  mill: [mill, green],
  market: [stall, red],
  guildStall: [stall, blue],
  familyStall: [stall, green],
  tent: [tent, purple],
  spiritTent: [tent, teal],
  arena: [arena, red],
  spiritArena: [arena, purple],
  pyramid: [pyramid, teal],
  mine: [mine, amber],
  crystals: [crystals, teal],
  gate: [gate, purple],
};

/** A house with its shadow, 210 by 220. The lowest 30 points are free. */
export function house(name: string): Sketch {
  const [plan, dye] = plans[name];
  const builder = new Builder(dye);
  builder.s.oval(MIDDLE, GROUND, 102, 14, { fill: '#0a0f28', opacity: 0.3 });
  plan(builder);
  return builder.s;
}

/** A house of the city, which has a plate for its sign and name at its foot. */
const named = (name: string): Sketch => house(name).box(4, 179, 202, 38, 19, { fill: night.dark, stroke: gold.dark, line: 2 });

export const houseNames = Object.keys(plans);

export const houses: Record<string, Piece> = Object.fromEntries(houseNames.map((name) => [`house_${name}_png`, { sketch: named(name) }]));

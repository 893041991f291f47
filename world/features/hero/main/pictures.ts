import { night, qualities } from '#world/content/art/palette';
import { sign } from '#world/content/art/signs';
import { backdrop, letter, lettering, type MoodName, medal, Sketch } from '#world/content/kit';

/** The signs by position, and by profession. */
const PIECES = ['broadsword', 'visored-helm', 'breastplate', 'leg-armor'];
const PROFESSIONS = ['broadsword', 'wizard-staff', 'health-normal', 'checked-shield'];

/** An empty place, with the shadow of the piece that belongs there. */
function place(shape: string, ground: string = night.base): Sketch {
  const s = new Sketch(96, 96);
  s.box(3, 3, 90, 90, 16, { fill: s.down(ground, night.deep), stroke: night.mist, line: 3 });
  sign(s, shape, 20, 20, 56, { light: night.light, base: night.light, dark: night.deep });
  return s;
}

const wickedGround = (step: number) => new Sketch(116, 116).box(3, 3, 110, 110, 22, { fill: qualities[3 + step][1] });

/** A text for the middle of the level panel, where no button is beside it. Its spaces are wide, because the outlines fill them. */
const notice = (text: string, mood: MoodName): Sketch =>
  letter(new Sketch(648, 42), text.replaceAll(' ', '\u00a0 '), mood, { size: 29, x: 324, top: 0, anchor: 'middle' });

export const pictures = () => ({
  yw100_jpg: backdrop('dusk'),
  yw004_jpg: backdrop('gold'),
  yw100_1_jpg: backdrop('ember'),
  yw100_2_jpg: backdrop('frost'),
  yw100_3_jpg: backdrop('void'),
  ywwd428_png: lettering('Raised by the crystal', 'frost', 28),
  ywmain007_53_png: notice('At the level of the crystal', 'frost'),
  ywmain007_51_png: notice('Highest level reached', 'gold'),
  hero_rune_place_png: place('rune-stone'),
  ...Object.fromEntries(PIECES.map((shape, i) => [`ywmain007_3_${i + 1}_png`, place(shape)])),
  ...Object.fromEntries(PIECES.map((shape, i) => [`ywmain007_3_${i + 1}a_png`, place(shape, '#5a1f6a')])),
  ...Object.fromEntries(PROFESSIONS.map((shape, i) => [`ywtybg016_1${i + 1}_png`, medal('gold', shape, 44)])),
  ...Object.fromEntries([0, 1, 2, 3, 4].map((step) => [`ywtybg044_${step}_png`, wickedGround(step)])),
});

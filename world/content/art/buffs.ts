import { Sketch } from './Sketch';
import { sign } from './signs';

const SIZE = 48;

/** A buff over a fighter's bar: a tile that stands out on any ground, red for what harms him and green for what helps. */
export function buffPicture({ icon, isBad }: { icon: string; isBad?: boolean }): Sketch {
  const [light, dark] = isBad ? ['#e0584a', '#6a1216'] : ['#4ab060', '#124a26'];
  const s = new Sketch(SIZE, SIZE);
  s.box(2, 2, SIZE - 4, SIZE - 4, 10, { fill: s.down(light, dark), stroke: '#141a36', line: 3 });
  sign(s, icon, 8, 8, SIZE - 16, { light: '#ffffff', base: '#fff4dc', dark });
  return s;
}

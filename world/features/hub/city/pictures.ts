/** Pictures that only the city names. They share a sheet, so that it need not wait for a larger one. */
import { night } from '#world/content/art/palette';
import { dyed, sign, signPicture } from '#world/content/art/signs';
import { Sketch } from '#world/content/kit';

/** An offer, which has no other name than the one in its picture. */
function offer(icon: string, name: string): Sketch {
  const s = new Sketch(104, 99);
  sign(s, icon, 27, 7, 50);
  s.text(52, 93, 20, name, { fill: night.deep, stroke: night.deep, line: 4, anchor: 'middle' });
  return s.text(52, 93, 20, name, { fill: '#ffffff', anchor: 'middle' });
}

export const cityPictures = (): Record<string, Sketch> => ({
  // The house of the god-kings, also while their days last.
  ywmain004_1_14_png: signPicture('crown', 64),
  ywmain004_1_14_1_png: signPicture('crown', 64, dyed(4)),
  // The mine when the server has done its task, by the week.
  ywwd436_5_png: signPicture('gold-mine', 64, dyed(4)),
  ywwd436_6_png: signPicture('gold-mine', 64, dyed(3)),
  // Cards for a month and for weeks, funds, and gifts for maps.
  ywwd170_42_png: offer('calendar', 'Monthly'),
  ywwd170_43_png: offer('ticket', 'Weekly'),
  ywwd170_44_png: offer('crested-helmet', 'Heroes'),
  ywwd170_45_png: offer('tied-scroll', 'Scrolls'),
  ywwd170_8_1_png: signPicture('two-coins', 64),
  ywwd170_8_2_png: signPicture('coins', 64),
  ywwd170_8_3_png: signPicture('crown-coin', 64),
});

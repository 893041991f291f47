/** Pictures that only the city names. They share a sheet, so that it need not wait for a larger one. */
import { Sketch } from '#world/content/art/Sketch';
import { caption } from '#world/content/art/scenery';
import { dyed, sign, signPicture } from '#world/content/art/signs';

/** An offer, which has no other name than the one in its picture. */
function offer(icon: string, name: string): Sketch {
  const [s, words] = [new Sketch(104, 98), caption(name)];
  sign(s, icon, 28, 8, 48);
  return s.place(words, (s.width - words.width) / 2, 71);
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

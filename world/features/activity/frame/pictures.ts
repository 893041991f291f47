/** Pictures with text in them, for pages that choose a whole banner by its key. */
import { banner, emblem, letter, lettering, type MoodName, plainScenery, Sketch } from '#world/content/kit';

/** A title without a picture. It begins 30 pixels from the left, as in a `t:Banner`. */
export const headline = (words: string, mood?: MoodName): Sketch =>
  letter(new Sketch(480, 76), words, mood ?? 'gold', { size: 46, x: 30, top: 0, anchor: 'start' });

/**
 * A banner with its title and a line of text on the left. The text is below the upper edge, which is cut off on wide screens. Use it with a
 * `t:ActPage` that has neither `sign` nor `title`.
 */
export function titledBanner(mood: MoodName, sign: string, title: string, text: string): Sketch {
  const picture = banner(mood, sign, 720, 240);
  letter(picture, title, mood, { size: 46, x: 28, top: 40, anchor: 'start' });
  return letter(picture, text, mood, { size: 26, x: 28, top: 104, anchor: 'start' });
}

/** A page of the window that advertises activities at the login. */
export function poster(mood: MoodName, sign: string, title: string, text: string): Sketch {
  const picture = plainScenery(mood, 580, 680).place(emblem(mood, sign), 98, 150, 1.5);
  const write = (words: Sketch, y: number) => picture.place(words, (picture.width - words.width) / 2, y);
  write(lettering(title, 'gold', 62), 44);
  return write(lettering(text, mood, 29), 580);
}

/** Pictures with words in them, for pages that choose a whole banner by its key. */
import { banner, emblem, lettering, type MoodName, type Sketch, scenery } from '#world/content/kit';

/** `lettering` stands in the middle of a generous width; this is about how much of it lies before the first letter. */
export const leadOf = (text: string, size: number) => size * (0.3 + 0.045 * text.length);

/** A banner with its title and a line of words on the left. Use it with a `t:ActPage` that has neither `sign` nor `title`. */
export function titledBanner(mood: MoodName, sign: string, title: string, text: string): Sketch {
  const picture = banner(mood, sign, 720, 240);
  const write = (words: string, size: number, y: number) => picture.place(lettering(words, mood, size), 28 - leadOf(words, size), y);
  write(title, 46, 16);
  return write(text, 26, 86);
}

/** A page of the window that advertises activities. */
export function poster(mood: MoodName, sign: string, title: string, text: string): Sketch {
  const picture = scenery(mood, 580, 680).place(emblem(mood, sign), 98, 150, 1.5);
  const write = (words: Sketch, y: number) => picture.place(words, (picture.width - words.width) / 2, y);
  write(lettering(title, 'gold', 62), 44);
  return write(lettering(text, mood, 29), 580);
}

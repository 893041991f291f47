import { type MoodName, moods } from './moods';
import type { Sketch } from './Sketch';
import { backdrop, banner, emblem, icon, medal, scenery } from './scenery';
import { outline } from './signs';

const MOOD = Object.keys(moods).join('|');
const NAMED = new RegExp(
  `\\b(?:sign_\\w+?_png|(?:icon|medal|emblem)_(?:${MOOD})_\\w+?_png|(?:banner|backdrop|scene)_(?:${MOOD})(?:_\\w+?)?_jpg)`,
  'g',
);

/**
 * The keys in a skin or a row that say by themselves what they show. The build draws them:
 *
 * - `sign_crossed_swords_png`: a sign of the icon set, painted; `icon_frost_crossed_swords_png` in the colour of a mood
 * - `medal_frost_crossed_swords_png`: on a round medal; `emblem_frost_crossed_swords_png`: large, in rays
 * - `banner_frost_jpg`, `banner_frost_crossed_swords_jpg`, `backdrop_frost_jpg`, and `scene_frost_jpg`, which is nearly square
 */
export const namedPicturesIn = (text: string): string[] => text.match(NAMED) ?? [];

export const isSmall = (key: string): boolean => /^(?:sign|icon|medal)_/.test(key);

/** What draws the picture of such a key. A sign that the set lacks is an error at once. */
export function namedPicture(key: string): () => Sketch {
  const [kind, ...words] = key.split('_').slice(0, -1);
  const mood = (kind === 'sign' ? undefined : words.shift()) as MoodName;
  const sign = words.join('-');
  if (sign) outline(sign);
  if (kind === 'backdrop') return () => backdrop(mood);
  if (kind === 'scene') return () => scenery(mood, 720, 580);
  if (kind === 'banner') return () => banner(mood, sign);
  if (kind === 'emblem') return () => emblem(mood, sign);
  return kind === 'medal' ? () => medal(mood, sign) : () => icon(sign, mood);
}

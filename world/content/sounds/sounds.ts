import { readdirSync, readFileSync } from 'node:fs';
import type { ReleaseContent } from '../build/Content';
import { soundEffects } from './effects';
import { play, songs } from './music';
import { toMp3 } from './toMp3';

const FOLDER = 'world/content/sounds';

/** Working a song out takes longer than anything else here, so it is kept as long as nothing in this folder changes. */
export function addSounds(release: ReleaseContent): void {
  const sources = readdirSync(FOLDER).map((file) => readFileSync(`${FOLDER}/${file}`));
  const all = { ...soundEffects, ...Object.fromEntries(Object.entries(songs).map(([name, song]) => [name, () => play(song)])) };
  for (const [name, make] of Object.entries(all))
    release.make(name, `sounds/${name.replace('_mp3', '.mp3')}`, 'sound', [name, ...sources], () => toMp3(make()));
}

import { readFileSync } from 'node:fs';
import type { ReleaseContent } from '../build/Content';
import { filesIn, modulesOf } from '../build/sourcesOf';
import { sources } from '../sources';
import { soundEffects } from './effects';
import { play, songs } from './music';
import { level, type Samples } from './synth';
import { toMp3 } from './toMp3';
import { heroVoices } from './voices';

const FOLDER = 'world/content/sounds';

/** Working a song out takes longer than anything else here, so it is kept as long as nothing in this folder changes. */
export function addSounds(release: ReleaseContent): void {
  const add = (to: ReleaseContent, name: string, make: () => Samples, files: () => Iterable<string>) =>
    to.make(name, `sounds/${name.replace('_mp3', '.mp3')}`, 'sound', {
      ingredients: () => [name, ...[...files()].map((file) => readFileSync(file))],
      make: () => toMp3(level(make())),
      standIn: () => new Uint8Array(1),
    });
  const all = {
    ...soundEffects,
    ...heroVoices,
    ...Object.fromEntries(Object.entries(songs).map(([name, song]) => [name, () => play(song)])),
  };
  for (const [name, make] of Object.entries(all)) add(release, name, make, () => filesIn(FOLDER));
  for (const { file, content } of sources())
    for (const [name, make] of Object.entries(content.sounds ?? {})) add(release.givenIn(file), name, make, () => modulesOf(file));
}

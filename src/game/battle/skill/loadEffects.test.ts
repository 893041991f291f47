/*
 * Checks that `loadEffects` requests just the files of the given skill, each effect's JSON before
 * its picture.
 */
import { expect, it } from 'vitest';
import { resources } from '#platform/resource/ResourceManager';
import { pngOf, serveFiles } from '#platform/resource/testing/serveFiles';
import { loadEffects } from './loadEffects';
import { readSkills } from './testing/content';

const STARFALL = 1005;

it('loads what a skill will show, and nothing of others', async () => {
  readSkills();
  // The third effect is in the manifest but not in this skill's show, so its absence from the
  // result proves that nothing else is fetched.
  const names = ['sk_meteor', 'sk_blast', 'sk_arrow'];
  const files = Object.fromEntries(names.flatMap((name) => [[`${name}_json`, {}] as const, [`${name}_png`, pngOf(8, 8)] as const]));
  resources.addManifest({ items: Object.keys(files).map((name) => ({ name, url: name, type: name.endsWith('png') ? 'image' : 'json' })) });
  loadEffects([STARFALL * 1000 + 1]);
  expect(await serveFiles(files)).toEqual(['sk_meteor_json', 'sk_meteor_png', 'sk_blast_json', 'sk_blast_png']);
});

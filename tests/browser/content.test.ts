import { linkSync, mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { expect, onTestFinished, test } from 'vitest';
import { buildContent, ContentBuild, STORE } from '#world/content/build/buildContent';

const MANIFEST = 'resource/loader.res.json';

test('a page gets its files before a build that was ended is finished', async () => {
  const all = await buildContent();
  const folder = mkdtempSync('.cache/content/half-');
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const drawn = readdirSync(STORE).filter((name) => name.length === 32);
  for (const name of drawn.filter((_, i) => i % 200)) linkSync(join(STORE, name), join(folder, name));

  const content = new ContentBuild(folder);
  content.begin();
  const files = content.files.then((found) => ({ found }));
  const manifest = await Promise.race([content.get(MANIFEST), files]);
  expect([manifest, await content.get('resource/none.webp')]).toEqual([all.get(MANIFEST), undefined]);
  const { found } = await files;
  expect([...found].filter(([path, bytes]) => Buffer.compare(bytes, all.get(path) ?? Buffer.of()))).toEqual([]);
  expect(found.size).toBe(all.size);
});

import { expect, test } from 'vitest';
import { bundleAlone } from './bundle';
import { licencesOf } from './licences';

test('the licences name each package in a script once, with its maker, even if it comes without a text', async () => {
  const { packages } = await bundleAlone('boot', 'src/boot/miniGame.ts');
  const text = licencesOf([...packages, 'node_modules/eruda']);
  expect(text.match(/^## [\w-]+/gm)).toEqual(['## core-js', '## eruda']);
  expect(text).toMatch(/^## core-js .* \(MIT\)\n\nCopyright /m);
  expect(text).toMatch(/^## eruda .* \(MIT\)\n\nBy \w/m);
});

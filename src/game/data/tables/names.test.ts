import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';

const FOLDER = 'src/game/data/tables/';

it('registers every table under its own name', () => {
  const wrong = readdirSync(FOLDER)
    .filter((file) => !file.endsWith('.test.ts'))
    .filter((file) => {
      const name = file.replace('.ts', '');
      const source = readFileSync(FOLDER + file, 'utf8');
      return !source.includes(`\nTBDataMgr.DclIns(${name}, '${name}');`) || !source.includes(`declare static readonly Ins: ${name};`);
    });
  expect(wrong).toEqual([]);
});

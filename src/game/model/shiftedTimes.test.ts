/*
 * Scans the sources under `src/game` line by line and fails with file and line wherever a shifted
 * time stands next to an arithmetic or comparison operator.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';

/** Times for showing a date. The device's summer time makes their differences wrong. */
const SHIFTED =
  /\b(NowRel(Show|Sec)?\b|NowRel2Show\([^)]*\)|ServerDate\b|GetSrvOpenTime\(\)|GetMergeTime\(\)|GetRoleCrtTime\(\)|GetWeekBegTime\(\w*\))/;
/**
 * The name may stand on either side: `NowRel - start` matches the first half, `end - x.NowRel` the
 * second.
 */
const COMPUTED = new RegExp(`${SHIFTED.source}(\\.getTime\\(\\))? ?[-+*/%<>]|[-+*/%<>]=? ([\\w.]+\\.)?${SHIFTED.source}`);

it('nobody computes with times that are shifted for the device', () => {
  const root = new URL('../', import.meta.url);
  const files = readdirSync(root, { recursive: true, encoding: 'utf8' }).filter((file) => /(?<!\.test|TimeSeviceGet)\.ts$/.test(file));
  const places = files.flatMap((file) =>
    readFileSync(new URL(file, root), 'utf8')
      .split('\n')
      .flatMap((line, n) => (COMPUTED.test(line) ? `${file}:${n + 1}: use \`now\` and \`calendar\` of TimeSeviceGet` : [])),
  );
  expect(places).toEqual([]);
});

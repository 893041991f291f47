import { expect, test } from 'vitest';
import { textIdsIn } from './code';

test.each([
  ['strGet(40)', [40]],
  ['errorTip_strFormat(22_000_000, missing)', [22000000]],
  ['const LATER = 510_000_386;\nerrorTip_strGet(LATER);', [510000386]],
  ['strFormat(isFull ? 13 : HALF, percent)\nconst HALF = 14;', [13, 14]],
  ['strGet(TAB_NAMES + page)\nconst TAB_NAMES = 21001100;', []],
])('%s names the texts %j', (source, ids) => expect(textIdsIn(source)).toEqual(ids));

/*
 * Checks how `QueryComment` turns a comment into a list.
 */
import { expect, test } from 'vitest';
import { fillTable } from '../reader/testing/fillTable';
import { s_config } from './s_config';

// A number becomes text before the split; 0 gives no entries.
test.each([
  ['3,1,2', ['3', '1', '2']],
  [40, ['40']],
  ['', []],
  [0, []],
])('the list of a setting whose comment is %j', (sk_comment, list) => {
  fillTable(s_config.Ins, [{ sk_name: 'REWARDS', sk_comment }]);
  expect(s_config.Ins.QueryComment('REWARDS')).toEqual(list);
});

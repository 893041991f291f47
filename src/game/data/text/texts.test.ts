import { beforeEach, expect, it } from 'vitest';
import { ZXComStrPre } from '#core/base/ZXComStrPre';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { seedRandom } from '#platform/random';
import { fillTable } from '../reader/testing/fillTable';
import { ZXComStr } from './ZXComStr';
import { ZXComstrAch } from './ZXComstrAch';

beforeEach(() => {
  ZXComStrPre.Ins.Init('', {
    guistr: [
      [1, 'launcher'],
      [2, 'launcher'],
    ],
  });
  ZXComStr.Ins.Init('guistr_json', {
    guistr: [
      [2, ''],
      [3, '{1} of {0}'],
      [4, 'Recharged once\nrecharges twice'],
      [6, 'six'],
    ],
  });
});

it('falls back on the launcher, and then on the id', () => {
  expect([1, 2, 9].map((id) => ZXComStr.Ins.Get(id))).toEqual(['launcher', '', 'ERROR 9']);
  expect(ZXComStr.Ins.Format(3, '{1}', 5)).toBe('5 of {1}');
});

it('speaks of no payment where the platform has closed it', () => {
  gGameAdp.GetData().mPfClosePay = true;
  expect(ZXComStr.Ins.Get(4)).toBe('Refilled once\nrefills twice');
  expect(ZXComStr.Ins.StrFormatReplace('recharge {0}', 1)).toBe('recharge 1');
});

it('draws among the texts that there are', () => {
  seedRandom(1);
  const drawn = new Set(Array.from({ length: 40 }, () => ZXComStr.Ins.GetRand(2, 7)));
  expect(drawn).toEqual(new Set(['{1} of {0}', 'Recharged once\nrecharges twice', 'six']));
  expect(ZXComStr.Ins.GetRand(7, 9)).toBe('');
});

it('describes achievements', () => {
  fillTable(ZXComstrAch.Ins, [{ sk_id: 1, sk_desc: 'Win {0} fights' }]);
  expect([ZXComstrAch.Ins.strFormat(1, 12), ZXComstrAch.Ins.strFormat(2, 12)]).toEqual(['Win 12 fights', '']);
});

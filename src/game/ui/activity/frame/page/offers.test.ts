import { expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { diamondPackPrice } from '../../specialPacks/DiamondPackPage';
import { fullPrice } from '../../tieredPacks/tiers';
import { fullPriceOfPack } from './offers';

it('rounds full prices down, and shows none for what is free', () => {
  fillTable(s_rmbpackage_lev.Ins, [{ sk_lev_id: 7, sk_rmb: 600 }], 'sk_lev_id');
  expect([fullPrice(80, 20), fullPrice(405, 19), fullPrice(80, 100), fullPriceOfPack(7, 100)]).toEqual(['100', '499', '', '']);
  expect(diamondPackPrice(74, 0)).toEqual({ price: 0, tenths: 0 });
});

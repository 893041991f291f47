/*
 * Compares the hero values that `heroOf` calculates with those of the client's own `CardParam`, so
 * that both sides show the same numbers. Both read the same documents, the server through `Tables`
 * and the client through its shared `CfgJsonResMgr`.
 */
import { expect, it } from 'vitest';
import { CfgJsonResMgr } from '#game/data/reader/CfgJsonResMgr';
import { CardParam } from '#game/ui/common/CardParam';
import { documents } from '../content/tables/documents';
import { heroes } from '../content/tables/heroes';
import { heroOf, maxLevelOf, speedOf } from './heroOf';
import { Tables } from './Tables';

it('gives every hero at every star the values that the client shows in its previews', () => {
  const archive = documents();
  const tables = new Tables(archive);
  // The client's reader must be filled before the first `CardParam`. It gets deep copies, so its
  // changes cannot reach `archive`, and null for a missing table.
  CfgJsonResMgr.Ins.fill((key) => JSON.parse(JSON.stringify(archive[key] ?? null)));
  for (const { sk_card_type: idCardType, sk_star: u32Star } of tables.rows('s_card_star').filter((row) => row.sk_card_type in heroes))
    for (const u8Lev of [1, 21, maxLevelOf(tables, u32Star)]) {
      const hero = heroOf(tables, { idCard: 1, idCardType, u8Lev, u32Star });
      const shown = new CardParam().SetType(idCardType).SetAttr(u8Lev, u32Star);
      // The message names the card and star, because one test covers all combinations.
      expect([hero.nHp, hero.nAtk, hero.nDef, speedOf(hero), hero.nBattlePower], `${idCardType} at star ${u32Star}`).toEqual([
        shown.nHp,
        shown.nAtk,
        shown.nDef,
        shown.nSpe,
        shown.nBattlePower,
      ]);
    }
});

import type { s_camp_gay_item } from '#game/data/tables/s_camp_gay';
import { bondOfCamps } from '#game/ui/formation/bonds/campBonds';
import { strengthened } from '#world/battle/health';
import type { LineUp } from '#world/battle/rules';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { lineUpShares } from '#world/game/lineUps';
import { BONDS, GOD_KING_BONUS } from './bonds';

/** Heroes of the same camps, and god kings, strengthen each other in every fight. */
export const rules = (): Feature => ({ adds: [lineUpShares.add(withBonds)] });

function withBonds({ server: { tables } }: Actor, lineUp: LineUp): LineUp {
  const camps = Object.values(lineUp.fighters).map(({ cardType }) => tables.row('s_card', { sk_id: cardType })?.sk_camp ?? 0);
  const { gayOther, nGodKing } = bondOfCamps(camps, tables.rows<s_camp_gay_item>('s_camp_gay'));
  const bond = BONDS.find(({ id }) => id === gayOther);
  const factor = (percent = 0) => 1 + (percent + nGodKing * GOD_KING_BONUS) / 100;
  return { ...strengthened(lineUp, { attack: factor(bond?.attack), hp: factor(bond?.hp) }), power: lineUp.power };
}

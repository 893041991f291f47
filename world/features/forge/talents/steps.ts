/** The costs of a talent's next quality or star, as they are in a row. */

import type { s_card_talent_item } from '#game/data/tables/s_card_talent';
import { TALENT_COST_TYPE } from '#game/data/tables/s_card_talent_star';
import { ownTalent, removeTalents, type Talent } from '#world/features/hero/talents/talents';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { type Good, take } from '#world/game/goods';

interface Material {
  /** A `TALENT_COST_TYPE`, or the type of a talent. */
  readonly kind: number;
  readonly pos: number;
  readonly quality: number;
  readonly count: number;
}

export interface StepCost {
  readonly row: Readonly<Record<string, number>>;
  readonly price: Good;
  readonly materials: readonly Material[];
}

/** Refuses the request if there is no row for the step. */
export function stepCostOf({ server }: Actor, tableName: string, key: Record<string, number>): StepCost {
  const row = server.tables.row<Record<string, number>>(tableName, key);
  refuseUnless(row, `no further step in ${tableName}`);
  const materials = [1, 2].map((slot) => ({
    kind: row[`sk_cost_type${slot}`],
    pos: row[`sk_cost_talent_type${slot}`],
    quality: row[`sk_cost_quality${slot}`],
    count: row[`sk_cost_num${slot}`],
  }));
  return { row, price: { itemType: row.sk_item_type1, amount: row.sk_item_num1 }, materials: materials.filter(({ kind }) => kind) };
}

/** Takes the item and the materials. `ids` are in the order of the material slots. */
export function payStep(actor: Actor, target: Talent, { price, materials }: StepCost, ids: readonly number[]): void {
  const wanted = materials.flatMap((material) => Array<Material>(material.count).fill(material));
  refuseUnless(wanted.length && wanted.length === ids.length && !ids.includes(target.idTalent), 'not the materials of this step');
  for (const [i, id] of ids.entries())
    refuseUnless(fits(actor, ownTalent(actor, id), wanted[i], target), `talent ${id} is no material here`);
  removeTalents(actor, ids);
  take(actor, [price]);
}

function fits({ server }: Actor, { nType, u8Quality, u8Star, u16Lev }: Talent, { kind, pos, quality }: Material, target: Talent): boolean {
  if (u8Quality !== quality || u8Star || u16Lev) return false;
  if (kind === TALENT_COST_TYPE.eTCT_TALENT_QUALITY) return true;
  if (kind === TALENT_COST_TYPE.eTCT_TALENT_TYPE)
    return server.tables.row<s_card_talent_item>('s_card_talent', { sk_id: nType })?.sk_type === pos;
  return nType === (kind === TALENT_COST_TYPE.eTCT_SELF_TALENT_TYPEID ? target.nType : kind);
}

import type { s_eudemon_item } from '#game/data/tables/s_eudemon';
import { ATTRIBUTE_FIELDS } from '#game/ui/eudemon/store/traits';
import type { RecordOf } from '#wire/layout';
import type { eudemon } from '#wire/MsgT7VQ2';
import type { FightingEudemon } from '#world/battle/rules';
import type { Actor } from './Actor';
import { playerPart } from './parts';
import type { Tables } from './Tables';

export type Eudemon = Partial<RecordOf<typeof eudemon>> & { readonly idEudemon: number; nType: number };

/** A player's eudemons by id. A formation's `posEudemon` contains the ids of those that fight with it. */
export const eudemonsOf = playerPart('eudemons', (): Record<number, Eudemon> => ({}));

/** Adds a eudemon whose five values are all `value`. The client is not told. */
export function addPlainEudemon({ player, server, now }: Actor, nType: number, value: number): Eudemon {
  const values = { u32Strngth: value, u32Mana: value, u32Guard: value, u32Recover: value, u32Dexterity: value };
  const added = { idEudemon: server.newId(), nType, u8PassiveLev: 1, u8PowerLev: 1, ...values, u32Score: 5 * value, u32Time: now };
  eudemonsOf.of(player)[added.idEudemon] = added;
  return added;
}

/** The five values of a eudemon with what it has gained by awakening and the like, in the order of `ATTRIBUTES`. */
export const valuesOf = (eudemon: Eudemon): number[] =>
  ATTRIBUTE_FIELDS.map(({ base, awakened }) => Math.floor(((eudemon[base] ?? 0) * (10_000 + (eudemon[awakened] ?? 0))) / 10_000));

/**
 * A eudemon as a fighter. It uses its power skill. Its attack is the mean of its strength and its mana, and a tenth more for each level of the
 * skill. Undefined if the table does not have its type.
 */
export function fightingEudemonOf(tables: Tables, one: Eudemon): FightingEudemon | undefined {
  const row = tables.row<s_eudemon_item>('s_eudemon', { sk_id: one.nType });
  if (!row) return undefined;
  const { nType: type, szName, u16ToptenzPos } = one;
  const [u32Strngth, u32Mana, u32Guard, u32Recover, u32Dexterity] = valuesOf(one);
  const lev = one.u8PowerLev || 1;
  const base = {
    u32BaseStrngth: one.u32Strngth,
    u32BaseMana: one.u32Mana,
    u32BaseGuard: one.u32Guard,
    u32BaseRecover: one.u32Recover,
    u32BaseDexterity: one.u32Dexterity,
  };
  const skins = { nSkin: one.bIsSetAwakeSkin, nEvolutionSkin: one.u32EvolutionMagicId };
  return {
    type,
    lev,
    attack: Math.max(1, Math.ceil(((u32Strngth + u32Mana) * (9 + lev)) / 20)),
    skill: row.sk_power_skill * 1000 + lev,
    points: row.sk_skill_point || 1,
    details: { u32Strngth, u32Mana, u32Guard, u32Recover, u32Dexterity, ...base, szName, u16ToptenzPos, ...skins },
  };
}

import type { s_eudemon_item } from '#game/data/tables/s_eudemon';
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

/**
 * A eudemon as a fighter. It uses its power skill, and its attack is the mean of its strength and its mana. Undefined if the table does not
 * have its type.
 */
export function fightingEudemonOf(tables: Tables, one: Eudemon): FightingEudemon | undefined {
  const row = tables.row<s_eudemon_item>('s_eudemon', { sk_id: one.nType });
  if (!row) return undefined;
  const { nType: type, u32Strngth = 0, u32Mana = 0, u32Guard, u32Recover, u32Dexterity, szName, u16ToptenzPos } = one;
  const lev = one.u8PowerLev || 1;
  return {
    type,
    lev,
    attack: Math.max(1, Math.ceil((u32Strngth + u32Mana) / 2)),
    skill: row.sk_power_skill * 1000 + lev,
    points: row.sk_skill_point || 1,
    details: { u32Strngth, u32Mana, u32Guard, u32Recover, u32Dexterity, szName, u16ToptenzPos },
  };
}

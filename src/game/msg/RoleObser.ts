import { NumberedBus } from '#core/host/Observer';
import type { RoleObserData } from '#game/battle/role/RoleObserData';

/** Events of the roles in a battle. All of them bring the same record, so listeners have to read it at once and must not keep it. */
export class RoleObser extends NumberedBus {
  declare static readonly events: Record<number, RoleObserData>;
}

export const RoleEvt = {
  skillDone: 12, // An active skill has ended
  died: 13,
  mpChanged: 14,
  hpChanged: 15,
} as const;

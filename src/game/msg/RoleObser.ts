import { NumberedBus } from '#core/host/Observer';

/** What happens to the roles of a battle. All events bring the same record along; listeners read it at once and do not keep it. */
export class RoleObser extends NumberedBus {}

export const RoleEvt = {
  skillDone: 12, // An active skill was cast to its end
  died: 13,
  mpChanged: 14,
  hpChanged: 15,
} as const;

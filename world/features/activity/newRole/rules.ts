import { AchieveType } from '#wire/AchieveType';
import type { Feature } from '#world/game/Feature';
import { renewLoginGift } from '../packs/selling';
import { WHOLE_EVENT } from './activities';

/** The days of a new role's recharge event follow their deeds by themselves. Its login gift comes back each midnight. */
export const rules = (): Feature => ({ newDay: (actor) => renewLoginGift(actor, WHOLE_EVENT, AchieveType.newRoleLogin) });

import { AchieveType } from '#wire/AchieveType';
import type { Feature } from '#world/game/Feature';
import { renewLoginGift } from '../packs/selling';
import { WHOLE_EVENT } from './activities';

/** The recharge event for new roles. The calendar counts its days by itself. The login gift can be claimed again each day. */
export const rules = (): Feature => ({ newDay: (actor) => renewLoginGift(actor, WHOLE_EVENT, AchieveType.newRoleLogin) });

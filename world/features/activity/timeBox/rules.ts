import { Act } from '#wire/Act';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import type { Feature } from '#world/game/Feature';
import { give } from '#world/game/goods';
import { incomeOf } from '#world/game/income';
import { actHooks } from '../frame/server';
import { HOURS } from './activities';

/** The time box gives the player's idle income of some hours. */
export const rules = (): Feature => ({ adds: [actHooks.add(Act.timeBox, { claimed: giveIncome })] });

const giveIncome = (actor: Actor): void =>
  give(actor, incomeOf(actor, 60 * HOURS, [Item.teamExperience, Item.gold, Item.heroExperience, Item.information]), GainGroup.offlineBox);

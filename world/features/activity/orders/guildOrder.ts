/** The guild order. Work for the guild counts for a week. Its two tracks of rewards can be bought only on the Monday. */

import type { s_guild_fight_order_item } from '#game/data/tables/s_guild_fight_order';
import type { s_guild_fight_order_task_item } from '#game/data/tables/s_guild_fight_order_task';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import type { Actor } from '#world/game/Actor';
import type { Deed } from '#world/game/deeds';
import { refuseUnless } from '#world/game/Feature';
import { addToAttribute, attributeOf, clearAttributes, take } from '#world/game/goods';
import { type ActHooks, isRunning, running, setUserRecord, userRecordOf } from '../frame/server';
import { claimStep, type Track } from '../ladder/claims';
import { GUILD_WEEK } from './activities';

const RECORD = UserRecord.guildFightOrder;
const UNLOCKED = 1;
const ELITE_TAKEN = 2;
const ADVANCE_TAKEN = 3;
/** The bits of the tracks that the player has bought. */
const [ELITE, ADVANCE] = [1, 2];

const POINTS: Readonly<Partial<Record<Deed, number>>> = { guildBuild: 20, guildHelp: 10, guildRedPackageTaken: 5 };

const tasksOf = ({ server }: Actor) => server.tables.rows<s_guild_fight_order_task_item>('s_guild_fight_order_task');
const unlockedOf = (actor: Actor) => userRecordOf(actor, RECORD)[UNLOCKED];
const unlock = (actor: Actor, track: number) => setUserRecord(actor, RECORD, { [UNLOCKED]: unlockedOf(actor) | track });

export const guildOrderHooks: ActHooks = {
  begins: (actor) => clearAttributes(actor, Attr.guildOrderPoints),
  mayBuy: (actor, { day }) => day === 1 && unlockedOf(actor) === ELITE,
  bought: (actor) => unlock(actor, ADVANCE),
  leftovers: (actor) =>
    (unlockedOf(actor) ? tasksOf(actor) : []).map(({ sk_id: taskId }) => claimOfGuildOrder.bind(null, actor, { taskId })),
};

export function countGuildWork(actor: Actor, deed: Deed, times: number): void {
  const points = POINTS[deed];
  if (points && isRunning(actor, GUILD_WEEK)) addToAttribute(actor, Attr.guildOrderPoints, points * times);
}

export function activateElite(actor: Actor): void {
  refuseUnless(running(actor, GUILD_WEEK).day === 1 && !(unlockedOf(actor) & ELITE), 'the elite track is not on sale');
  const [{ sk_active_emoney }] = actor.server.tables.rows<s_guild_fight_order_item>('s_guild_fight_order');
  take(actor, [{ itemType: Item.diamonds, amount: sk_active_emoney }]);
  unlock(actor, ELITE);
}

export function claimOfGuildOrder(actor: Actor, { taskId }: { taskId: number }): void {
  running(actor, GUILD_WEEK);
  const own = userRecordOf(actor, RECORD);
  const tracks: Track<s_guild_fight_order_task_item>[] = [
    { isOpen: !!(own[UNLOCKED] & ELITE), taken: own[ELITE_TAKEN], giftOf: (task) => task.sk_elite_gift },
    { isOpen: !!(own[UNLOCKED] & ADVANCE), taken: own[ADVANCE_TAKEN], giftOf: (task) => task.sk_advance_gift },
  ];
  const tasks = tasksOf(actor);
  const [elite, advance] = claimStep(actor, { tasks, progress: attributeOf(actor.player, Attr.guildOrderPoints), tracks }, taskId);
  setUserRecord(actor, RECORD, { [ELITE_TAKEN]: elite, [ADVANCE_TAKEN]: advance });
}

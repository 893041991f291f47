import type { s_super_flop_award_item } from '#game/data/tables/s_super_flop_award';
import type { s_super_flop_lottery_item } from '#game/data/tables/s_super_flop_lottery';
import { CARDS, isGroupOfRound } from '#game/ui/activity/superFlop/flopRounds';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { weekdayOf } from '#world/game/calendar';
import { diceOf } from '#world/game/dice';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { attributeOf, give, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { SMALL_AWARDS } from './content';

const faceDown = (): number[] => Array(CARDS).fill(0);
const newWeek = () => ({ u32Group: 0, u32Num: 0, round: 0, u32Awards: faceDown(), wins: {} as Record<number, number> });
const flops = playerPart('activity/superFlop', newWeek);

/** The attributes for the unlock types of these groups. */
const UNLOCKS: Readonly<Record<number, number>> = { 1: Attr.highestMap, 4: Attr.vipLevel };

/** The super flop. A round ends when its grand prize is found. Its cards stay visible until the player chooses the next group. */
export const rules = (): Feature => ({
  atLogin(actor) {
    const { wins, u32Group, round } = flops.of(actor.player);
    if (!u32Group && !round) return;
    actor.send(
      wire.parseUserSuperFlopGroupList,
      Object.entries(wins).map(([group, count]) => ({ group: Number(group), count })),
    );
    tell(actor);
  },
  newWeek: ({ player }) => void Object.assign(flops.of(player), newWeek()),
  answers: [answer(wire.CreateUserSelectSuperFlopGroupReq, chooseGroup, tell), answer(wire.CreateUserSuperFlopReq, flip, tell)],
});

function tell(actor: Actor): void {
  actor.send(wire.parseUserSuperFlopAwardInfo, { u32Stage: 0, ...flops.of(actor.player) });
}

const hasBegun = ({ server, now }: Actor) => weekdayOf(now) >= server.tables.setting('SUPER_FLOP_LOTTER_OPEN_BEGIN_DAY');
const groupRow = ({ server }: Actor, sk_id: number) => server.tables.row<s_super_flop_lottery_item>('s_super_flop_lottery', { sk_id });

function chooseGroup(actor: Actor, { group }: { group: number }): void {
  const own = flops.of(actor.player);
  const row = groupRow(actor, group);
  refuseUnless(hasBegun(actor) && weekdayOf(actor.now) <= actor.server.tables.setting('SUPER_FLOP_LOTTER_OPEN_END_DAY'), 'no flop today');
  refuseUnless(row && !own.u32Num && isGroupOfRound(group, own.round + 1), `group ${group} is not offered`);
  refuseUnless((own.wins[group] ?? 0) < row.sk_max_num, `group ${group} is used up`);
  refuseUnless(attributeOf(actor.player, UNLOCKS[row.sk_unlock_type]) >= row.sk_unlock_val, `group ${group} is locked`);
  Object.assign(own, { u32Group: group, u32Awards: faceDown() });
  tell(actor);
}

function flip(actor: Actor, { pos }: { pos: number }): void {
  const { tables } = actor.server;
  const own = flops.of(actor.player);
  const group = groupRow(actor, own.u32Group);
  refuseUnless(hasBegun(actor) && group && own.u32Awards[pos] === 0, `card ${pos} cannot be flipped`);
  take(actor, [{ itemType: Item.flopCoin, amount: tables.setting('SUPER_FLOP_COST_ITEM_NUM') }]);
  const dice = diceOf(actor, 'super flop');
  const isGrand = dice.between(1, CARDS - own.u32Num) === 1;
  own.u32Awards[pos] = isGrand ? group.sk_award_id : dice.between(1, SMALL_AWARDS.length);
  own.u32Num++;
  const award = tables.row<s_super_flop_award_item>('s_super_flop_award', { sk_id: own.u32Awards[pos] });
  refuseUnless(award, 'the card has no award');
  give(actor, [{ itemType: award.sk_item_type, amount: award.sk_item_num }], GainGroup.superFlop);
  if (isGrand) endRound(actor);
  tell(actor);
}

function endRound(actor: Actor): void {
  const own = flops.of(actor.player);
  const { u32Group: group } = own;
  own.wins[group] = (own.wins[group] ?? 0) + 1;
  Object.assign(own, { u32Group: 0, u32Num: 0, round: own.round + 1 });
  actor.send(wire.parseUserSuperFlopGroupInfo, { group, count: own.wins[group] });
}

import type { s_month_sign_award_item } from '#game/data/tables/s_month_sign_award';
import { BitSet, BitTest } from '#game/model/bits';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { parseSignInfo } from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import { attributeOf, give, packageOf, setAttribute } from '#world/game/goods';
import { playerPart } from '#world/game/parts';

/** The record that the month sign-in and the search sign-in share. */
export const signRecord = playerPart('activity/signIn', () => ({
  monthSignDay: 0,
  receiveIdx: 0,
  searchSignBeginDate: 0,
  searchSignDays: 0,
  searchSignRecvDays: 0,
  searchSignPhaseAward: 0,
}));

export const tellSignIn = (actor: Actor): void => actor.send(parseSignInfo, signRecord.of(actor.player));

/** `bit` is a value of `PlayerFlag`. */
export const hasFlag = ({ player }: Actor, bit: number): boolean => BitTest(attributeOf(player, Attr.flags), bit);
export const setFlag = (actor: Actor, bit: number, on: boolean): void =>
  setAttribute(actor, Attr.flags, BitSet(attributeOf(actor.player, Attr.flags), bit, on) >>> 0);

/**
 * Gives the award for `asked` signs. `claimed` is the last award that was claimed, and `reached` the player's number of signs. The awards
 * between the last one and this one are given too, as the record would not remember them.
 */
export function paySignAwards(actor: Actor, month: number, signs: { claimed: number; reached: number; asked: number }): void {
  const due = actor.server.tables
    .rows<s_month_sign_award_item>('s_month_sign_award')
    .filter(({ sk_month, sk_sign_count: count }) => sk_month === month && count > signs.claimed && count <= signs.asked);
  refuseUnless(signs.asked <= signs.reached && due.at(-1)?.sk_sign_count === signs.asked, `no award for ${signs.asked} signs is due`);
  const gifts = due.flatMap(({ sk_package_id }) => packageOf(actor.server, sk_package_id));
  give(actor, gifts, GainGroup.monthSign);
}

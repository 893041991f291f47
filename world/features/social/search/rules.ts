import { WX_SEARCH_MONTH_SIGN_MON as sk_month } from '#game/data/bases/SignMonths';
import type { s_month_sign_gift_item } from '#game/data/tables/s_month_sign_gift';
import { DAY_S } from '#platform/time/durations';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import { PlayerFlag } from '#wire/PlayerFlag';
import { hasFlag, paySignAwards, setFlag, signRecord, tellSignIn } from '#world/features/activity/monthSignIn/signIn';
import type { Actor } from '#world/game/Actor';
import { dayNumber, packedDate } from '#world/game/calendar';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { give, packageOf, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';

const { searchSigned, searchReSignOver } = PlayerFlag;

/** The time of the player's first sign-in. */
const start = playerPart('social/search', () => ({ at: 0 }));

/** The search sign-in: players can sign in once a day, and once more for diamonds if they have missed a day since the first. */
export const rules = (): Feature => ({
  upToDate({ player, server, now }) {
    const days = server.tables.rows<s_month_sign_gift_item>('s_month_sign_gift').filter((row) => row.sk_month === sk_month).length;
    const signed = { searchSignDays: days, searchSignRecvDays: days, searchSignPhaseAward: days };
    start.of(player).at = now - days * DAY_S;
    Object.assign(signRecord.of(player), { ...signed, searchSignBeginDate: packedDate(start.of(player).at) });
  },
  newDay(actor) {
    for (const bit of [searchSigned, searchReSignOver]) if (hasFlag(actor, bit)) setFlag(actor, bit, false);
  },
  answers: [
    answer(wire.CreateSearchSign_SignReq, sign, tellSignIn),
    answer(wire.CreateSearchSign_SignBackReq, reSign, tellSignIn),
    answer(wire.CreateSearchSign_RecvGiftReq, claimDay, tellSignIn),
    answer(wire.CreateSearchSign_RecvPhaseAward, (session, { signCount }) => claimAwards(session, signCount), tellSignIn),
  ],
});

const rowOfDay = ({ server }: Actor, sk_day: number) =>
  server.tables.row<s_month_sign_gift_item>('s_month_sign_gift', { sk_month, sk_day });

function sign(actor: Actor): void {
  start.of(actor.player).at ||= actor.now;
  signRecord.of(actor.player).searchSignBeginDate ||= packedDate(actor.now);
  addSign(actor, searchSigned);
}

function reSign(actor: Actor): void {
  const daysBegun = dayNumber(start.of(actor.player).at, actor.now);
  refuseUnless(hasFlag(actor, searchSigned) && signRecord.of(actor.player).searchSignDays < daysBegun, 'no day was missed');
  take(actor, [{ itemType: Item.diamonds, amount: Number(actor.server.tables.setting('SEARCH_RESIGN_COST_EMONEY')) }]);
  addSign(actor, searchReSignOver);
}

/** Adds a signed day. The flag `bit` marks that this was done today. */
function addSign(actor: Actor, bit: number): void {
  const day = ++signRecord.of(actor.player).searchSignDays;
  refuseUnless(rowOfDay(actor, day) && !hasFlag(actor, bit), `day ${day} cannot be signed today`);
  setFlag(actor, bit, true);
  tellSignIn(actor);
}

/** Gives the gift of the earliest unclaimed day. */
function claimDay(actor: Actor): void {
  const record = signRecord.of(actor.player);
  const row = rowOfDay(actor, ++record.searchSignRecvDays);
  refuseUnless(row && row.sk_day <= record.searchSignDays, 'no gift waits');
  give(actor, packageOf(actor.server, row.sk_package_id), GainGroup.monthSign);
  tellSignIn(actor);
}

function claimAwards(actor: Actor, signCount: number): void {
  const record = signRecord.of(actor.player);
  paySignAwards(actor, sk_month, { claimed: record.searchSignPhaseAward, reached: record.searchSignRecvDays, asked: signCount });
  record.searchSignPhaseAward = signCount;
  tellSignIn(actor);
}

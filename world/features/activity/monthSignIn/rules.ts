import type { s_month_sign_award_item } from '#game/data/tables/s_month_sign_award';
import type { s_month_sign_gift_item } from '#game/data/tables/s_month_sign_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BitSet, BitTest } from '#game/model/bits';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { CreateMonthSignGiftReceiveReq, CreateMonthSignGiftReq } from '#wire/MsgVD';
import { PlayerFlag } from '#wire/PlayerFlag';
import { Counter } from '#world/content/tables/goals';
import type { Actor } from '#world/game/Actor';
import { dateOf } from '#world/game/calendar';
import { countDeed } from '#world/game/deeds';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { progressOf } from '#world/game/goals';
import { attributeOf, give, packageOf, setAttribute } from '#world/game/goods';
import { ANY_MONTH } from './content';
import { signRecord, tellSignIn } from './signIn';

const { monthSigned, monthSignExtra, monthReSigned, monthReSignExtra } = PlayerFlag;

/** The month sign-in. After a recharge, a sign or a re-sign of the same day pays once more. */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    signRecord.of(actor.player).monthSignDay = Math.max(0, dateOf(actor.now).day - 2);
  },
  atLogin: tellSignIn,
  newDay(actor) {
    for (const bit of [monthSigned, monthSignExtra, monthReSigned, monthReSignExtra]) if (has(actor, bit)) mark(actor, bit, false);
    if (dateOf(actor.now).day === 1) Object.assign(signRecord.of(actor.player), { monthSignDay: 0, receiveIdx: 0 });
    tellSignIn(actor);
  },
  answers: [
    answer(CreateMonthSignGiftReq, (session, { resign }) => (resign ? reSign(session) : sign(session)), tellSignIn),
    answer(CreateMonthSignGiftReceiveReq, (session, { signCount }) => claimAwards(session, signCount), tellSignIn),
  ],
});

const has = ({ player }: Actor, bit: number): boolean => BitTest(attributeOf(player, Attr.flags), bit);
const mark = (actor: Actor, bit: number, on = true): void =>
  setAttribute(actor, Attr.flags, BitSet(attributeOf(actor.player, Attr.flags), bit, on) >>> 0);
const rechargedToday = ({ player }: Actor): number => attributeOf(player, Attr.rechargedToday);

function sign(actor: Actor): void {
  const record = signRecord.of(actor.player);
  if (has(actor, monthSigned)) {
    refuseUnless(rechargedToday(actor) > ZX_GLOBAL.SiGN_GETMORE_RMB, 'the extra reward takes a recharge');
    payDay(actor, record.monthSignDay - Number(has(actor, monthReSigned)), monthSignExtra);
    return;
  }
  payDay(actor, ++record.monthSignDay, monthSigned);
  countDeed(actor, 'signedIn');
}

function reSign(actor: Actor): void {
  const record = signRecord.of(actor.player);
  if (has(actor, monthReSigned)) {
    refuseUnless(rechargedToday(actor) >= ZX_GLOBAL.RESiGN_GETMORE_RMB, 'the extra reward takes a higher recharge');
    payDay(actor, record.monthSignDay, monthReSignExtra);
    return;
  }
  refuseUnless(has(actor, monthSigned) && record.monthSignDay < dateOf(actor.now).day, 'no day was missed');
  refuseUnless(progressOf(actor, Counter.dailyPoints).now >= ZX_GLOBAL.GetDailyMaxVal(), 'the daily points are not full');
  payDay(actor, ++record.monthSignDay, monthReSigned);
}

/** `bit` remembers for the day that this was paid. */
function payDay(actor: Actor, sk_day: number, bit: number): void {
  const row = actor.server.tables.row<s_month_sign_gift_item>('s_month_sign_gift', { sk_month: ANY_MONTH, sk_day });
  refuseUnless(row && !has(actor, bit), `sign ${sk_day} is paid already`);
  mark(actor, bit);
  give(actor, packageOf(actor.server, row.sk_package_id), GainGroup.monthSign);
  tellSignIn(actor);
}

/** The record only knows the last award that was claimed, so those before it come along. */
function claimAwards(actor: Actor, signCount: number): void {
  const record = signRecord.of(actor.player);
  const due = actor.server.tables
    .rows<s_month_sign_award_item>('s_month_sign_award')
    .filter(({ sk_month, sk_sign_count: count }) => sk_month === ANY_MONTH && count > record.receiveIdx && count <= signCount);
  refuseUnless(signCount <= record.monthSignDay && due.at(-1)?.sk_sign_count === signCount, `no award for ${signCount} signs is due`);
  record.receiveIdx = signCount;
  const gifts = due.flatMap(({ sk_package_id }) => packageOf(actor.server, sk_package_id));
  give(actor, gifts, GainGroup.monthSign);
  tellSignIn(actor);
}

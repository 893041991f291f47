import type { s_month_sign_gift_item } from '#game/data/tables/s_month_sign_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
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
import { attributeOf, give, packageOf } from '#world/game/goods';
import { type Leftover, leftovers } from '#world/game/leftovers';
import { ANY_MONTH } from './content';
import { hasFlag, paySignAwards, setFlag, signRecord, tellSignIn } from './signIn';

const { monthSigned, monthSignExtra, monthReSigned, monthReSignExtra } = PlayerFlag;

/** The month sign-in. After a recharge on the same day, the reward of a sign-in or re-sign can be claimed once more. */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    signRecord.of(actor.player).monthSignDay = Math.max(0, dateOf(actor.now).day - 2);
  },
  atLogin: tellSignIn,
  newDay(actor) {
    for (const bit of [monthSigned, monthSignExtra, monthReSigned, monthReSignExtra]) if (hasFlag(actor, bit)) setFlag(actor, bit, false);
    if (dateOf(actor.now).day === 1) Object.assign(signRecord.of(actor.player), { monthSignDay: 0, receiveIdx: 0 });
    tellSignIn(actor);
  },
  adds: [leftovers.add(leftSigns)],
  answers: [
    answer(CreateMonthSignGiftReq, (session, { resign }) => (resign ? reSign(session) : sign(session)), tellSignIn),
    answer(CreateMonthSignGiftReceiveReq, (session, { signCount }) => claimAwards(session, signCount), tellSignIn),
  ],
});

const rechargedToday = ({ player }: Actor): number => attributeOf(player, Attr.rechargedToday);

function sign(actor: Actor): void {
  const record = signRecord.of(actor.player);
  if (hasFlag(actor, monthSigned)) {
    refuseUnless(rechargedToday(actor) > ZX_GLOBAL.SiGN_GETMORE_RMB, 'the extra reward takes a recharge');
    payDay(actor, record.monthSignDay - Number(hasFlag(actor, monthReSigned)), monthSignExtra);
    return;
  }
  payDay(actor, ++record.monthSignDay, monthSigned);
  countDeed(actor, 'signedIn');
}

function reSign(actor: Actor): void {
  const record = signRecord.of(actor.player);
  if (hasFlag(actor, monthReSigned)) {
    refuseUnless(rechargedToday(actor) >= ZX_GLOBAL.RESiGN_GETMORE_RMB, 'the extra reward takes a higher recharge');
    payDay(actor, record.monthSignDay, monthReSignExtra);
    return;
  }
  refuseUnless(hasFlag(actor, monthSigned) && record.monthSignDay < dateOf(actor.now).day, 'no day was missed');
  refuseUnless(progressOf(actor, Counter.dailyPoints).now >= ZX_GLOBAL.GetDailyMaxVal(), 'the daily points are not full');
  payDay(actor, ++record.monthSignDay, monthReSigned);
}

/** Gives the reward of a signed day. The flag `bit` marks that this was done today. */
function payDay(actor: Actor, sk_day: number, bit: number): void {
  const row = actor.server.tables.row<s_month_sign_gift_item>('s_month_sign_gift', { sk_month: ANY_MONTH, sk_day });
  refuseUnless(row && !hasFlag(actor, bit), `sign ${sk_day} is paid already`);
  setFlag(actor, bit, true);
  give(actor, packageOf(actor.server, row.sk_package_id), GainGroup.monthSign);
  tellSignIn(actor);
}

/** A day that was not signed lapses. The extra rewards of a recharge belong to its day, and the awards for many signs to the month. */
function* leftSigns(actor: Actor): Generator<Leftover> {
  const title = 'Sign-in';
  if (rechargedToday(actor) && hasFlag(actor, monthSigned)) yield { title, claims: [() => sign(actor)] };
  if (rechargedToday(actor) && hasFlag(actor, monthReSigned)) yield { title, claims: [() => reSign(actor)] };
  const { monthSignDay } = signRecord.of(actor.player);
  if (dateOf(actor.now + 1).day === 1)
    yield { title, claims: Array.from({ length: monthSignDay }, (_, i) => () => claimAwards(actor, i + 1)) };
}

function claimAwards(actor: Actor, signCount: number): void {
  const record = signRecord.of(actor.player);
  paySignAwards(actor, ANY_MONTH, { claimed: record.receiveIdx, reached: record.monthSignDay, asked: signCount });
  record.receiveIdx = signCount;
  tellSignIn(actor);
}

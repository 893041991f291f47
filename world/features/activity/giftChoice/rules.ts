import type { s_diy_gift_group_item } from '#game/data/tables/s_diy_gift_group';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf } from '#world/game/goods';
import { progressIn } from '../../pve/progress/progress';
import { runOf } from '../frame/server';
import { choiceOf, choices, giftOf } from './choices';

const GROWTH_VIP = 1;
const TRIAL_FLOOR = 2;
const MAPS_A_MODE = 100_000;

/** Stores the rewards that players choose. The activities give them with `chosenGood`. */
export const rules = (): Feature => ({
  atLogin: (session) => session.send(wire.parseActDIYGiftInfoList, choices.of(session.player).all),
  answers: [answerOk(wire.ActDIYGiftSelectReq, wire.OnActDIYGiftSelectRet, choose)],
});

function choose(actor: Actor, { actId, idGift, itemGroup }: RequestOf<typeof wire.ActDIYGiftSelectReq>): void {
  refuseUnless(runOf(actor, actId), `activity ${actId} is not open`);
  const gift = giftOf(actor, actId, idGift);
  const row = gift && choiceOf(actor, gift, itemGroup);
  refuseUnless(row && isUnlocked(actor, row), `choice ${itemGroup} of gift ${idGift} is not to be had`);
  const own = choices.of(actor.player);
  const choice = { ActType: actId, idGift, ItemGroup: itemGroup };
  own.all = [...own.all.filter((one) => one.ActType !== actId || one.idGift !== idGift), choice];
  actor.send(wire.parseActDIYGiftInfo, choice);
}

function isUnlocked(actor: Actor, { sk_cond_type, sk_cond_val }: s_diy_gift_group_item): boolean {
  if (sk_cond_type === GROWTH_VIP) return attributeOf(actor.player, Attr.growthVipLevel) >= sk_cond_val;
  return sk_cond_type !== TRIAL_FLOOR || (progressIn(actor, MapType.trialTower).passed % MAPS_A_MODE) + 1 >= sk_cond_val;
}

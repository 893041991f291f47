/** The visitors of the city: one gives presents, another one can be fought. The id of a visitor is also the number of his place. */

import { errorTip_strGet } from '#core/base/tips';
import type { Numbered } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import { s_config } from '#game/data/tables/s_config';
import { s_hero_npc_gift } from '#game/data/tables/s_hero_npc_gift';
import { s_hero_trial } from '#game/data/tables/s_hero_trial';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { ZxActNpcGiftMgr } from '#game/ui/activity/npcGifts/ZxActNpcGiftMgr';
import { ZxHeroNpcMgr } from '#game/ui/activity/npcGifts/ZxHeroNpcMgr';
import { HERO_TRIAL } from '#game/ui/activity/yearBoss/yearBosses';
import type { Group } from '#platform/ui/Group';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';

type Places = Numbered<Group, Group | undefined>;

const HAS_ENOUGH = 440000652;
const HAS_NO_MORE = 440000653;
const IS_BEATEN = 440000696;
const NO_MORE_FIGHTS = 440000695;

const asking = new ClaimGuard(Evt.npcGiftChanged);

function show(places: Places, id: number, figure: string | undefined): void {
  for (const place of places) visible(place, false);
  const place = places[id];
  if (!place || !figure) return;
  visible(place, true);
  UIEffect.DelSeqAni(place);
  UIEffect.AddEffectFront(place, tmpEft.get().SetEft(figure).SetAction('d_show'));
}

/** Returns the text that says why the player gets no more presents; 0 if he does. The daily limit is checked first. */
function giftRefusal(given: number): number {
  const taken = ZXComAttrMgr.Ins.Query(Attr.npcGiftsTaken, 0, 1);
  if (taken >= s_config.Ins.QueryVal('NPC_PERSON_DAY_NUM')) return HAS_ENOUGH;
  return given >= s_config.Ins.QueryVal('NPC_ONE_GIFT_NUM') ? HAS_NO_MORE : 0;
}

export function showGiver(places: Places): void {
  const npc = ZxActNpcGiftMgr.Ins.GetNpcInfo();
  const isHere = npc && FuncOpen(Func.giftNpc) && !giftRefusal(npc.u32RecvNum);
  show(places, npc?.u32NpcId ?? 0, isHere ? s_hero_npc_gift.Ins.Query(npc.u32NpcId)?.sk_npc : undefined);
}

export function askForGift(): void {
  const npc = ZxActNpcGiftMgr.Ins.GetNpcInfo();
  if (!npc) return;
  const refusal = giftRefusal(npc.u32RecvNum);
  if (refusal) errorTip_strGet(refusal);
  else asking.send(Msgh5new.ActNpcClickReq());
}

export function showFighter(places: Places): void {
  const npc = ZxHeroNpcMgr.Ins.GetNpcInfo();
  show(places, npc?.u32NpcId ?? 0, npc && !npc.u32IsKill ? s_hero_trial.Ins.Query(npc.u32NpcId)?.sk_npc : undefined);
}

export function fightVisitor(): void {
  const npc = ZxHeroNpcMgr.Ins.GetNpcInfo();
  const trial = ActInfoMgr.Ins.QueryActInfo(HERO_TRIAL);
  if (!npc || !trial) return;
  if (npc.u32IsKill) errorTip_strGet(IS_BEATEN);
  else if (trial.curPrg >= trial.u32Param1) errorTip_strGet(NO_MORE_FIGHTS);
  else BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId: ZxHeroNpcMgr.Ins.GetMapID(), eventId: 0 }));
}

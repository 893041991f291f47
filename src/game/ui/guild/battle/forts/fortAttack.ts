/** The way to a fort, from the map and from the list. */

import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { askThen } from '#core/window/askThen';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlPKReqParam } from '#game/battle/flow/params';
import { s_guild_battle, type s_guild_battle_item } from '#game/data/tables/s_guild_battle';
import { checkTime } from '#game/model/timeTexts';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { returnToFight } from '#game/ui/hub/result/returnToFight';
import { MINUTE_S } from '#platform/time/durations';
import type { Component } from '#platform/ui/Component';
import type { ProgressBar } from '#platform/ui/controls/ProgressBar';
import type { Label } from '#platform/ui/Label';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';

import type { GuildBattleFortRole, UserBaseInfo } from '../battleRecords';
import { GuildBattlePhase } from '../phases';
import { passedStage } from '../stages';
import { ZXGuildBattleMgr } from '../ZXGuildBattleMgr';

const FORTS_CLOSED = 410000375;
const STAGE_NOT_PASSED = 410000376;
const GIVE_UP_OWN_FORT = 410000393;

export const allForts = (): s_guild_battle_item[] => Object.values(s_guild_battle.Ins.QueryAll());
export const fortPicture = (fortId: number): string => `ywbg684_${fortId}_png`;

/** Whether the fort phase is on. If not, the player is told so. */
export function checkFortPhase(): boolean {
  const isOn = ZXGuildBattleMgr.Ins.GetTimeState() === GuildBattlePhase.forts;
  if (!isOn) errorTip_strGet(FORTS_CLOSED);
  return isOn;
}

/** Like `checkFortPhase`, but the player must also have passed the stage that leads to the fort. */
export function checkFortAccess({ sk_need_map }: s_guild_battle_item): boolean {
  if (!checkFortPhase()) return false;
  if (passedStage() < sk_need_map) errorTip_strGet(STAGE_NOT_PASSED);
  return passedStage() >= sk_need_map;
}

export const openFort = (fortId: number): void => getWnd('WndGuildBattleFortress').Open(MapType.guildBattleFort, fortId);

/** Shows the holder of a fort, or takes the fort if it is empty. */
export function approachFort(fortId: number): void {
  const battle = ZXGuildBattleMgr.Ins;
  const takeIt = () => battle.CheckBattleFort(fortId, false, false, () => openFort(fortId));
  if (battle.CheckFortNone(fortId)) askIfLeaving(fortId, takeIt);
  else openFort(fortId);
}

/** Call this before `goOn` takes a fort. If it is empty and the player would leave another one for it, he is asked first. */
export function askIfLeaving(fortId: number, goOn: () => void): void {
  const battle = ZXGuildBattleMgr.Ins;
  if (battle.CheckFortNone(fortId) && battle.ChechFortMy()) askThen(strGet(GIVE_UP_OWN_FORT), goOn);
  else goOn();
}

/** Fights the holder of a fort. The fort is remembered as it is now, to be shown with the result. */
export function fightHolder(fortId: number, idTarget: number): void {
  const fight = Object.assign(new BtlPKReqParam(), { idTarget, pos: fortId + 1, type: Ranking.guildFort, extData: 0 });
  if (returnToFight(fight)) return;
  ZXGuildBattleMgr.Ins.SetLastFort(fortId);
  BtlTypeMgr.Ins.ReqBtl(fight);
}

/** The id of the fort for which `fightHolder` has started this battle. */
export const fortOf = ({ Data }: BtlTypeBase): number => (Data.GetData(Slot.pos) ?? 0) - 1;

export function showFighter(portrait: Component, name: Label | undefined, user: UserBaseInfo): void {
  head.SetHead(
    portrait,
    tmpHeadParam.get().SetCardType(user.u32Lookface).SetAvatarUrl(user.szLookfaceUrl).SetDecorate(user.nLookFaceFrame),
  );
  SetUserNameWithGrowthVip(name, user.szName, user.u8GrowthVip);
}

export function showFortHp(bar: ProgressBar, words: Label, { HP, HP2 }: GuildBattleFortRole): void {
  bar.value = HP;
  words.text = `${HP2}%`;
}

/** Minutes and seconds: 3725 becomes "62:05". */
export const holdingTimeText = (seconds: number): string => `${Math.floor(seconds / MINUTE_S)}:${checkTime(seconds % MINUTE_S)}`;

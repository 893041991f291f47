import { strFormat } from '#core/base/strings';
import { s_card } from '#game/data/tables/s_card';
import { s_ms_expedition_robot } from '#game/data/tables/s_ms_expedition_robot';
import { numFixed } from '#game/data/text/numberTexts';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import type { UserMsExpeditionInfo } from '#game/ui/pve/expedition/UserMsExpeditionInfo';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import type { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { FormType } from '#wire/FormType';
import { partOf, setImage, setText, show } from '../fill';
import { tmpMdParams } from '../ModelParams';
import { UIEffect } from '../UIEffect';
import { EftPos, tmpEft } from '../UIEftParam';
import { IsUserID } from './players';

const SERVER_AND_NAME = 420000237;

/** Shows the opponent on a map of the expedition. `owner` is the window; without it nothing is shown. */
export function SetMSExpeditionD(
  owner: object | undefined,
  panel: Component | undefined,
  difficulty: number,
  index: number,
  askIfMissing = true,
): void {
  if (!owner || !panel) return;
  const info = ZXMSExpeditionMgr.Ins.GetUserInfo(difficulty);
  const isOpen = !!info && ZXMSExpeditionMgr.Ins.checkIsOp();
  const isHere = !!info && info.GetMapId(index) === info.curMap;
  const isPassed = !!info?.IsThroughMap(index);
  const isCurrent = isHere && isOpen;
  show(panel, 'g_state1', isCurrent);
  show(panel, 'g_state2', !isCurrent && !isPassed);
  show(panel, 'g_state3', !isCurrent && isPassed);
  if (!info) return;
  const mark = partOf(panel, 'eft');
  UIEffect.DelSeqAni(mark);
  if (!isCurrent) return;
  UIEffect.AddEffectFront(mark, tmpEft.get().SetEft('ui_dtzd').SetEftPos(EftPos.bottom));
  if (showOpponent(panel, info, index, askIfMissing)) showHp(panel, info);
}

/** Returns false while nothing is known of the opponent. */
function showOpponent(panel: Component, info: UserMsExpeditionInfo, index: number, askIfMissing: boolean): boolean {
  const id = info.nMatchedUser[index];
  const role = partOf(panel, 'role');
  if (!IsUserID(id)) {
    const robot = s_ms_expedition_robot.Ins.Query(id);
    const card = robot && s_card.Ins.Query(robot.sk_facade_card);
    if (!robot || !card) return false;
    UIEffect.SetModel(role, tmpMdParams.get().CardType(robot.sk_facade_card));
    setImage(panel, 'boss_camp', s_card.GetCampIcon(card));
    setText(panel, 'boss_name', robot.sk_name);
    return true;
  }
  const player = ZXPlayerMgr.Ins.QueryPlayer(id, FormType.expedition);
  if (!player) {
    const { eQIT_USER } = E_QUERY_INFO_TYPE;
    if (askIfMissing) MsgT7VQ2.CreateUserDetailInfoReq(id, FormType.expedition, eQIT_USER, 1, info.GetFormationID(index)).send();
    return false;
  }
  const best = player.GetMaxStarCard()?.card_type ?? info.idMonster[0] ?? 0;
  UIEffect.SetModel(role, tmpMdParams.get().SetSpecialCardMP(player.nFacadeCardSkinId, player.nFacadeCard || best));
  setImage(panel, 'boss_camp', `ywbg091_${s_card.Ins.QueryCamp(best)}_png`);
  setText(panel, 'boss_name', strFormat(SERVER_AND_NAME, Math.max(1, player.gs_id % 1000), player.name));
  return true;
}

function showHp(panel: Component, info: UserMsExpeditionInfo): void {
  const most = info.GetTargetMaxHP();
  const percent = most ? (info.GetTargetHP() / most) * 100 : 100;
  setText(panel, 'boss_hp', `${numFixed(percent, 2)}%`);
  const bar = partOf(panel, 'boss_bar');
  if (bar instanceof ProgressBar) bar.value = percent;
}

import type { BattleResInfo } from '#game/battle/flow/BattleResMgr';
import { s_order_act } from '#game/data/tables/s_order_act';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { getWnd } from '#game/ui/getWnd';
import { ZXPKCSMgr } from '#game/ui/pvp/crossArena/ZXPKCSMgr';
import { Ranking } from '#wire/Ranking';
import { ResKind } from './ResKind';
import { isWin } from './resultTexts';
import { askForMineMessages } from './subscriptions';

/** Does what has to follow after a result was closed. Returns the achievement types whose notices have waited for that. */
export function followUp(info: BattleResInfo, wantsMessages: boolean): number[] {
  switch (info.base_Type) {
    case ResKind.pk:
      return afterPk(info);
    case ResKind.daily:
      return [110057, 120045];
    case ResKind.mainLine:
      if (isWin(info)) afterMainLine();
      return [];
    case ResKind.trialTower:
      if (isWin(info)) offerPack(getWnd('WndTrialTower').passMap);
      return [110202];
    case ResKind.elementTower:
      if (isWin(info)) offerPack(info.base_MapID);
      return [];
    case ResKind.mine:
      if (isWin(info) && wantsMessages) askForMineMessages();
      return [];
    case ResKind.csArena:
      ZXPKCSMgr.Ins.CheckRankUp();
      return [];
    case ResKind.voidTower:
      getWnd('WndWorldMap').TimerStart();
      return [];
    default:
      return [];
  }
}

function afterPk({ PkInfo }: BattleResInfo): number[] {
  if (PkInfo?.nToptenzType === Ranking.openServerBoss) MsgCard2.CreateToptenzQuery(Ranking.openServerBoss, 0, 20).send();
  if (PkInfo?.nToptenzType !== Ranking.arena) return [];
  if (PkInfo.bWin) MsgCard2.CreateQueryPKTarget(Ranking.arena).send();
  return [110201, 120207, 220040];
}

/** If the next map brings more income, a window says so. Otherwise the map runs on, unless the team's new level is shown first. */
function afterMainLine(): void {
  const map = ZXMapMgr.Ins.GetNormalMapID();
  if (s_sgmap.Ins.CheckProfitUp(map)) getWnd('WndBattleProfitUp').Open(map - 1);
  else if (!getWnd('WndTeamLevUp').NeedOpenLevUp()) getWnd('WndWorldMap').TimerStart();
}

/** Some floors come with an offer when they are passed. */
function offerPack(floor: number): void {
  const offer = floor && Object.entries(s_order_act.Ins.QueryAll()).find(([, { sk_lev }]) => sk_lev === floor);
  if (offer) getWnd('WndPassMapGift').OpenWindow(Number(offer[0]));
}

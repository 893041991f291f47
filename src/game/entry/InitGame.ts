import { withdrawOldQuestions } from '#game/ui/oldQuestions';
import { redrawAfterDeals, redrawAfterLateAnswers, redrawAfterLostLink, redrawAtNewDay } from '#game/ui/redraws';
import '../map/link';
import { errorTip_strGet } from '#core/base/tips';
import { useRectEffects } from '#core/controls/bar/ZXEftRect';
import { gGameCfg } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { WndNewbieGift } from '#game/ui/social/gifts/WndNewbieGift';
import { TtLogicMgr } from '#game/ui/social/hosts/TtLogicMgr';
import { WxLogicMgr } from '#game/ui/social/hosts/WxLogicMgr';
import { QQWithdrawalMgr } from '#game/ui/social/withdrawal/QQWithdrawalMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { host } from '#platform/host/Host';
import { Group } from '#platform/ui/Group';
import { s_achieve } from '../data/tables/s_achieve';
import { ZXGoFuncMgr } from '../flag/ZXGoFuncMgr';
import { initMap } from '../map/initMap';
import { ActInfoMgr } from '../model/ActInfoMgr';
import { InitNet } from '../msg/InitNet';
import { gamePF } from '../net/gamePF';
import { MapBgSoundMgr } from '../sound/MapBgSoundMgr';
import { rectEffects } from '../ui/common/UIEffect';
import { hubRoutes } from '../ui/hub/hubRoutes';
import { RegAllWnd } from '../ui/RegAllWnd';
import { backupKeepWnds, foreverSkinWnds, fullScrKeepWnds, keepWnds, WND } from '../ui/windows';
import { KeyManage } from './KeyManage';
import { putNamesInConsole } from './putNamesInConsole';

/** Where the player chooses a server, there is no music. */
const SERVER_CHOICE = 1;
const TIP_FONT_SIZE = 30;
const FUNCTION_CLOSED = 510000386;
/** A phone shell, which has no keyboard. */
const NATIVE_PLATFORM = 3;
/** A channel that decides whether the game may show payment and sharing. */
const ASKED_CHANNEL = 157;

/** Readies what lives as long as the page. The launcher's windows stay open meanwhile. */
export function InitGame(): void {
  InitSound();
  InitUI();
  InitGameLayer();
  InitNet();
  InitDebugInfo();
  InitNoShows();
  InitOthers();
}

function InitSound(): void {
  MapBgSoundMgr.Ins.Init();
  MapBgSoundMgr.Ins.PlaySound(SERVER_CHOICE);
}

function InitUI(): void {
  UIFlyWndMgr.Ins.SetTipFontSize(TIP_FONT_SIZE);
  useRectEffects(rectEffects);
  RegAllWnd();
  ZXGoFuncMgr.Ins.SetRoutes(hubRoutes);
  const windows = UIMgr.Ins;
  windows.SetKeepWnds(keepWnds);
  windows.SetBackupKeepWnds(backupKeepWnds);
  windows.SetFullScrKeepWnds(fullScrKeepWnds);
  windows.SetForverSkinWnds(foreverSkinWnds);
  gGameAdp.GetUIAdp().ReflectLoginWnd();
  gGameAdp.GetUIAdp().InitFullScrLsn();
  windows.AddListener(UIEvent.ON_MISSING_WINDOW, tellThatItIsClosed);
  withdrawOldQuestions();
  redrawAtNewDay();
  redrawAfterLostLink();
  redrawAfterLateAnswers();
  redrawAfterDeals();
}

/** A window id that has no class (a table may name any) counts as a closed function. Nobody is told of windows that open unasked. */
function tellThatItIsClosed({ data: id }: { data?: unknown }): void {
  if (![...keepWnds, WND.Wnd8].some((unasked) => unasked === id)) errorTip_strGet(FUNCTION_CLOSED);
}

function InitGameLayer(): void {
  const { Stage } = SceneMgr.Ins;
  if (!Stage) return;
  SceneMgr.Ins.SetLayer(new Group(), SceneLayerName.MapSCR, 0);
  initMap(Stage);
}

function InitDebugInfo(): void {
  if (gGameCfg.namesInConsole) putNamesInConsole();
  if (gamePF !== NATIVE_PLATFORM) host.keyboard.listen({ onDown: KeyManage.OnKeyDown, onUp: KeyManage.OnKeyUp });
}

/** What the operator wants hidden while nobody can pay. */
function InitNoShows(): void {
  const { shops, acts, getWays, achs } = gRemoteGameCfg;
  ZXShopMgr.Ins.SetNotShowPayShops(shops);
  ActInfoMgr.Ins.SetNotShowPayActs(acts);
  ZXGoFuncMgr.Ins.SetNotShowPayWays(getWays);
  s_achieve.Ins.SetNotShowPayAchs(achs);
}

function InitOthers(): void {
  WndNewbieGift.Ins.Init();
  WxLogicMgr.Ins.Init();
  TtLogicMgr.Ins.Init();
  QQWithdrawalMgr.Ins.Init();
  if (gGameCfg.sdkType !== ASKED_CHANNEL) return;
  log.Print('can I show pay', SDKProxy.Ins.TakeAction(SDK_ACTION.CAN_I_SHOW, 'pay'));
  const share = SDKProxy.Ins.TakeAction(SDK_ACTION.CAN_I_SHOW, 'share');
  log.Print('can I show share', share);
  if (share.bDo) gRemoteGameCfg.share = share.ret ? 1 : 0;
}

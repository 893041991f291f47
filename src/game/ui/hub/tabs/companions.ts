/** What starts together with the main screens: requests to the server that had to wait for them, and windows that stay open beside them. */

import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { UIMgr } from '#core/window/UIMgr';
import { ActLevGiftFlag } from '#game/flag/shop/ActLevGiftFlag';
import { AuctionMgr } from '#game/ui/family/auction/AuctionMgr';
import { getWnd } from '#game/ui/getWnd';
import { ServerBattleMgr } from '#game/ui/pvp/serverBattle/ServerBattleMgr';
import { ZXServerPKMgr } from '#game/ui/pvp/serverPK/ZXServerPKMgr';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { WND } from '../../windows';

const SHOPS = [6, 163];
/** Channels without their own login are for testers, except for this one. */
const PUBLIC_CHANNEL = 2;

const mayHaveConsole = () => !SDKProxy.Ins.UseSDKLogin && gGameCfg.sdkType !== PUBLIC_CHANNEL;

export function askForMainScreens(): void {
  for (const shop of SHOPS) ZXShopMgr.Ins.CreateShopReq(shop);
  ActLevGiftFlag.Ins.CheckLevGiftShop();
  AuctionMgr.Ins.QueryLogin();
  getWnd('WndSignInGift').TryOpen();
  if (mayHaveConsole() && page.$_GET[gGameCfg.deploy.consoleKey]) UIMgr.Ins.OpenWindow(WND.WndPM);
  getWnd('WndXcxVideoShow').OnGameLive();
}

export function openCompanions(): void {
  ZXServerPKMgr.Ins.StartProcess();
  ServerBattleMgr.Ins.StartProcess();
  if (mayHaveConsole()) getWnd('WndPM').TogglePMWnd(0);
  getWnd('WndBarrageTalkBattle').OpenWithLast();
  getWnd('WndTalkButton').OpenWindow();
  getWnd('WndWxGameClub').OpenWindow();
  getWnd('WndGuildRedPackageButton').InitListener();
}

import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { UIMgr } from '#core/window/UIMgr';
import { ActLevGiftFlag } from '#game/flag/ActLevGiftFlag';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { AuctionMgr } from '../../family/AuctionMgr';
import { WndGuildRedPackageButton } from '../../guild/WndGuildRedPackageButton';
import { WndAdventure } from '../../pve/WndAdventure';
import { ServerBattleMgr } from '../../pvp/ServerBattleMgr';
import { ZXServerPKMgr } from '../../pvp/ZXServerPKMgr';
import { ZXShopMgr } from '../../shop/ZXShopMgr';
import { WndSignInGift } from '../../social/WndSignInGift';
import { WndTalkButton } from '../../social/WndTalkButton';
import { WndWxGameClub } from '../../social/WndWxGameClub';
import { WndXcxVideoShow } from '../../social/WndXcxVideoShow';
import { WND } from '../../windows';
import { WndBarrageTalkBattle } from '../panel/WndBarrageTalkBattle';
import { WndPM } from '../WndPM';

/** What begins with the main screens: questions to the server that had to wait for them, and the windows that keep them company. */

const SHOPS = [6, 163];
/** Logs in by itself, yet its players are no testers. */
const PUBLIC_CHANNEL = 2;

const mayHaveConsole = () => !SDKProxy.Ins.UseSDKLogin && gGameCfg.sdkType !== PUBLIC_CHANNEL;

export function askForMainScreens(): void {
  for (const shop of SHOPS) ZXShopMgr.Ins.CreateShopReq(shop);
  ActLevGiftFlag.Ins.CheckLevGiftShop();
  AuctionMgr.Ins.QueryLogin();
  WndSignInGift.Ins.TryOpen();
  if (mayHaveConsole() && page.$_GET[gGameCfg.deploy.consoleKey]) UIMgr.Ins.OpenWindow(WND.WndPM);
  WndXcxVideoShow.Ins.OnGameLive();
}

export function openCompanions(): void {
  ZXServerPKMgr.Ins.StartProcess();
  ServerBattleMgr.Ins.StartProcess();
  if (mayHaveConsole()) WndPM.Ins.TogglePMWnd(0);
  WndBarrageTalkBattle.Ins.OpenWithLast();
  WndTalkButton.Ins.OpenWindow();
  WndWxGameClub.Ins.OpenWindow();
  WndGuildRedPackageButton.Ins.InitListener();
  WndAdventure.Ins.InitTypeFlags();
}

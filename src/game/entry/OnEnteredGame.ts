import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { miniGameHost } from '#core/host/MiniGameApi';
import { page } from '#core/host/page';
import { SceneMgr } from '#core/scene/SceneMgr';
import { UIMgr } from '#core/window/UIMgr';
import { UpdateIosPay } from '#game/ui/shop/pay/iosPay';
import { NativeNotifyMgr } from '#game/ui/social/hosts/NativeNotifyMgr';
import { WndAct_WXSearch } from '#game/ui/social/search/WndAct_WXSearch';
import { WND } from '#game/ui/windows';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { host } from '#platform/host/Host';
import { TouchEvents } from '#platform/input/TouchEvent';
import { resources } from '#platform/resource/ResourceManager';
import { Sound } from '#platform/sound/Sound';
import { UserData } from '#wire/UserData';
import { Guide2Manager } from '../guide/Guide2Manager';
import { gPlatUserInfo } from '../model/PlatformUserInfo';
import { UserDataMgr } from '../model/UserDataMgr';
import { ZXDecorateMgr } from '../model/ZXDecorateMgr';
import { MsgVD } from '../msg/MsgVD';
import { FstDayReportMgr } from './FstDayReportMgr';
import { ItemsCheckMgr } from './ItemsCheckMgr';

const WECHAT = 1;
/** How the host opened the game, where the player had searched for it. */
const SCENE_OF_SEARCH = 1053;
/** Any sound will do: the first one must come with a touch. */
const FIRST_SOUND = 'button_js_mp3';

/** What a mini-game host's page may hold beside the game. */
interface PartnerGlobals {
  ZX_SCENE?: number;
  /** The partner's statistics. */
  ZX_STATISTICS?: {
    init(settings: { gameId: string; key: string; env: string; version: string }): void;
    login(userId: string, kind: number, serverId: string): void;
  };
}

/** The main screens are open: readies what accompanies the player from here on. */
export function OnEnteredGame(): void {
  if (gPlatform.MidPlatform === WECHAT || SDKProxy.Ins.IsNoneSDK) tellHowEntered();
  FstDayReportMgr.Ins.Init();
  if (gPlatform.MidPlatform === WECHAT && !gPlatUserInfo.avatarUrl && !gPlatUserInfo.nickName) askForProfile();
  UserDataMgr.Ins.SetData(UserData.profileAsked, 1);
  SceneMgr.Ins.Stage?.addEventListener(TouchEvents.TAP, wakeSounds);
  UpdateIosPay();
  Guide2Manager.Ins.Init();
  ItemsCheckMgr.Ins.Begin();
  NativeNotifyMgr.Ins.Init();
  // Most taps that bring something are answered by this window. Who has to wait for it goes on tapping.
  UIMgr.Ins.LoadSkinsOf(WND.WndFlyGetItem2);
  const { gatewayHost } = gGameCfg.deploy;
  if (gatewayHost) host.http.send({ url: `${gatewayHost}/xxxx` }, () => {});
  page.PrintPT('user_get_newgift');
  page.PrintPT('1111');
}

function tellHowEntered(): void {
  const { ZX_SCENE, ZX_STATISTICS } = globalThis as PartnerGlobals;
  WndAct_WXSearch.Ins.SetEnterBySearch(ZX_SCENE === SCENE_OF_SEARCH || Object.hasOwn(page.$_GET, 'WX_SEARCH'));
  if (!ZX_STATISTICS) return;
  const { deploy, dataVer } = gGameCfg;
  ZX_STATISTICS.init({ gameId: 'tvmqmini', key: deploy.statisticsKey, env: 'Prod', version: String(dataVer) });
  ZX_STATISTICS.login(ZXAccMgr.Ins.SDKUID, 1, String(ZXAccMgr.Ins.SELSVRID));
}

/** Devices stay silent until a sound has been played because of a touch. */
function wakeSounds(): void {
  SceneMgr.Ins.Stage?.removeEventListener(TouchEvents.TAP, wakeSounds);
  resources.load(FIRST_SOUND, (sound) => {
    if (sound instanceof Sound) sound.play().volume = 0;
  });
}

/** The host asks the player. Who allows it shows his own picture, unless he wears one of the game's. */
function askForProfile(): void {
  miniGameHost('wx')?.getUserInfo?.({
    success: ({ userInfo }) => {
      if (!userInfo) return;
      Object.assign(gPlatUserInfo, userInfo);
      const { avatarUrl } = gPlatUserInfo;
      if (!avatarUrl || ZXDecorateMgr.Ins.GetUsingLookFaceDecorate()) return;
      MsgVD.CreateModifyLookface(0, avatarUrl).send();
      UserDataMgr.Ins.SetData(UserData.platformAvatarTaken, 1);
    },
    fail: (failure) => log.Print('no profile', failure),
  });
}

import { errorTip_strGet } from '#core/base/tips';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { SceneMgr } from '#core/scene/SceneMgr';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import type { Stage } from '#platform/display/Stage';
import { resources } from '#platform/resource/ResourceManager';
import { useAssetAdapter } from '#platform/ui/assets';
import { LoadingUI } from '../login/LoadingUI';
import { AssetAdapter } from '../resource/AssetAdapter';
import { ThemeAdapter } from '../resource/ThemeAdapter';
import { SDKProxy } from '../sdk/SDKProxy';
import { gGameLogic } from './GameLogic';
import { LauncherLogicAdp } from './LauncherLogicAdp';
import { RegAllBaseWnd } from './RegAllBaseWnd';

const PARALLEL_LOADS = 8;
const RETRIES = 8;

const ONE_MOMENT = 42;
const LOADING_FAILED = 10100001;

/** Starts the client when the stage exists. */
export class Main {
  constructor(private readonly stage: Stage) {
    gGameAdp.SetLogicAdp(new LauncherLogicAdp());
    SDKProxy.Ins.InitSDK();
    this.createChildren();
  }

  private createChildren(): void {
    page.PrintPT('on_loader_main_inited');
    useAssetAdapter(new AssetAdapter());
    useThemeAdapter(new ThemeAdapter());
    UIMgr.Ins.AddListener(UIEvent.ON_SKIN_LATE, () => errorTip_strGet(ONE_MOMENT));
    UIMgr.Ins.AddListener(UIEvent.ON_SKIN_FAILED, () => errorTip_strGet(LOADING_FAILED));
    resources.loader.thread = PARALLEL_LOADS;
    resources.loader.maxRetryTimes = RETRIES;
    this.runGame().catch((error) => log.SendError(`runGame ${String(error)}`));
  }

  async runGame(): Promise<void> {
    SceneMgr.Ins.Init(this.stage);
    await gGameLogic.Init();
    LoadingUI.Ins.Load();
    await gGameLogic.FlashLoader();
    RegAllBaseWnd();
    gGameLogic.LoadXYXCFG();
    gGameLogic.LoadLoaderCFG();
  }
}

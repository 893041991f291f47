import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { SceneMgr } from '#core/scene/SceneMgr';
import { useThemeAdapter } from '#core/skin/skinFiles';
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
import { tellOfSlowWindows } from './tellOfSlowWindows';

const PARALLEL_LOADS = 8;
const RETRIES = 8;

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
    tellOfSlowWindows();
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

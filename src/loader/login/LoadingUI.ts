import { translated } from '#core/base/translated';
import { ZXTimer } from '#core/base/ZXTimer';
import { gGameCfg, gPlatform } from '#core/host/GameCfg';
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { Events } from '#platform/events/GameEvent';
import { GetTime } from '#platform/time/clock';
import { Component } from '#platform/ui/Component';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Label } from '#platform/ui/Label';
import { LoadingUISkin } from './LoadingUISkin';

const STEPS = 3;
const DOT_MS = 200;

/** The client's first screen, shown while the launcher's resources load. */
export class LoadingUI extends Component {
  static get Ins(): LoadingUI {
    return singleton(this);
  }

  private steps = 0;
  private readonly ticker = new ZXTimer(40);
  private lastTick = 0;
  private since = 0;
  private dots = 0;

  Load(): void {
    if (!this.skin) {
      this.skin = new LoadingUISkin();
      this.ticker.addEventListener(Events.TIMER, this.onTick, this);
    }
    // A page's own loading screen covers this one until the login is open. To draw it behind that would only delay the login.
    Object.assign(this, { left: 0, right: 0, top: 0, bottom: 0, visible: false });
    const layer = SceneMgr.Ins.GetLayer(SceneLayerName.LoadingUI);
    if (layer) {
      this.lastTick = GetTime();
      this.ticker.start();
      layer.addChild(this);
      log.Print('lauchSucess');
      if (gPlatform.MidPlatform === 8) gPlatform.PTCtr.ctr?.launchSuccess?.();
    }
    if (gGameCfg.IsMiniGame) this.Uncover();
  }

  /** Removes the loading screen of the page. */
  Uncover(): void {
    page.removeLoading();
    this.visible = true;
  }

  IsLoaded(): boolean {
    return !!this.parent;
  }

  Release(): void {
    this.bar?.finishSlide();
    this.ticker.stop();
    this.parent?.removeChild(this);
  }

  /** Called at the end of each of the three start steps. Failed ones do not count. */
  LoadResEnd(step: number, success: boolean): void {
    if (!success) return;
    this.steps++;
    if (!this.bar) return;
    log.Print(`loadType: ${step} => ${success}`);
    this.bar.value = Math.max(this.bar.value, Math.min((100 * this.steps) / STEPS, 100));
  }

  private get bar(): ProgressBar | undefined {
    return this.parts.prg1 instanceof ProgressBar ? this.parts.prg1 : undefined;
  }

  private onTick(): void {
    const now = GetTime();
    this.since += now >= this.lastTick ? now - this.lastTick : 30;
    this.lastTick = now;
    if (this.since < DOT_MS) return;
    this.since = 0;
    this.dots = (this.dots + 1) % 4;
    if (this.parts.tips2 instanceof Label) this.parts.tips2.text = translated('加载中') + '.'.repeat(this.dots);
  }
}

import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { SceneMgr } from '#core/scene/SceneMgr';
import { FrmEuiPath } from '#core/skin/skinFiles';
import { whenSkinLoaded } from '#core/ui/skins';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Bitmap } from '#platform/display/Bitmap';
import { Rectangle } from '#platform/display/geometry';
import { snapshotToPng, takeSnapshot } from '#platform/display/snapshot';
import { host } from '#platform/host/Host';
import { resources } from '#platform/resource/ResourceManager';
import { setTimeOut } from '#platform/time/Ticker';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';

const TICK_MS = 5;

const parts = { btnUpRank: Button, close: Button, funcGroup: UIComponent };

/** Saves a picture of each skin whose file the operator chooses. Closing the window does not stop it. */
export class WndShowAllExmls extends UIBase<typeof parts> {
  static get Ins(): WndShowAllExmls {
    return singleton(this);
  }

  /** The names of the skins that are still to be captured. */
  private readonly allExmls: string[] = [];
  /** Shows the last picture, beside the skin that is being captured. */
  private readonly bitmap = new Bitmap();
  private isCapturing = false;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndShowAllExmls);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnUpRank, () => void this.chooseSkins());
    this.tap(this.ui.close, () => this.SimpleClose());
  }

  override OnUpdateUI(): void {
    visible(this.ui.funcGroup, !this.isCapturing);
  }

  private async chooseSkins(): Promise<void> {
    const files = await host.system.chooseFiles(['.exml', '.xml']);
    this.allExmls.push(...files.map(({ name }) => name.replace(/\.[^.]*$/, '')));
    if (this.isCapturing || !this.allExmls.length) return;
    this.setCapturing(true);
    for (let name = this.allExmls.shift(); name !== undefined; name = this.allExmls.shift())
      await this.capture(name).catch((error) => log.PrintError(`capturing the skin ${name}`, error));
    this.bitmap.parent?.removeChild(this.bitmap);
    this.showPicture(undefined);
    this.setCapturing(false);
  }

  private setCapturing(on: boolean): void {
    this.isCapturing = on;
    this.OnUpdateUI();
  }

  private async capture(name: string): Promise<void> {
    const layer = SceneMgr.Ins.GameLayer;
    const problem = await new Promise((loaded) => whenSkinLoaded(name, loaded));
    if (problem || !layer) throw new Error(String(problem));
    const wnd = layer.addChild(Object.assign(new Component(), { skinName: FrmEuiPath(name), touchEnabled: false, touchChildren: false }));
    try {
      wnd.validateNow();
      wnd.x = (layer.width - 2 * wnd.width) / 2;
      wnd.y = (layer.height - wnd.height) / 2;
      await picturesLoaded();
      wnd.validateNow();
      const picture = takeSnapshot(wnd, new Rectangle(0, 0, wnd.width, wnd.height));
      this.showPicture(picture);
      layer.addChild(Object.assign(this.bitmap, { x: wnd.x + wnd.width, y: wnd.y }));
      host.system.saveFile(`${name}.png`, await snapshotToPng(picture), 'image/png');
    } finally {
      layer.removeChild(wnd);
    }
  }

  private showPicture(picture: Bitmap['texture']): void {
    this.bitmap.texture?.data.dispose();
    this.bitmap.texture = picture;
  }
}

async function picturesLoaded(): Promise<void> {
  do await new Promise<void>((tick) => setTimeOut(() => tick(), undefined, TICK_MS));
  while (resources.loader.itemLoadDic.size > 0);
}

registerWindow('WndShowAllExmls', WndShowAllExmls, parts, { need_black: true });

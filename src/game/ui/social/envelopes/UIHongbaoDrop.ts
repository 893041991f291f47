import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { RandRange } from '#core/base/random';
import { Observer } from '#core/host/Observer';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { Ease } from '#platform/tween/Ease';
import { Tween } from '#platform/tween/Tween';
import { Button } from '#platform/ui/controls/Button';
import { Evt } from '#wire/Evt';
import { HBdropMgr } from './HBdropMgr';
import { EnvelopePicture, pictureOf, type RedPackageInfo } from './RedPackageInfo';

/** How long an envelope falls, in milliseconds. */
const HbTime = 10_000;

const parts = { btnHb: Button };

/** A red envelope that falls across the screen. A tap opens a window for it. In any case it is then added to the list. */
export class UIHongbaoDrop extends ComponentEx<typeof parts> implements ICacheAble {
  readonly CAMaxCount = 5;
  private redPackageInfo?: RedPackageInfo;

  /** The name is the envelope's id, so that it can be found on the layer. */
  Create(HbID: number, envelope: RedPackageInfo, layer: DisplayObject): void {
    this.redPackageInfo = envelope;
    this.name = String(HbID);
    this.includeInLayout = false;
    this.x = someX();
    this.y = 0;
    layer.addChild(this);
    this.draw();
    Observer.addEventListener(Evt.relogin, this.Close, this);
    Tween.get(this).to({ x: someX(), y: getScreenHeight() }, HbTime, Ease.quadInOut).call(this.land, this);
  }

  UpdateRedPackageInfo(hbNum: number, getNum: number): void {
    this.redPackageInfo &&= { ...this.redPackageInfo, hbNum, getNum };
  }

  Close(): void {
    if (!this.parent) return;
    Observer.removeEventListener(Evt.relogin, this.Close, this);
    Tween.removeTweens(this);
    this.parent.removeChild(this);
    this.redPackageInfo = undefined;
    CacheMgr.Ins.Delete(this);
  }

  override OnCreate(): void {
    this.tap(this.ui.btnHb, () => this.OnTap());
    this.draw();
  }

  private draw(): void {
    if (this.skin && this.redPackageInfo) this.ui.btnHb.icon = pictureOf(this.redPackageInfo, EnvelopePicture.falling);
  }

  private land(): void {
    const envelope = this.redPackageInfo;
    this.Close();
    if (envelope) HBdropMgr.Ins.AddRedPackageListData(envelope);
    HBdropMgr.Ins.redraw();
  }

  private OnTap(): void {
    if (!this.redPackageInfo) return;
    getWnd('WndHBK').OpenFor(this.redPackageInfo.idRedPackage, this.redPackageInfo);
    HBdropMgr.Ins.VisiteHBList();
    this.land();
  }
}

const someX = (): number => RandRange(0.1 * getScreenWidth(), 0.8 * getScreenWidth());

registerView('UIHongbaoDrop', UIHongbaoDrop, parts, 'RedEnvelopes_ShowSkin');

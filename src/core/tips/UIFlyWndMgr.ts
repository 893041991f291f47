import { CacheMgr } from '#core/base/CacheMgr';
import { RhythmMgr } from '#core/base/RhythmMgr';
import { singleton } from '#core/host/singleton';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { registerDefinition } from '#platform/registry';
import { g_flyLayer } from './UIFlyWndMgrBase';
import { WndFlyInfo } from './WndFlyInfo';

/** Opens text tips on the shared layer of floating windows. */
export class FlyMgrBase {
  readonly fy = g_flyLayer;
  private tipFontSize = 22;

  Init(parent: DisplayObject): boolean {
    parent.addChild(this.fy);
    RhythmMgr.Ins.Register(this.fy);
    return true;
  }

  /** The font size of tips opened from now on. */
  SetTipFontSize(size: number): void {
    this.tipFontSize = size;
  }

  /** Shows a text. If the same text is already on the screen, it is only shown again with `noMerge`. */
  openTextWindow(text: string, textColor = 0xff0000, strokeColor = -1, noMerge = false): void {
    const tip = CacheMgr.Ins.New(WndFlyInfo);
    Object.assign(tip, { textColor, text, strokeColor, fontSize: this.tipFontSize, scaleTw: !noMerge });
    if (!noMerge && this.fy.flyWnds.some((other) => other.GetFlyType() === tip.GetFlyType() && tip.IsEqual(other))) {
      CacheMgr.Ins.Delete(tip);
      return;
    }
    tip.SetMgr(this.fy);
    tip.AddToFly();
  }

  /** Removes a text that is no longer true. */
  closeTextWindow(text: string): void {
    for (const tip of this.fy.flyWnds) if (tip instanceof WndFlyInfo && tip.lab.text === text) tip.isEnd = true;
  }

  openSuccessTipWindow(text: string, noMerge = false): void {
    this.openTextWindow(text, 0x4bff1b, 0x0b2c00, noMerge);
  }

  openErrorTipWindow(text: string, noMerge = false): void {
    this.openTextWindow(text, 0xffea00, 0xea0000, noMerge);
  }

  /** Removes all text tips and notices. */
  ClearAll(): void {
    this.fy.ClearAll();
  }
}

/** The client's floating tips. Most callers reach them through `errorTip_strGet` and its siblings. */
export class UIFlyWndMgr extends FlyMgrBase {
  static get Ins(): UIFlyWndMgr {
    return singleton(this);
  }
}

registerDefinition('zx.core.UIFlyWndMgr', UIFlyWndMgr);

import type { NoParts, Parts } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import type { Message } from '#game/msg/Message';
import type { RequestGuard } from '#game/msg/RequestGuard';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { Group } from '#platform/ui/Group';
import { EudemonInfo } from '../store/EudemonInfo';
import { ZxEudemonMgr } from '../store/ZxEudemonMgr';
import { EudemonAttributes } from './EudemonAttributes';

const EFFECT_SCALE = 3;

const parts = { attributes: EudemonAttributes };

/** A window that shows how a eudemon would grow, asks the server for it, and gives way to a window with the result. */
export abstract class GrowthWindow<P extends Parts = NoParts> extends UIBase<P & typeof parts> {
  /** The eudemon as it was when the window asked for its growth. */
  private mOldInfo?: EudemonInfo;
  /** Whether the server has agreed and the result is still to be shown. */
  private hasGrown = false;

  protected abstract readonly guard: RequestGuard;

  /** The eudemon that the window is open for. */
  protected abstract get target(): EudemonInfo | undefined;

  protected abstract openResult(now: EudemonInfo, before: EudemonInfo): void;

  /** The effect that plays between the server's answer and the result. */
  protected get effect(): { name: string; place: Group } | undefined {
    return undefined;
  }

  override OnHideWindow(): void {
    this.mOldInfo = undefined;
    this.hasGrown = false;
    UIEffect.DelSeqAni(this.effect?.place);
  }

  protected get isBusy(): boolean {
    return this.guard.busy || this.hasGrown;
  }

  /** Returns whether the request went out. */
  protected grow(eudemon: EudemonInfo, request: Message): boolean {
    if (this.isBusy) return false;
    const before = new EudemonInfo().Clone(eudemon);
    if (!this.guard.send(request, (ok) => ok && this.OnRetGrown(before))) return false;
    this.mOldInfo = before;
    return true;
  }

  private OnRetGrown(before: EudemonInfo): void {
    const { effect } = this;
    // If the player has left meanwhile, he sees the result without the effect.
    if (!effect || before !== this.mOldInfo) {
      this.showResult(before);
      return;
    }
    this.hasGrown = true;
    const show = tmpEft.get().SetEft(effect.name).SetAction('d_show').SetPlayCount(1).SetScale(EFFECT_SCALE);
    UIEffect.AddEffectFront(
      effect.place,
      show.SetCB(() => this.showResult(before)),
    );
  }

  /** The window may be open for another eudemon by now, and stays open then. */
  private showResult(before: EudemonInfo): void {
    const now = ZxEudemonMgr.Ins.GetEudemonByID(before.idEudemon);
    if (!now) return;
    const isOver = this.target?.idEudemon === now.idEudemon;
    this.openResult(now, before);
    if (isOver) this.SimpleClose();
  }
}

registerView('GrowthWindow', GrowthWindow, parts);

import { ComponentEx } from '#core/ui/ComponentEx';
import { optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { ROLE_LAYERS } from '../roleConst';
import { ZXCmdBase } from './ZXCmdBase';

export enum FocusPhase {
  shown = 1,
  farewell = 3,
}

const parts = { g1: optional(TweenGroup), g3: optional(TweenGroup) };

/** The mark under a role that is about to be struck. */
export class FocusWnd extends ComponentEx<typeof parts> {
  phase = FocusPhase.shown;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
    this.anchorOffsetX = 98;
    this.anchorOffsetY = 49.5;
  }

  override OnCreate(): void {
    this.PlayUITween(this.phase === FocusPhase.shown ? this.ui.g1 : this.ui.g3, 0);
  }

  /** Centres the mark under the role. */
  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    if (!this.skin) return;
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = height / 2;
  }
}
registerView('FocusWnd', FocusWnd, parts, 'Battle_CurrentShip_ShowSkin');

/** Marks the role, for a time or until it is taken away. */
export class ZXCmdFocus extends ZXCmdBase {
  private wnd?: FocusWnd;
  private phase = FocusPhase.shown;
  private heightPart = 0;
  /** Milliseconds that are left; 0 without a limit. */
  private left = 0;
  private isTimed = false;

  InitParam(phase: FocusPhase, heightPart = 0, duration = 0): boolean {
    this.phase = phase;
    this.heightPart = heightPart;
    this.left = duration;
    this.isTimed = duration > 0;
    return true;
  }

  override Beg(): boolean {
    super.Beg();
    const role = this.roleOwner;
    if (!role) return false;
    this.wnd ??= new FocusWnd();
    this.wnd.y = -role.GetRoleHpH() * this.heightPart;
    // The mark plays its animation as soon as it is on the screen.
    this.wnd.phase = this.phase;
    role.GetLayer(ROLE_LAYERS.back_effect).addChild(this.wnd);
    return true;
  }

  override OnUpdate(ms: number): void {
    if (!this.isTimed) return;
    this.left -= ms;
    this.isEnd = this.left <= 0;
  }

  override IsMovingCmd(): boolean {
    return false;
  }

  override OnRelease(): void {
    this.wnd?.parent?.removeChild(this.wnd);
    super.OnRelease();
  }
}

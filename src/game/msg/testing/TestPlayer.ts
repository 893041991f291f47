import { vi } from 'vitest';
import { LogicAdp } from '#core/host/adapters';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { type ConfirmInfo, tmpComfInfo } from '#core/window/ConfirmInfo';

/**
 * Plays the player: collects tips and questions, and answers them. Texts appear as their ids with the inserted values, such as "#22 1006".
 *
 * ```ts
 * const player = new TestPlayer();
 * ReconnetMgr.Ins.ShowLoginAgain();
 * expect(player.asked).toBe('#13');
 * player.pressYes();
 * ```
 */
export class TestPlayer extends LogicAdp {
  readonly tips: string[] = [];
  /** How often the player was led back to the login. */
  logins = 0;
  private question?: ConfirmInfo;

  constructor() {
    super();
    gGameAdp.SetLogicAdp(this);
    vi.spyOn(UIFlyWndMgr.Ins, 'openErrorTipWindow').mockImplementation((text) => void this.tips.push(text));
    vi.spyOn(UIFlyWndMgr.Ins, 'openSuccessTipWindow').mockImplementation((text) => void this.tips.push(text));
    tmpComfInfo.GSetConfirmWnd({ Open: (info) => this.ask(info), Withdraw: (info) => this.withdraw(info) });
  }

  /** The question on the screen. */
  get asked(): string | undefined {
    return this.question?.Content;
  }

  ask(info: ConfirmInfo | undefined): void {
    this.question = info?.Clone();
  }

  private withdraw({ Content }: ConfirmInfo): void {
    if (this.asked === Content) this.question = undefined;
  }

  pressYes(): void {
    const { question } = this;
    this.question = undefined;
    question?.DoCBFunc();
  }

  override strGet(id: number): string {
    return `#${id}`;
  }

  override strFormat(id: number, ...values: unknown[]): string {
    return [`#${id}`, ...values].join(' ');
  }

  override ReOpenLoginWnd(): void {
    this.logins++;
  }
}

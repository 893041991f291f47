import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import type { ItemBase } from '#game/data/ItemBase';
import { AchieveState } from '#game/data/tables/s_achieve';
import { Chests } from '#game/ui/hub/gains/Chests';
import { TipsReward } from '#game/ui/hub/gains/TipsReward';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

export interface Chest {
  /** The state of the chest, a `LineState` or an `AchiState`: 1 running, 2 claimable, 3 claimed. */
  readonly state: number;
  readonly goal: number;
  readonly rewards: readonly ItemBase[];
  /** Returns whether a request went out. */
  claim(): boolean;
}

export interface ChestRowSpec {
  /** The name of the chests' buttons, and the numbers behind it. */
  readonly button: string;
  readonly numbers: readonly number[];
  /** The chest with that number, as it stands now. */
  readonly chest: (n: number) => Chest | undefined;
}

/**
 * Chests along a progress bar. One that can be claimed shakes, and opens when it is tapped; any other shows its rewards. Beside its button,
 * chest n has the parts `BoxEft`n, `flagBox`n and perhaps `num`n; the template `t:Chest` writes them.
 *
 * ```ts
 * private readonly chests = new ChestRow(this, { button: 'Box', numbers: [1, 2, 3, 4], chest: chestAt });
 * this.tap(ui.Box, (n) => this.chests.tap(n)); // and the same for ui.BoxEft
 * ```
 */
export class ChestRow {
  private readonly chests: Chests;

  constructor(
    private readonly window: Pick<UIBase, 'ctr' | 'curSkin'>,
    private readonly spec: ChestRowSpec,
  ) {
    // Chest 0 has the same picture as chest 1.
    this.chests = new Chests(window, 'BoxEft', (n) => Math.max(1, n), spec.button);
  }

  draw(): void {
    for (const n of this.spec.numbers) this.drawChest(n);
  }

  tap(n: number): void {
    const chest = this.spec.chest(n);
    if (!chest || this.chests.isBusy) return;
    if (chest.state !== AchieveState.claimable) this.chests.preview(n, chest.rewards);
    else if (chest.claim()) this.chests.note(n);
  }

  /** Call when the server has sent news of the chests. A chest that was claimed here opens before it is drawn empty. */
  changed(): void {
    const { awaited } = this.chests;
    if (awaited !== undefined && this.spec.chest(awaited)?.state === AchieveState.claimed) this.chests.open(() => this.draw());
    else this.draw();
  }

  /** Call in `OnHideWindow`. */
  stop(): void {
    this.chests.forget();
    TipsReward.Ins.Close();
  }

  private drawChest(n: number): void {
    const { window, spec } = this;
    const chest = spec.chest(n);
    visible(window.ctr(`flagBox${n}`, UIComponent), chest?.state === AchieveState.claimable);
    if (!chest) return;
    const goal = window.ctr(`num${n}`, Label);
    if (goal) goal.text = String(chest.goal);
    this.chests.show(n, chest.state);
  }
}

import { visible } from '#core/ui/visible';
import type { UIBase } from '#core/window/UIBase';
import type { ItemBase } from '#game/data/ItemBase';
import { AchieveState } from '#game/data/tables/s_achieve';
import { SetBoxImg } from '#game/ui/common/main/badges';
import { UIEffect } from '#game/ui/common/UIEffect';
import { EftPos, tmpEft } from '#game/ui/common/UIEftParam';
import { TipsReward } from '#game/ui/hub/gains/TipsReward';
import { playSound } from '#game/ui/hub/playSound';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const EFFECT = 'xiangzi';
const OPENING_SOUND = 'kaiqi_mp3';
const NONE = -1;

export interface Chest {
  /** 1 running, 2 claimable, 3 claimed: a `LineState` or an `AchiState`. */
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
 * Chests along a bar of progress: one that is due shines and opens at a tap, any other shows what it holds. Beside its button, chest n
 * has the parts `BoxEft`n, `flagBox`n and perhaps `num`n; the template `t:Chest` writes them.
 *
 * ```ts
 * private readonly chests = new ChestRow(this, { button: 'Box', numbers: [1, 2, 3, 4], chest: chestAt });
 * this.tap(ui.Box, (n) => this.chests.tap(n)); // and the same for ui.BoxEft
 * ```
 */
export class ChestRow {
  /** The chest whose claim was sent, until it has opened. */
  private mBoxPos = NONE;
  private isOpening = false;

  constructor(
    private readonly window: Pick<UIBase, 'ctr' | 'curSkin'>,
    private readonly spec: ChestRowSpec,
  ) {}

  draw(): void {
    for (const n of this.spec.numbers) if (!this.isOpening || n !== this.mBoxPos) this.drawChest(n);
  }

  tap(n: number): void {
    const chest = this.spec.chest(n);
    const skin = this.window.curSkin;
    if (!chest || !skin || this.isOpening) return;
    if (chest.state !== AchieveState.claimable) TipsReward.Ins.Create(chest.rewards, this.spec.button + n, skin);
    else if (chest.claim()) this.mBoxPos = n;
  }

  /** The server has told news of the chests. One that was claimed here opens before it is drawn empty. */
  changed(): void {
    const n = this.mBoxPos;
    if (n === NONE || this.isOpening || this.spec.chest(n)?.state !== AchieveState.claimed) {
      this.draw();
      return;
    }
    playSound(OPENING_SOUND);
    this.isOpening = true;
    UIEffect.DelSeqAni(this.holder(n));
    if (!UIEffect.AddEffectFront(this.holder(n), effectOf('d_open', n).SetPlayCount(1).SetCB(this.opened, this))) this.opened();
  }

  /** Call in `OnHideWindow`. */
  stop(): void {
    this.mBoxPos = NONE;
    this.isOpening = false;
    TipsReward.Ins.Close();
  }

  private opened(): void {
    this.mBoxPos = NONE;
    this.isOpening = false;
    this.draw();
  }

  private drawChest(n: number): void {
    const { window, spec } = this;
    const chest = spec.chest(n);
    const isDue = chest?.state === AchieveState.claimable;
    visible(window.ctr(`flagBox${n}`, UIComponent), isDue);
    if (!chest) return;
    const [button, goal] = [window.ctr(spec.button + n, Button), window.ctr(`num${n}`, Label)];
    if (goal) goal.text = String(chest.goal);
    visible(button, !isDue);
    SetBoxImg(button, isDue ? AchieveState.claimed : chest.state);
    UIEffect.DelSeqAni(this.holder(n));
    if (isDue) UIEffect.AddEffectFront(this.holder(n), effectOf('d_baoxiang', n));
  }

  private holder(n: number): UIComponent | undefined {
    return this.window.ctr(`BoxEft${n}`, UIComponent);
  }
}

/** Chest 0 looks like chest 1. */
const effectOf = (action: string, n: number) =>
  tmpEft
    .get()
    .SetEft(EFFECT)
    .SetAction(action + Math.max(1, n))
    .SetEftPos(EftPos.bottom);

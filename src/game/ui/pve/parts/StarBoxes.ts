import { each, type Ui } from '#core/ui/parts';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { openChest, shakeChest } from '#game/ui/hub/gains/Chests';
import { TipsReward } from '#game/ui/hub/gains/TipsReward';
import type { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Evt } from '#wire/Evt';
import { OnGetRet } from '#wire/MsgAchieve2';

const BOXES = 3;
const CHEST_SCALE = 0.8;
const CLOSED = 'chest_1_png';
const OPENED = 'chest_3_png';

export const starBoxParts = { bar: ProgressBar, btnBox: each(Button, 0, BOXES - 1), boxEft: each(Group, 0, BOXES - 1) };

/** The window or row that contains the boxes. */
export interface StarBoxHost {
  readonly ui: Ui<typeof starBoxParts>;
  /** The component on which a bubble shows what is in a box. */
  readonly skin: Component | undefined;
}

/** Three boxes along a bar of stars. Each box is a step of one achievement type. The owner binds the taps and calls `OnChanged`. */
export class StarBoxes {
  private type = 0;
  /** The step whose reward was requested last. */
  private claimed?: s_achieve_item;
  private readonly guard = new ClaimGuard(Evt.achievementClaimed, OnGetRet);

  /** `group`: that of the achievement types. `mostStars`: the number of stars at which the bar is full. */
  constructor(
    private readonly host: () => StarBoxHost,
    private readonly group: number,
    private readonly mostStars: number,
  ) {}

  get isFull(): boolean {
    return s_achieve.Ins.QueryCurVal(this.type) >= this.mostStars;
  }

  Show(type = this.type): void {
    const { ui } = this.host();
    this.type = type;
    ui.bar.value = Math.floor((100 * s_achieve.Ins.QueryCurVal(type)) / this.mostStars);
    for (const [n, box] of ui.btnBox.entries()) {
      const step = this.steps[n];
      const state = step && GetAchiState(step.sk_id, false);
      showBox(ui, n, state === AchiState.claimable, state === AchiState.claimed);
      if (!step) box.visible = false;
    }
  }

  Press(n: number): void {
    const step = this.steps[n];
    const { skin } = this.host();
    if (!step || !skin) return;
    if (GetAchiState(step.sk_id) !== AchiState.claimable) TipsReward.Ins.Create(s_gift.Ins.Query(step.sk_achieveItem), `btnBox${n}`, skin);
    else if (this.guard.send(MsgAchieve2.CreateGet(step.sk_id))) this.claimed = step;
  }

  /** Call this when achievements of the group have changed. If a box was claimed, it opens before all are drawn again. */
  OnChanged(): void {
    const n = this.claimed?.HasGetAll() ? this.steps.indexOf(this.claimed) : -1;
    this.Show();
    if (n < 0) return;
    this.claimed = undefined;
    const { btnBox, boxEft } = this.host().ui;
    [btnBox[n].visible, boxEft[n].visible] = [false, true];
    openChest(boxEft[n], sizeOf(n), () => this.Show(), CHEST_SCALE);
  }

  private get steps(): readonly s_achieve_item[] {
    return s_achieve.Ins.QueryAllAchiData(this.type, this.group);
  }
}

/** Draws a box. If it can be claimed (`waits`), it shakes in place of its button. */
export function showBox({ btnBox, boxEft }: Ui<typeof starBoxParts>, n: number, waits: boolean, isOpen: boolean): void {
  btnBox[n].visible = !waits;
  btnBox[n].icon = isOpen ? OPENED : CLOSED;
  boxEft[n].visible = waits;
  shakeChest(boxEft[n], sizeOf(n), waits, CHEST_SCALE);
}

/** The first box has the second look of a chest, and so on. */
const sizeOf = (box: number): number => box + 2;

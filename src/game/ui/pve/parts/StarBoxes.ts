import { each, type Ui } from '#core/ui/parts';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { UISoundEftMgr } from '#game/sound/UISoundEftMgr';
import { UIEffect } from '#game/ui/common/UIEffect';
import { EftPos, tmpEft } from '#game/ui/common/UIEftParam';
import { TipsReward } from '#game/ui/hub/gains/TipsReward';
import type { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Evt } from '#wire/Evt';
import { OnGetRet } from '#wire/MsgAchieve2';

const BOXES = 3;
const OPENING_SOUND = 'kaiqi_mp3';
const CHEST_SCALE = 0.8;
const CHEST_EFFECT = 'xiangzi';
/** The clips of the effect are numbered; the first box has this number. */
const FIRST_CLIP = 2;
const [CLOSED, OPENED] = ['chest_1_png', 'chest_3_png'];

export const starBoxParts = { bar: ProgressBar, btnBox: each(Button, 0, BOXES - 1), boxEft: each(Group, 0, BOXES - 1) };

/** What the boxes stand in. */
export interface StarBoxHost {
  readonly ui: Ui<typeof starBoxParts>;
  /** Holds the bubble that shows what is in a box. */
  readonly skin: Component | undefined;
}

/** Three boxes along a bar of stars, each a step of one achievement type. Its owner binds the taps and tells it of changes. */
export class StarBoxes {
  private type = 0;
  /** The step that has been asked for. */
  private claimed?: s_achieve_item;
  private readonly guard = new RequestGuard(Evt.achievementClaimed, OnGetRet);

  /** The bar is full with `mostStars`. */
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

  /** Achievements of the group have changed. A box that has just been claimed springs open first. */
  OnChanged(): void {
    const n = this.claimed?.HasGetAll() ? this.steps.indexOf(this.claimed) : -1;
    this.Show();
    if (n < 0) return;
    this.claimed = undefined;
    const { btnBox, boxEft } = this.host().ui;
    [btnBox[n].visible, boxEft[n].visible] = [false, true];
    UIEffect.AddEffectFront(
      boxEft[n],
      chest(`d_open${FIRST_CLIP + n}`)
        .SetPlayCount(1)
        .SetCB(() => this.Show()),
    );
    UISoundEftMgr.Ins.PlayEft(OPENING_SOUND);
  }

  private get steps(): readonly s_achieve_item[] {
    return s_achieve.Ins.QueryAllAchiData(this.type, this.group);
  }
}

/** A box that waits to be claimed shakes, in place of its button. */
export function showBox({ btnBox, boxEft }: Ui<typeof starBoxParts>, n: number, waits: boolean, isOpen: boolean): void {
  btnBox[n].visible = !waits;
  btnBox[n].icon = isOpen ? OPENED : CLOSED;
  boxEft[n].visible = waits;
  if (waits) UIEffect.AddEffectFront(boxEft[n], chest(`d_baoxiang${FIRST_CLIP + n}`));
  else UIEffect.DelSeqAni(boxEft[n]);
}

const chest = (action: string) => tmpEft.get().SetEft(CHEST_EFFECT).SetAction(action).SetEftPos(EftPos.bottom).SetScale(CHEST_SCALE);

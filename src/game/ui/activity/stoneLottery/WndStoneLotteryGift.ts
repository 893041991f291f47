import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { s_lottery_stone_gift } from '#game/data/tables/s_lottery_stone_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Heard } from '#game/msg/EventData';
import { Delays } from '#game/ui/common/Delays';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { UserRecord } from '#wire/UserRecord';
import { askBefore } from '../draws/questions';
import { cashIn } from './cashIn';
import { hasRoomForGift, myStone, stoneName } from './stones';
import { WndStoneLotteryGiftEx } from './WndStoneLotteryGiftEx';
import { Lottery_STONE_TYPE } from './ZxLotteryStoneMgr';

const SCORE = 30000000447;
const NOT_YOUR_STONE = 440000542;
const REALLY_CASH_IN = 440000543;
const REWARDS_OF = 440000544;
const REWARD_SLOTS = [1, 2, 3];

const parts = {
  tab: each(ToggleButton, 1, 6),
  choose: each(UIComponent, 1, 5),
  score: each(Label, 1, 5),
  equip_name: Label,
  desc1: Label,
  desc2: UIComponent,
  btn_get: Button,
};

/** What each stone brings by its stars. The player's own is cashed in here. */
export class WndStoneLotteryGift extends UIBase<typeof parts> {
  static get Ins(): WndStoneLotteryGift {
    return singleton(this);
  }

  private curseltype: number = Lottery_STONE_TYPE.BEN;
  private curselstar = 1;
  private mystonetype = 0;
  private mystonestar = 0;
  private readonly closing = new Delays();

  Open(kind: number, stars: number): void {
    this.mystonetype = kind;
    this.mystonestar = stars;
    if (kind && stars) [this.curseltype, this.curselstar] = [kind, stars];
    UIMgr.Ins.OpenWindow(WND.WndStoneLotteryGift);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.tab, (kind) => this.OnBtnTab(kind));
    this.tap(this.ui.btn_get, () => this.OnBtnGet());
  }

  override OnInit(): void {
    this.AddObserver(Evt.userRecordArrived, this.OnRecordArrived);
  }

  override OnUpdateUI(): void {
    const { ui, curseltype: kind } = this;
    const isMine = kind === this.mystonetype;
    selectOnly(ui.tab, kind);
    for (const [stars, mark] of ui.choose.entries()) {
      const reward = s_lottery_stone_gift.Ins.QueryItem(kind, stars);
      visible(mark, !!reward && stars === this.curselstar);
      ui.score[stars].text = reward ? strFormat(SCORE, ZX_GLOBAL.STONE_STAR_INTEGRAL[stars]) : '';
      showRewards(
        REWARD_SLOTS.flatMap((n) => this.ctr(`reward_${stars}_${n}`, Component) ?? []),
        s_gift.Ins.Query(reward?.sk_gift ?? 0),
      );
    }
    for (const part of [ui.btn_get, ui.desc2]) visible(part, isMine && this.mystonestar >= this.curselstar);
    visible(ui.desc1, !isMine);
    ui.desc1.text = strFormat(NOT_YOUR_STONE, stoneName(kind));
    ui.equip_name.text = strFormat(REWARDS_OF, stoneName(kind));
  }

  override OnHideWindow(): void {
    this.closing.cancel();
    this.curseltype = this.curselstar = 1;
    this.mystonetype = this.mystonestar = 0;
  }

  private OnBtnTab(kind: number): void {
    if (kind !== this.curseltype) this.curselstar = kind === this.mystonetype ? this.mystonestar : 0;
    this.curseltype = kind;
    this.OnUpdateUI();
  }

  private OnBtnGet(): void {
    const reward = s_lottery_stone_gift.Ins.QueryItem(this.curseltype, this.curselstar);
    // The window stays for a moment after the stone is gone.
    if (!reward || myStone().kind !== this.curseltype) return;
    if (reward.sk_replace_item) WndStoneLotteryGiftEx.Ins.Open(this.curseltype, this.curselstar);
    else if (hasRoomForGift(reward.sk_gift)) askBefore(strGet(REALLY_CASH_IN), () => cashIn(reward, false));
  }

  private OnRecordArrived({ data: type }: Heard<'userRecordArrived'>): void {
    if (type === UserRecord.stoneLottery) this.closing.after(SECOND_MS, () => UIMgr.Ins.CloseWindow(WND.WndStoneLotteryGift));
  }
}

registerWindow('WndStoneLotteryGift', WndStoneLotteryGift, parts, DIALOG);

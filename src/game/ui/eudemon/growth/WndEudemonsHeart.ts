/*
 * Shows the heart star of one eudemon beside the next star, with its bonus and its cost, and
 * requests the upgrade. `Open` stores the eudemon, and `OnUpdateUI` looks up the table rows for
 * the present star and the one above it. A tap sends a guarded request; its answer plays an effect
 * on success and redraws the window. A missing next row means that the highest star is reached.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_eudemon_heart, type s_eudemon_heart_item } from '#game/data/tables/s_eudemon_heart';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { playOnce } from '#game/ui/common/playOnce';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import type { EudemonInfo } from '../store/EudemonInfo';
import { ATTRIBUTES } from '../store/traits';

const HEART_OF = 440000597;

const parts = {
  pet: Label,
  starnum: Label,
  lvup: Group,
  now: each(Label, 1, 5),
  endup: each(Image, 1, 5),
  after: each(Label, 1, 5),
  cost_g: Group,
  use_item: Component,
  item_num: Label,
  btnSwitch: Button,
  flag_starup: Image,
  max: Label,
};

/** The heart of an awakened eudemon: each star raises all its attributes. */
export class WndEudemonsHeart extends UIBase<typeof parts> {
  static get Ins(): WndEudemonsHeart {
    return singleton(this);
  }

  /**
   * Set before the window opens and dropped when it hides; the drawing and the tap do nothing
   * without it.
   */
  private mMainEudemon?: EudemonInfo;
  private readonly guard = new RequestGuard(Evt.eudemonHeartAnswered);
  private readonly subscriptions = new Subscriptions(this);

  Open(eudemon: EudemonInfo | undefined): void {
    if (!eudemon) return;
    this.mMainEudemon = eudemon;
    UIMgr.Ins.OpenWindow(WND.WndEudemonsHeart);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnSwitch, () => this.OnBtnStarUp());
  }

  override OnInit(): void {
    this.AddObserver(Evt.eudemonHeartAnswered, this.OnRetStarUp);
    this.subscriptions.onFlag(EudemonFlag.Ins, this.OnFlag);
  }

  override OnUpdateUI(): void {
    const { ui, mMainEudemon: eudemon } = this;
    if (!eudemon) return;
    const next = heartOf(eudemon, 1);
    ui.pet.text = strFormat(HEART_OF, eudemon.GetName());
    ui.starnum.text = String(eudemon.u32HeartStar);
    // The bonus does not depend on the attribute: each label of a column gets the same text, from
    // the present row or from the next one.
    for (const attribute of ATTRIBUTES) {
      ui.now[attribute].text = bonusText(heartOf(eudemon, 0));
      ui.after[attribute].text = bonusText(next);
    }
    // Without a next row the right column, its arrows and the cost give way to the label for the
    // maximum.
    for (const part of [...ui.after, ...ui.endup, ui.cost_g]) visible(part, !!next);
    visible(ui.max, !next);
    // Must run before the return below, or the mark would keep its former state once the last star
    // is reached.
    this.OnFlag();
    if (!next) return;
    item.SetType(ui.use_item, next.sk_cost_item);
    item.SetCost(ui.item_num, next.sk_cost_item, next.sk_cost_num);
    // Reflects the amount owned at the time of this drawing; the tap checks it again.
    ui.btnSwitch.enabled = MainCommon.CheckItemNum(next.sk_cost_item, next.sk_cost_num);
  }

  override OnHideWindow(): void {
    this.mMainEudemon = undefined;
  }

  private OnFlag(): void {
    // The flag can change while no eudemon is set; id 0 then stands in for it.
    visible(this.ui.flag_starup, EudemonFlag.Ins.GetHeartFlag(this.mMainEudemon?.idEudemon ?? 0));
  }

  private OnBtnStarUp(): void {
    const eudemon = this.mMainEudemon;
    const next = eudemon && heartOf(eudemon, 1);
    // The row is looked up afresh, so the cost belongs to the star the eudemon has now, not to the
    // one last drawn.
    if (next && MainCommon.CheckItemNum(next.sk_cost_item, next.sk_cost_num, true))
      this.guard.send(MsgCommon.UserEudemonHeartUpStarReq(eudemon.idEudemon));
  }

  private OnRetStarUp({ data: ok }: Heard<'eudemonHeartAnswered'>): void {
    if (ok) playOnce(this.ui.lvup, 'ui_tt01', { scale: 1.5 });
    // Runs after a refusal too, which brings the star, the cost and the button back in line with
    // the stored data.
    this.OnUpdateUI();
  }
}

/** The table's row for the star that is `ahead` above the eudemon's present one. */
const heartOf = (eudemon: EudemonInfo, ahead: number) => s_eudemon_heart.Ins.QueryItem(eudemon.GroupType, eudemon.u32HeartStar + ahead);

/**
 * The table holds hundredths of a percent: 1250 becomes "12.5%". A eudemon whose present star has
 * no row shows "0%".
 */
const bonusText = (row?: s_eudemon_heart_item): string => `${(row?.sk_attr_quality_up ?? 0) / 100}%`;

registerWindow('WndEudemonsHeart', WndEudemonsHeart, parts, DIALOG);

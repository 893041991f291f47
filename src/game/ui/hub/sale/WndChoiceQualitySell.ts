/*
 * Lets the player tick qualities and star numbers of equipment and hands the choice to the bag
 * window, which does the selling. One EquipChoice holds the state: a changed box is written into
 * it, and OnUpdateUI then sets all boxes from it again. The choice is reset whenever OnInit runs.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_equip_sell_tips } from '#game/data/tables/s_equip_sell_tips';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Attr } from '#wire/Attr';
import { countForSale } from '../../bag/bulkActions';
import { Kind } from '../../bag/pages';
import { WndBagNew } from '../../bag/WndBagNew';
import { WND } from '../../windows';
import { EquipChoice, FIRST_QUALITY, LAST_QUALITY, LAST_STAR } from './EquipChoice';

const parts = {
  cb_all: CheckBox,
  cb_qua: each(CheckBox, FIRST_QUALITY, LAST_QUALITY, 'cb_qua_#'),
  cb_star: each(CheckBox, 1, LAST_STAR, 'cb_star_#'),
  btnSellAll: Button,
};

const NO_QUALITY = 22000236;
const NO_STAR = 22000237;
/** The largest number of pieces in one sale. */
const AT_ONCE = 100;
const MORE_THAN_AT_ONCE = 440000010;

/** The player chooses the equipment that the bag sells. */
export class WndChoiceQualitySell extends UIBase<typeof parts> {
  static get Ins(): WndChoiceQualitySell {
    return singleton(this);
  }

  private readonly choice = new EquipChoice();

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndChoiceQualitySell);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.AddCtrlLsn(ui.cb_all, this.OnAll, Events.CHANGE);
    // The keys of cb_qua are the qualities 2 to 7, while the array in the choice starts at 0, so
    // quality 5 is kept at index 3.
    for (const [quality, box] of ui.cb_qua.entries()) this.AddCtrlLsn(box, () => this.OnQuality(quality), Events.CHANGE);
    for (const [star, box] of ui.cb_star.entries()) this.AddCtrlLsn(box, () => this.OnStar(star), Events.CHANGE);
    this.tap(ui.btnSellAll, () => this.OnBtnSellAll());
  }

  override OnInit(): void {
    this.choice.Reset();
  }

  override OnUpdateUI(): void {
    const { ui, choice } = this;
    for (const [quality, box] of ui.cb_qua.entries()) box.selected = choice.qualities[quality - FIRST_QUALITY];
    for (const [star, box] of ui.cb_star.entries()) {
      box.selected = choice.stars[star - 1];
      // The limit depends on the best chosen quality, so every change of a quality can show or
      // hide star boxes.
      visible(box, star <= choice.highestStar);
    }
    ui.cb_all.selected = choice.all;
  }

  private OnAll(): void {
    this.choice.SetAll(this.ui.cb_all.selected);
    this.OnChosen();
  }

  private OnQuality(quality: number): void {
    this.choice.qualities[quality - FIRST_QUALITY] = this.ui.cb_qua[quality].selected;
    this.OnChosen();
  }

  private OnStar(star: number): void {
    if (this.choice.hasQuality) {
      this.choice.stars[star - 1] = this.ui.cb_star[star].selected;
      this.OnChosen();
      return;
    }
    errorTip_strGet(NO_QUALITY);
    // The tapped box has already changed its tick, but the choice has not, so drawing again from
    // the choice takes the tick back.
    this.OnUpdateUI();
  }

  private OnChosen(): void {
    const { qualities, stars } = this.choice;
    const stored = ZXComAttrMgr.Ins.GetItemInfoList(Kind.equipment, Kind.equipment).filter(({ Owner }) => !Owner);
    // With fewer than 100 pieces without an owner the limit is out of reach, and the count is
    // skipped. The tip appears from exactly 100 on and does not undo the choice.
    if (stored.length >= AT_ONCE && countForSale(stored, { qualities, stars, all: false }) >= AT_ONCE) errorTip_strGet(MORE_THAN_AT_ONCE);
    this.OnUpdateUI();
  }

  private OnBtnSellAll(): void {
    const { choice } = this;
    if (!choice.hasQuality) errorTip_strGet(NO_QUALITY);
    else if (!choice.hasStar) errorTip_strGet(NO_STAR);
    else {
      const warnFrom = s_equip_sell_tips.Ins.QueryStarNum(ZXComAttrMgr.Ins.Query(Attr.highestMap, 0));
      // The arrays are passed themselves, not as copies, and Reset later refills the same ones, so
      // the receiver must not rely on them after this window is opened again.
      WndBagNew.Ins.DoSellAll(choice.qualities, choice.stars, choice.all, warnFrom);
      this.SimpleClose();
    }
  }
}

/** Above the tab bar, whose buttons could otherwise be tapped beside this window. */
const OVER_TABS = WND.WndSell - 0.5;
registerWindow('WndChoiceQualitySell', WndChoiceQualitySell, parts, { uiZIndex: OVER_TABS, need_black: OVER_TABS, ani: true });

import { strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Evt } from '#wire/Evt';
import { WickedEquipMgr } from './WickedEquipMgr';
import { WndWickedEquipDecompose } from './WndWickedEquipDecompose';
import { onSuccess } from './wickedWindows';

const NOTHING_PICKED = 320000647;
const ONLY_SO_MANY = 320000648;
const LOSES_INSCRIPTIONS = 320000680;
const MOST_PICKED = 100;

/** The meaning of each check box, in their order. */
const LEVELS = [200, 250, 300, 350, 400, 450];
const QUALITIES = [3, 4, 5, 6, 7, 9];
const BOUND = [true, false];

const parts = {
  cb_lev_: each(CheckBox, 0, 5),
  cb_qua_: each(CheckBox, 0, 5),
  cb_bind_: each(CheckBox, 0, 1),
  cb_all: CheckBox,
  btnYes: Button,
};

/** Chooses many pieces to be decomposed: by level, by quality, and whether they are bound. Pieces of a suit are never chosen. */
export class WndWickedEquipBatchSell extends UIBase<typeof parts> {
  static get Ins(): WndWickedEquipBatchSell {
    return singleton(this);
  }

  private mArrLev: boolean[] = [];
  private mArrQua: boolean[] = [];
  private mArrBind: boolean[] = [];
  private mArrIDEquip: number[] = [];

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndWickedEquipBatchSell);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.cb_lev_, (n) => this.toggle(this.mArrLev, n));
    this.tap(ui.cb_qua_, (n) => this.toggle(this.mArrQua, n));
    this.tap(ui.cb_bind_, (n) => this.toggle(this.mArrBind, n));
    this.tap(ui.cb_all, () => {
      this.tick(() => true);
      this.OnUpdateUI();
    });
    this.tap(ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    onSuccess(this, Evt.wickedEquipDecomposed, () => this.OnUpdateUI());
    this.tick((n) => n === 0);
  }

  override OnUpdateUI(): void {
    const { ui, mArrLev, mArrQua, mArrBind } = this;
    this.CheckNum();
    for (const [n, box] of ui.cb_lev_.entries()) box.selected = mArrLev[n];
    for (const [n, box] of ui.cb_qua_.entries()) box.selected = mArrQua[n];
    for (const [n, box] of ui.cb_bind_.entries()) box.selected = mArrBind[n];
    ui.cb_all.selected = [...mArrLev, ...mArrQua, ...mArrBind].every(Boolean);
  }

  override OnHideWindow(): void {
    this.mArrIDEquip = [];
  }

  private tick(isOn: (n: number) => boolean): void {
    [this.mArrLev, this.mArrQua, this.mArrBind] = [LEVELS, QUALITIES, BOUND].map((values) => values.map((_, n) => isOn(n)));
  }

  private toggle(boxes: boolean[], n: number): void {
    boxes[n] = !boxes[n];
    this.OnUpdateUI();
  }

  private CheckNum(): void {
    this.mArrIDEquip = WickedEquipMgr.Ins.GetFreeWEInfo()
      .filter(({ idSuit, bind }) => !idSuit && this.mArrBind[BOUND.indexOf(bind)])
      .filter(({ row }) => row && this.mArrLev[LEVELS.indexOf(row.sk_lev)] && this.mArrQua[QUALITIES.indexOf(row.sk_quality)])
      .slice(0, MOST_PICKED)
      .map(({ idEquip }) => idEquip);
    if (this.mArrIDEquip.length === MOST_PICKED) errorTip_strFormat(ONLY_SO_MANY, MOST_PICKED);
  }

  private OnBtnYes(): void {
    const ids = this.mArrIDEquip;
    const decompose = () => WndWickedEquipDecompose.Ins.Open(ids);
    const inscribed = ids
      .flatMap((id) => WickedEquipMgr.Ins.GetWEInfo(id) ?? [])
      .filter(({ arrInscriptio }) => arrInscriptio.some(Boolean));
    const names = new Set(inscribed.map(({ itemType }) => item.GetName(itemType)));
    if (!ids.length) errorTip_strGet(NOTHING_PICKED);
    else if (inscribed.length) askThen(strGet(LOSES_INSCRIPTIONS), decompose, [...names].join(', '));
    else decompose();
  }
}

registerWindow('WndWickedEquipBatchSell', WndWickedEquipBatchSell, parts, DIALOG);

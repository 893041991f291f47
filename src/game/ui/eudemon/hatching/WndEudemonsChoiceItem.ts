import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_eudemon_egg } from '#game/data/tables/s_eudemon_egg';
import { s_item_type } from '#game/data/tables/s_item_type';
import { eggsHeld } from '#game/flag/eudemon/eudemonDots';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { orderedBy } from '../store/orderedBy';
import { WndEudemonsChoiceItem_tbl } from './eggRows';
import { hatchTimeText, openEggShop } from './eggs';

const NO_TIME = 410000507;
const CHOOSE_AN_EGG = 410000510;

const parts = { DataList: rows(WndEudemonsChoiceItem_tbl), gNone: Group, num: Label, descTime: Label, btnConfirm: Button, btnGo: Button };

/** Chooses the egg for an empty hatch slot. */
export class WndEudemonsChoiceItem extends UIBase<typeof parts> {
  static get Ins(): WndEudemonsChoiceItem {
    return singleton(this);
  }

  private mPos = 0;
  /** The type of the chosen egg; 0 for none. */
  private mEggType = 0;
  private readonly eggs = new ArrayCollection<number>();
  private readonly guard = new RequestGuard(Evt.eudemonHatchAnswered);

  Open(slot: number): void {
    if (!slot) return;
    this.mPos = slot;
    UIMgr.Ins.OpenWindow(WND.WndEudemonsChoiceItem);
  }

  IsSel(egg: number): boolean {
    return egg === this.mEggType;
  }

  /** A second tap takes the choice back. */
  OnSel(egg: number): void {
    const before = this.mEggType;
    this.mEggType = egg === before ? 0 : egg;
    for (const changed of [before, egg]) this.eggs.itemUpdated(changed);
    this.PartUI_Choice();
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.eggs;
    this.tap(this.ui.btnConfirm, () => this.OnBtnConfirm());
    this.tap(this.ui.btnGo, openEggShop);
  }

  override OnInit(): void {
    // The player can buy eggs while the window is open, and a late answer can take one.
    const isEgg = (itemType: number) => [...eggsHeld(), ...this.eggs.source].includes(itemType);
    this.AddObserver(Evt.bagRecordChanged, ({ data }) => isEgg(Number(data)) && this.OnUpdateUI());
  }

  override OnUpdateUI(): void {
    const bestFirst = orderedBy(eggsHeld(), [(egg) => -(s_item_type.Ins.Query(egg)?.sk_quantity ?? 0), (egg) => -egg]);
    if (!bestFirst.includes(this.mEggType)) this.mEggType = bestFirst[0] ?? 0;
    this.eggs.source = bestFirst;
    MoveListFocus(this.ui.DataList, 0, 0);
    visible(this.ui.gNone, !bestFirst.length);
    this.PartUI_Choice();
  }

  override OnHideWindow(): void {
    this.mPos = this.mEggType = 0;
    this.eggs.removeAll();
  }

  private PartUI_Choice(): void {
    const row = s_eudemon_egg.Ins.Query(this.mEggType);
    this.ui.num.text = this.mEggType ? '1/1' : '0/1';
    this.ui.descTime.text = row ? hatchTimeText(row.sk_hatch_time) : strGet(NO_TIME);
  }

  private OnBtnConfirm(): void {
    const { mEggType: egg, mPos: slot } = this;
    if (egg) this.guard.send(MsgT7VQ2.CreateEudemonHatchReq(egg, slot), this.thenClose());
    else errorTip_strGet(CHOOSE_AN_EGG);
  }
}

registerWindow('WndEudemonsChoiceItem', WndEudemonsChoiceItem, parts, DIALOG);

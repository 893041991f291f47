import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { Returns } from '#game/ui/hero/recovery/Returns';
import { WndRecMainTbl } from '#game/ui/hero/recovery/WndRecMainTbl';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { cardOf } from '../cards/cardRules';
import type { KataInfo } from '../cards/KataInfo';

const RETURN_CARD = 320000463;

const parts = { title: Label, tips: Label, g_cost: Group, list: rows(WndRecMainTbl), btnYes: Button };

/** What a card gives back, and the button that returns it. */
export class WndRecGetKata extends UIBase<typeof parts> {
  static get Ins(): WndRecGetKata {
    return singleton(this);
  }

  private mKInfo?: KataInfo;
  private readonly mList = new ArrayCollection<ItemBase>();
  private readonly returning = new RequestGuard(Evt.kataSaleAnswered);

  Open(record: KataInfo): void {
    this.mKInfo = record;
    UIMgr.Ins.OpenWindow(WND.WndRecGetKata);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    // The answer to an earlier opening may come after this one.
    this.AddObserver(Evt.kataSaleAnswered, () => this.mKInfo?.kataCard || this.SimpleClose());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.title.text = strGet(RETURN_CARD);
    for (const unused of [ui.tips, ui.g_cost]) visible(unused, false);
    this.mList.source = new Returns().addPackage(cardOf(this.mKInfo)?.sk_sell_package ?? 0).rowsAsAdded;
  }

  override OnHideWindow(): void {
    this.mKInfo = undefined;
    this.mList.removeAll();
  }

  private OnBtnYes(): void {
    const { mKInfo: record } = this;
    if (record) this.returning.send(MsgCommon.CreateKataSell(record), this.thenClose());
  }
}

registerWindow('WndRecGetKata', WndRecGetKata, parts, { need_black: true, ani: true, skin: 'Recovery_GetSkin' });

import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WndTipItemInfo } from '#game/ui/hub/tips/WndTipItemInfo';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { onSuccess } from '../wicked/wickedWindows';
import { bagInscriptions } from './inscriptionRules';
import { WndInscriptionSellTbl } from './WndInscriptionSellTbl';
import { WndTipInscription } from './WndTipInscription';

const RULES = 320000698;

const parts = { list: rows(WndInscriptionSellTbl), g_none: Group, get_num: Label, img_chip: Image, btnSell: Button, btnRule: Button };

/** Sells inscriptions from the bag. The player chooses how many of each. */
export class WndInscriptionSell extends UIBase<typeof parts> {
  static get Ins(): WndInscriptionSell {
    return singleton(this);
  }

  /** Item type → how many are to be sold. */
  private readonly mSel = new Map<number, number>();
  private readonly mList = new ArrayCollection<ZXItemInfo>();
  private readonly selling = new RequestGuard(Evt.itemSaleAnswered);

  Open(): void {
    this.mSel.clear();
    UIMgr.Ins.OpenWindow(WND.WndInscriptionSell);
  }

  GetSel(itemType: number): number {
    return this.mSel.get(itemType) ?? 0;
  }

  AskCount(stack: ZXItemInfo): void {
    // What is being sold could not be sold again.
    if (this.selling.busy) return;
    WndTipInscription.Ins.OpenSel(stack.TypeID, stack.Amount, (count) => {
      if (count) this.mSel.set(stack.TypeID, count);
      else this.mSel.delete(stack.TypeID);
      this.mList.itemUpdated(stack);
      this.PartUI_Total();
    });
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.mList;
    this.tap(ui.btnSell, () => this.OnBtnSell());
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    this.tap(ui.img_chip, () => WndTipItemInfo.Ins.OpenFor(Item.inscriptionChip));
  }

  override OnInit(): void {
    onSuccess(this, Evt.itemSaleAnswered, () => {
      this.mSel.clear();
      this.OnUpdateUI();
    });
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    fillList(ui.list, bagInscriptions());
    visible(ui.g_none, !this.mList.length);
    ui.img_chip.source = IconInfoMgr.Ins.QueryItem(Item.inscriptionChip);
    this.PartUI_Total();
  }

  override OnHideWindow(): void {
    this.mSel.clear();
    this.mList.removeAll();
  }

  private PartUI_Total(): void {
    const total = [...this.mSel].reduce((sum, [type, count]) => sum + count * (s_item_sell.Ins.Query(type)?.sk_item_num ?? 0), 0);
    this.ui.get_num.text = `x${total}`;
  }

  private OnBtnSell(): void {
    if (this.mSel.size) this.selling.send(MsgT7VQ2.ItemSellReq([...this.mSel].map(([type, count]) => new ItemBase(type, count))));
  }
}

registerWindow('WndInscriptionSell', WndInscriptionSell, parts, { fullScr: { keepWnds: [] }, needSkins: ['Inscription_ItemSkin'] });

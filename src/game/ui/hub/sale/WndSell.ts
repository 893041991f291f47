/*
 * Lists the stacks that have a sale row, lets the player tick them and sells the ticked ones after
 * a question. mSelected is the only record of the choice; the rows read and change it through
 * functions in their entries. A tick redraws just the totals, while a successful answer clears the
 * choice and redraws the list as well.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_item_type } from '#game/data/tables/s_item_type';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import type { Heard } from '#game/msg/EventData';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { RequestGuard } from '#game/msg/RequestGuard';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Kind } from '../../bag/pages';
import { WND } from '../../windows';
import { gainsOf, SortForSell } from './gains';
import { type SellEntry, WndSell_tbl } from './WndSell_tbl';

const parts = {
  list: rows(WndSell_tbl),
  ErrorTip: Label,
  sellNum: Label,
  /** What the chosen items bring. */
  g: each(Group, 0, 3),
  getItem: each(Image, 0, 3),
  getItemNum: each(Label, 0, 3),
  btnSell: Button,
};

const ITEM_AMOUNT = 21001537;
const REALLY_SELL = 21001531;
const NOTHING_TO_SELL = 21001500;
const NOTHING_CHOSEN = 21001533;

/** Sells whole stacks of pieces from the bag. */
export class WndSell extends UIBase<typeof parts> {
  static get Ins(): WndSell {
    return singleton(this);
  }

  static readonly SortForSell = SortForSell;

  /** The chosen items, in the order in which they were chosen. */
  private mSelected: ZXItemInfo[] = [];
  private readonly entries = new ArrayCollection<SellEntry>();
  /**
   * Holds back another sale until the answer to the last one has come.
   */
  private readonly selling = new RequestGuard(Evt.saleAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndSell);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.entries;
    this.tap(this.ui.btnSell, () => this.OnBtnSell());
  }

  override OnInit(): void {
    this.AddObserver(Evt.saleAnswered, this.OnSold);
  }

  override OnHideWindow(): void {
    this.mSelected = [];
  }

  private OnSold({ data }: Heard<'saleAnswered'>): void {
    // A refused sale leaves the choice as it was, so the player need not tick everything again.
    if (!data) return;
    this.mSelected = [];
    this.OnUpdateUI();
  }

  override OnUpdateUI(): void {
    this.PartUI_List();
    this.PartUI_Gains();
  }

  private PartUI_List(): void {
    const { ui } = this;
    const sellable = ZXComAttrMgr.Ins.GetItemInfoList(Kind.chips).filter(({ TypeID }) => s_item_sell.Ins.Query(TypeID));
    // Drops chosen things that are no longer in the list, compared as objects, so that the totals
    // do not count a stack that has gone.
    this.mSelected = this.mSelected.filter((thing) => sellable.includes(thing));
    // The filter above has made a new array, so sorting in place does not reorder the bag. Each
    // entry gets functions instead of a fixed flag, because mSelected is replaced at every tick
    // and a row has to see the present one.
    this.entries.source = sellable
      .sort(SortForSell)
      .map((thing) => ({ thing, isSelected: () => this.mSelected.includes(thing), toggle: () => this.toggle(thing) }));
    ui.ErrorTip.text = strGet(NOTHING_TO_SELL);
    visible(ui.ErrorTip, !sellable.length);
  }

  private toggle(thing: ZXItemInfo): void {
    const { mSelected: selected } = this;
    // Makes a new array instead of changing the old one, so a question that is already open still
    // sells exactly what it named.
    this.mSelected = selected.includes(thing) ? selected.filter((other) => other !== thing) : [...selected, thing];
    this.PartUI_Gains();
  }

  private get total(): number {
    return this.mSelected.reduce((sum, { Amount }) => sum + Amount, 0);
  }

  private PartUI_Gains(): void {
    const { ui } = this;
    ui.sellNum.text = String(this.total);
    const gains = gainsOf(this.mSelected);
    // Gains come sorted by item type and fill the groups from 0; a group without a gain is hidden
    // and keeps its old text.
    for (const [n, group] of ui.g.entries()) {
      const gain = gains[n];
      visible(group, !!gain);
      if (!gain) continue;
      ui.getItem[n].source = IconInfoMgr.Ins.QueryItem(gain.itemType);
      ui.getItemNum[n].text = NumValFormate(gain.itemNum);
    }
  }

  private OnBtnSell(): void {
    const { mSelected: selected } = this;
    if (!selected.length) {
      errorTip_strGet(NOTHING_CHOSEN);
      return;
    }
    // Gains whose type has no row in s_item_type are left out of the question. Stacks of 4 and 1
    // that bring 5 gold apiece are named together as 25 gold.
    const gains = gainsOf(selected)
      .filter(({ itemType }) => s_item_type.Ins.Query(itemType))
      .map(({ itemType, itemNum }) => strFormat(ITEM_AMOUNT, NumValFormate(itemNum), s_item_type.Ins.QueryName(itemType)));
    // Runs only when the player agrees. The request names types without amounts, since a stack is
    // sold whole.
    const sell = () => this.selling.send(MsgKVRE.CreateSellItemReq(selected.map(({ TypeID }) => TypeID)));
    tmpConfirmInfo
      .get()
      .SetBtnNum(2)
      .SetContent(strFormat(REALLY_SELL, this.total, gains.join()))
      .SetCbFunc(sell)
      .OpenWnd();
  }
}

registerWindow('WndSell', WndSell, parts, DIALOG);

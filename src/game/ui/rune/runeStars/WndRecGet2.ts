/*
 * Previews the returns of a sale or a reset and sends the matching request when the player agrees.
 * Open stores the rune and the mode, and both the drawing and the button read them from there. A
 * reset costs a fee, which is shown and checked first; a sale has none and adds the price of the
 * rune to the returns. Hiding the window forgets the rune, so it has to be opened through Open
 * again.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_rune_absorb } from '#game/data/tables/s_rune_absorb';
import { s_rune_quality } from '#game/data/tables/s_rune_quality';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Returns } from '#game/ui/hero/recovery/Returns';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import type { RuneInfo } from '../runes/RuneInfo';
import { runeTypeOf } from '../runes/runeRules';
import { WndRecGet2_tbl } from './WndRecGet2_tbl';

const WORDS = {
  sale: { title: 10000425, tips: 10000426 },
  reset: { title: 10000401, tips: 10000402 },
};

const parts = { title: Label, tips: Label, list: rows(WndRecGet2_tbl), g_cost: Group, cost_icon: Image, cost_num: Label, btnYes: Button };

/** Shows what the player gets when he sells or resets a rune, and sends the request. */
export class WndRecGet2 extends UIBase<typeof parts> {
  static get Ins(): WndRecGet2 {
    return singleton(this);
  }

  private mRune?: RuneInfo;
  private mSell = false;
  /**
   * One collection for the whole life of the window: it is bound to the list once, and later only
   * its contents are exchanged.
   */
  private readonly mList = new ArrayCollection<ItemBase>();
  /**
   * Listens for both answers, because the same button sends either request.
   */
  private readonly guard = new RequestGuard(Evt.runeSaleAnswered, Evt.runeResetAnswered);

  Open(rune: RuneInfo | undefined, sell: boolean): void {
    // Callers may pass the result of a failed lookup; the window then stays closed.
    if (!rune) return;
    this.mRune = rune;
    this.mSell = sell;
    UIMgr.Ins.OpenWindow(WND.WndRecGet2);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnUpdateUI(): void {
    const { ui, mRune: rune, mSell: isSale } = this;
    if (!rune) return;
    const words = isSale ? WORDS.sale : WORDS.reset;
    ui.title.text = strGet(words.title);
    ui.tips.text = strGet(words.tips);
    this.mList.source = returnsForRune(rune, isSale);
    MoveListFocus(ui.list, 0, 0);
    // Left undefined for a sale, which hides the cost group and ends the drawing there.
    const fee = isSale ? undefined : s_rune_quality.Ins.Query(rune.qua);
    visible(ui.g_cost, !!fee);
    if (!fee) return;
    ui.cost_icon.source = IconInfoMgr.Ins.QueryItem(fee.sk_reset_cost_type);
    ui.cost_num.text = String(fee.sk_reset_cost_num);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    // Until the next Open, drawing and the button both return early without a rune.
    this.mRune = undefined;
  }

  private OnBtnYes(): void {
    const { mRune: rune } = this;
    const row = rune && s_rune_quality.Ins.Query(rune.qua);
    // Without a table row for the rune's quality, nothing is sent in either mode.
    if (!row) return;
    const done = this.thenClose();
    // Uses the local rune and not the field, because closing this window clears mRune before
    // CloseFor is called.
    const sold = (ok: unknown) => {
      done(ok);
      getWnd('WndTipsRuneUp').CloseFor(rune);
    };
    // A sale goes out at once, with the id in a list. A reset is sent only if the player can pay
    // the fee.
    if (this.mSell) this.guard.send(MsgVD.CreateSellRuneReq([rune.idRune]), sold);
    else if (MainCommon.CheckItemNum(row.sk_reset_cost_type, row.sk_reset_cost_num, true))
      this.guard.send(MsgVD.CreateResetRuneReq(rune.idRune), done);
  }
}

/** The player gets back a part of what each star has cost. For a sale, the price of the rune is added. */
function returnsForRune({ qua, starLev, itemType }: RuneInfo, isSale: boolean): ItemBase[] {
  const returns = new Returns();
  // Star 0 has a cost row of its own and both ends count: a rune with 2 stars adds up the rows for
  // 0, 1 and 2. A star without a row adds nothing.
  for (let star = 0; star <= starLev; star++) {
    const cost = s_rune_absorb.Ins.QueryItem(qua, star);
    if (cost) returns.add(cost.sk_cost_type1, cost.restBack).add(runeTypeOf(cost.sk_cost_type2), cost.restBack2);
  }
  // False for a reset, so the price is looked up and added only for a sale. An item without a
  // price row still returns what its stars give back.
  const price = isSale && s_item_sell.Ins.Query(itemType);
  if (price) returns.add(price.sk_item_type, price.sk_item_num);
  return returns.rowsAsAdded;
}

registerWindow('WndRecGet2', WndRecGet2, parts, { skin: 'Recovery_GetSkin', need_black: true, ani: true });

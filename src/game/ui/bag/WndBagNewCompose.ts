/*
 * Shows one kind of piece with the amount held and the amount needed, and sends the request to put
 * them together. Open stores the pieces before it opens the window, and the drawing and the
 * buttons all work from that stored entry. A change in the bag redraws the window, so the amount
 * and the compose button follow it.
 */
import { strHtmlParse } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_type } from '#game/data/tables/s_item_type';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { setText } from '../common/fill';
import { tmpItemParam } from '../common/ItemParam';
import { item } from '../common/item';
import { WndTipItemGetway } from '../hub/tips/WndTipItemGetway';
import { WND } from '../windows';

const parts = {
  item: Component,
  item_name: Label,
  sk_desc: Label,
  compose_num: Label,
  btnCompose: Button,
  btnGetChip: Button,
  btnPre: Button,
};

const TOO_FEW_PIECES = 10100061;

/** Puts pieces together to what they are pieces of. */
export class WndBagNewCompose extends UIBase<typeof parts> {
  static get Ins(): WndBagNewCompose {
    return singleton(this);
  }

  private pieces?: ZXItemInfo;
  /**
   * Sends the compose request, with itemComposeAnswered as the event that answers it.
   */
  private readonly composing = new RequestGuard(Evt.itemComposeAnswered);

  Open(pieces: ZXItemInfo | undefined): void {
    // Without pieces nothing opens, and the entry stored before is kept.
    if (!pieces) return;
    this.pieces = pieces;
    UIMgr.Ins.OpenWindow(WND.WndBagNewCompose);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnCompose, () => this.OnBtnCompose());
    this.tap(ui.btnGetChip, () => this.OnBtnGetChip());
    this.tap(ui.btnPre, () => this.SimpleClose());
  }

  override OnInit(): void {
    this.AddObserver(Evt.bagRecordChanged, this.OnUpdateUI);
  }

  /**
   * Without a recipe this is 1, so the compose button can look usable. OnBtnCompose still sends
   * nothing then, because it finds no product.
   */
  private get needed(): number {
    return s_item_compose.Ins.Query(this.pieces?.TypeID ?? 0)?.sk_item_num ?? 1;
  }

  override OnUpdateUI(): void {
    const { ui, pieces } = this;
    const row = pieces && s_item_type.Ins.Query(pieces.TypeID);
    // With no pieces stored, or no row for their type, the window is left as it is.
    if (!row) return;
    const { needed } = this;
    // This fills the slot, the amount included, so the amount can be cleared only afterwards.
    item.SetParam(ui.item, tmpItemParam.get().SetIInfo(pieces).SetTipNone());
    // The amount stands below, and would cover the rank of a piece's hero.
    setText(ui.item, 'num', '');
    ui.item_name.text = row.sk_name;
    ui.sk_desc.textFlow = strHtmlParse(row.sk_desc);
    ui.compose_num.text = `${pieces.Amount}/${needed}`;
    // Having exactly enough counts: 10/10 enables the button, 9/10 does not.
    ui.btnCompose.enabled = pieces.Amount >= needed;
    visible(ui.btnGetChip, row.is_chip);
    visible(ui.btnPre, !!s_card.Ins.QueryChip(pieces.TypeID));
  }

  private OnBtnCompose(): void {
    const { pieces, needed } = this;
    if (!pieces) return;
    // The same test as for the button, made again at the tap, so that too few pieces end in a tip
    // and not in a request.
    if (pieces.Amount < needed) {
      errorTip_strGet(TOO_FEW_PIECES);
      return;
    }
    // The recipe is found by the type of the pieces, but the request names the product. Without a
    // product id nothing is sent and the window stays open.
    const product = s_item_compose.Ins.Query(pieces.TypeID)?.sk_id;
    if (product) this.composing.send(Msgh5new.CreateItemComposeReq(product, 1), this.thenClose());
  }

  private OnBtnGetChip(): void {
    // The id of this window goes along with the type of the pieces.
    if (this.pieces) WndTipItemGetway.Ins.Open(this.pieces.TypeID, WND.WndBagNewCompose);
  }
}

registerWindow('WndBagNewCompose', WndBagNewCompose, parts, DIALOG);

import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_cs_auction } from '#game/data/tables/s_cs_auction';
import { s_inscription_attr } from '#game/data/tables/s_inscription_attr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { WickedEquipInfo } from '../wicked/WickedEquipInfo';
import { showPiece, showType } from '../wicked/wickedViews';
import { GOODS_CARD_SKIN, goodsCardParts, showGoodsCard } from './goodsCard';

const SCORE = 31000000055;

/** Something that the player can offer. A tap opens its tip, in which he sets the price. */
export class WndVoidWareHouse_tbl extends BaseItemRenderer<typeof goodsCardParts, WickedEquipInfo | ZXItemInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_content, () => {
      const { data: thing } = this;
      if (thing instanceof WickedEquipInfo) getWnd('WndTipWickedEquip').OpenSell(thing);
      else getWnd('WndTipInscription').OpenAuctionSel(thing.TypeID);
    });
  }

  OnDataChg(): void {
    const { ui, data: thing } = this;
    const score = thing instanceof WickedEquipInfo ? thing.score : (s_inscription_attr.Ins.Query(thing.TypeID)?.sk_score ?? 0);
    showGoodsCard(ui, { isNamed: true, score: strFormat(SCORE, score) });
    if (thing instanceof WickedEquipInfo) showPiece(ui.item, ui.item_name, thing);
    else {
      showType(ui.item, undefined, thing.TypeID);
      MainCommon.SetTextWithQua(ui.item_name, item.GetName(thing.TypeID), s_cs_auction.Ins.Query(thing.TypeID)?.sk_quantity ?? 0);
    }
  }
}

registerView('WndVoidWareHouse_tbl', WndVoidWareHouse_tbl, goodsCardParts, GOODS_CARD_SKIN);

import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_cs_auction } from '#game/data/tables/s_cs_auction';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { bagInscriptions } from '../inscriptions/inscriptionRules';
import type { WickedEquipInfo } from '../wicked/WickedEquipInfo';
import { WickedEquipMgr } from '../wicked/WickedEquipMgr';
import { POPUP_WITH_ITEMS } from '../wicked/wickedWindows';
import { MarketFilter } from './MarketFilter';
import { isAuctionList, MarketQuality, WICKED_GOODS_LIST_TYPE } from './marketTypes';
import { WndVoidWareHouse_tbl } from './WndVoidWareHouse_tbl';

const parts = {
  list: rows(WndVoidWareHouse_tbl),
  g_equip: Group,
  g_auction: Group,
  noCard: Group,
  noEquip: Label,
  noInscription: Label,
  btnLimit0: ToggleButton,
  btnAll2: ToggleButton,
  btnLimit: each(ToggleButton, 1, 4),
  btnPosLimit: each(ToggleButton, 1, 4),
  btnLimitQua: each(ToggleButton, MarketQuality.red, MarketQuality.dark),
  btnLimitAttr: each(ToggleButton, 1, 6),
};

/** What the player can offer on the market: unbound pieces of wicked equipment, or inscriptions. */
export class WndVoidWareHouse extends UIBase<typeof parts> {
  static get Ins(): WndVoidWareHouse {
    return singleton(this);
  }

  private mListType = WICKED_GOODS_LIST_TYPE.sell;
  private readonly mLimitType = new MarketFilter(() => this.OnUpdateUI());
  private readonly mList = new ArrayCollection<WickedEquipInfo | ZXItemInfo>();

  /** `list`: the market's list in which the offer will appear. */
  Open(list: WICKED_GOODS_LIST_TYPE): void {
    this.mListType = list;
    UIMgr.Ins.OpenWindow(WND.WndVoidWareHouse);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.mList;
    this.mLimitType.bind(
      this,
      [
        ['occ', ui.btnLimit],
        ['pos', ui.btnPosLimit],
        ['qua', ui.btnLimitQua],
        ['attr', ui.btnLimitAttr],
      ],
      [ui.btnLimit0, ui.btnAll2],
    );
  }

  override OnInit(): void {
    this.mLimitType.clear();
    for (const event of [Evt.marketRedraw1, Evt.marketAndWarehouseRedraw, Evt.warehouseRedraw]) this.AddObserver(event, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, mListType: list } = this;
    this.PartUI_List();
    visible(ui.g_auction, isAuctionList(list));
    visible(ui.g_equip, !isAuctionList(list));
    visible(ui.noCard, !this.mList.length);
    visible(ui.noInscription, list === WICKED_GOODS_LIST_TYPE.auction_sell);
    visible(ui.noEquip, list === WICKED_GOODS_LIST_TYPE.sell);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
  }

  private PartUI_List(): void {
    const things = isAuctionList(this.mListType)
      ? bagInscriptions().filter(({ TypeID }) => this.CheckLimit(TypeID))
      : WickedEquipMgr.Ins.GetFreeWEInfo().filter(({ bind, itemType }) => !bind && this.CheckLimit(itemType));
    fillList(this.ui.list, things, [this.mListType, ...Object.values(this.mLimitType.values)].join());
  }

  private CheckLimit(itemType: number): boolean {
    if (isAuctionList(this.mListType)) {
      const prices = s_cs_auction.Ins.Query(itemType);
      return !!prices && this.mLimitType.passes({ qua: prices.sk_quantity, attr: prices.sk_attr_type });
    }
    const row = s_wicked_equip.Ins.Query(itemType);
    return !!row && this.mLimitType.passes({ occ: row.sk_profession, pos: row.sk_pos });
  }
}

registerWindow('WndVoidWareHouse', WndVoidWareHouse, parts, POPUP_WITH_ITEMS);

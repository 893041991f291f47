/*
 * Lists the places where an item can be had, above its description and the amount owned. Open
 * first decides whether the window may appear at all, stores the item type and then asks for the
 * window; OnUpdateUI reads the type back and fills the rest. While it is open, two events refresh
 * just the part they concern: the bag redraws the amount, an activity redraws the list.
 */
import { strHtmlParse } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_item_getway } from '#game/data/tables/s_item_getway';
import { s_item_type } from '#game/data/tables/s_item_type';
import { NumValFormateEx } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Heard } from '#game/msg/EventData';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { item } from '../../common/item';
import { WND } from '../../windows';
import { ownedOf } from './itemFacts';
import { hasWays, type ItemWay, isPackage, waysTo } from './itemWays';
import { WndTipItemGetway_rmb_tbl } from './WndTipItemGetway_rmb_tbl';
import { WndTipItemGetway_tbl } from './WndTipItemGetway_tbl';

const parts = { g_main: Group, Desc: Label, Item: Component, Name: Label, Num: Label, DataList: rows(WndTipItemGetway_tbl) };

const NO_WAY = 600000164;

/** Where an item can be had. */
export class WndTipItemGetway extends UIBase<typeof parts> {
  static get Ins(): WndTipItemGetway {
    return singleton(this);
  }

  private mItemType = 0;
  private readonly ways = new ArrayCollection<ItemWay>();

  /** If there is no way, the player is told so and the window stays closed. */
  Open(itemType: number, _unused = 0): void {
    // A closed iOS shop blocks the window for any item and gives the message in each case.
    // Otherwise an item without ways gives the message too, unless its row sets sk_notip; then the
    // call ends silently.
    const isClosed = gGameAdp.GetData().IsIOSShopClose();
    if (isClosed || !hasWays(itemType)) {
      if (isClosed || !s_item_getway.Ins.Query(itemType)?.sk_notip) errorTip_strFormat(NO_WAY, s_item_type.Ins.QueryName(itemType));
      return;
    }
    this.mItemType = itemType;
    UIMgr.Ins.OpenWindow(WND.WndTipItemGetway);
  }

  override OnCreateWindow(): void {
    // The row class is chosen per entry, so one list can mix packages sold for money, which have a
    // buy button, with plain ways that only lead somewhere.
    this.InitTbl('DataList', undefined, this.ways, (way: ItemWay) => (isPackage(way) ? WndTipItemGetway_rmb_tbl : WndTipItemGetway_tbl));
  }

  override OnInit(): void {
    this.AddObserver(Evt.activityChanged, this.OnActChg);
    this.AddObserver(Evt.bagRecordChanged, this.PartUI_Num);
  }

  private OnActChg({ data: activity }: Heard<'activityChanged'>): void {
    // Rebuilds the list only if the item's row names this activity in sk_actgetway. Without a row
    // or without that field the chain gives undefined, and nothing happens.
    if (s_item_getway.Ins.Query(this.mItemType)?.sk_actgetway?.includes(activity as number)) this.PartUI_List();
  }

  override OnUpdateUI(): void {
    const { ui, mItemType: type } = this;
    visible(ui.g_main, ZX_GLOBAL.IsItemGetWayShowDetail(type));
    ui.Desc.textFlow = strHtmlParse(s_item_type.Ins.Query(type)?.sk_desc ?? '');
    item.SetType(ui.Item, type);
    item.SetTypeName(ui.Name, type);
    this.PartUI_Num();
    this.PartUI_List();
  }

  private PartUI_Num(): void {
    this.ui.Num.text = NumValFormateEx(ownedOf(this.mItemType), 2);
  }

  private PartUI_List(): void {
    this.ways.source = waysTo(this.mItemType);
    // Back to the top, because the old scroll position may lie past the end of a shorter list.
    this.ui.DataList.scrollV = 0;
  }

  override OnHideWindow(): void {
    this.ways.removeAll();
  }
}

registerWindow('WndTipItemGetway', WndTipItemGetway, parts, {
  needSkins: ['Tips_item_Rmbgetway_tblSkin'],
  need_black: true,
  ani: true,
});

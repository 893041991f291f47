/*
 * Shows the player's belongings in tabbed pages and starts the bulk actions for the open page. The
 * state is the open page's kind and whether the equipment page shows wicked equipment; after a
 * change to either, OnUpdateUI redraws everything. It fills ListArr first, and the counter and the
 * bulk actions then work from those rows instead of asking the bag again. Events registered in
 * OnInit lead to the same redraw. Tab buttons and red dots are matched to `pages` by index, so
 * their numbers and order must agree with it.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { BagFlag } from '#game/flag/hub/BagFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { CheckDistalk } from '#game/ui/common/main/players';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { RenameMode } from '#game/ui/hub/playerCard/RenameMode';
import { WndRename } from '#game/ui/hub/playerCard/WndRename';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { GetEquipBagMaxNum } from '../common/helpers';
import { UIFlyWndMgr2 } from '../common/notices/UIFlyWndMgr2';
import { Subscriptions } from '../hub/Subscriptions';
import { WndChoiceQualitySell } from '../hub/sale/WndChoiceQualitySell';
import { WndKnapsack } from '../hub/sale/WndKnapsack';
import { WndBattle } from '../hub/tabs/WndBattle';
import { WND } from '../windows';
import { composeAll, sellAll, useAll } from './bulkActions';
import { type BagEntry, isItem, Kind, type Page, pages, wickedEntries } from './pages';
import { WndBagNewTbl } from './WndBagNewTbl';

/**
 * This is the last index and not a count: the numbered parts run from 0 to 5, one for each entry
 * of `pages`. A new page needs a higher number here and matching parts in the skin.
 */
const LAST_TAB = 5;

const parts = {
  scr: Scroller,
  g_tab: each(Group, 0, LAST_TAB),
  btnTab: each(ToggleButton, 0, LAST_TAB),
  Flag: each(UIComponent, 0, LAST_TAB),
  list: rows(WndBagNewTbl),
  g_none: Group,
  g_bagNum: Group,
  bagNum: Label,
  btnAdd: Button,
  btnAuto: Button,
  btnSellAll: Button,
  btnWickedEquipBag: ToggleButton,
};

const BUY_PLACES = 10200050;
/**
 * The first of a run of text ids. A page's kind is added to it, so a kind's number also decides
 * its tab's name.
 */
const TAB_NAMES = 21001100;
const SELL_WICKED = 320000656;
const SELL = 320000657;

/** Heights of the rows, in pixels. Pieces show a progress bar below their icon, so their rows are higher. */
const [ROW, ROW_OF_PIECES] = [126, 153];

const BAG_IS_LARGEST = 10100013;

/** What the player has, in six pages. */
export class WndBagNew extends UIBase<typeof parts> {
  static get Ins(): WndBagNew {
    return singleton(this);
  }

  /** The `Kind` of the open page. */
  private _tab: number = Kind.things;
  /** Whether the page of equipment shows the wicked equipment instead. */
  private mWickedEquipTab = false;
  /**
   * The rows on show. The list is bound to this collection once, in OnCreateWindow, and a change
   * of page only swaps its source.
   */
  private readonly ListArr = new ArrayCollection();
  private readonly subscriptions = new Subscriptions(this);

  /** Opens the page of this kind. Without one, or for a kind that has no page, the first page with a red dot opens. */
  Open(tab?: number): void {
    if (!FuncOpen(Func.bag, true)) return;
    const wanted = this.Open2Flag(tab);
    // Open2Flag returns a given kind unchecked, so a kind without a page is caught here. The
    // second call, without a kind, then picks a page with a red dot.
    this._tab = pages.some(({ kind }) => kind === wanted) ? wanted : this.Open2Flag();
    // This can only turn the wicked equipment off. It stays on if the equipment page is opened
    // again, and goes off for any other page.
    this.mWickedEquipTab &&= this._tab === Kind.equipment;
    UIMgr.Ins.OpenWindow(WND.WndBagNew);
  }

  /**
   * A given kind comes back as it is, even 0, since only null and undefined are replaced.
   * Otherwise the order of `pages` decides between several marked pages, and the page of things
   * opens if none is marked.
   */
  Open2Flag(tab?: number): number {
    return tab ?? pages.find((page) => page.isMarked())?.kind ?? Kind.things;
  }

  /** Shows notices for what a sale has brought. A refused one has brought nothing. */
  AddEquipSell(items: readonly ItemBase[]): void {
    const gains = items.filter(({ itemType, itemNum }) => itemType && itemNum > 0);
    for (const { itemType, itemNum } of gains) UIFlyWndMgr2.Ins.openItemWindow(itemType, itemNum);
  }

  /** The bag is a main screen like the map: closing it leads back there. */
  override SimpleClose(): void {
    WndBattle.Ins.OnBtnTab(TabNo.fight);
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const [n, button] of ui.btnTab.entries()) {
      button.label = strGet(TAB_NAMES + pages[n].kind);
      // A toggle button switches itself after a tap, so the page changes at the touch and the tap sets the buttons right.
      this.AddCtrlLsn(button, () => this.OnBtnTab(pages[n].kind), TouchEvents.BEGIN);
      this.tap(button, () => this.PartUI_TabSel());
    }
    this.tap(ui.btnWickedEquipBag, () => this.OnBtnWickedEquipBag());
    this.tap(ui.btnAuto, () => this.OnBtnAuto());
    this.tap(ui.btnSellAll, () => this.OnBtn_Sell());
    this.tap(ui.btnAdd, () => this.OnBtnAdd());
    ui.list.dataProvider = this.ListArr;
  }

  override OnInit(): void {
    const changes = [Evt.bagRecordChanged, Evt.equipmentChanged, Evt.itemUsed, Evt.runeCountChanged, Evt.runeChanged, Evt.reuseGiftRemoved];
    for (const event of changes) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.cardComposeAnswered, this.OnCardCompose);
    // More places change only the counter. A full update would also send the list back to its top.
    this.AddObserver(Evt.equipBagPlacesChanged, this.PartUI_Bag);
    this.subscriptions.onFlag(BagFlag.Ins, this.OnFlag);
    this.scrollToStart(this.ui.scr);
  }

  /**
   * An answer without data is passed over; one with data redraws the whole window.
   */
  private OnCardCompose({ data }: Heard<'cardComposeAnswered'>): void {
    if (data) this.OnUpdateUI();
  }

  private scrollToStart({ viewport }: Scroller): void {
    if (viewport) viewport.scrollH = viewport.scrollV = 0;
  }

  /**
   * The first page stands in if no page has the open kind, so callers need not handle a missing
   * page.
   */
  private get page(): Page {
    return pages.find(({ kind }) => kind === this._tab) ?? pages[0];
  }

  // ---- what it shows

  override OnUpdateUI(): void {
    // The list must come first, because PartUI_Bag counts the rows that it puts into ListArr.
    this.PartUI_List();
    this.PartUI_Btn();
    this.PartUI_TabSel();
    this.PartUI_Bag();
    this.OnFlag();
  }

  private PartUI_List(): void {
    const { ui } = this;
    const { layout } = ui.list;
    // All pages share one list, so the height is set at each update, also to bring it back after
    // the page of pieces. Another kind of layout keeps its own height.
    if (layout instanceof TileLayout) layout.rowHeight = this._tab === Kind.chips ? ROW_OF_PIECES : ROW;
    this.ListArr.source = this.mWickedEquipTab ? wickedEntries() : this.page.entries();
    // Starts at the top again, since the new rows may be fewer than those before. This happens
    // after a change in the bag too, not only after a change of page.
    ui.list.scrollV = 0;
    visible(ui.g_none, !this.ListArr.length);
  }

  /**
   * The counter and the buttons to add places and to sell belong to the equipment page alone.
   * Wicked equipment hides the add and auto buttons, and renames the sell button to suit the other
   * dialog that OnBtn_Sell opens for it.
   */
  private PartUI_Btn(): void {
    const { ui, mWickedEquipTab: isWicked } = this;
    const isEquipment = this._tab === Kind.equipment;
    visible(ui.g_bagNum, isEquipment);
    visible(ui.btnAdd, isEquipment && !isWicked);
    visible(ui.btnAuto, !isWicked);
    ui.btnAuto.label = strGet(this.page.autoText);
    visible(ui.btnWickedEquipBag, isEquipment && FuncOpen(Func.voidTower));
    ui.btnWickedEquipBag.selected = isWicked;
    visible(ui.btnSellAll, isEquipment);
    ui.btnSellAll.label = strGet(isWicked ? SELL_WICKED : SELL);
  }

  private PartUI_TabSel(): void {
    for (const [n, button] of this.ui.btnTab.entries()) button.selected = pages[n].kind === this._tab;
  }

  /**
   * Counts the rows on show, so 37 pieces of equipment and 200 places read 37/200. On other pages
   * the text is written as well, but PartUI_Btn hides its group there.
   */
  private PartUI_Bag(): void {
    const most = this.mWickedEquipTab ? WickedEquipMgr.Ins.GetBagMaxNum() : GetEquipBagMaxNum();
    this.ui.bagNum.text = `${this.ListArr.length}/${most}`;
  }

  private OnFlag(): void {
    for (const [n, dot] of this.ui.Flag.entries()) visible(dot, pages[n].isMarked());
  }

  // ---- taps

  private OnBtnTab(kind: number): void {
    // Touching the open tab again changes no page, so only the buttons are set right and the list
    // keeps its scroll position.
    if (kind !== this._tab) {
      this._tab = kind;
      // Wicked equipment must be off before the update, or PartUI_List would show it on the new
      // page too.
      this.mWickedEquipTab = false;
      this.OnUpdateUI();
    } else this.PartUI_TabSel();
  }

  private OnBtnWickedEquipBag(): void {
    this.mWickedEquipTab = !this.mWickedEquipTab;
    this.OnUpdateUI();
  }

  /**
   * The items among the rows on show, without the runes and the wicked equipment. The bulk actions
   * take these, so they reach only what the open page lists.
   */
  private get items() {
    return (this.ListArr.source as BagEntry[]).filter(isItem);
  }

  /**
   * A page's own function goes first. Without one, pieces are put together, and the items of any
   * other page are used.
   */
  private OnBtnAuto(): void {
    const { autoFunc } = this.page;
    if (autoFunc) ZXGoFuncMgr.Ins.OnGoFunc(autoFunc);
    else if (this._tab === Kind.chips) composeAll(this.items);
    else useAll(this.items);
  }

  private OnBtn_Sell(): void {
    if (this.mWickedEquipTab) getWnd('WndWickedEquipBatchSell').Open();
    else WndChoiceQualitySell.Ins.Open();
  }

  /** Sells what the player has chosen. The list of qualities begins with quality 2, that of stars with one star. */
  DoSellAll(qualities: readonly boolean[], stars: readonly boolean[], all = false, warnFrom = 0): void {
    // The candidates are the rows on show, so the choice applies to whichever page is open when
    // this is called.
    sellAll(this.items, { qualities, stars, all }, warnFrom);
  }

  private OnBtnAdd(): void {
    const { BAG_EQUIP_MAX_NUM: most, BAG_EQUIP_ADD_NUM: more } = ZX_GLOBAL;
    // Places still to be had before the largest size. At 0 or less the player gets a tip, and no
    // purchase is offered.
    const room = most - GetEquipBagMaxNum();
    if (room <= 0) {
      errorTip_strGet(BAG_IS_LARGEST);
      return;
    }
    // The price is looked up by the number of expansions so far, with 0 as the fallback.
    const price = s_sacrifice_price.Ins.QueryPrice(BuyType.equipmentPlaces, ZXComAttrMgr.Ins.Query(Attr.equipBagExpansions, 0));
    // The last purchase may bring fewer places: with 190 of 200 places and 20 to a purchase, the
    // text offers 10.
    const content = strFormat(BUY_PLACES, price, Math.min(more, room));
    WndKnapsack.Ins.Open({ content, costItem: Item.diamonds, costNum: price, sacType: BuyType.equipmentPlaces });
  }
}

registerWindow('WndBagNew', WndBagNew, parts);
// A rename card is used here.
registerEntrance(Func.renaming, { open: () => CheckDistalk() && WndRename.Ins.Open(RenameMode.player) });

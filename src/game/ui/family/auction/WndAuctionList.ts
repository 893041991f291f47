/*
 * Shows the lots or past deals of one source, a page at a time. GetShowState turns the clock into
 * the views that are possible now, with the one to show first at the front; the player can switch
 * to the other, and a change of hours switches by itself. Each view is drawn from what AuctionMgr
 * holds and then asked for from the server if needed, and the manager's events draw it again. The
 * rows pass through a pager into one collection, which mixes two kinds of renderer.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_auction_goods } from '#game/data/tables/s_auction_goods';
import { s_auction_package } from '#game/data/tables/s_auction_package';
import { s_gift } from '#game/data/tables/s_gift';
import { AuctionFlag } from '#game/flag/family/AuctionFlag';
import { msToHHMM } from '#game/model/Calendar';
import { getTimeServer_HHMMSS } from '#game/model/packedTimes';
import { checkTime, getTimeLeft2Str } from '#game/model/timeTexts';
import type { Heard } from '#game/msg/EventData';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { openRules } from '#game/ui/common/openTips';
import { Pager } from '#game/ui/common/Pager';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { WND } from '#game/ui/windows';
import { DAY_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { AuctionMgr } from './AuctionMgr';
import { type AuctionGoodsInfo, type AuctionGoodsLogInfo, AuctionSource, isOfGuild, specOf } from './auctionRules';
import { DEAL_SKIN, type ListedLot, LOTS_A_PAGE, tickRows, WndAuctionDeal_tbl, WndAuctionList_tbl } from './lotRows';
import { WndAuctionLog } from './WndAuctionLog';

const PREVIEW_OF = 410000230;
const AUCTION = 320000307;

/**
 * The numbers matter: g_switch is indexed by them, so a new or moved view changes which face
 * belongs to which view.
 */
enum View {
  onSale,
  preview,
  deals,
}

/**
 * The presence of LInfo tells a deal from a lot, so a lot's row must not have that field.
 */
type Row = ListedLot | { readonly LInfo: AuctionGoodsLogInfo };

const parts = {
  list: rows(WndAuctionList_tbl),
  g_list: UIComponent,
  g_none: UIComponent,
  g_guild_from: UIComponent,
  g_fail_from: UIComponent,
  subtitle: Label,
  g_left_time: UIComponent,
  left_time: Label,
  lbl_page: Label,
  flagLog: UIComponent,
  btnRule: Button,
  btnLog: Button,
  btnDec: Button,
  btnAdd: Button,
  btnSwith: UIComponent,
  /** How the switch names each view that it can lead to. */
  g_switch: each(UIComponent, View.onSale, View.deals),
  lbl_preview: Label,
};

/** The lots of one source: on sale, to come, or sold. It changes between these views with the hours of the sale. */
export class WndAuctionList extends TickingWindow<typeof parts> {
  static get Ins(): WndAuctionList {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['mSrcType', 'mState', 'mLastShow'];

  private mSrcType: number = AuctionSource.league;
  private mState = View.deals;
  /**
   * The views that were possible at the last look, the preferred one first. OnTimer compares with
   * it to notice a change of hours.
   */
  private mLastShow = [View.deals];
  private readonly pager = new Pager<Row>(LOTS_A_PAGE);
  private readonly mList = new ArrayCollection<Row>();

  Open(source: number): void {
    this.mSrcType = source;
    // Views and state are settled before the window opens, because both the drawing and the
    // question to the server depend on them.
    this.mLastShow = this.GetShowState();
    [this.mState] = this.mLastShow;
    this.pager.reset();
    UIMgr.Ins.OpenWindow(WND.WndAuctionList);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // Undefined leaves a lot to the list's ordinary renderer; only deals name another one.
    ui.list.itemRendererFunction = (row) => ('LInfo' in (row as Row) ? WndAuctionDeal_tbl : undefined);
    ui.list.dataProvider = this.mList;
    this.tap(ui.btnRule, () => openRules(specOf(this.mSrcType)?.rule ?? 0));
    this.tap(ui.btnLog, () => WndAuctionLog.Ins.Open(this.mSrcType));
    // The list is redrawn only if the page really turned, so nothing happens at either end.
    this.tap(ui.btnDec, () => this.pager.turn(-1) && this.PartUI_List());
    this.tap(ui.btnAdd, () => this.pager.turn(1) && this.PartUI_List());
    // Compared with undefined and not tested for truth, because View.onSale is 0.
    this.tap(ui.btnSwith, () => this.otherView !== undefined && this.switchTo(this.otherView));
  }

  override OnInit(): void {
    super.OnInit();
    for (const event of [Evt.auctionListEnded, Evt.auctionDeleted, Evt.auctionLogsArrived]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.auctionChanged, this.OnLotChanged);
    this.AddObserver(Evt.auctionBidAnswered, this.OnBidAnswered);
    this.subscriptions.onFlag(AuctionFlag.Ins, this.PartUI_Flag);
  }

  override AskServer(): void {
    const { mSrcType: source, mState: view } = this;
    // Deals are asked for each time, since they grow without this window being told. Lots are
    // asked for only if there is no row to show; after that the manager's copy is kept up to date
    // by its own messages.
    if (view === View.deals) AuctionMgr.Ins.QueryLog(source);
    else if (!rowsOf(source, view).length) AuctionMgr.Ins.QueryGoods(source, view === View.onSale);
  }

  override OnUpdateUI(): void {
    // Comes first, because the list part draws from the pager's items.
    this.SetAllData();
    this.PartUI_List();
    this.PartUI_Flag();
    this.PartUI_Hours();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.pager.reset();
    this.mList.removeAll();
  }

  protected OnTimer(): void {
    tickRows(this.ui.list);
    this.PartUI_Hours();
    const views = this.GetShowState();
    // The arrays are compared as text. When a league sale starts, "1,2" becomes "0,2" and the
    // window moves from the preview to the sale. While the views stay the same, the tick leaves
    // the player's own choice alone.
    if (String(views) === String(this.mLastShow)) return;
    this.mLastShow = views;
    this.switchTo(views[0]);
  }

  private GetShowState(): View[] {
    const [schedule, now] = [AuctionMgr.Ins.GetAuctionTimeData(this.mSrcType), getTimeServer_HHMMSS()];
    // Extra time is part of the end, so the lots stay on view until the last one is over. A source
    // that is closed or unknown has deals only.
    if (!schedule || now >= schedule.adjustEndHHMMSS) return [View.deals];
    // The start is in hours and minutes and is brought to seconds: 2100 becomes 210000.
    if (now >= 100 * schedule.timeData.begHHMM) return [View.onSale, View.deals];
    // Only the league has a preview before its sale; the other sources show past deals until then.
    return this.mSrcType === AuctionSource.league ? [View.preview, View.deals] : [View.deals];
  }

  private get otherView(): View | undefined {
    // Undefined if the present view is the only one, which also hides the switch.
    return this.mLastShow.find((view) => view !== this.mState);
  }

  /**
   * The state must be set first, since the rest reads it. What is already held is drawn at once,
   * and the answer redraws it later. The pager starts again, as the old page number means nothing
   * in another view.
   */
  private switchTo(view: View): void {
    this.mState = view;
    this.pager.reset();
    this.OnUpdateUI();
    this.AskServer();
  }

  private SetAllData(): void {
    this.pager.items = rowsOf(this.mSrcType, this.mState);
  }

  private PartUI_List(): void {
    const { ui, pager, otherView } = this;
    const isEmpty = !pager.items.length;
    // A guild source without lots gets a hint of its own in place of the empty list. An empty list
    // of deals does not count as this case.
    const awaitsLoot = isEmpty && isOfGuild(this.mSrcType) && this.mState !== View.deals;
    this.mList.source = pager.shown;
    pager.draw(ui.btnDec, ui.lbl_page, ui.btnAdd);
    visible(ui.g_list, !awaitsLoot);
    visible(ui.g_guild_from, awaitsLoot);
    // The general notice for an empty list gives way to the guild's hint, so the two never show
    // together.
    visible(ui.g_none, isEmpty && !awaitsLoot);
    visible(ui.g_fail_from, isEmpty && this.mSrcType === AuctionSource.world);
    visible(ui.btnSwith, otherView !== undefined);
    // The switch shows the face of the view it leads to, not of the present one.
    for (const [view, face] of ui.g_switch.entries()) visible(face, view === otherView);
    const begin = AuctionMgr.Ins.GetAuctionTimeData(this.mSrcType)?.timeData.begHHMM ?? 0;
    // 2130 is split into 21 and 30.
    ui.lbl_preview.text = strFormat(PREVIEW_OF, checkTime(Math.floor(begin / 100)), checkTime(begin % 100));
  }

  private PartUI_Flag(): void {
    visible(this.ui.flagLog, AuctionFlag.Ins.GetMailFlag(this.mSrcType));
  }

  /** A boss brings its lots whenever it falls, so that source has no countdown. */
  private PartUI_Hours(): void {
    const { ui } = this;
    const schedule = AuctionMgr.Ins.GetAuctionTimeData(this.mSrcType);
    if (!schedule) return;
    // A next sale on a later day adds whole days to the time until the start: one hour with a
    // nextday of 1 makes 25 hours.
    const leftMs = msToHHMM(schedule.timeData.begHHMM, TimeSeviceGet.Ins.clock) + schedule.nextday * DAY_MS;
    visible(ui.g_left_time, leftMs > 0 && this.mSrcType !== AuctionSource.guildBoss);
    ui.left_time.text = getTimeLeft2Str(Math.max(0, leftMs));
    ui.subtitle.text = schedule.timeData.subtitle + strGet(AUCTION);
  }

  private OnLotChanged({ data: idAuction }: Heard<'auctionChanged'>): void {
    // Only the rows of the current page are searched. Lots that come from the preview package have
    // no GInfo and are passed over.
    const row = this.mList.source.find((one) => 'GInfo' in one && one.GInfo?.idAuction === idAuction);
    // The manager has changed the same lot object that the row holds, so redrawing the row is
    // enough. The order of the list stays as it was until the next full update.
    if (row) this.mList.itemUpdated(row);
  }

  private OnBidAnswered({ data: ok }: Heard<'auctionBidAnswered'>): void {
    // After an accepted bid the player's own records have changed too, so they are asked for
    // again.
    if (ok) AuctionMgr.Ins.QueryRecord(this.mSrcType);
  }
}

/**
 * Gives the rows of all pages for one view. Wrappers are made anew on each call, but the lots and
 * deals in them are the manager's own objects.
 */
function rowsOf(source: number, view: View): Row[] {
  if (view === View.deals) return (AuctionMgr.Ins.GetLogInfo(source) ?? []).map((LInfo) => ({ LInfo }));
  const bPreview = view === View.preview;
  const lots = AuctionMgr.Ins.lotsOf(source, !bPreview).sort(inListOrder);
  const held = lots.map((GInfo) => ({ GInfo, SAG: s_auction_goods.Ins.Query(GInfo.idGoods), bPreview }));
  // The league's preview adds the coming package after the lots that the server has told of.
  return bPreview && source === AuctionSource.league ? [...held, ...comingPackage()] : held;
}

function inListOrder(a: AuctionGoodsInfo, b: AuctionGoodsInfo): number {
  const place = ({ idGoods }: AuctionGoodsInfo) => s_auction_goods.Ins.QuerySort(idGoods);
  // Lots that end sooner come first; equal ends are settled by the table's order, then the goods
  // id, then the lower price. Of two lots of the same goods with the same end, a price of 50
  // stands before 80.
  return a.nEndTime - b.nEndTime || place(a) - place(b) || a.idGoods - b.idGoods || a.nCurPrice - b.nCurPrice;
}

function comingPackage(): ListedLot[] {
  // A package entry with itemNum 3 makes three rows, as each piece is a lot of its own. An item
  // that is not among the auction goods makes none. These rows have no GInfo, so there is no price
  // or end time behind them.
  return s_gift.Ins.Query(s_auction_package.Ins.QueryPreviewPackage()).flatMap(({ itemType, itemNum }) => {
    const SAG = s_auction_goods.Ins.Query(itemType);
    return SAG ? Array.from({ length: itemNum }, () => ({ SAG, bPreview: true })) : [];
  });
}

// The skin for deals is named here because their renderer is chosen row by row and does not appear
// in the parts.
registerWindow('WndAuctionList', WndAuctionList, parts, { needSkins: [DEAL_SKIN] });

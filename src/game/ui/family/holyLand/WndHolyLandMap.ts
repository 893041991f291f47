/*
 * Shows the running chapter of one line and starts the fight for its next map. Open stores the
 * line in mIndex, from which the map type, texts, path, gifts and chest are all derived.
 * HolyLandPath draws the path and reports through onFocus where to scroll. After a won fight the
 * closing of the result, not the change of progress, sets the figure walking.
 */
import type { Point } from '#core/base/geometry';
import { strGet, strHtmlFormateParse } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { AchiState, GetAchiState } from '#game/flag/achi';
import type { Heard } from '#game/msg/EventData';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { ResKind } from '#game/ui/hub/result/ResKind';
import { isWin } from '#game/ui/hub/result/resultTexts';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { HolyLandPath, pathSkinOf } from './HolyLandPath';
import { chapterOn, chestsOf, HOLY_LINES, isLineOpen, nextMapOn, wayToChest } from './holyLines';

/**
 * Titles and descriptions are read by the line's index, so both lists must keep the order and
 * length of HOLY_LINES.
 */
const TITLES = [320000251, 320000252, 320000253, 320000254, 320000255];
const DESCRIPTIONS = [320000256, 320000257, 320000258, 320000259, 320000260];
const FIGHT = 320000250;
const CHAPTER_DONE = 310000520;
const CLAIM = 30000001;
const CLAIMED = 30000002;
const OPEN_HOURS = 320000342;
const SLOTS = 3;

const parts = {
  title: Label,
  desc: Label,
  chapter_name: Label,
  mapdata: HolyLandPath,
  scroller: Scroller,
  btnFight: Button,
  g_map_item: Group,
  map_item: each(Component, 0, SLOTS - 1),
  achi_item: Component,
  achi_item_eft: Group,
  achi_num: Label,
};

/** One line of the holy land: its running chapter, what the next map brings, and the fight for it. */
export class WndHolyLandMap extends UIBase<typeof parts> {
  static get Ins(): WndHolyLandMap {
    return singleton(this);
  }

  /** A relogin need not clear this, because each opening sets it. */
  static readonly keptAtRelogin = ['mIndex'];

  private mIndex = 0;
  private readonly subscriptions = new Subscriptions(this);

  Open(line: number): void {
    // The line must be set first, because the map type used below and the drawing of the window
    // depend on it.
    this.mIndex = line;
    UIMgr.Ins.OpenWindow(WND.WndHolyLandMap);
    const battle = BtlTypeMgr.Ins.GetBtlByType(this.mMapType, BtlKind.normal);
    // A battle still running on this line is resumed at once, on top of the window just opened.
    if (battle) BtlTypeMgr.Ins.ContinueBtl(battle);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // The path calls this at the end of each draw, with the foot of the point where the figure
    // stands, or of the next point if no map of the chapter is passed yet.
    ui.mapdata.onFocus = (point) => this.centre(point);
    this.tap(ui.btnFight, () => this.OnBtnFight());
    this.tap(ui.achi_item, () => getWnd('WndClearanceReward').Open(chestsOf(this.mIndex)));
  }

  override OnInit(): void {
    for (const event of [Evt.holyLandChanged, Evt.battleShowStarts]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.battleResultClosed, this.OnResultClosed);
    // Only the button and the gifts follow the progress here. Redrawing the path as well would put
    // the figure on the new map before OnResultClosed lets it walk there.
    this.AddObserver(Evt.mapProgressChanged, this.PartUI_Btn);
    this.subscriptions.onGroup(AchieveGroup.holyLandChests, this.PartUI_Achi);
    // Scrolling depends on the scroller's height. Showing the same line again makes the path
    // redraw and report its focus, and centre then works with the new height.
    this.subscriptions.on(this.ui.scroller, Events.RESIZE, this.PartUI_Map);
  }

  override OnUpdateUI(): void {
    const { ui, mIndex: line } = this;
    ui.title.text = strGet(TITLES[line]);
    ui.desc.textFlow = strHtmlFormateParse(DESCRIPTIONS[line]);
    // The chapter's name is stored with its maps, and the first one is read for it.
    ui.chapter_name.text = s_sgmap.Ins.Query(s_sgmap.Ins.GetChapterBegin(this.mMapType, chapterOn(line)))?.sk_name ?? '';
    this.PartUI_Map();
    this.PartUI_Btn();
    this.PartUI_Achi();
  }

  override OnHideWindow(): void {
    // This ends a walk under way, whose last step would otherwise still play effects and redraw
    // the path in a hidden window.
    this.ui.mapdata.Stop();
  }

  private get mMapType(): number {
    return HOLY_LINES[this.mIndex];
  }

  private PartUI_Map(): void {
    this.ui.mapdata.Show(this.mIndex);
  }

  private PartUI_Btn(): void {
    const { ui } = this;
    const next = nextMapOn(this.mIndex);
    // No next map means that the chapter is finished: the button says so and is disabled, and the
    // gifts are hidden.
    ui.btnFight.label = strGet(next ? FIGHT : CHAPTER_DONE);
    ui.btnFight.enabled = !!next;
    visible(ui.g_map_item, !!next);
    if (next) item.SetGifts(next.sk_boss_gift, 'map_item', SLOTS, this.curSkin);
  }

  private PartUI_Achi(): void {
    const { ui } = this;
    const chest = s_achieve.Ins.QueryCurAchieve(chestsOf(this.mIndex));
    const prize = chest && s_gift.Ins.QueryFirstItem(chest.sk_achieveItem);
    // Without a current chest, or with one whose gift has no item, the chest's part keeps its
    // look.
    if (!prize) return;
    const state = GetAchiState(chest.sk_id, false);
    const { passed, span } = wayToChest(this.mIndex, chest);
    item.SetParam(ui.achi_item, tmpItemParam.get().SetItemBase(prize).SetTip(false), false);
    ui.achi_num.text = state === AchiState.claimable ? strGet(CLAIM) : state === AchiState.claimed ? strGet(CLAIMED) : `${passed}/${span}`;
    loopWhile(state === AchiState.claimable, ui.achi_item_eft, 'ui_lingqu');
  }

  private centre({ y }: Point): void {
    const { scroller, mapdata } = this.ui;
    // The point is put in the middle, within the map's limits. With a scroller 600 high and a map
    // of 2000, y 900 scrolls to 600, y 200 gives -100 and so 0, and y 1900 gives 1600, cut to
    // 1400. The outer maximum also covers a map shorter than the scroller, where the upper limit
    // is negative.
    if (scroller.viewport) scroller.viewport.scrollV = Math.max(0, Math.min(y - scroller.height / 2, mapdata.height - scroller.height));
  }

  private OnResultClosed({ data: result }: Heard<'battleResultClosed'>): void {
    // Results of other battles, lost ones and an event without a result move nothing.
    if (result?.base_Type !== ResKind.holyLand || !isWin(result)) return;
    this.PartUI_Achi();
    this.ui.mapdata.Walk();
  }

  private OnBtnFight(): void {
    if (!nextMapOn(this.mIndex)) return;
    const hours = s_activity_map.Ins.Query(this.mMapType);
    // The fight opens only during the line's hours. Otherwise the tip names them in whole hours: a
    // stored 1930 divided by 100 and rounded down reads 19. Without a row of hours the tap does
    // nothing.
    if (isLineOpen(this.mIndex)) getWnd('WndForm').OpenForFight(this.mMapType);
    else if (hours) errorTip_strFormat(OPEN_HOURS, Math.floor(hours.sk_begin_time / 100), Math.floor(hours.sk_end_time / 100));
  }
}

// The path changes its skin with the line, so the skins of all lines are listed, not just that of
// the line shown first.
registerWindow('WndHolyLandMap', WndHolyLandMap, parts, { needSkins: HOLY_LINES.map((_, line) => pathSkinOf(line)) });
// The map is looked up each time the function is called, so it follows the progress. On a finished
// chapter it is undefined.
registerFightMode(HOLY_LINES, { map: (mapType) => nextMapOn(HOLY_LINES.indexOf(mapType))?.sk_id });

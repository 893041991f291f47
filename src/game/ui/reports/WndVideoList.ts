import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ReportMgr } from '#game/battle/ReportMgr';
import type { BattleReportShareInfo } from '#game/battle/report/BattleReportShareInfo';
import { FuncOpen } from '#game/flag/check';
import { AttrObser } from '#game/msg/AttrObser';
import { registerEntrance } from '#game/ui/entrances';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { WND } from '../windows';
import { canLike, likeLimit, likesGiven } from './sharedReports';
import { WndVideoList_tbl } from './WndVideoList_tbl';

const parts = {
  btnTab: each(ToggleButton, 1, 3),
  img_flag: each(UIComponent, 1, 3),
  DataList: rows(WndVideoList_tbl),
  g_none: UIComponent,
  lbl_like: Label,
};

/** The map type of each tab; the first tab, 0, is not used. */
const TABS: readonly (number | undefined)[] = [undefined, MapType.arenaReports, MapType.contest, MapType.contest3v3];
/** This tab has a function of its own. Until that is open, it is hidden. */
const CONTEST_TAB = 3;
const SHOWN = 20;
const LIKES_GIVEN = 30000022;

const isTabOpen = (tab: number): boolean => tab !== CONTEST_TAB || FuncOpen(Func.contestReports);

const reportsOf = (mapType: number | undefined): BattleReportShareInfo[] =>
  [...ReportMgr.Ins.GetBtlShareInfoList().values()].filter((report) => report.mapType === mapType);

/** Fights that players show to everybody. */
export class WndVideoList extends UIBase<typeof parts> {
  static get Ins(): WndVideoList {
    return singleton(this);
  }

  /** The chosen tab. It stays chosen when the window is opened again. */
  private mTab = 1;
  private readonly mList = new ArrayCollection();

  Open(firstTab = false): void {
    if (!FuncOpen(Func.sharedReports, true)) return;
    if (firstTab) this.mTab = 1;
    UIMgr.Ins.OpenWindow(WND.WndVideoList);
  }

  /** Whether there are reports that the player may still like. */
  HasFlag(mapType: number | undefined): boolean {
    return canLike() && reportsOf(mapType).some(({ idReport }) => idReport && !ReportMgr.Ins.CheckInList(idReport));
  }

  HasFlagAll(): boolean {
    return TABS.some((mapType, tab) => mapType !== undefined && isTabOpen(tab) && this.HasFlag(mapType));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.ui.DataList.dataProvider = this.mList;
  }

  override OnInit(): void {
    this.AddObserver(Evt.sharedReportsArrived, this.OnUpdateUI);
    this.AddObserver(Evt.sharedReportChanged, ({ data }) => this.UpdateRow(data as number));
    this.AddObserver(Evt.likedReportsArrived, this.OnLikeChg);
    AttrObser.addEventListener(Attr.battleReportsLiked, this.OnLikeChg, this);
  }

  override AskServer(): void {
    for (const mapType of TABS) if (mapType !== undefined) ReportMgr.Ins.QueryBattleShareList(mapType);
  }

  override OnHideWindow(): void {
    AttrObser.removeEventListener(Attr.battleReportsLiked, this.OnLikeChg, this);
  }

  override OnUpdateUI(): void {
    this.PartUI_Tab();
    this.PartUI_List();
    this.PartUI_Like();
  }

  private PartUI_Tab(): void {
    const { btnTab, img_flag } = this.ui;
    selectOnly(btnTab, this.mTab);
    visible(btnTab[CONTEST_TAB], isTabOpen(CONTEST_TAB));
    for (const [tab, flag] of img_flag.entries()) flag.visible = isTabOpen(tab) && this.HasFlag(TABS[tab]);
  }

  /** The newest first. */
  private PartUI_List(): void {
    const reports = reportsOf(TABS[this.mTab]).sort((a, b) => b.time - a.time);
    this.mList.source = reports.slice(0, SHOWN).map(({ idReport }) => idReport);
    this.ui.DataList.scrollV = 0;
    visible(this.ui.g_none, !reports.length);
  }

  private PartUI_Like(): void {
    this.ui.lbl_like.text = strFormat(LIKES_GIVEN, likesGiven(), likeLimit());
  }

  private UpdateRow(idReport: number): void {
    if (this.mList.source.includes(idReport)) this.mList.itemUpdated(idReport);
  }

  private OnLikeChg(): void {
    this.PartUI_Like();
    this.PartUI_Tab();
    for (const row of this.ui.DataList.children) if (row instanceof WndVideoList_tbl) row.PartUI_Like();
  }

  private OnBtnTab(tab: number): void {
    const mapType = TABS[tab];
    this.mTab = tab;
    if (mapType !== undefined) ReportMgr.Ins.QueryBattleShareList(mapType);
    this.OnUpdateUI();
  }
}
registerWindow('WndVideoList', WndVideoList, parts, DIALOG);
registerEntrance(Func.sharedReports, { inCity: true, open: () => WndVideoList.Ins.Open() });

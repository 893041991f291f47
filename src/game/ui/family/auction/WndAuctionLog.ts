import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { AuctionFlag } from '#game/flag/family/AuctionFlag';
import { Pager } from '#game/ui/common/Pager';
import { closeWithGuild } from '#game/ui/guild/home/guildWindows';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { AuctionMgr } from './AuctionMgr';
import { type AuctionUserRecordInfo, isOfGuild, RecordType } from './auctionRules';
import { LOTS_A_PAGE, tickRows, WndAuctionLog_tbl } from './lotRows';

const NONE_YET = { [RecordType.won]: 410000209, [RecordType.lost]: 410000210, [RecordType.bidding]: 410000211 };

const parts = {
  list: rows(WndAuctionLog_tbl),
  g_none: UIComponent,
  lbl_none: Label,
  btnLog: each(ToggleButton, 1, 3),
  flagLost: UIComponent,
  btnDec: Button,
  lbl_page: Label,
  btnAdd: Button,
};

/** The player's own bids in one source: won, lost and standing. */
export class WndAuctionLog extends TickingWindow<typeof parts> {
  static get Ins(): WndAuctionLog {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['mSrcType', 'mRecordType'];

  private mSrcType = 0;
  private mRecordType = RecordType.bidding;
  private readonly pager = new Pager<AuctionUserRecordInfo>(LOTS_A_PAGE);

  Open(source: number): void {
    [this.mSrcType, this.mRecordType] = [source, RecordType.bidding];
    UIMgr.Ins.OpenWindow(WND.WndAuctionLog);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnLog, (type) => this.OnBtnTab(type));
    this.tap(ui.btnDec, () => this.pager.turn(-1) && this.OnUpdateUI());
    this.tap(ui.btnAdd, () => this.pager.turn(1) && this.OnUpdateUI());
  }

  override OnInit(): void {
    super.OnInit();
    if (isOfGuild(this.mSrcType)) closeWithGuild(this);
    for (const event of [Evt.auctionListEnded, Evt.auctionDeleted, Evt.auctionRecordsChanged]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.auctionBidAnswered, ({ data: ok }) => ok && this.query());
    this.query();
  }

  override OnUpdateUI(): void {
    const { ui, pager, mSrcType: source, mRecordType: type } = this;
    pager.items = [...AuctionMgr.Ins.GetAllRecord().values()].filter(
      ({ srcType, nRecordType }) => srcType === source && nRecordType === type,
    );
    fillList(ui.list, pager.shown, `${source} ${type} ${pager.page}`);
    pager.draw(ui.btnDec, ui.lbl_page, ui.btnAdd);
    selectOnly(ui.btnLog, type);
    ui.lbl_none.text = strGet(NONE_YET[type]);
    visible(ui.g_none, !pager.items.length);
    visible(ui.flagLost, AuctionFlag.Ins.GetMailFlag(source));
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.pager.reset();
  }

  protected OnTimer(): void {
    tickRows(this.ui.list);
  }

  private query(): void {
    AuctionMgr.Ins.QueryRecord(this.mSrcType, this.mRecordType);
  }

  private OnBtnTab(type: RecordType): void {
    if (type !== this.mRecordType) {
      this.mRecordType = type;
      this.pager.reset();
      if (type === RecordType.lost) AuctionFlag.Ins.RestMailFlag(this.mSrcType);
      this.query();
    }
    this.OnUpdateUI();
  }
}

registerWindow('WndAuctionLog', WndAuctionLog, parts, DIALOG);

import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { Pager } from '#game/ui/common/Pager';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { PASSES_A_PAGE } from '../league/leagueRecords';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { WndLeagueBattleRank_tbl } from './WndLeagueBattleRank_tbl';

const parts = { list: rows(WndLeagueBattleRank_tbl), page: Label, btnBeg: Button, btnDec: Button, btnAdd: Button, btnEnd: Button };

/** The maps of the campaign with their first victors, a page at a time. */
export class WndLeagueBattleRank extends UIBase<typeof parts> {
  static get Ins(): WndLeagueBattleRank {
    return singleton(this);
  }

  private readonly pager = new Pager<s_sgmap_item>(PASSES_A_PAGE);

  /** Pages count from 0. */
  Open(page: number): void {
    this.pager.reset();
    this.pager.items = Object.values(s_sgmap.Ins.QueryMapObj(MapType.leagueBattle) ?? {}).flatMap((chapter) => Object.values(chapter));
    this.pager.turn(page);
    this.checkPage();
    UIMgr.Ins.OpenWindow(WND.WndLeagueBattleRank);
  }

  override OnCreateWindow(): void {
    const { ui, pager } = this;
    this.tap(ui.btnBeg, () => this.turn(1 - pager.page));
    this.tap(ui.btnDec, () => this.turn(-1));
    this.tap(ui.btnAdd, () => this.turn(1));
    this.tap(ui.btnEnd, () => this.turn(pager.count - pager.page));
  }

  override OnInit(): void {
    this.AddObserver(Evt.leagueMapPassesChanged, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    this.PartUI_Page();
    fillList(this.ui.list, this.pager.shown, this.pager.page);
  }

  ReloginClearData(): void {
    this.pager.reset();
  }

  private PartUI_Page(): void {
    this.pager.draw(this.ui.btnDec, this.ui.page, this.ui.btnAdd);
  }

  /** Whether the records of the page are known. If not, the server is asked for them. */
  private checkPage(): boolean {
    const [first] = this.pager.shown;
    return !first || ZXLeagueMgr.Ins.CheckPassPage(first.sk_id);
  }

  private turn(by: number): void {
    if (!by || !this.pager.turn(by)) return;
    if (this.checkPage()) this.OnUpdateUI();
    else this.PartUI_Page();
  }
}

registerWindow('WndLeagueBattleRank', WndLeagueBattleRank, parts, DIALOG);

/*
 * Shows the players of one ranking in a single list. OpenFor stores the ranking type before it
 * opens the window, because both the request and the drawing read it through Toptenz. The list is
 * filled from what ZXToptenzMgr holds and filled again when rankingArrived comes.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import type { PlayerPlace } from './hallRows';
import { WndToptenz_Tbl_Rank } from './WndToptenz_Tbl_Rank';

const parts = { list: rows(WndToptenz_Tbl_Rank) };

/** One ranking as a plain list. */
export class WndToptenzWuShuang extends UIBase<typeof parts> {
  static get Ins(): WndToptenzWuShuang {
    return singleton(this);
  }

  /** A relogin need not clear this, because each opening sets it. */
  static readonly keptAtRelogin = ['ToptenzType'];

  private ToptenzType = 0;
  private readonly ListArr = new ArrayCollection<PlayerPlace>();

  get Toptenz(): number {
    return this.ToptenzType;
  }

  OpenFor(topType: number): void {
    this.ToptenzType = topType;
    UIMgr.Ins.OpenWindow(WND.WndToptenzWuShuang);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.ListArr;
  }

  override OnInit(): void {
    this.AddObserver(Evt.rankingArrived, this.OnUpdateUI);
  }

  override AskServer(): void {
    // No range is given, so the defaults of UpdateData decide how many places are requested.
    ZXToptenzMgr.Ins.UpdateData(this.Toptenz);
  }

  override OnUpdateUI(): void {
    // Every player is paired with the ranking type, because the row looks up the score format and
    // the form of the head by it.
    this.ListArr.source = ZXToptenzMgr.Ins.playersOf(this.Toptenz).map((info) => ({ topType: this.Toptenz, info }));
  }

  override OnHideWindow(): void {
    this.ListArr.removeAll();
  }
}

registerWindow('WndToptenzWuShuang', WndToptenzWuShuang, parts, DIALOG);

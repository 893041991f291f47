/*
 * Lists the player's guesses or the decided battles in one dialog. The tab is stored before the
 * window opens, and OnUpdateUI uses it to pick a title and a record source from TABS. The rows are
 * read from the shown edition at each redraw, so nothing has to be kept in step with the data.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { shownEdition } from './MasterPage';
import type { PKMData } from './PKMData';
import { type MasterRecord, WndPKMasterRecord_tbl } from './WndPKMasterRecord_tbl';

enum Tab {
  guesses,
  battles,
}

/**
 * Each source spreads a map into a new array, so filtering and sorting leave the stored data
 * alone. Battles without a winner, with idWinner 0, are left out, and the others keep the order of
 * the map.
 */
const TABS: Record<Tab, { title: number; records: (data: PKMData) => MasterRecord[] }> = {
  [Tab.guesses]: {
    title: 320000106,
    // Logs without a stake are left out. The latest round comes first: rounds 8, 10, 9 become 10,
    // 9, 8. Logs of the same round keep the order of the map.
    records: (data) => [...data.GetAllGuessLog().values()].filter(({ nBetsNum }) => nBetsNum > 0).sort((a, b) => b.nRound - a.nRound),
  },
  [Tab.battles]: { title: 320000107, records: (data) => [...data.GetAllBattleInfo().values()].filter(({ idWinner }) => idWinner) },
};

const parts = { title: Label, list: rows(WndPKMasterRecord_tbl), g_none: UIComponent };

/** Two tabs: the player's guesses this week, and the battles that are decided. */
export class WndPKMasterRecord extends UIBase<typeof parts> {
  static get Ins(): WndPKMasterRecord {
    return singleton(this);
  }

  /** A relogin need not clear this, because each opening sets it. */
  static readonly keptAtRelogin = ['mTab'];

  private mTab = Tab.guesses;

  OpenGuess(): void {
    this.open(Tab.guesses);
  }

  OpenBattle(): void {
    this.open(Tab.battles);
  }

  override OnInit(): void {
    this.AddObserver(Evt.masterGuessLogStored, this.OnUpdateUI);
    MoveListFocus(this.ui.list, 0, 0);
  }

  /**
   * The sign for an empty list depends on the filtered rows, so it also appears when records exist
   * but none of them qualifies.
   */
  override OnUpdateUI(): void {
    const { title, records } = TABS[this.mTab];
    const listed = records(shownEdition());
    this.ui.title.text = strGet(title);
    fillList(this.ui.list, listed);
    visible(this.ui.g_none, !listed.length);
  }

  /**
   * The tab must be set first, because the redraw after the opening reads it.
   */
  private open(tab: Tab): void {
    this.mTab = tab;
    UIMgr.Ins.OpenWindow(WND.WndPKMasterRecord);
  }
}

registerWindow('WndPKMasterRecord', WndPKMasterRecord, parts, DIALOG);

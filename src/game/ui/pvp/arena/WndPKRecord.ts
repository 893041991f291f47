/*
 * Lists the player's fights in one arena, split into attacks and defences. Open sets the arena and
 * the first tab before the window opens, AskServer requests the events, and OnUpdateUI turns those
 * held by ZXPVPMgr into lines for the list. Each line carries the arena and the side along with
 * the event, so a row needs nothing from the window. Both tabs filter the same event list.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { PVPFlag } from '#game/flag/pvp/PVPFlag';
import { IsMe } from '#game/ui/common/main/players';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { type RecordLine, WndPKRecord_tbl } from './WndPKRecord_tbl';
import { ZXPVPMgr } from './ZXPVPMgr';

const MOST_ROWS = 21;

const parts = {
  list: rows(WndPKRecord_tbl),
  g_none: UIComponent,
  btnAtk: ToggleButton,
  g_defend: UIComponent,
  btnDefend: ToggleButton,
  flag: UIComponent,
};

/** The latest fights in one of the two arenas. The cross-server arena has no records of the player's defences. */
export class WndPKRecord extends UIBase<typeof parts> {
  static get Ins(): WndPKRecord {
    return singleton(this);
  }

  private kind: number = Ranking.arena;
  private showsAttacks = false;
  private readonly lines = new ArrayCollection<RecordLine>();
  private readonly subscriptions = new Subscriptions(this);

  Open(kind: number): void {
    this.kind = kind;
    // The arena starts with the defences. The cross-server arena has to start with the attacks,
    // because its defence tab is hidden.
    this.showsAttacks = kind === Ranking.csArena;
    UIMgr.Ins.OpenWindow(WND.WndPKRecord);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnAtk, () => this.OnTab(true));
    this.tap(this.ui.btnDefend, () => this.OnTab(false));
    this.ui.list.dataProvider = this.lines;
  }

  override OnInit(): void {
    this.AddObserver(Evt.pkRecordsArrived, this.OnUpdateUI);
    // The observer above serves both arenas; what follows concerns the defence flag and is for the
    // arena alone.
    if (!this.isArena) return;
    this.subscriptions.onFlag(PVPFlag.Ins, this.PartUI_Tabs);
    // Paired with the `false` in OnHideWindow, which is under the same condition.
    PVPFlag.Ins.SetRecordCache(true);
  }

  override AskServer(): void {
    ZXPVPMgr.Ins.UpdateEvent(this.kind, true);
  }

  override OnUpdateUI(): void {
    const { kind, showsAttacks: isAttack } = this;
    // An event belongs to the attack tab if the player is its attacker, and to the other tab if he
    // is its defender.
    const events = ZXPVPMgr.Ins.GetEventList(kind).filter(({ atker, defender }) => IsMe(isAttack ? atker : defender));
    // The cut comes after the filter, so fights of the other tab take up no rows. It keeps the
    // front of the list, so the order in ZXPVPMgr decides which fights are dropped.
    this.lines.source = events.slice(0, MOST_ROWS).map((event) => ({ event, kind, isAttack }));
    MoveListFocus(this.ui.list, 0, 0);
    visible(this.ui.g_none, !events.length);
    this.PartUI_Tabs();
  }

  override OnHideWindow(): void {
    this.lines.removeAll();
    if (this.isArena) PVPFlag.Ins.SetRecordCache(false);
  }

  private get isArena(): boolean {
    return this.kind === Ranking.arena;
  }

  private PartUI_Tabs(): void {
    const { ui } = this;
    ui.btnAtk.selected = this.showsAttacks;
    ui.btnDefend.selected = !this.showsAttacks;
    visible(ui.g_defend, this.isArena);
    visible(ui.flag, this.isArena && PVPFlag.Ins.FlagDefFail);
  }

  private OnTab(attacks: boolean): void {
    // A tap on the tab already shown only puts the toggles right again, without a new request.
    if (attacks === this.showsAttacks) {
      this.PartUI_Tabs();
      return;
    }
    this.showsAttacks = attacks;
    this.AskServer();
    // Shows the records already held; the answer to the request draws the list once more.
    this.OnUpdateUI();
  }
}

registerWindow('WndPKRecord', WndPKRecord, parts, DIALOG);

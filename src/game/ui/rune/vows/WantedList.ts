/*
 * Lists talents by position and keeps the one that the player has chosen. A subclass supplies the
 * rows through `lines` and may add its own skin parts to the list and tabs declared here. The tabs
 * and the team level both lead to `OnUpdateUI`, which fills the list anew and puts the focus back
 * on its first row.
 */
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, type NoParts, type Parts, rows, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import { AttrObser } from '#game/msg/AttrObser';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Attr } from '#wire/Attr';
import { ALL_POSITIONS, PositionTabs } from '../talents/PositionTabs';
import { type WantedLine, WndMakeWishesSkill_tbl } from './WndMakeWishesSkill_tbl';

const listParts = { DataList: rows(WndMakeWishesSkill_tbl), btnCamp: each(ToggleButton, 0, 4) };

/** The base of windows in which the player chooses the talent that he wants. The talents are listed by position. */
export abstract class WantedList<P extends Parts = NoParts> extends UIBase<P & typeof listParts> {
  /** The talent that is chosen at present; 0 for none. */
  protected mTalent = 0;
  protected readonly mSelPos = new PositionTabs(() => this.OnUpdateUI());
  private readonly subscriptions = new Subscriptions(this);

  protected abstract lines(): WantedLine[];

  /**
   * The test for 0 keeps a row of type 0 from counting as chosen when there is no choice.
   */
  CheckType(talentType: number): boolean {
    return this.mTalent !== 0 && this.mTalent === talentType;
  }

  override OnCreateWindow(): void {
    const { btnCamp } = this.frame;
    this.tap(btnCamp, (pos) => this.mSelPos.choose(btnCamp, pos));
  }

  override OnInit(): void {
    // Set directly and not through `choose`; `OnUpdateUI` shows the tabs to match.
    this.mSelPos.pos = ALL_POSITIONS;
    this.subscriptions.on(AttrObser, Attr.teamLevel, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { DataList, btnCamp } = this.frame;
    fillList(DataList, this.lines());
    MoveListFocus(DataList, 0, 0);
    this.mSelPos.show(btnCamp);
  }

  ReloginClearData(): void {
    this.mTalent = 0;
  }

  /**
   * TypeScript cannot resolve the parts while `P` is still open, so the cast picks out those that
   * `listParts` guarantees.
   */
  private get frame(): Ui<typeof listParts> {
    return this.ui as Ui<typeof listParts>;
  }
}

registerView('WantedList', WantedList, listParts);

/** The rows of the two pickers: eudemons to choose, and the entries of the filters. */
import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { Events } from '#platform/events/GameEvent';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { EudemonCard } from '../store/EudemonCard';
import { ZxEudemonMgr } from '../store/ZxEudemonMgr';
import type { EudemonPicker } from './EudemonPicker';
import { ANY_LEVEL, ANY_QUALITY, WITHOUT_SKILL } from './materials';
import type { WndEudemonsChoice } from './WndEudemonsChoice';
import type { WndEudemonsChoiceAll } from './WndEudemonsChoiceAll';

/**
 * Looks the window up at each call, so no row holds a reference to it. The window classes are
 * imported as types only, which vanish at run time, so loading these rows does not load the
 * windows.
 */
const batchPicker = () => getWnd('WndEudemonsChoiceAll');

export const candidateParts = { card: EudemonCard, btnSel: CheckBox };

/** A eudemon on offer, by its id. */
export abstract class CandidateRow extends BaseItemRenderer<typeof candidateParts, number> {
  /**
   * The part of a picker that a row relies on: whether an id is chosen, what to do on a tap, and
   * how the card is drawn. Subclasses supply the window, so one row serves both pickers.
   */
  protected abstract get picker(): Pick<EudemonPicker, 'IsSel' | 'OnRowTapped' | 'rowLook'>;

  override OnCreateTbl(): void {
    this.AddCtrlLsn(this.ui.btnSel, this.OnBtnSel, Events.CHANGE);
  }

  /**
   * Looks only among the player's own eudemons, as `ownedOnly` defaults to true. For an id of 0,
   * or one that is not found, it returns before it touches the card or the check box.
   */
  OnDataChg(): void {
    const eudemon = ZxEudemonMgr.Ins.GetEudemonByID(this.data);
    if (!eudemon) return;
    this.ui.card.show(eudemon, this.picker.rowLook);
    // The tick is read back from the picker at each redraw, because the row keeps no choice of its
    // own and may be given another id.
    this.ui.btnSel.selected = this.picker.IsSel(this.data);
  }

  /**
   * Hands over the id and not the state of the check box: the picker decides what the tap means.
   */
  private OnBtnSel(): void {
    this.picker.OnRowTapped(this.data);
  }
}

export class WndEudemonsChoice_tbl extends CandidateRow {
  protected get picker(): WndEudemonsChoice {
    return getWnd('WndEudemonsChoice');
  }
}
registerView('WndEudemonsChoice_tbl', WndEudemonsChoice_tbl, candidateParts, 'Eudemons_choicetblSkin');

export class WndEudemonsChoiceAll_tbl extends CandidateRow {
  protected get picker(): WndEudemonsChoiceAll {
    return batchPicker();
  }
}
registerView('WndEudemonsChoiceAll_tbl', WndEudemonsChoiceAll_tbl, candidateParts, 'Eudemons_choicetblSkin');

// ---- filters

const ALL = 440000640;
const LEVEL = 440000641;
const NONE = 440000644;
/** The quality is added to this text id. */
const QUALITY = 440000630;

/**
 * `any` replaces only the wording for ANY_LEVEL. The two special values are tested first, so they
 * never reach the format: an ordinary level 3 gives text 440000641 filled with 3.
 */
export const levelText = (level: number, any = ALL): string =>
  level === ANY_LEVEL ? strGet(any) : level === WITHOUT_SKILL ? strGet(NONE) : strFormat(LEVEL, level);

/**
 * Quality 2 gives text 440000632. The sum has to stay below 440000640, which is ALL, so this
 * numbering has room for qualities up to 9.
 */
export const qualityText = (quality: number, any = ALL): string => strGet(quality === ANY_QUALITY ? any : QUALITY + quality);

const entryParts = { g_content: Group, Content: Label };
const ENTRY_SKIN = 'Eudemons_choice_all_tblSkin';

/** A value of a filter. */
abstract class FilterRow extends BaseItemRenderer<typeof entryParts, number> {
  /**
   * Called with the value alone, so the second parameter of `levelText` or `qualityText` keeps its
   * default, ALL.
   */
  protected readonly textOf: (value: number) => string = levelText;

  protected abstract choose(value: number): void;

  override OnCreateTbl(): void {
    // The arrow function reads `this.data` when the tap comes, not when the row is created, so a
    // row that was given another value passes the current one.
    this.tap(this.ui.g_content, () => this.choose(this.data));
  }

  OnDataChg(): void {
    this.ui.Content.text = this.textOf(this.data);
  }
}

export class EudemonsChoicePower_tbl extends FilterRow {
  protected choose(level: number): void {
    batchPicker().OnChoosePowerSkill(level);
  }
}
registerView('EudemonsChoicePower_tbl', EudemonsChoicePower_tbl, entryParts, ENTRY_SKIN);

export class EudemonsChoicePassive_tbl extends FilterRow {
  protected choose(level: number): void {
    batchPicker().OnChoosePassiveSkill(level);
  }
}
registerView('EudemonsChoicePassive_tbl', EudemonsChoicePassive_tbl, entryParts, ENTRY_SKIN);

export class EudemonsChoiceActQua_tbl extends FilterRow {
  /**
   * This filter's values are qualities, so the special value to recognise is ANY_QUALITY and the
   * text ids are another range than those of levels.
   */
  protected override readonly textOf = qualityText;

  protected choose(quality: number): void {
    batchPicker().OnChooseActiveQuaSkill(quality);
  }
}
registerView('EudemonsChoiceActQua_tbl', EudemonsChoiceActQua_tbl, entryParts, ENTRY_SKIN);

export class EudemonsChoiceAct_tbl extends FilterRow {
  protected choose(level: number): void {
    batchPicker().OnChooseActiveSkill(level);
  }
}
registerView('EudemonsChoiceAct_tbl', EudemonsChoiceAct_tbl, entryParts, ENTRY_SKIN);

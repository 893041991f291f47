/*
 * Shows the talent table filtered by one position and one quality at a time. `mSlot` holds the
 * position and `mSelQua` the quality. A change of either leads to `OnUpdateUI`, which filters
 * anew, fills the list and brings both rows of buttons in line with the state.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { openRules } from '#game/ui/common/openTips';
import { TALENT_QUALITY_TYPE } from '#game/ui/hero/talents/UserTalentInfo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { ALL_POSITIONS, PositionTabs } from './PositionTabs';
import { WndTalentListTbl } from './WndTalentListTbl';

const RULES = 10000136;

/**
 * The numbers of the buttons are the values to filter by: slot button 0 equals `ALL_POSITIONS`,
 * and the quality buttons are compared with `sk_quality`. Changing a range here changes what can
 * be filtered.
 */
const parts = { DataList: rows(WndTalentListTbl), btnSlot: each(ToggleButton, 0, 4), btnQua: each(ToggleButton, 1, 3), btnRule: Button };

/** The catalogue of all talents, by position and quality. */
export class WndTalentList extends UIBase<typeof parts> {
  static get Ins(): WndTalentList {
    return singleton(this);
  }

  private readonly mSlot = new PositionTabs(() => this.OnUpdateUI());
  private mSelQua: number = TALENT_QUALITY_TYPE.eTQT_BLUE;

  /**
   * Both filters start afresh at each opening. `pos` is set directly, not through `choose`, so no
   * redraw is started before the window opens.
   */
  Open(): void {
    this.mSlot.pos = ALL_POSITIONS;
    this.mSelQua = TALENT_QUALITY_TYPE.eTQT_BLUE;
    UIMgr.Ins.OpenWindow(WND.WndTalentList);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnSlot, (pos) => this.mSlot.choose(ui.btnSlot, pos));
    this.tap(ui.btnQua, (quality) => this.OnBtnQua(quality));
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // A row must pass both filters. With position 0 and blue, every blue talent is shown; with
    // position 2, only the blue ones whose `pos` is 2.
    const shown = Object.values(s_card_talent.Ins.QueryAll()).filter(
      (row) => row.sk_quality === this.mSelQua && this.mSlot.passes(row.pos),
    );
    fillList(ui.DataList, shown);
    MoveListFocus(ui.DataList, 0, 0);
    this.mSlot.show(ui.btnSlot);
    selectOnly(ui.btnQua, this.mSelQua);
  }

  private OnBtnQua(quality: number): void {
    // Comes before the early return, because a tap can switch the toggle button itself: tapping
    // the chosen quality again would otherwise leave it unselected.
    selectOnly(this.ui.btnQua, quality);
    if (quality === this.mSelQua) return;
    this.mSelQua = quality;
    this.OnUpdateUI();
  }
}

registerWindow('WndTalentList', WndTalentList, parts, DIALOG);

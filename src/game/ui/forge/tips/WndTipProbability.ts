/*
 * Lists the prizes of one draw with their chances, and lets the player switch between draws by
 * tabs. The pick type ties it together: it selects the table rows, the pressed tab, and whether
 * tabs appear at all. Open() sets it before the window opens, a tap replaces it, and OnUpdateUI()
 * rebuilds the list from it.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, optional, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_lottery_probability, type s_lottery_probability_item } from '#game/data/tables/s_lottery_probability';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { WndTipProbability_tbl } from './WndTipProbability_tbl';

/**
 * The keys 3 to 9 are pick types, so a tap yields the draw directly. A skin may leave out some of
 * these buttons.
 */
const parts = { g_tabs: Group, btnLottery: each(optional(ToggleButton), 3, 9), list: rows(WndTipProbability_tbl) };

/** The prizes of a draw, and their chances. */
export class WndTipProbability extends UIBase<typeof parts> {
  static get Ins(): WndTipProbability {
    return singleton(this);
  }

  private mPickType = 0;
  private readonly mList = new ArrayCollection<s_lottery_probability_item>();

  Open(pickType: number): void {
    this.mPickType = pickType;
    UIMgr.Ins.OpenWindow(WND.WndTipProbability);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnLottery, (pickType) => {
      const isOther = pickType !== this.mPickType;
      this.mPickType = pickType;
      // Another draw needs new rows. A tap on the current tab keeps the list as it is, but the
      // toggle button has flipped itself, so the selection has to be restored.
      if (isOther) this.OnUpdateUI();
      else this.PartUI_Tabs();
    });
  }

  override OnUpdateUI(): void {
    // The copy gives the collection an array of its own instead of the one from the table.
    this.mList.source = [...s_lottery_probability.Ins.QueryItem(this.mPickType)];
    MoveListFocus(this.ui.list, 0, 0);
    this.PartUI_Tabs();
  }

  /** The tabs are the draws of the camp temple. Another draw has no tab, and would be lost once one is tapped. */
  private PartUI_Tabs(): void {
    const { btnLottery, g_tabs } = this.ui;
    // With pick type 2, for example, there is no button under that key, so the whole group of tabs
    // hides.
    visible(g_tabs, !!btnLottery[this.mPickType]);
    selectOnly(btnLottery, this.mPickType);
  }
}

registerWindow('WndTipProbability', WndTipProbability, parts, DIALOG);

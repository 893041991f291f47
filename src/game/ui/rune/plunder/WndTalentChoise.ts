/*
 * Lists the talent chips that the player owns, so that he can pick one as the aim of his plunders.
 * The base class gets its lines from the chips whose table row exists and whose position passes
 * the filter. A tap on a line opens the chip's tip, which hands the choice to the plunder hall and
 * closes this window.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { ownedChips } from '#game/ui/forge/talents/ownedChips';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { openTalentShop } from '../talents/talentViews';
import { WantedList } from '../vows/WantedList';
import type { WantedLine } from '../vows/WndMakeWishesSkill_tbl';
import { WndTipTalentChip } from './WndTipTalentChip';

const TITLE = 22000423;

const parts = { title: Label, g_none: Group, g_none_1: Group, LeftGo: Button };

/** The player chooses the kind of talent chip that he wants to plunder. */
export class WndTalentChoise extends WantedList<typeof parts> {
  static get Ins(): WndTalentChoise {
    return singleton(this);
  }

  Open(talentId: number): void {
    this.mTalent = talentId;
    UIMgr.Ins.OpenWindow(WND.WndTalentChoise);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.LeftGo, openTalentShop);
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    const { ui } = this;
    ui.title.text = strGet(TITLE);
    // A list without a data provider counts as empty, just like one of length 0.
    for (const group of [ui.g_none, ui.g_none_1]) visible(group, !ui.DataList.dataProvider?.length);
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    // The hall redraws here with the talent that the tip may have set; its update returns early
    // when the hall is not visible.
    getWnd('WndTalentRob').OnUpdateUI();
  }

  protected lines(): WantedLine[] {
    return ownedChips().flatMap(({ talentChipId: itemType, pos, compseItem }) => {
      const row = s_card_talent.Ins.QueryChip(itemType);
      // An empty array drops the chip from the list, while the single object below becomes one
      // line.
      if (!row || !this.mSelPos.passes(pos)) return [];
      return {
        itemType,
        isCurrent: this.CheckType(row.sk_id),
        owned: compseItem.haveTotal,
        onTap: () => WndTipTalentChip.Ins.OpenFor(row),
      };
    });
  }
}

registerWindow('WndTalentChoise', WndTalentChoise, parts, DIALOG);

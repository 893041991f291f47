/*
 * Shows a window that lists the skill rows filed under ANY_EUDEMON, each drawn by
 * WndEudemonsSkillPre_tbl. One collection is tied to the list when the window is created; updates
 * refill it and hiding empties it, so the list needs no new provider.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_eudemon_skillshow, type s_eudemon_skillshow_item } from '#game/data/tables/s_eudemon_skillshow';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { orderedBy } from '../store/orderedBy';
import { ANY_EUDEMON } from '../store/traits';
import { WndEudemonsSkillPre_tbl } from './WndEudemonsSkillPre_tbl';

const RULES = 410000578;

const parts = { DataList: rows(WndEudemonsSkillPre_tbl), btnRule: Button };

/** All active skills that a eudemon can carry, the best first. */
export class WndEudemonsSkillPre extends UIBase<typeof parts> {
  static get Ins(): WndEudemonsSkillPre {
    return singleton(this);
  }

  private readonly skills = new ArrayCollection<s_eudemon_skillshow_item>();

  /** Every type of eudemon has the same skills. */
  Open(_type: number): void {
    UIMgr.Ins.OpenWindow(WND.WndEudemonsSkillPre);
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.skills;
    this.tap(this.ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
  }

  override OnUpdateUI(): void {
    // A missing entry in the table counts as no rows and leaves the list empty.
    const skills = Object.values(s_eudemon_skillshow.Ins.QueryType(ANY_EUDEMON) ?? {});
    // Negated keys put high numbers first: quality 5 becomes -5 and comes before quality 3 with
    // -3. Among equal qualities the higher sk_id leads.
    this.skills.source = orderedBy(skills, [(row) => -row.sk_quality, (row) => -row.sk_id]);
  }

  override OnHideWindow(): void {
    this.skills.removeAll();
  }
}

registerWindow('WndEudemonsSkillPre', WndEudemonsSkillPre, parts, DIALOG);

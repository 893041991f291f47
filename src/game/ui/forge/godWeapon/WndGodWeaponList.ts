/*
 * Shows the weapons of one group at a time and lets the player switch between groups. The choice
 * of the group, the locks and the list belong to `WeaponGroups`; this class passes taps on to it,
 * has it redraw when weapons or flags change, and adds the dots on the tabs.
 */
import { Observer } from '#core/host/Observer';
import { each, rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { GodWeaponFlag } from '#game/flag/forge/GodWeaponFlag';
import { GodWeaponGemFlag } from '#game/flag/forge/GodWeaponGemFlag';
import { openRules } from '#game/ui/common/openTips';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Evt } from '#wire/Evt';
import { ArtifactCultivate_tbl } from './ArtifactCultivate_tbl';
import { TabPanel } from './TabPanel';
import { WeaponGroups, weaponGroupParts } from './WeaponGroups';

const RULES = 440000185;

const parts = { ...weaponGroupParts, DataList: rows(ArtifactCultivate_tbl), flagTab: each(Image, 1, 5), btnRule: Button };

/** The god weapon tab of the hero bag. */
export class WndGodWeaponList extends TabPanel<typeof parts> {
  private readonly groups = new WeaponGroups();

  protected OnBind(): void {
    const { ui } = this;
    // Bound once, as `mList` stays the same collection and a draw replaces only its source.
    ui.DataList.dataProvider = this.groups.mList;
    this.tap(ui.gBtn, (group) => this.groups.choose(group, ui));
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  protected OnBuild(): void {
    this.subscriptions.on(Observer, Evt.godWeaponsRead, this.OnUpdateUI);
    for (const flag of [GodWeaponFlag, GodWeaponGemFlag]) this.subscriptions.onFlag(flag.Ins, this.OnUpdateUI);
  }

  protected OnUpdateUI(): void {
    this.groups.draw(this.ui);
    for (const [group, dot] of this.ui.flagTab.entries()) dot.visible = GodWeaponFlag.Ins.GetGroupFlag(group);
  }

  /**
   * The next time that the tab is built it starts at group 1 again.
   */
  protected OnEmpty(): void {
    this.groups.reset();
  }
}

registerView('WndGodWeaponList', WndGodWeaponList, parts, 'Artifact_progressSkin');

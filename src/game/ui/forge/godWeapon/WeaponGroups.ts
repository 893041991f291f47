import { strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { each, type Ui } from '#core/ui/parts';
import { s_god_weapon } from '#game/data/tables/s_god_weapon';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ZXGodWeaponMgr } from './ZXGodWeaponMgr';

/** The text ids with the titles of the groups follow this one. */
const GROUP_TITLES = 440000200;
const NEEDS_GROUP = 440000183;
const NO_SUCH_GROUP = 440000191;

export const weaponGroupParts = {
  gBtn: each(Group, 1, 5),
  btnGroup: each(ToggleButton, 1, 5),
  lock: each(Image, 1, 5),
  prg: each(ProgressBar, 2, 5),
  title: Label,
};

/** The group that has to be complete before this one opens; 0 if it is, or if there is none. */
function missingGroup(group: number): number {
  const needed = s_god_weapon.Ins.Query(s_god_weapon.Ins.QueryGroup(group)?.[0] ?? 0)?.sk_active_need_group ?? 0;
  return ZXGodWeaponMgr.Ins.CheckGroup(needed) ? 0 : needed;
}

const isOpen = (group: number) => group === 1 || (!!s_god_weapon.Ins.QueryGroup(group) && !missingGroup(group));

/** The tab bar of the five groups of god weapons, which open one after the other, and the weapons of the current one. */
export class WeaponGroups {
  readonly mList = new ArrayCollection<number>();
  private mGroup = 1;

  reset(): void {
    this.mGroup = 1;
    this.mList.removeAll();
  }

  /** A tab was tapped. If its group is still closed, the player is told why. */
  choose(group: number, ui: Ui<typeof weaponGroupParts>): void {
    if (!s_god_weapon.Ins.QueryGroup(group)) errorTip_strGet(NO_SUCH_GROUP);
    else if (missingGroup(group)) errorTip_strFormat(NEEDS_GROUP, strGet(GROUP_TITLES + missingGroup(group)));
    else this.mGroup = group;
    this.draw(ui);
  }

  draw(ui: Ui<typeof weaponGroupParts>): void {
    for (const [group, button] of ui.btnGroup.entries()) {
      button.selected = group === this.mGroup;
      ui.lock[group].visible = !isOpen(group);
    }
    for (const [group, bar] of ui.prg.entries()) bar.value = isOpen(group) ? 100 : 0;
    ui.title.text = strGet(GROUP_TITLES + this.mGroup);
    this.mList.source = [...(s_god_weapon.Ins.QueryGroup(this.mGroup) ?? [])];
  }
}

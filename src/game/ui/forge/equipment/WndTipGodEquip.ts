/*
 * Shows the common equipment tip under a window of its own, changing only how the name is made.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { GodEquip0 } from '#game/data/tables/s_equip';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { WND } from '#game/ui/windows';
import { EquipTip, equipTipParts } from './EquipTip';

const WITH_GOD_LEVEL = 30000000016;

/** The tip of god equipment: its name tells its god level. */
export class WndTipGodEquip extends EquipTip {
  static get Ins(): WndTipGodEquip {
    return singleton(this);
  }

  Open(param: ItemParam, setCard = 0): void {
    this.openAs(WND.WndTipGodEquip, param, setCard);
  }

  /**
   * The level counts from `GodEquip0`: a piece of just that star keeps its plain name, and one two
   * stars higher is named with level 2.
   */
  protected override nameOf({ name, star_lev }: ItemParam): string {
    return star_lev > GodEquip0 ? strFormat(WITH_GOD_LEVEL, star_lev - GodEquip0, name) : name;
  }
}

registerWindow('WndTipGodEquip', WndTipGodEquip, equipTipParts, { skin: 'TipEquipSkin', need_black: true, ani: true });

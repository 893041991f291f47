/*
 * Opens the tip of a piece, leaving it to `isGodEquip` which of two windows shows it.
 */
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemParam } from '#game/ui/common/ItemParam';
import { WND } from '#game/ui/windows';
import { EquipTip, equipTipParts } from './EquipTip';
import { isGodEquip } from './pieces';
import { WndTipGodEquip } from './WndTipGodEquip';

/** The tip of equipment. For god equipment it opens `WndTipGodEquip` instead. */
export class WndTipEquip extends EquipTip {
  static get Ins(): WndTipEquip {
    return singleton(this);
  }

  /**
   * A piece with a god star but no camp stays here, as `isGodEquip` asks for both. Without a param
   * nothing opens.
   */
  Open(param: ItemParam | undefined, setCard = 0): void {
    if (param?.IInfo && isGodEquip(param.IInfo)) WndTipGodEquip.Ins.Open(param, setCard);
    else if (param) this.openAs(WND.WndTipEquip, param, setCard);
  }
}

registerWindow('WndTipEquip', WndTipEquip, equipTipParts, DIALOG);

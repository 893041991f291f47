/*
 * Shows the tip of one talent chip and passes the player's choice on to the plunder hall. The base
 * class asks here for the item type and the amount held, and choosing is allowed for each chip.
 */
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card_talent, type s_card_talent_item } from '#game/data/tables/s_card_talent';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { WANTED_TIP_OPTIONS, WantedTip, wantedTipParts } from '../vows/WantedTip';

/** The tip of a talent chip that the player can choose as the aim of his plunders. */
export class WndTipTalentChip extends WantedTip {
  static get Ins(): WndTipTalentChip {
    return singleton(this);
  }

  protected readonly windowId = WND.WndTipTalentChip;

  protected offerOf({ sk_id }: s_card_talent_item) {
    const itemType = s_card_talent.Ins.QueryChipType(sk_id);
    return { itemType, owned: amountHeld(itemType), isAllowed: true };
  }

  protected OnChoose({ sk_id }: s_card_talent_item): void {
    // The talent is set before the windows close, because the window of choices redraws the hall
    // when it hides.
    getWnd('WndTalentRob').SetTalent(sk_id);
    this.SimpleClose();
    UIMgr.Ins.CloseWindow(WND.WndTalentChoise);
  }
}

registerWindow('WndTipTalentChip', WndTipTalentChip, wantedTipParts, WANTED_TIP_OPTIONS);

import { strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { registerWindow } from '#core/window/WND_INFO';
import type { s_card_talent_item } from '#game/data/tables/s_card_talent';
import { s_config } from '#game/data/tables/s_config';
import { TeamLev } from '#game/flag/check';
import { getWnd } from '#game/ui/getWnd';
import { VowOperation } from '#game/ui/hero/talents/UserTalentVowInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { WND } from '#game/ui/windows';
import { coinsBack } from './vowRules';
import { WANTED_TIP_OPTIONS, WantedTip, wantedTipParts } from './WantedTip';

const WISH_REFUSED = 10000086;
const WISHED_ALREADY = 320000158;
const REALLY_CHANGE = 10000084;

/** The tip of a talent that the player can choose for his vows. */
export class WndTipWishes extends WantedTip {
  static get Ins(): WndTipWishes {
    return singleton(this);
  }

  protected readonly windowId = WND.WndTipWishes;

  protected offerOf({ sk_id, sk_quality, sk_team_lev }: s_card_talent_item) {
    const owned = ZxTalentMgr.Ins.GetFreeTalentID(sk_id, Number.POSITIVE_INFINITY, sk_quality).length;
    return { itemType: sk_id, owned, isAllowed: TeamLev(sk_team_lev).bOpen };
  }

  protected OnChoose({ sk_id }: s_card_talent_item): void {
    const { vowVal } = ZxTalentMgr.Ins.VowInfo;
    const close = this.thenClose(getWnd('WndMakeWishesSkill'));
    const wish = () =>
      ZxTalentMgr.Ins.MsgUserOperateVow(sk_id, VowOperation.choose, 0, ([, result]) => {
        if (result === 1) close();
        else errorTip_strGet(WISH_REFUSED);
      });
    const wishAndClose = () => wish() && this.SimpleClose();
    if (getWnd('WndMakeWishesSkill').CheckType(sk_id)) errorTip_strGet(WISHED_ALREADY);
    else if (vowVal) askThen(strHtmlFormat(REALLY_CHANGE, coinsBack(vowVal, s_config.Ins.QueryVal('TALENT_VOW_BASE'))), wishAndClose);
    else wish();
  }
}

registerWindow('WndTipWishes', WndTipWishes, wantedTipParts, WANTED_TIP_OPTIONS);

import { errorTip_strGet } from '#core/base/tips';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_diy_gift, type s_diy_gift_item } from '#game/data/tables/s_diy_gift';
import { ZXActDIYGiftMgr } from '#game/model/ZXActDIYGiftMgr';
import { showRewards } from '#game/ui/common/showRewards';
import { getWnd } from '#game/ui/getWnd';
import { UIComponent } from '#platform/ui/UIComponent';
import { LineState } from '../frame/page/lines';
import { TitledLineTbl } from '../frame/page/lineTitles';
import { showChoice } from '../giftChoice/choiceSlot';
import { itemOfChoice } from '../giftChoice/diyChoices';

const CHOOSE_BEFORE_CLAIM = 30000000290;

/** The activities whose lines hold a choice, and the parameter of a line that is the key of its gift. */
export const GIFT_KEYS: Readonly<Record<number, 'u32Param2' | 'u32Param3' | undefined>> = { 2557: 'u32Param3', 2564: 'u32Param2' };

export class WndAct_ActiveWelfare_tbl extends TitledLineTbl {}

const parts = { g_item: each(UIComponent, 0, 3), g_add: each(UIComponent, 0, 3), cho: each(UIComponent, 0, 3) };

/** A line whose first reward the player chooses before he claims it. */
export class WndAct_Activity_EA_Welfare_tbl extends TitledLineTbl<typeof parts> {
  override OnCreateTbl(): void {
    super.OnCreateTbl();
    for (const signs of [this.ui.g_add, this.ui.cho]) this.tap(signs, () => this.state !== LineState.claimed && this.choose());
  }

  override OnDataChg(): void {
    super.OnDataChg();
    const { ui, gift } = this;
    const fixed = this.data.AItem.ArrItem;
    const firstFixed = gift ? 1 : 0;
    showRewards([...ui.item].slice(firstFixed), fixed);
    for (const [n, holder] of ui.g_item.entries()) {
      visible(holder, n < firstFixed + fixed.length);
      visible(ui.g_add[n], false);
      visible(ui.cho[n], false);
    }
    if (gift) showChoice({ item: ui.item[0], add: ui.g_add[0], cho: ui.cho[0] }, itemOfChoice(gift.sk_group, this.choice));
  }

  protected override claim(): void {
    if (this.gift && !this.choice) {
      errorTip_strGet(CHOOSE_BEFORE_CLAIM);
      this.choose();
    } else super.claim();
  }

  private get gift(): s_diy_gift_item | undefined {
    const { ActID, AItem } = this.data;
    const key = GIFT_KEYS[ActID];
    return s_diy_gift.Ins.QueryGroup(ActID, key ? AItem[key] : 0);
  }

  private get choice(): number {
    return ZXActDIYGiftMgr.Ins.GetSelectedInfo(this.data.ActID, this.gift?.sk_gift ?? 0);
  }

  private choose(): void {
    const { gift } = this;
    if (gift) getWnd('WndCustom_GiftChoose').OpenWnd(this.data.ActID, gift.sk_group, gift.sk_gift);
  }
}

registerView('WndAct_ActiveWelfare.WndAct_ActiveWelfare_tbl', WndAct_ActiveWelfare_tbl, {}, 'Activity_ActiveWelfare_tblSkin');
registerView('WndAct_Activity_EA_Welfare_tbl', WndAct_Activity_EA_Welfare_tbl, parts, 'Activity_EA_WelfaretblSkin');

/** The rows of the entrance lists. */

import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_activity_config } from '#game/data/tables/s_activity_config';
import { s_card } from '#game/data/tables/s_card';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { loopWhile } from '#game/ui/common/loopWhile';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Func } from '#wire/Func';
import { HubMode } from '../hubs/HubMode';
import type { EntranceButton } from './entranceList';

const OVER = 22000164;
/**
 * Compared with the group number after one has been taken off, so a row for it holds 32 in
 * `sk_act_wnd`.
 */
const SPRING_GROUP = 31;
const HIGHLIGHT = 'ui_scty';
const HIGHLIGHTED: readonly number[] = [
  Func.activity2200,
  Func.activity2201,
  Func.activity2202,
  Func.rechargeGoals686,
  Func.plainEntrance,
  Func.rechargeGoal2626,
];

/** `icon0` shows a hero. */
const parts = { icon: Button, icon0: Button, effect: UIComponent, flag: UIComponent, desc: Label, tip: Label };

/** A button that leads to an activity, a group of them, or a function. */
export class WndActEntranceBtnTbl extends BaseItemRenderer<typeof parts, EntranceButton> {
  override OnCreateTbl(): void {
    // `showIcon` shows at most one of the two, and both lead to the same place.
    for (const button of [this.ui.icon, this.ui.icon0]) this.tap(button, () => this.onBtnGO());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { info, flag, tip } = this.data;
    loopWhile(HIGHLIGHTED.includes(info.sk_get_way), ui.effect, HIGHLIGHT);
    visible(ui.flag, flag);
    visible(ui.tip, !!tip);
    ui.tip.text = tip;
    this.showIcon();
    this.UpdateTime();
  }

  /**
   * Sets the label and also returns its text. A rule's `timeText` goes first; otherwise a positive
   * rest is counted down, and anything else shows the `OVER` text. An `endTime` of 0 therefore
   * reads as over on a row that asks for a time.
   */
  UpdateTime(): string {
    const { info, rule, id, endTime } = this.data;
    const left = endTime - TimeSeviceGet.Ins.now;
    const hasTime = info.sk_need_show_time && !rule.getway;
    return (this.ui.desc.text = hasTime ? (rule.timeText?.(id) ?? (left > 0 ? getTimeLeft2Str(left) : strGet(OVER))) : '');
  }

  onBtnGO(): void {
    const { info, rule, id } = this.data;
    // A function beats an activity, and an activity beats a group. An activity row with a `getway`
    // or `sk_get_way` thus opens the function, and its `id` is not used.
    const func = rule.getway ?? info.sk_get_way;
    if (func) ZXGoFuncMgr.Ins.OnGoFunc(func);
    else if (info.sk_act_id) getWnd('WndActMain').OpenForAct(id);
    else if (info.sk_act_wnd) getWnd('WndActMain').OpenWnd(id, id === SPRING_GROUP ? HubMode.spring : HubMode.normal);
  }

  private showIcon(): void {
    const { icon, icon0 } = this.ui;
    const { info, rule, id } = this.data;
    // `??` keeps an empty string that comes from the rule, so the row's own icon does not return
    // in that case and the hero offer is tried instead.
    const picture = rule.icon?.(id) ?? info.sk_entrance_icon;
    const offer = picture ? undefined : s_activity_config.Ins.Query(rule.heroOffer?.() ?? 0);
    visible(icon, !!picture);
    visible(icon0, !!offer);
    icon.icon = picture;
    if (!offer) return;
    // The picture of the offer's tab is named after its hero.
    const cardType = Number(offer.sk_icon.replace(/\D/g, ''));
    // All digits of the name are joined: 'hero_12_png' gives 12 and so `card_12_png`, but
    // 'h2_12_png' would give 212. The name must hold no number besides the hero's.
    icon0.icon = `card_${cardType}_png`;
    icon0.label = s_card.Ins.Query(cardType)?.sk_name ?? '';
  }
}

/**
 * The same behaviour under two class names, each registered below with its own skin.
 */
export class WndActEntranceBtnTbl_Battle extends WndActEntranceBtnTbl {}
export class WndActEntranceBtnTbl_MapEntrace extends WndActEntranceBtnTbl {}

const foldParts = { cbSel: CheckBox, flag: UIComponent };

/** Folds the city's list, and has a dot for the buttons that it hides. */
export class WndActEntranceBtnTbl_MapEntraceSwitch extends BaseItemRenderer<typeof foldParts, EntranceButton> {
  override OnCreateTbl(): void {
    this.tap(this.ui.cbSel, () => ZXGoFuncMgr.Ins.OnGoFunc(Func.cityActivityFold));
  }

  OnDataChg(): void {
    // The fold state lives in the `WndMapEntrance` window and not in the row's data, so the box
    // and the dot are both set from there. The dot needs both values to be true.
    const { BtnListStretch, HideBtnFlag } = getWnd('WndMapEntrance');
    this.ui.cbSel.selected = BtnListStretch;
    visible(this.ui.flag, BtnListStretch && HideBtnFlag);
  }
}

registerView('WndActEntranceBtnTbl_Battle', WndActEntranceBtnTbl_Battle, parts, 'Battle_top_tbl_btnSkin');
registerView('WndActEntranceBtnTbl_MapEntrace', WndActEntranceBtnTbl_MapEntrace, parts, 'Map_Entrance_tbl_btnSkin');
registerView('WndActEntranceBtnTbl_MapEntraceSwitch', WndActEntranceBtnTbl_MapEntraceSwitch, foldParts, 'Map_Entrance_tbl_switchSkin');

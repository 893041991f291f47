import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { s_en_activity_config } from '#game/data/tables/s_en_activity_config';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd, registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Func } from '#wire/Func';
import { HubMode } from './hubs/HubMode';
import { isComboGroup, type WndActMainBase } from './hubs/WndActMainBase';
import { WndActMainCombo_En } from './hubs/WndActMainCombo_En';
import { WndActMainFestival } from './hubs/WndActMainFestival';
import { WndActMainNormal } from './hubs/WndActMainNormal';
import { WndActMainSpring } from './hubs/WndActMainSpring';
import { knownAct } from './registry';
import { cyclicPages, DAILY_PAY_TAB } from './sideTabs/cyclicPages';

/** The exchange and the word cards of the eudemon arena. */
const FESTIVE_ACTS = [2563, 2559];

const isCyclicGroup = (group: number): boolean => group >= 200 && group <= 299;

/** The one door to all activities: it opens an activity or a group of them in the window where it belongs. */
export class WndActMain {
  static get Ins(): WndActMain {
    return singleton(this);
  }

  /** `extra` is handed to the activity's page. */
  OpenForAct(actId: number, extra?: unknown, mode: number = HubMode.auto): void {
    const { ownWindow } = knownAct(actId);
    const comboRow = s_en_activity_config.Ins.Query(actId);
    if (ownWindow) ownWindow(actId, extra);
    else if (mode === HubMode.combo) WndActMainCombo_En.Ins.OpenForAct(actId, extra);
    else if (mode !== HubMode.auto) hubOf(mode).OpenForAct(actId, extra);
    else if (FESTIVE_ACTS.includes(actId)) WndActMainFestival.Ins.OpenForAct(actId, extra);
    else if (!comboRow) WndActMainNormal.Ins.OpenForAct(actId, extra);
    else if (isCyclicGroup(comboRow.sk_actwnd)) getWnd('Wnd_Cyclic_ActMainEnter').Open(comboRow.sk_actwnd + 1);
    else getWnd('Wnd_En_ActMainEnter').Open(comboRow.sk_actwnd + 1, extra, actId);
  }

  /** For a combo group, `extra` is the activity to choose. */
  OpenWnd(group: number, mode: number = HubMode.normal, extra?: unknown): void {
    if (isComboGroup(group)) WndActMainCombo_En.Ins.OpenWnd(group, extra);
    else if (group === DAILY_PAY_TAB) cyclicPages().dailyPay.OpenWnd();
    else if (isCyclicGroup(group)) getWnd('Wnd_Cyclic_ActMainEnter').Open(group);
    else hubOf(mode).OpenWnd(group);
  }

  /** Rebuilds the tabs. */
  OnUpdateUI(): void {
    this.front.OnUpdateUI();
  }

  /** Redraws the red dots of the tabs. Call it if a dot has changed although no activity has. */
  UpdateFlag(): void {
    this.front.UpdateFlag();
  }

  SimpleClose(): void {
    const { front } = this;
    const isCombo = front !== WndActMainFestival.Ins && UIMgr.Ins.IsWndVisible(WND.WndActMainCombo_En);
    (isCombo ? WndActMainCombo_En.Ins : front).SimpleClose();
  }

  GetWndID(): number {
    return this.front.GetWndID();
  }

  GetShowWndId(): number[] {
    return [this.GetWndID(), WND.WndActBack];
  }

  private get front(): WndActMainBase {
    return hubOf(UIMgr.Ins.IsWndVisible(WND.WndActMainFestival) ? HubMode.festival : HubMode.normal);
  }
}

function hubOf(mode: number): WndActMainBase {
  if (mode === HubMode.festival) return WndActMainFestival.Ins;
  return mode === HubMode.spring ? WndActMainSpring.Ins : WndActMainNormal.Ins;
}

registerController('WndActMain', WndActMain);
registerEntrance(Func.activityHub, { open: () => WndActMain.Ins.OpenWnd(0) });

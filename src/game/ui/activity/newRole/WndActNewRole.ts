import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { claimGoalOf } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { currentDay, DAY_ACTS, goalOfDay, listedDays, WHOLE_EVENT } from './roleDays';
import { WndActNewRole_tbl } from './WndActNewRole_tbl';

const RULES = 35000000011;

const loginGift = () => s_achieve.Ins.QueryCurAchieve(AchieveType.newRoleLogin);

const parts = { DataList: rows(WndActNewRole_tbl), btnRule: Button, gLogin: UIComponent, imgGet: UIComponent, flagLogin: UIComponent };

/** A recharge goal for each of a new role's first days, with a gift for logging in beside them. */
export class WndActNewRole extends ActPage<typeof parts> {
  static get Ins(): WndActNewRole {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActNewRole,
    act: WHOLE_EVENT,
    countdown: { to: 'end', label: 'leftTime', onTick: () => this.showRowTimes() },
    atEnd: 'stay',
    redraw: { acts: DAY_ACTS, events: [Evt.achievementClaimed] },
    rule: RULES,
  };

  get CurDay(): number {
    return currentDay();
  }

  Open(): void {
    this.OpenWnd();
  }

  IsOpen(): boolean {
    return DAY_ACTS.some((actId) => ActInfoMgr.Ins.IsOpen(actId));
  }

  CheckFlag(): boolean {
    return DAY_ACTS.some((actId) => goalOfDay(actId)?.isClaimable) || this.LoginFlag();
  }

  LoginFlag(): boolean {
    return !!loginGift()?.CanGet();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.gLogin, () => claimGoalOf(AchieveType.newRoleLogin));
  }

  override OnInit(): void {
    this.subscriptions.on(AchieveObserver, AchieveType.newRoleLogin, this.redraw);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    fillList(ui.DataList, listedDays());
    visible(ui.imgGet, !!loginGift()?.IsDone());
    visible(ui.flagLogin, this.LoginFlag());
  }

  private showRowTimes(): void {
    const { DataList: list } = this.ui;
    for (let i = 0; i < list.numChildren; i++) {
      const row = list.getChildAt(i);
      if (row instanceof WndActNewRole_tbl && row.data) row.showTime();
    }
  }
}

registerWindow('WndActNewRole', WndActNewRole, parts, DIALOG);
registerActs(WHOLE_EVENT, { ownWindow: () => WndActNewRole.Ins.Open(), onlyDot: () => WndActNewRole.Ins.CheckFlag() });

import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { setComponentGray } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { UserRecord } from '#wire/UserRecord';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { FIGHT_ORDER } from './arenaActs';
import { buyFightOrder, enteredEudemon, isOrderBought, sortedTasks, stateOfTask, TaskState } from './fightOrder';
import { WndAct_ESRewardTbl } from './WndAct_ESRewardTbl';

const RULES = 700000014;

const parts = { list: rows(WndAct_ESRewardTbl), g_pay: UIComponent, btnBuy: Button };

/** The fight order of the arena: rewards for raising the entered eudemon, and more of them for a player who buys it. */
export class WndActEudemonESReward extends ActPage<typeof parts> {
  static get Ins(): WndActEudemonESReward {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActEudemonESReward,
    act: FIGHT_ORDER,
    countdown: { to: 'end', label: 'time' },
    atEnd: 'stay',
    redraw: { records: [UserRecord.eudemonFightOrder], events: [Evt.actDiyGiftsChanged] },
    rule: RULES,
  };

  GetFlag(): boolean {
    return !!enteredEudemon() && sortedTasks().some((task) => stateOfTask(task) === TaskState.ComAndNotGet);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBuy, buyFightOrder);
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnUpdateUI(): void {
    setComponentGray(this.ui.g_pay, !isOrderBought());
    visible(this.ui.btnBuy, !isOrderBought());
    fillList(this.ui.list, sortedTasks());
  }

  override OnHideWindow(): void {
    fillList(this.ui.list, []);
  }
}

registerWindow('WndActEudemonESReward', WndActEudemonESReward, parts);
registerActs(FIGHT_ORDER, { page: 'WndActEudemonESReward', onlyDot: () => WndActEudemonESReward.Ins.GetFlag() });

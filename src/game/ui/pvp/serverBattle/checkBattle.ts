import { errorTip_strGet } from '#core/base/tips';
import { ServerBattleMgr } from './ServerBattleMgr';
import { Step } from './steps';

const NO_BATTLE = 320000633;

/** Whether a battle is being fought. If not, the player is told so: some windows may still be open when it ends. */
export function checkBattle(): boolean {
  const isFought = ServerBattleMgr.Ins.GetStep() === Step.battle;
  if (!isFought) errorTip_strGet(NO_BATTLE);
  return isFought;
}

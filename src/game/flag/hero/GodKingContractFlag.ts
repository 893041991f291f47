/*
 * Decides whether the god-king contract needs the player's attention and keeps the answer in one
 * field that GetFlag reads. Contract answers, changes of the things a task may count and
 * achievement events all request an update, and DoUpdate computes the field anew.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_achieve } from '#game/data/tables/s_achieve';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { CONTRACT_ACHIEVE, type Contract, currentContract, mayOpenContract, stateOfTask } from '#game/ui/hero/contract/contractRules';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { FuncOpen } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

/** The red dot of the god-king contract: it can be opened, its next step can be taken, or its achievement can be claimed. */
export class GodKingContractFlag extends ZXFlagBase {
  static get Ins(): GodKingContractFlag {
    return singleton(this);
  }

  private waits = false;

  override Init(): boolean {
    const answers = [Evt.godKingOpenAnswered, Evt.godKingChoiceAnswered, Evt.godKingTaskAnswered, Evt.godKingReceiveAnswered];
    const handIns = [Evt.bagRecordChanged, Evt.cardAdded, Evt.wickedEquipChanged, Evt.marketRedraw1];
    Observer.addEventListenerGroup([...answers, ...handIns, Evt.achievementClaimed], this.OnNotifyToUpdate, this);
    AchieveObserver.addEventListener(AchieveType.trialTowerRewards, this.OnNotifyToUpdate, this);
    this.DoUpdate();
    return super.Init();
  }

  GetFlag(): boolean {
    return this.waits;
  }

  override DoUpdate(): void {
    // A claimable achievement settles the answer, and the contract is then not looked at.
    this.waits = FuncOpen(Func.godKingContract) && (!!s_achieve.Ins.QueryCanGet(CONTRACT_ACHIEVE) || canGoOn(currentContract()));
  }

  ReloginClearData(): void {
    this.waits = false;
  }
}

/**
 * Follows the contract through its stages. Without a group it must be possible to open one;
 * without a hero type or a task the next step is open at once; with a task, a need of 3 is met by
 * 3 but not by 2.
 */
function canGoOn({ mGroup, mCardType, task }: Contract): boolean {
  if (!mGroup) return mayOpenContract();
  if (!mCardType || !task) return true;
  const { have, need } = stateOfTask(task, mCardType);
  return have >= need;
}

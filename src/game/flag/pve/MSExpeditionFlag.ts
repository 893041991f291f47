import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { EASY, MS_EXPEDITION_SPECIAL_BOX_MAX_NUM, RANKS } from '#game/ui/pve/expedition/difficulties';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import { Evt } from '#wire/Evt';
import { ZXFlagBase } from '../ZXFlagBase';

export enum ExpeditionDot {
  fight = 1,
  freeBox = 2,
  /** Reminds the player to lend a hero. It is stored under the easy difficulty. */
  lend = 3,
}

const INPUTS = [
  Evt.playerDetailsArrived,
  Evt.expeditionRecordsArrived,
  Evt.expeditionRecordArrived,
  Evt.expeditionSkillAnswered,
  Evt.expeditionBoxAnswered,
  Evt.expeditionLoanArrived,
  Evt.expeditionHiresArrived,
  Evt.expeditionLendingAnswered,
];
const BOX_TYPES = Array.from({ length: MS_EXPEDITION_SPECIAL_BOX_MAX_NUM }, (_, index) => index + 1);

/** The dots of the expedition, by difficulty: a fight is possible, a box is free, or no hero is lent yet. */
export class MSExpeditionFlag extends ZXFlagBase {
  static get Ins(): MSExpeditionFlag {
    return singleton(this);
  }

  private readonly mDic = new Map<number, Set<ExpeditionDot>>();
  private readonly mBoxFree = new Map<number, readonly number[]>();

  /** Whether the mode has a dot outside. The reminder to lend a hero does not count there. */
  GetAll(): boolean {
    return RANKS.some((rank) => this.GetByType(rank, ExpeditionDot.fight) || this.GetByType(rank, ExpeditionDot.freeBox));
  }

  GetFlagByRank(rank: number): boolean {
    return !!this.mDic.get(rank)?.size;
  }

  GetByType(rank: number, dot: ExpeditionDot): boolean {
    return !!this.mDic.get(rank)?.has(dot);
  }

  /** Box types count from 1. */
  GetBoxFlag(rank: number, boxType: number): boolean {
    return !!this.mBoxFree.get(rank)?.includes(boxType);
  }

  override Init(): boolean {
    Observer.addEventListenerGroup(INPUTS, this.Notify, this);
    this.Notify();
    return super.Init();
  }

  override DoUpdate(): void {
    this.ReloginClearData();
    const expedition = ZXMSExpeditionMgr.Ins;
    for (const rank of RANKS) {
      const dots = new Set<ExpeditionDot>();
      this.mDic.set(rank, dots);
      if (rank === EASY && expedition.GetFlagNeedSend()) dots.add(ExpeditionDot.lend);
      const info = expedition.GetUserInfo(rank);
      if (!info || !expedition.isRunning(false, rank)) continue;
      if (!info.bPass && (!info.GetLockFormation() || expedition.GetCanFight(rank, false))) dots.add(ExpeditionDot.fight);
      const free = BOX_TYPES.filter((type) => expedition.BuySacrifice(rank, type - 1, false, false, true, true));
      this.mBoxFree.set(rank, free);
      if (free.length) dots.add(ExpeditionDot.freeBox);
    }
  }

  ReloginClearData(): void {
    this.mDic.clear();
    this.mBoxFree.clear();
  }
}

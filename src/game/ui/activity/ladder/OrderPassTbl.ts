import { errorTip_strGet } from '#core/base/tips';
import { registerView } from '#core/ui/views';
import type { PassTask, PassTasks } from '#game/data/bases/PassTasks';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import type { OrderPass } from '#game/model/OrderPass';
import type { Message } from '#game/msg/Message';
import { ClaimGuard, type RequestGuard } from '#game/msg/RequestGuard';
import { Evt } from '#wire/Evt';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { LadderTbl } from './LadderTbl';
import { type Rail, railParts, showRail } from './rail';
import { letteredParts, letteredSlots, mergedByType, showTrack } from './tracks';

const CLAIM = 30000001;
const CLAIMED = 30000002;
const CLAIM_EARLIER_FIRST = 30000000425;

/** The look of the button, and what a tap does. */
export interface PassLook {
  readonly des: number;
  readonly enable: boolean;
  /** Whether a tap claims something. The button then has a red dot. */
  readonly canGet?: boolean;
  readonly GoFuc?: () => void;
  readonly skinName: string;
}

const NEXT: PassLook = { des: CLAIM, enable: true, canGet: true, skinName: ButtonSkin.main };
const OUT_OF_TURN: PassLook = { des: CLAIM, enable: true, skinName: ButtonSkin.other, GoFuc: () => errorTip_strGet(CLAIM_EARLIER_FIRST) };
const DONE: PassLook = { des: CLAIMED, enable: false, skinName: ButtonSkin.other };

export interface PassGifts {
  readonly freePack: readonly ItemBase[];
  readonly payPack: readonly ItemBase[];
}

export const giftsOf = ({ sk_free_gift, sk_pay_gift }: PassTask): PassGifts => ({
  freePack: s_gift.Ins.Query(sk_free_gift),
  payPack: s_gift.Ins.Query(sk_pay_gift),
});

/** The guards of all passes, by their records. The server answers every claim with the pass's record, also a refused one. */
const claiming = new Map<number, RequestGuard>();

function claim(record: number, request: Message): void {
  const guard = claiming.get(record) ?? new ClaimGuard([Evt.userRecordArrived, record]);
  claiming.set(record, guard);
  guard.send(request);
}

const parts = { ...letteredParts, ...railParts };

/** A step of a pass that lives in a typed user record. */
export abstract class OrderPassTbl<Task extends PassTask, D extends PassGifts> extends LadderTbl<typeof parts, D> {
  OnDataChg(): void {
    const { pass, task } = this;
    const { free, paid } = letteredSlots(this.ui);
    const { des, skinName, enable, canGet = false } = this.look;
    showTrack(free, { items: mergedByType(this.data.freePack), isTaken: pass.IsGet(task) });
    showTrack(paid, { items: mergedByType(this.data.payPack), isTaken: pass.IsGet(task, false), isLocked: !pass.IsBuy });
    showRail(this.ui, this.rail);
    this.showButton({ label: des, skin: skinName, enabled: enable }, canGet);
  }

  protected abstract get pass(): OrderPass<Task>;
  protected abstract get tasks(): PassTasks<Task>;
  protected abstract get task(): Task;
  protected abstract get place(): { readonly isFirst: boolean; readonly showsOwnNode: boolean };
  /** The look of a step that is not reached yet. */
  protected abstract get lockedLook(): PassLook;
  protected abstract claimRequest(): Message;

  protected OnBtnGet(): void {
    const { canGet, GoFuc } = this.look;
    if (canGet) claim(this.pass.mUserDataType, this.claimRequest());
    else GoFuc?.();
  }

  private get look(): PassLook {
    const { pass, task } = this;
    if (pass.IsLock(task) && pass.IsLock(task, false)) return this.lockedLook;
    if (!pass.IsCanGet(task)) return DONE;
    return pass.IsCanGetItem(task) ? NEXT : OUT_OF_TURN;
  }

  private get rail(): Rail {
    const { pass, task, place } = this;
    const node = (row?: Task) => ({ text: String(row?.sk_task_val ?? 0), isReached: pass.GetNextTaskValuePre(row) >= 100 });
    const last = place.isFirst ? undefined : node(this.tasks.Query(task.sk_id - 1));
    return { last, cur: node(task), percent: pass.GetNextTaskValuePre(task), showsOwnNode: place.showsOwnNode };
  }
}

registerView('OrderPassTbl', OrderPassTbl, parts, 'Reward_order_tbl2Skin');

import { errorTip_strGet } from '#core/base/tips';
import { ItemBase } from '#game/data/ItemBase';
import { HATCH_SLOTS } from '#game/flag/eudemon/eudemonDots';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { callLater } from '#platform/time/Ticker';
import { Evt } from '#wire/Evt';
import { BAG_FULL, isBagFull } from '../store/bag';
import type { EudemonHatch } from '../store/EudemonHatch';
import type { EudemonInfo } from '../store/EudemonInfo';
import { ZxEudemonMgr } from '../store/ZxEudemonMgr';

const COLLECT_FAILED = 410000520;
const NOTHING_READY = 410000522;

/** The seconds until an egg hatches; 0 if it has hatched. */
export const secondsLeft = ({ nEndTime }: EudemonHatch): number => Math.max(0, nEndTime - TimeSeviceGet.Ins.NowSec);

/** Shows a single list of rewards: first the new eudemons, then what came with them. */
export function showHatched(eudemons: readonly EudemonInfo[], items: readonly ItemBase[]): void {
  const hatched = eudemons.map(({ nType, idEudemon }) => new ItemBase(nType, 1, 0, idEudemon));
  getWnd('WndFlyGetItem2').AddItem([...hatched, ...items]);
}

function firstReadySlot(): number | undefined {
  return HATCH_SLOTS.find((slot) => {
    const hatch = ZxEudemonMgr.Ins.GetHatchByPos(slot);
    return hatch && !secondsLeft(hatch);
  });
}

/** Takes eudemons out of the hatch slots: one, or all that are ready, a request after the other. */
export class HatchCollector {
  private isCollecting = false;
  private mGetAll = false;
  /** What the eggs of a collect-all have brought so far, by item type. */
  private readonly mGetAllItem = new Map<number, number>();
  private readonly guard = new RequestGuard(Evt.eudemonCollectAnswered);

  constructor() {
    // An answer is handled right after the guard is freed. If it is still free a moment later, none has come.
    this.guard.onFree = () => callLater(() => this.guard.busy || this.finish(), this);
  }

  get busy(): boolean {
    return this.guard.busy;
  }

  /** The same request speeds up an egg that is not ready. */
  collect(slot: number, all = false): void {
    if (this.busy) return;
    this.isCollecting = true;
    this.mGetAll = all;
    this.mGetAllItem.clear();
    ZxEudemonMgr.Ins.LogNewEInfoBegin();
    this.ask(slot);
  }

  collectAll(): void {
    if (this.busy) return;
    const slot = firstReadySlot();
    if (!slot) errorTip_strGet(NOTHING_READY);
    else if (isBagFull()) errorTip_strGet(BAG_FULL);
    else this.collect(slot, true);
  }

  /** A eudemon that arrives after this is presented like any other new one. */
  stop(): void {
    this.isCollecting = this.mGetAll = false;
    this.mGetAllItem.clear();
    ZxEudemonMgr.Ins.LogNewEInfoEnd();
  }

  private ask(slot: number): void {
    if (!this.guard.send(MsgT7VQ2.CreateEudemonGetHatchReq(slot), (ok) => this.OnRetCollect(ok))) this.finish();
  }

  private OnRetCollect(ok: boolean): void {
    if (!this.isCollecting) return;
    if (!ok) {
      errorTip_strGet(COLLECT_FAILED);
      this.finish();
      return;
    }
    for (const { itemType, itemNum } of AMDynInfoMgr.Ins.TakeCache())
      this.mGetAllItem.set(itemType, (this.mGetAllItem.get(itemType) ?? 0) + itemNum);
    const next = this.mGetAll ? firstReadySlot() : undefined;
    if (next && !isBagFull()) {
      this.ask(next);
      return;
    }
    if (next) errorTip_strGet(BAG_FULL);
    this.finish();
  }

  /** Shows what has been gathered, even if the collecting has stopped early. */
  private finish(): void {
    if (!this.isCollecting) return;
    const wasAll = this.mGetAll;
    const eudemons = ZxEudemonMgr.Ins.LogNewEInfoList();
    const items = [...this.mGetAllItem].map(([type, amount]) => new ItemBase(type, amount));
    this.stop();
    if (wasAll) showHatched(eudemons, items);
    else getWnd('WndEudemonsAward').Open(eudemons, items);
  }
}

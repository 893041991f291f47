import { Observer } from '#core/host/Observer';
import type { ItemBase } from '#game/data/ItemBase';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { LineState, linesOf, stateOfLine } from '#game/ui/activity/frame/page/lines';
import { claimLine } from '#game/ui/activity/frame/page/requests';
import type { Subscriptions } from '#game/ui/hub/Subscriptions';
import { Evt } from '#wire/Evt';
import { OnGetRet } from '#wire/MsgAchieve2';

/** A gift for something that only the client notices. The client reports it to the server, and then the gift can be claimed. */
export interface Gift {
  /** Undefined if the server has not sent the gift. */
  readonly state: LineState | undefined;
  readonly items: readonly ItemBase[];
  report(): void;
  /** Does nothing if the gift cannot be claimed. */
  claim(onClaimed?: () => void): void;
  watch(subscriptions: Subscriptions, onChange: () => void): void;
}

/** The gift is the first line of an activity. */
export const lineGift = (actId: number): Gift => ({
  get state() {
    const [line] = linesOf(actId);
    return line && stateOfLine(line);
  },
  get items() {
    return linesOf(actId)[0]?.AItem.ArrItem ?? [];
  },
  report() {
    MsgKVRE.CreateOperateAct(actId, 0, 0).send();
  },
  claim(onClaimed) {
    if (this.state === LineState.claimable) claimLine(linesOf(actId)[0].AItem.id, onClaimed);
  },
  watch(subscriptions, onChange) {
    subscriptions.on(Observer, Evt.activityChanged, ({ data }) => data === actId && onChange());
    subscriptions.on(Observer, Evt.activityLineClaimed, ({ data }) => data === linesOf(actId)[0]?.AItem.id && onChange());
  },
});

const claiming = new ClaimGuard(Evt.achievementClaimed, OnGetRet);

/** The gift is the current goal of an achievement type. */
export const goalGift = (type: number): Gift => ({
  get state() {
    const goal = s_achieve.Ins.QueryCurAchieve(type);
    if (!goal) return undefined;
    if (goal.HasGetAll()) return LineState.claimed;
    return goal.CanGet() ? LineState.claimable : LineState.running;
  },
  get items() {
    return s_gift.Ins.Query(s_achieve.Ins.QueryCurAchieve(type)?.sk_achieveItem ?? 0);
  },
  report() {
    MsgAchieve2.CreateClientAchReq(type, 1).send();
  },
  claim(onClaimed) {
    const goal = s_achieve.Ins.QueryCanGet(type);
    if (goal) claiming.send(MsgAchieve2.CreateGet(goal.sk_id), onClaimed);
  },
  watch(subscriptions, onChange) {
    subscriptions.on(AchieveObserver, type, onChange);
  },
});

export const isClaimable = ({ state }: Gift): boolean => state === LineState.claimable;

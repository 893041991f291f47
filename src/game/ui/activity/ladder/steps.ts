import { OrderState } from '#game/model/RewardOrderMgr';

/** One step on one track. */
export interface Side {
  /** Whether the track is free or has been paid for. */
  readonly isOpen: boolean;
  readonly state: OrderState;
}

export type StepAction = 'go' | 'claim' | 'claimEarlier' | 'buyFirst' | 'buySecond' | 'none';

/** The state of a step. `takenUpTo` is the highest threshold that was claimed on its track; all below it are claimed too. */
export function stateOfStep(progress: number, takenUpTo: number, goal: number): OrderState {
  if (takenUpTo >= goal) return OrderState.claimed;
  return progress >= goal ? OrderState.claimable : OrderState.running;
}

/** A claimable step waits while the one before it, if there is one, is not claimed. */
export const inTurn = (state: OrderState, before = OrderState.claimed): OrderState =>
  state === OrderState.claimable && before !== OrderState.claimed ? OrderState.waiting : state;

export const isUntaken = ({ state }: Side): boolean => state === OrderState.claimable || state === OrderState.waiting;

export const isDue = (side: Side): boolean => side.isOpen && isUntaken(side);

/** One claim serves both tracks, so it waits for the earlier steps of both. */
export function actionOfStep(first: Side, second: Side): StepAction {
  if (first.state === OrderState.running) return 'go';
  const due = [first, second].filter(isDue);
  if (due.length) return due.some(({ state }) => state === OrderState.waiting) ? 'claimEarlier' : 'claim';
  if (isUntaken(first)) return 'buyFirst';
  return isUntaken(second) ? 'buySecond' : 'none';
}

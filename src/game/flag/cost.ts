import { CheckItemNum } from '#game/ui/common/main/spending';
import { onReset } from '#platform/reset';

/** Collects costs from several places, by item type. Then `CostEnd` checks whether the player can pay all of them. */
const costs = new Map<number, number>();
onReset(CostReset);

export function CostReset(): void {
  costs.clear();
}

export function CostAdd(itemType: number, amount: number): void {
  if (itemType && amount) costs.set(itemType, (costs.get(itemType) ?? 0) + amount);
}

/** With `tip` the player is told the first item that he lacks. */
export function CostEnd(tip = false): boolean {
  return [...costs].sort(([a], [b]) => a - b).every(([itemType, amount]) => CheckItemNum(itemType, amount, tip));
}

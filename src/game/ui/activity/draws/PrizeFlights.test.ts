import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import type { PrizeFlightMgr, PrizePars } from '#game/ui/common/flights/PrizeFlight';
import { testHost } from '#platform/host/testing/TestHost';
import { Group } from '#platform/ui/Group';
import { Evt } from '#wire/Evt';
import { PrizeFlights } from './PrizeFlights';

const prize = (itemType: number, itemNum = 1) => ({ itemType, itemNum });
const slots = [prize(1), prize(2), prize(2)].map((one) => ({ prize: one, control: new Group() }));

function play(results: ReturnType<typeof prize>[]) {
  fillTable(s_config.Ins, [{ sk_id: 'FLY_LUCKROTATE_SPACE_TIME', sk_val: 1000 }]);
  const [targets, onLanded] = [[] as number[], vi.fn()];
  let isFlying = false;
  const lights = {
    AddItem({ rewardCtr }: PrizePars) {
      isFlying = true;
      targets.push(slots.findIndex(({ control }) => control === rewardCtr));
    },
    IsFree: () => !isFlying,
  };
  const land = () => {
    isFlying = false;
    Observer.dispatchEvent(Evt.rewardIconsLanded);
  };
  const flights = new PrizeFlights(() => lights as PrizeFlightMgr);
  flights.play({ results, slots, from: new Group() }, onLanded);
  return { flights, targets, onLanded, land };
}

it('ends once, after the last landing, though a result without a slot leaves a gap', () => {
  const { targets, onLanded, land } = play([slots[2].prize, prize(1, 5), prize(1)]);
  testHost.advance(1500);
  land();
  expect([targets, onLanded.mock.calls.length]).toEqual([[2], 0]);
  testHost.advance(1000);
  land();
  land();
  expect([targets, onLanded.mock.calls.length]).toEqual([[2, 0], 1]);
});

it('ends at once when nothing flies, and never when it is called off', () => {
  expect(play([prize(9)]).onLanded).toHaveBeenCalledOnce();
  const { flights, targets, onLanded, land } = play([prize(1), prize(2)]);
  testHost.advance(500);
  flights.cancel();
  testHost.advance(2000);
  land();
  expect([targets, onLanded.mock.calls.length, flights.busy]).toEqual([[0], 0, false]);
});

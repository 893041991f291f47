import { Item } from '#wire/Item';
import type { Feature } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { give } from '#world/game/goods';
import { daily } from '#world/game/schedule';
import { shops } from '../goods/Shop';
import { tellRefreshes } from '../goods/telling';
import { RECOVERIES } from './content';
import { cityShops } from './wares';

/** The shops of the city. */
export const rules = (): Feature => ({
  longTimePlayer(actor) {
    give(actor, [
      { itemType: Item.heroSoul, amount: 2400 },
      { itemType: Item.familyCrest, amount: 900 },
    ]);
  },
  schedule: RECOVERIES.map((hhmm) => daily(Math.floor(hhmm / 100), hhmm % 100, tellRecoveries)),
  adds: cityShops.map((shop) => shops.add(shop)),
});

function tellRecoveries(server: GameServer): void {
  for (const session of server.playing) for (const shop of cityShops) if (shop.refresh?.recovers) tellRefreshes(session, shop);
}

import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { fightMap } from '#world/game/fight';
import { addHero, amountOf, give, setAttribute, take } from '#world/game/goods';
import { mapOf } from '#world/game/mapModes';

/** The operators' commands that belong to no other feature. They change the operator's own player. */
export const rules = (): Feature => ({
  commands: {
    additem: (session, itemType, amount) => give(session, [{ itemType, amount: amount || 1 }]),
    DelItem2: (session, itemType, amount) => take(session, [{ itemType, amount: amount || amountOf(session.player, itemType) }]),
    addcard: (session, cardType, level) => addHero(session, cardType, level || 1),
    addmoney: (session, amount) => {
      for (const itemType of [Item.gold, Item.diamonds]) give(session, [{ itemType, amount: amount || 1_000_000 }]);
    },
    guildpoint: (session, amount) => give(session, [{ itemType: Item.guildHonour, amount: amount || 1000 }]),
    fightmap: ({ server, player }, mapId) => {
      const [session, map] = [server.sessionOf(player), mapOf(server, mapId)];
      refuseUnless(session && map, `no fight on map ${mapId}`);
      fightMap(session, map);
    },
    lev: (session, level) => setAttribute(session, Attr.teamLevel, level),
    vip: (session, level) => setAttribute(session, Attr.vipLevel, level),
    addgvlev: (session, level) => setAttribute(session, Attr.growthVipLevel, level),
  },
});

import { expect } from 'vitest';
import { VOUCHER } from '#game/ui/family/league/leagueRecords';
import { CONTRIBUTION } from '#game/ui/guild/home/guildRecords';
import { Attr } from '#wire/Attr';
import { leadGuild } from '#world/features/guild/home/testing';
import { Thing } from '#world/features/shop/goods/things';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openInFamily } from '../league/testing';

const [WAREHOUSE, STORAGE] = ['WndLeagueWarehouse', 'WndFamilyStorage'] as const;
const rowOf = (type: number) => (row: { goods: { itemType: number } }) => row.goods.itemType === type;

async function openWarehouse(player: Gamer): Promise<void> {
  await openInFamily(player, 'btnBox');
  await player.tap('WndLeagueBoxMain', 'tab1');
  await player.settle(WAREHOUSE);
}

road(
  'the first take is free, the second is paid, and none is repeated',
  { level: 30, items: { [VOUCHER]: 50, [Attr.gold]: 5000 } },
  async (player) => {
    const isOffered = (type: number) => player.control(WAREHOUSE, 'list', rowOf(type), 'btnGet').enabled;
    await openWarehouse(player);
    await player.tap(WAREHOUSE, 'list', rowOf(Thing.greaterSeal), 'btnGet');
    expect(player.gains()).toEqual({ [Thing.greaterSeal]: 1 });
    await player.tap(WAREHOUSE, 'list', rowOf(Thing.smithsCrate), 'btnGet');
    expect([player.gains(), player.text(WAREHOUSE, 'price_num')]).toEqual([
      { [Thing.smithsCrate]: 1, [VOUCHER]: -40, [Attr.gold]: -5000 },
      '10',
    ]);
    await player.tap(WAREHOUSE, 'btnLog');
    await player.settle('WndLeagueWarehouseRecord');
    expect(player.rows('WndLeagueWarehouseRecord', 'List').filter((line) => /took out/.test(line))).toHaveLength(2);

    await player.relogin();
    await openWarehouse(player);
    expect([Thing.greaterSeal, Thing.smithsCrate, Thing.scroll].map(isOffered)).toEqual([false, false, true]);
    await player.pass({ days: 1 });
    await player.until(() => isOffered(Thing.greaterSeal));
  },
);

function leadUnderOddName(actor: Actor): void {
  actor.player.name = '<b>Ada</b>';
  leadGuild(actor);
}

road(
  "one exchange a day in the guild's storage",
  { level: 30, items: { [CONTRIBUTION]: 400 }, prepare: leadUnderOddName },
  async (player) => {
    await openInFamily(player, 'btnGuildStorage');
    await player.tap(STORAGE, 'list', rowOf(Thing.scroll), 'btnGet');
    expect(player.gains()).toEqual({ [Thing.scroll]: 1, [CONTRIBUTION]: -150 });
    await player.tap(STORAGE, 'btnLog');
    await player.sees('WndFamilyStorageRecord', /<b>Ada<\/b> took out Recruitment Scroll x1/);

    await player.relogin();
    await openInFamily(player, 'btnGuildStorage');
    await player.tap(STORAGE, 'list', rowOf(Thing.goldOf6Hours), 'btnGet');
    expect([player.gains(), player.tips().at(-1)]).toEqual([{}, 'Exchanges are limited to 1 a day.']);
  },
);

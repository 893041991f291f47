import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { bandsOf } from '../../eudemon/store/eudemons';
import { bring, EMBERWING, owned, PYRELORD } from '../../eudemon/store/testing';
import { WORD_CARDS } from '../draws/things';
import { openActivity } from '../frame/testing';
import { EXCHANGE } from './activities';

const [PAGE, CHOICE] = ['WndActEudExchange', 'WndActEudExchangeChoice'];

/** Gives the player a eudemon that is strong enough but in a formation, one that is too weak, and one of another kind. */
function threeEudemons(actor: Actor): void {
  const inBand = (type: number, band: number) =>
    [1, 2, 3, 4, 5].map((attribute) => bandsOf(actor.server.tables, type, attribute).at(band)?.sk_min_val ?? 0);
  Object.values(actor.player.formations)[0].posEudemon[0] = bring(actor, 'Strong', EMBERWING, inBand(EMBERWING, -1)).idEudemon;
  bring(actor, 'Weak', EMBERWING, inBand(EMBERWING, 0));
  bring(actor, 'Other', PYRELORD, inBand(PYRELORD, -1));
}

road(
  'a eudemon leaves its formation and is handed in',
  { level: 40, items: { [Item.diamonds]: 30 }, prepare: threeEudemons },
  async (player) => {
    await openActivity(player, EXCHANGE);
    await player.tap(PAGE, 'btnGet');
    await player.sees(CHOICE);
    expect([player.tips(), player.items(CHOICE, 'DataList').length]).toEqual([['Choose a eudemon first.'], 1]);
    await player.tap(CHOICE, 'DataList', 0, 'btnSel');
    expect(await player.confirm()).toContain('line-up');
    await player.sees(CHOICE, /Chosen: 1\/1/);
    await player.tap(CHOICE, 'btnConfirm');
    await player.picture('with a eudemon');
    await player.tap(PAGE, 'btnGet');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.spiritDust]: 300, [WORD_CARDS[0]]: 2 });
    expect([owned(player).map(({ szName }) => szName), player.text(PAGE, 'need_desc')]).toEqual([
      ['Weak', 'Other'],
      'Strength of grade A or better',
    ]);

    await player.tap(PAGE, 'btnRefresh');
    expect(player.gains()).toEqual({ [Item.diamonds]: -30 });
    await player.relogin();
    await openActivity(player, EXCHANGE);
    expect(player.text(PAGE, 'need_desc')).toContain('Overall');
  },
);

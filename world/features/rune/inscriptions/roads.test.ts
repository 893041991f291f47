import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { openInVoid } from '../wicked/testing';
import { INSCRIPTION_DUST, inscriptions } from './things';

const [TABS, COMPOSE, SELL, TIP] = ['WndWickedEquipMakeTab', 'WndInscriptionCompose', 'WndInscriptionSell', 'WndTipInscription'];
const [VIGOUR] = inscriptions;

road(
  'an inscription is composed, and others are sold for the total shown',
  { veteran: true, items: { [VIGOUR.type]: 4 } },
  async (player) => {
    await openInVoid(player, 'btnEquip');
    player.gains();
    await player.tap(TABS, 'btnTab1');
    await player.tap(COMPOSE, 'btnWord');
    await player.sees('WndInscriptionWord', 'list', 3);
    await player.picture('the common marks');
    await player.tap('WndInscriptionWord', 'btnTab1');
    expect(player.rows('WndInscriptionWord', 'list')).toHaveLength(2);
    await player.close('WndInscriptionWord');

    await player.tap(COMPOSE, 'check_comp1');
    await player.tap(COMPOSE, 'btnCompose');
    expect([player.shows(COMPOSE, 'g_unlock1'), player.gains()]).toEqual([true, {}]);
    await player.tap(COMPOSE, 'check_comp0');
    await player.tap(COMPOSE, 'btnCompose');
    await player.closeRewards();
    const { [INSCRIPTION_DUST]: dust, [Item.gold]: gold, ...composed } = player.gains();
    expect([dust, gold, Object.values(composed)]).toEqual([-20, -2000, [1]]);

    await player.tap(TABS, 'btnTab2');
    await player.tap(SELL, 'list', { TypeID: VIGOUR.type }, 'g_item');
    await player.tap(TIP, 'btnSub10');
    for (let i = 0; i < 3; i++) await player.tap(TIP, 'btnAdd1');
    await player.tap(TIP, 'btnSel');
    expect(player.text(SELL, 'get_num')).toBe('x30');
    await player.picture('three are chosen');
    await player.tap(SELL, 'btnSell');
    expect([player.gains(), player.text(SELL, 'get_num')]).toEqual([{ [VIGOUR.type]: -3, [Item.inscriptionChip]: 30 }, 'x0']);
  },
);

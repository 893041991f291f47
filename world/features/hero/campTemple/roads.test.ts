import { expect } from 'vitest';
import { leaveFor } from '#game/ui/common/notices/leaveFor';
import { getWnd } from '#game/ui/getWnd';
import type { RewardEntry } from '#game/ui/hub/gains/WndFlyGetItem_Tbl';
import { leadTo } from '#game/ui/leadTo';
import { WndMail } from '#game/ui/social/mail/WndMail';
import { tapObject } from '#platform/input/TouchInput';
import { Item } from '#wire/Item';
import { heroes } from '#world/content/tables/heroes';
import { road } from '#world/game/testing/road';
import { RAIN } from '../../activity/npcGifts/activities';
import { enterBuilding, gainsAndHeroes, heroesOfType, heroRow, leaveReveals, withHeroes } from '../recruit/testing';

const TEMPLE = 'WndCampTemple';
const NERIDA = 101004;
const CORVIN = 101005;
const ISOLDE = 101100;

road(
  'the ring turns back to the dark shrine, and on to fire, which calls ten heroes of its camp',
  { level: 20, items: { [Item.templeOrb]: 10 } },
  async (player) => {
    await enterBuilding(player, 'btnCampTemple');
    await player.tap(TEMPLE, 'btnLotteryPre');
    expect(player.shows(TEMPLE, 'btnLottery10')).toBe(false);
    for (let i = 0; i < 2; i++) await player.tap(TEMPLE, 'btnLotteryNext');
    await player.picture('the shrine of fire');
    const hasDot = () => player.hasDot(TEMPLE, 'flagTab0');
    expect(hasDot()).toBe(true);
    await player.tap(TEMPLE, 'btnLottery10');
    expect(hasDot()).toBe(false);
    const [rest, drawn] = gainsAndHeroes(player);
    expect([rest, drawn.map((type) => heroes[type].camp)]).toEqual([
      { [Item.templeOrb]: -10, [Item.templeOffering]: 100 },
      new Array(10).fill(2),
    ]);
    await leaveReveals(player);
    const shown = player.items<RewardEntry>('WndFlyGetItem2', 'list').map(({ itemBase }) => itemBase.itemType);
    expect(shown.toSorted()).toEqual([...drawn, Item.templeOffering].toSorted());
  },
);

road(
  'an offer is declined, and the next one accepted',
  { level: 20, items: { [Item.swapStone]: 100 }, prepare: withHeroes([NERIDA, 1, 5, 12]) },
  async (player) => {
    await enterBuilding(player, 'btnCampTemple');
    await player.tap(TEMPLE, 'btnTab1');
    await player.tap(TEMPLE, 'list_card', heroRow(NERIDA));
    await player.picture('a hero is chosen');

    // The second tap comes before the answer to the first one.
    const pay = player.control(TEMPLE, 'btnSwapCost');
    tapObject(pay);
    tapObject(pay);
    await player.tap(TEMPLE, 'btnSwapCancel');
    await player.confirm();
    expect(player.gains()).toEqual({ [Item.swapStone]: -20 });

    // Nerida can become nobody else, so the offer comes again for nothing. It waits although the player leaves before it comes.
    tapObject(pay);
    tapObject(player.control(TEMPLE, 'btnTab0'));
    await player.tap(TEMPLE, 'btnTab1');
    await player.picture('an offer');
    await player.tap(TEMPLE, 'btnTab0');
    expect(await player.decline()).toContain('swap is waiting');
    // It also waits below a window that a "Go" opens.
    leadTo(() => WndMail.Ins.Open());
    await player.close('WndMail');
    // Neither a "Go" nor a notice takes it away.
    for (const lead of [leadTo, leaveFor]) {
      lead(() => getWnd('WndActMain').OpenForAct(RAIN));
      expect(await player.decline()).toContain('swap is waiting');
    }
    await player.tap(TEMPLE, 'btnSwapConfirm');
    await player.confirm();
    expect(await leaveReveals(player)).toEqual(['Corvin']);
    await player.closeRewards();
    await player.relogin();
    expect([player.gains(), heroesOfType(player, CORVIN)]).toEqual([{ [NERIDA]: -1, [CORVIN]: 1 }, [[5, 12]]]);
  },
);

road(
  'an offer that was paid for waits through a new login, also while another hero is asked about',
  { level: 20, items: { [Item.swapStone]: 50 }, prepare: withHeroes([NERIDA, 1, 5], [NERIDA, 1, 6], [ISOLDE, 1]) },
  async (player) => {
    const ask = async (star: number) => {
      await enterBuilding(player, 'btnCampTemple');
      await player.tap(TEMPLE, 'btnTab1');
      await player.tap(TEMPLE, 'list_card', heroRow(NERIDA, star));
      await player.tap(TEMPLE, 'btnSwapCost');
      return [player.text(TEMPLE, 'rcard_name'), player.gains()];
    };
    const [offer, price] = await ask(5);
    await player.relogin();
    const [, otherPrice] = await ask(6);
    await player.relogin();
    expect([price, otherPrice, await ask(5)]).toEqual([{ [Item.swapStone]: -20 }, { [Item.swapStone]: -30 }, [offer, {}]]);
    await player.tap(TEMPLE, 'list_card', heroRow(ISOLDE));
    await player.confirm();
    player.tips();
    await player.tap(TEMPLE, 'btnSwapCost');
    expect([player.gains(), player.tips(), player.popups[0]]).toEqual([{}, [], 'WndTipItemGetway']);
  },
);

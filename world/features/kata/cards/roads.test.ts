/*
 * Plays the life of kata cards through the windows: opening them, earning and buying positions,
 * equipping, replacing and moving cards between the two bags. Taps and texts check what the player
 * sees, while `equipped` and `inBag` read the lists of the world itself, where 0 is an open but
 * empty position. Most roads start from `withKata`, which opens the positions that its lists need
 * without tasks or payment.
 */
import { expect } from 'vitest';
import { E_KATA_PKG_TYPE } from '#game/ui/kata/cards/KataInfo';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { FIRST_MAP } from '#world/content/tables/maps';
import { dark, lit } from '#world/features/hub/dots/testing';
import { grantCard } from '#world/features/shop/vip/cards';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { COBRA, EAGLE, HERON, kataCard, MONKEY, TIGER } from './kinds';
import { cardsIn } from './store';
import { openKataPage, tapInBag, withKata } from './testing';

/**
 * The arrow function is needed: passed directly to `map`, `kataCard` would take the index as the
 * quality and the array as the star.
 */
const [tiger, monkey, cobra, eagle] = [TIGER, MONKEY, COBRA, EAGLE].map((kind) => kataCard(kind));
const heron = kataCard(HERON, 7, 2);

const equipped = (player: Gamer) => cardsIn(player.session, E_KATA_PKG_TYPE.inpos);
const inBag = (player: Gamer) => cardsIn(player.session, E_KATA_PKG_TYPE.bag);

road('kata cards stay closed without five eudemons', { level: 30 }, async (player) => {
  await openKataPage(player);
  expect([player.text('WndKataOpen', 'desc'), player.control('WndKataOpen', 'btnOpen').enabled]).toEqual(['0/5', false]);
  await player.tap('WndKataOpen', 'btnClose');
  // Leaving the opening page closes the list of eudemons below it as well.
  expect(player.windows).not.toContain('WndEudemonsList');
  expect(player.windows).not.toContain('WndKataOpen');
});

road('kata cards are opened, then a position and a place in the bag', { veteran: true }, async (player) => {
  await openKataPage(player);
  await player.settle('WndKataOpen');
  await player.tap('WndKataOpen', 'btnOpen');
  await player.sees('WndKataMain', 'flag_pos1');
  expect(player.shows('WndEudemonsList', 'flagKata')).toBe(true);
  await player.tap('WndKataMain', 'g_pos1');
  await player.tap('WndKataPosTask', 'btnActive');
  await player.closeRewards();
  // The gift also holds a card, but the gains name just the diamonds.
  expect(player.gains()).toEqual({ [Item.diamonds]: 50 });
  await player.until(() => !player.shows('WndKataMain', 'flag_pos1'));

  await player.tap('WndKataMain', 'btnBagMove');
  // Cell 17 lies well past the 12 open places, yet the offer is for the next one: place 13 at 20
  // diamonds.
  await player.tap('WndKataMain', 'list_bag', 17);
  expect(await player.confirm()).toMatch(/20 diamonds/);
  await player.picture('the bag raised');
  // Counted since the last reading, so this is -20 and not 30.
  expect(player.gains()).toEqual({ [Item.diamonds]: -20 });

  // A new login must bring back everything from the world: one empty position, the card of the
  // gift in the first place, and 13 places in the bag, of which one was bought.
  await player.relogin();
  await openKataPage(player);
  await player.sees('WndKataMain', 'img_open2');
  expect([equipped(player), inBag(player)]).toEqual([[0], [tiger, ...Array(12).fill(0)]]);
});

/**
 * Enough for position 1, which asks for level 10 and 5 maps, but not for position 2, which asks
 * for level 18.
 */
const firstTasksDone = { level: 12, map: FIRST_MAP + 4, prepare: withKata([], []) };

road('a position waits for its tasks', firstTasksDone, async (player) => {
  await openKataPage(player);
  await lit(player, ['WndKataMain', 'flag_pos1'], ['WndEudemonsList', 'flagKata']);
  await player.tap('WndKataMain', 'g_pos1');
  await player.tap('WndKataPosTask', 'btnActive');
  expect(await player.closeRewards()).toMatch(/Crouching Tiger/);
  expect([player.gains(), equipped(player), inBag(player)[0]]).toEqual([{ [Item.diamonds]: 50 }, [0], tiger]);
  // Position 2 is now the next one, but its tasks are not done, so no dot may stay.
  await dark(player, ['WndKataMain', 'flag_pos1'], ['WndEudemonsList', 'flagKata']);

  await player.tap('WndKataMain', 'g_pos2');
  await player.sees('WndKataPosTask', 'btnGo1');
  await player.picture('tasks to do');
  expect(player.control('WndKataPosTask', 'btnActive').enabled).toBe(false);
});

road(
  'cards are equipped and replaced until a relation is gained',
  { level: 30, prepare: withKata([tiger, 0], [heron, monkey, eagle]) },
  async (player) => {
    await openKataPage(player);
    // The heron goes to the free position 2 without a question. It is of Sky and Moon and the
    // tiger of Earth and Sun, so no relation is gained.
    await tapInBag(player, heron);
    await player.tap('WndTipKata', 'btnSetPos');
    expect([equipped(player), player.popups.includes('WndKataRelationGet')]).toEqual([[tiger, heron], false]);

    await tapInBag(player, monkey);
    await player.tap('WndTipKata', 'btnSetPos');
    // With both positions taken, a choice is needed. Position 5 is not open and does not count as
    // one, which the tip after btnYes proves.
    await player.tap('WndKataMain', 'g_pos5');
    await player.tap('WndKataMain', 'btnYes');
    expect(player.tips()).toContain('Make a choice first.');
    await player.tap('WndKataMain', 'g_pos2');
    await player.picture('replacing');
    // The score of 500 health at 0.1, 70 attack at 2 and 15 defence at 1.
    expect(player.text('WndKataMain', 'power')).toBe('205');
    // The swap sends the heron to place 2 of the bag, where the monkey was. Tiger and monkey share
    // both tags, so two relations reach their first tier: Earth with 2 times 2% health and Sun
    // with 2 times 1% attack.
    await player.tap('WndKataMain', 'btnYes');
    await player.settle('WndKataRelationGet');
    expect(player.text('WndKataRelationGet', 'list')).toMatch(/Earth.*2 cards.*4% health.*Sun.*2% attack/s);
    await player.close('WndKataRelationGet');
    await player.picture('two relations');

    await player.tap('WndKataMain', 'list_relation', 0);
    await player.settle('WndKataRelation');
    await player.close('WndKataRelation');
    await player.tap('WndKataMain', 'btnAttr');
    await player.settle('WndKataAttr');
    expect(player.text('WndKataAttr', 'list')).toMatch(/\+500.*\+70.*\+15/s);

    await player.relogin();
    await openKataPage(player);
    const power = player.record.attributes[Attr.battlePower];
    // The same button takes off a card that is equipped. The tiger lands in place 1, which has
    // been empty since the heron left it.
    await player.tap('WndKataMain', 'g_pos1');
    await player.tap('WndTipKata', 'btnSetPos');
    expect([equipped(player), inBag(player).slice(0, 3)]).toEqual([
      [0, monkey],
      [tiger, heron, eagle],
    ]);
    expect(player.record.attributes[Attr.battlePower]).toBeLessThan(power);
  },
);

/**
 * Twenty cards fill the main bag, with an empty position ready to be equipped.
 */
const fullBag = withKata([0], [...Array(19).fill(heron), tiger]);

road('without the privilege card the extra bag leads to the shop', { veteran: true, prepare: fullBag }, async (player) => {
  await openKataPage(player);
  await player.tap('WndKataMain', 'btnBagExtra');
  expect(await player.confirm()).toMatch(/Kata Card privilege/);
  await player.sees('WndRmbMain');
  // The text of the shop may arrive after its window, so the texts of all open windows are
  // searched until it is there.
  await player.until(() => /Opens the extra bag/.test(player.windows.map((name) => player.text(name)).join()));
});

function withExtraBag(actor: Actor): void {
  // The cobra is card 21 and so the first of the extra bag.
  withKata([0], [...Array(19).fill(heron), tiger, cobra])(actor);
  grantCard(actor, LocalAct.kataCard);
}

road('the extra bag grows, and hands its cards to the main bag', { veteran: true, prepare: withExtraBag }, async (player) => {
  const moveCobra = async () => {
    await player.tap('WndKataBagExtra', 'list', 0, 'g_pos0');
    await player.tap('WndTipKata', 'btnSetPos');
  };
  await openKataPage(player);
  await player.tap('WndKataMain', 'btnBagExtra');
  // Again the next place is sold, whichever closed one is tapped: place 22 costs 20 times 10
  // diamonds.
  await player.tap('WndKataBagExtra', 'list', 2, 'g_pos1');
  await player.confirm();
  expect([player.gains(), inBag(player).length]).toEqual([{ [Item.diamonds]: -200 }, 22]);
  await moveCobra();
  expect(player.tips()).toContain('There is no room in the main bag.');
  await player.close('WndTipKata');
  await player.close('WndKataBagExtra');

  // Equipping the tiger frees place 20, the last of the main bag. The cobra can then move there
  // and leaves place 21 empty beside the bought place 22.
  await tapInBag(player, tiger);
  await player.tap('WndTipKata', 'btnSetPos');
  await player.tap('WndKataMain', 'btnBagExtra');
  await moveCobra();
  expect(inBag(player).slice(19)).toEqual([cobra, 0, 0]);
});

import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { PlayerFlag } from '#wire/PlayerFlag';
import type { Actor } from '#world/game/Actor';
import { addHero } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { runesOf } from '../../rune/runes/runes';
import { addSoul, soulsOf } from './souls';

const ROOK = 101001;
/** The first of his copies has level 10. */
const PAID_BACK = { [Item.gold]: 4410, [Item.heroExperience]: 2940 };

async function enterSouls(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnSoul');
}

road('the soul hall is opened, and a soul is woken and raised', { veteran: true }, async (player) => {
  const health = () => Object.values(player.record.heroes).at(-1)?.nHp ?? 0;
  const before = health();
  await enterSouls(player);
  await player.settle('WndHeroSoulOpen');
  await player.tap('WndHeroSoulOpen', 'btnActivate');
  await player.tap('WndHeroSoulMain', 'soul1');
  await player.sees('WndHeroSoul', 'need_num');
  expect(player.texts('WndHeroSoul', 'g_active')).toEqual(['Needs 2 active souls', '0/2']);
  await player.close('WndHeroSoul');

  const hasDot = () => player.hasDot('WndHeroSoulMain', 'img_flag0');
  expect(hasDot()).toBe(true);
  await player.tap('WndHeroSoulMain', 'soul0');
  // The player takes out the hero who was chosen for him, and then puts him in again. Nobody else does, not even after a lost link.
  for (const gains of [{}, { [ROOK]: -1, ...PAID_BACK }]) {
    await player.tap('WndHeroSoul', 'lev_item');
    await player.tap('WndChoiceItem4', 'DataList', 0);
    await player.tap('WndChoiceItem4', 'btnConfirm');
    player.cutLink();
    await player.reconnect();
    await player.tap('WndHeroSoul', 'btnact');
    expect(player.gains()).toEqual(gains);
  }
  expect(health()).toBe(before + 60);
  await player.wait(2000);
  await player.picture('before its second star');
  await player.tap('WndHeroSoul', 'lev_item');
  await player.tap('WndChoiceItem4', 'DataList', 0);
  await player.tap('WndChoiceItem4', 'btnConfirm');
  await player.tap('WndHeroSoul', 'btnUpRank');
  expect(player.tips()).toContain('Choose the heroes that this soul takes.');
  await player.tap('WndHeroSoul', 'lev_item');
  await player.tap('WndChoiceItem4', 'DataList', 3);
  await player.tap('WndChoiceItem4', 'btnConfirm');
  await player.tap('WndHeroSoul', 'btnUpRank');
  expect([player.gains(), player.tips()]).toEqual([{ [ROOK]: -2 }, expect.arrayContaining(['The soul has gained a star.'])]);

  // The player has no further copies after this.
  await player.tap('WndHeroSoul', 'btnUpRank');
  expect([player.gains(), hasDot()]).toEqual([{ [ROOK]: -2 }, false]);

  await player.relogin();
  await enterSouls(player);
  await player.settle('WndHeroSoulMain');
  expect(player.text('WndHeroSoulMain', 'old_act_Attr1')).toBe('Health +180');
});

road('a refused opening opens no hall, and leaves the button working', { veteran: true }, async (player) => {
  await enterSouls(player);
  await player.settle('WndHeroSoulOpen');
  const runes = { ...runesOf.of(player.record) };
  for (const id of Object.keys(runes)) delete runesOf.of(player.record)[Number(id)];
  await player.tap('WndHeroSoulOpen', 'btnActivate');
  await player.wait(2000);
  expect(player.windows).not.toContain('WndHeroSoulMain');
  Object.assign(runesOf.of(player.record), runes);
  await player.tap('WndHeroSoulOpen', 'btnActivate');
  await player.sees('WndHeroSoulMain', 'soul0');
});

const withSoul = {
  veteran: true,
  attributes: { [Attr.flags]: 1 << PlayerFlag.soulsOpen },
  prepare: (actor: Actor) => void addSoul(actor, 11),
};

road('a refused star is no success, and leaves the button working', withSoul, async (player) => {
  const soul = () => soulsOf.of(player.record)[11];
  await enterSouls(player);
  await player.tap('WndHeroSoulMain', 'soul0');
  await player.settle('WndHeroSoul');
  // The client uses the id of a soul that the server no longer has. The refusal brings the right one.
  soul().id = player.server.newId();
  await player.tap('WndHeroSoul', 'btnUpRank');
  expect([player.gains(), player.tips()]).toEqual([{}, ['That did not work. Please try again.']]);
  await player.tap('WndHeroSoul', 'btnUpRank');
  expect([player.gains(), soul().star]).toEqual([{ [ROOK]: -2, ...PAID_BACK }, 2]);
});

function defendWithCopies(actor: Actor): void {
  const { formations } = actor.player;
  const [first, second] = [ROOK, ROOK].map((cardType) => addHero(actor, cardType).idCard);
  formations[FormType.defence] = { ...formations[FormType.main], eForm: FormType.defence, posObj: [first, second, 0, 0, 0, 0, 0, 0, 0] };
  addSoul(actor, 11);
}

road(
  'a soul takes heroes of the defence only if the player chooses them, and never all',
  { ...withSoul, veteran: false, level: 60, prepare: defendWithCopies },
  async (player) => {
    await enterSouls(player);
    await player.tap('WndHeroSoulMain', 'soul0');
    await player.tap('WndHeroSoul', 'btnUpRank');
    await player.tap('WndHeroSoul', 'lev_item');
    for (const row of [0, 1]) {
      await player.tap('WndChoiceItem4', 'DataList', row);
      expect(await player.confirm()).toContain('all line-ups');
    }
    expect([player.gains(), player.tips()]).toEqual([
      {},
      ['Choose the heroes that this soul takes.', 'The line-up "Defensive" must keep at least one hero.'],
    ]);
  },
);

import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { tapInVain } from '#world/game/testing/tapInVain';
import { addRune } from '../runes/runes';
import { Pool, skillIn } from '../runes/skills';
import { addWornRune, tapRuneSlot } from '../runes/testing';
import { GOLDEN_RUNE, RED_RUNE, runeOfQuality } from '../runes/things';

const [KEEN_EYE, LIGHT_STEP, PARRY, SHARP_EDGE, SPELLFIRE, STONE_SKIN] = [1, 2, 6, 7, 8, 9].map((n) => skillIn(Pool.any, n));
const WRATH = skillIn(Pool.best, 12);
const ORANGE = runeOfQuality(5);

const skills = (...ids: number[]) => ({ skillArr: [...ids, 0, 0, 0, 0].slice(0, 5) });

function prepare(actor: Actor): void {
  addWornRune(actor, GOLDEN_RUNE, 1, { starLev: 1, ...skills(WRATH, SHARP_EDGE, KEEN_EYE) });
  for (let i = 0; i < 5; i++) addRune(actor, ORANGE, skills(SHARP_EDGE, PARRY));
  addRune(actor, RED_RUNE, skills(SPELLFIRE, KEEN_EYE));
  addRune(actor, RED_RUNE, skills(STONE_SKIN, LIGHT_STEP));
}

async function search(player: Gamer, skill: string): Promise<void> {
  await player.type(skill, 'WndRuneWashList', 'EditStr');
  await player.tap('WndRuneWashList', 'btnSend');
}

road(
  'a skill is washed from a rune found by search, and others are inherited',
  { level: 50, items: { [Item.washingSand]: 150 }, prepare },
  async (player) => {
    await tapRuneSlot(player, 1);
    await player.tap('WndTipRune', 'btnWash');
    await player.tap('WndRuneWash', 'btnAdd');
    await player.tap('WndRuneWashList', 'next');
    expect([player.text('WndRuneWashList', 'pageDes'), player.rows('WndRuneWashList', 'list').length]).toEqual(['2/2', 1]);
    await player.tap('WndRuneWashList', 'pre');
    await player.tap('WndRuneWashList', 'list', 0, 'btnEquip');
    expect(await player.confirm()).toContain('rated skills already');
    await player.tap('WndRuneWash', 'listLeft', 2, 'check_l1');
    await player.tap('WndRuneWash', 'listRight', 1, 'check_l1');

    // Choosing another material clears the skill that was chosen from the first.
    await player.tap('WndRuneWash', 'item0');
    await search(player, 'Dragon');
    await search(player, 'spell');
    await player.tap('WndRuneWashList', 'list', 0, 'btnEquip');
    await player.tap('WndRuneWash', 'btnWash');
    await player.tap('WndRuneWash', 'listRight', 1, 'check_l1');
    expect(player.tips()).toEqual(['No rune has such a skill.', 'Tick one skill on each side.', 'The rune has this skill already.']);
    await player.tap('WndRuneWash', 'listRight', 0, 'check_l1');

    // After a refusal the player chooses anew.
    await tapInVain(player, player.record, { items: {} }, 'WndRuneWash', 'btnWash');
    await player.tap('WndRuneWash', 'btnWash');
    expect(player.tips().at(-1)).toBe('Choose a material rune first.');
    await player.tap('WndRuneWash', 'btnAdd');
    await search(player, 'spell');
    await player.tap('WndRuneWashList', 'list', 0, 'btnEquip');
    await player.tap('WndRuneWash', 'listLeft', 2, 'check_l1');
    await player.tap('WndRuneWash', 'listRight', 0, 'check_l1');
    await player.tap('WndRuneWash', 'btnWash');
    await player.wait(3000);
    expect([player.gains(), player.text('WndRuneWashRet', 'skillDes')]).toEqual([
      { [Item.washingSand]: -35, [RED_RUNE]: -1 },
      'Keen Eye has become Spellfire',
    ]);
    await player.close('WndRuneWashRet');

    await player.tap('WndRuneWash', 'cbInherit');
    await player.tap('WndRuneWash', 'btnAdd');
    // Phones add a blank after a suggested word.
    await search(player, 'Stone Skin ');
    await player.tap('WndRuneWashList', 'list', 0, 'btnEquip');
    await player.picture('with all skills');
    await player.tap('WndRuneWash', 'btnWash');
    await player.wait(3000);
    expect(player.gains()).toEqual({ [Item.washingSand]: -100, [RED_RUNE]: -1 });
    expect([0, 1, 2].map((n) => player.text('WndRuneInheritRet', `name${n}`))).toEqual(['Stone Skin', 'Light Step', 'Wrath']);
  },
);

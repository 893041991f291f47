/*
 * Plays through the void forge as a player would, by tapping its windows and comparing texts,
 * gains and the pieces on the server. The first road follows two makes from payment to collection
 * and on to the gift that their progress earns; its steps build on each other and cannot be
 * reordered. The other two cover the ways between the workshops and the shop, and a player who
 * starts without recipes.
 */
import { expect } from 'vitest';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';
import { openInVoid, piecesHeld } from '../wicked/testing';
import { kinds, VOID_ORE, VOID_THREAD } from '../wicked/things';
import { BINDING_FLAME, FREE_FLAME, recipeCase, recipeType } from './things';

const [MAKE, PREVIEW, GIFTS] = ['WndWickedEquipMake', 'WndWickedEquipPreview', 'WndWickedEquipRecipeRate'];
const CROOK = recipeType(200, 3, 1);
/**
 * The price of one make at level 200: 200 / 10 ore, 200 / 50 thread and 25 * 200 gold.
 */
const COST = { [VOID_ORE]: -20, [VOID_THREAD]: -4, [Item.gold]: -5000 };

road(
  'a normal and a senior make are collected after a relogin, and bring the first gift of their recipe',
  { veteran: true },
  async (player) => {
    const showRecipe = async (slot: number) => {
      await player.tap(MAKE, `make_pos${slot}`);
      await player.tap(MAKE, 'btnProfession3');
      await player.tap(MAKE, 'btnEquipPos1');
      // The higher level is listed first, so the taps on index 1 below choose the crook of level
      // 200.
      expect(player.items(MAKE, 'list_recipe')).toMatchObject([{ sk_id: recipeType(250, 3, 1) }, { sk_id: CROOK }]);
    };
    await openInVoid(player, 'btnEquip');
    // Reading the gains also starts a new count. This call drops what came before, so that the
    // next check sees the cost of the make alone.
    player.gains();
    await showRecipe(1);
    await player.tap(MAKE, 'list_recipe', 1, 'btn_rect');
    await player.tap(PREVIEW, 'btnAttrWord');
    await player.sees('WndWickedEquipWord', 'list', /Attack \+60 to \+180/);
    await player.picture('the words');
    await player.tap('WndWickedEquipWord', 'btnSuitWord');
    expect(player.text('WndWickedEquipWord', 'list', 0, 'suit_attr1')).toBe('Speed+40\nCruelty: Damage +4%');
    await player.picture('the suits');
    await player.close('WndWickedEquipWord');
    expect(player.text(PREVIEW, 'equip_score_max')).toBe('4200');
    await player.tap(PREVIEW, 'btnMake');
    expect(player.gains()).toEqual(COST);

    await showRecipe(2);
    await player.tap(MAKE, 'list_recipe', 1, 'btn_rect');
    await player.tap(PREVIEW, 'check_unbind');
    expect(player.text(PREVIEW, 'equip_score_max')).toBe('5600');
    await player.tap(PREVIEW, 'btnMake');
    // The senior make costs the same materials and two free flames on top, because the unbound
    // kind was ticked.
    expect(player.gains()).toEqual({ ...COST, [FREE_FLAME]: -2 });
    await player.tap(MAKE, 'btnGetAll');
    expect(player.tips()).toContain('No piece is finished yet.');
    await player.picture('two makes under way');

    // The pieces come oldest first, so cutting off this many later leaves just the new ones.
    const before = piecesHeld(player).length;
    // A make takes 60 seconds, so both are finished after two minutes.
    await player.relogin({ minutes: 2 });
    await openInVoid(player, 'btnEquip');
    await player.sees('WndWickedEquipMakeTab', 'flag0');
    // Tapping a finished slot collects that slot alone, which leaves the second one for btnGetAll.
    // The normal piece therefore comes first and is bound, and the unbound senior piece follows.
    await player.tap(MAKE, 'make_pos1');
    await player.closeRewards();
    await player.tap(MAKE, 'btnGetAll');
    await player.closeRewards();
    expect(piecesHeld(player).slice(before)).toMatchObject([{ bind: 1 }, { bind: 0 }]);

    player.gains();
    await showRecipe(1);
    // The normal make brought 1 and the senior one 3, which reaches the first gift at 4.
    expect([player.shows(MAKE, 'flagProfession3'), player.shows(MAKE, 'flagProfession2')]).toEqual([true, false]);
    await player.tap(MAKE, 'btnAllRecipe');
    await player.picture('the recipes');
    await player.tap(MAKE, 'list_recipe', { sk_id: CROOK }, 'gift_rect');
    await player.tap(GIFTS, 'list', 0, 'btnGet');
    await player.sees(GIFTS, 'list', 0, 'get_desc');
    expect(player.gains()).toEqual({ [BINDING_FLAME]: 2, [VOID_ORE]: 20 });
    await player.close(GIFTS);
    await player.until(() => !player.shows(MAKE, 'flagProfession3') && !player.shows('WndWickedEquipMakeTab', 'flag0'));
    // Claiming does not spend progress: it stays at 4, and the bar now aims at the second gift, at
    // 12.
    expect(player.text(MAKE, 'list_recipe', { sk_id: CROOK }, 'bar_num')).toBe('4/12');

    // The first close only leads back to the slots, and the second one closes the window.
    await player.tap('WndWickedEquipMakeTab', 'btnClose');
    await player.sees(MAKE, 'make_pos1');
    await player.tap('WndWickedEquipMakeTab', 'btnClose');
    expect(player.windows).not.toContain(MAKE);
  },
);

road('both workshops of the forge lead to its shop and back', { veteran: true }, async (player) => {
  await openInVoid(player, 'btnEquip');
  for (const [tab, page] of [MAKE, 'WndInscriptionCompose'].entries()) {
    await player.tap('WndWickedEquipMakeTab', `btnTab${tab}`);
    await player.tap(page, 'btnShop');
    await player.close('WndShopWickedEquip');
    await player.tap(page, 'btnRule');
    await player.close('WndTipRule');
  }
});

const recipeTypes = kinds.map(({ level, profession, pos }) => recipeType(level, profession, pos));
/**
 * A veteran starts with recipes, so each type is set to 0 to get the empty list.
 */
const withoutRecipes = { veteran: true, items: Object.fromEntries([recipeCase(200), ...recipeTypes].map((type) => [type, 0])) };

road('who has no recipe finds them in the shop', withoutRecipes, async (player) => {
  await openInVoid(player, 'btnEquip');
  await player.tap(MAKE, 'make_pos1');
  await player.sees(MAKE, 'g_none');
  await player.picture('no recipes');
  await player.tap(MAKE, 'btnShop');
  player.gains();
  await player.tap('WndShopWickedEquip', 'list_goods', /Recipes Lv.200/);
  await player.tap('WndBuyCheck', 'btnYes');
  expect(player.gains()).toEqual({ [Item.voidShard]: -100, [recipeCase(200)]: 1 });
  await player.command(`additem ${CROOK} 1`);
  await player.close('WndShopWickedEquip');
  await player.sees(MAKE, 'list_recipe', { sk_id: CROOK });
  expect(player.shows(MAKE, 'g_none')).toBe(false);
  // The only recipe held is for profession 3, so the choice of profession 1 empties the list
  // again.
  await player.tap(MAKE, 'btnProfession1');
  expect(player.shows(MAKE, 'g_none')).toBe(true);
});

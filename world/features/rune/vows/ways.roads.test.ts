/** The buttons in the windows of talents that lead to other windows. */

import { expect } from 'vitest';
import { Func } from '#wire/Func';
import { openInGuild } from '#world/features/guild/home/testing';
import { enterMode } from '#world/features/pve/adventure/testing';
import { road } from '#world/game/testing/road';

road('the shrine leads to the sale, the shop and the melting, and back', { veteran: true }, async (player) => {
  await openInGuild(player, 'btnShowWishes');
  await player.tap('WndGuildMain', 'btnWishes');
  for (const [button, window] of [
    ['btnRule', 'WndTipRule'],
    ['btnSell', 'WndTalentSell'],
    ['btnShop', 'WndShopNew'],
  ]) {
    await player.tap('WndMakeWishes', button);
    await player.close(window);
  }
  await player.tap('WndMakeWishes', 'btnMelting');
  await player.tap('WndGuildMelting', 'btnWishes');
  await player.tap('WndMakeWishes', 'btnMelting');
  await player.tap('WndGuildMelting', 'plus1');
  await player.tap('WndGuildMeltingSelect', 'btnGo');
  await player.tap('WndMakeWishes', 'btnSell');
  await player.tap('WndTalentSell', 'btnShop');
  await player.close('WndShopNew');
  expect(player.gains()).toEqual({});
});

road('the plunder hall leads to the shop, the line-up and the rules', { veteran: true }, async (player) => {
  await enterMode(player, 'btnAdventure', Func.talentPlunder);
  for (const [button, window] of [
    ['btnTip', 'WndTipRule'],
    ['btnForm', 'WndForm'],
    ['btnTalentShop', 'WndShopNew'],
  ]) {
    await player.tap('WndTalentRob', button);
    await player.close(window);
  }
  expect(player.gains()).toEqual({});
});

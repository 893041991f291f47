import type { Gamer } from '#world/game/testing/Gamer';

interface Cell {
  readonly idCardType: number;
}

/** Opens the window of the first hero of a type in the hero bag. Opens the bag first if necessary. */
export async function openHero(player: Gamer, cardType: number): Promise<void> {
  if (!player.windows.includes('WndHeroList')) await player.tap('WndBattle', 'btnCard');
  await player.sees('WndHeroList', 'list', 0);
  const at = (player.items('WndHeroList', 'list') as Cell[][]).flat().findIndex(({ idCardType }) => idCardType === cardType);
  await player.tap('WndHeroList', 'list', Math.floor(at / 4), `g${at % 4}`);
  await player.sees('WndHeroMain', 'card_name');
}

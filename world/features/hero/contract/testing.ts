import type { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import type { Gamer } from '#world/game/testing/Gamer';

/** Opens the contract from the main screen, through the list of heroes. */
export async function openContract(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnCard');
  await player.sees('WndHeroList', 'list', 0);
  const at = (player.items('WndHeroList', 'list') as HeroInfo[][]).flat().findIndex(({ godkingContract }) => godkingContract);
  await player.tap('WndHeroList', 'list', Math.floor(at / 4), `g${at % 4}`);
}

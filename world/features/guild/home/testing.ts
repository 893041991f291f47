import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { foundGuild } from './guilds';

/** From the main screen through the city to the guild: its home, or the list for a player without one. */
export async function openGuild(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnGuild');
}

/** To one of the home's services, by its button. */
export async function openInGuild(player: Gamer, button: string): Promise<void> {
  await openGuild(player);
  await player.tap('WndGuildMain', button);
}

/** For `prepare`: the player leads a guild of his own. */
export const leadGuild = (actor: Actor): void => void foundGuild(actor, 'Pioneers');

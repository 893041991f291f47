import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { foundGuild } from './guilds';

/** Goes from the main screen through the city to the guild's home, or to the list of guilds if the player has none. */
export async function openGuild(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnGuild');
}

/** Opens one of the services in the guild's home by its button. */
export async function openInGuild(player: Gamer, button: string): Promise<void> {
  await openGuild(player);
  await player.tap('WndGuildMain', button);
}

/** For `prepare`: makes the player the leader of a new guild. */
export const leadGuild = (actor: Actor): void => void foundGuild(actor, 'Pioneers');

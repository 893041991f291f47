import { BitSet } from '#game/model/bits';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { PlayerFlag } from '#wire/PlayerFlag';
import { leaveResult } from '#world/features/guild/boss/testing';
import { guildOf, removeMember } from '#world/features/guild/home/guilds';
import { tellOwnGuild } from '#world/features/guild/home/telling';
import { mapsOfMode } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { attributeOf, setAttribute } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { beatGuards } from '../ladder/rules';
import { enrol, league, membersOf } from './league';

export const HOME = 'WndFamilyMain2';

/** Goes from the main screen through the city to the family's home. This makes a player of level 30 join. */
export async function openFamily(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnFamily');
  await player.sees(HOME);
}

/** Opens one of the home's entrances by its button. See `homeEntrances`. */
export async function openInFamily(player: Gamer, button: string): Promise<void> {
  await openFamily(player);
  await player.tap(HOME, button);
}

/** Fights with the saved line-up, and returns to the window whose button has started the fight. */
export async function fightAndReturn(player: Gamer, window: string, button: string): Promise<void> {
  await player.tap(window, button);
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  await leaveResult(player);
  await player.sees(window);
}

/** For `prepare`: a long-time player who has not joined the family. */
export const withoutFamily = (actor: Actor): void =>
  setAttribute(actor, Attr.flags, BitSet(attributeOf(actor.player, Attr.flags), PlayerFlag.joinedLeague, false));

/** For `prepare`: a member who has beaten this number of guards, or all of them. */
export const pastGuards =
  (count?: number) =>
  (actor: Actor): void => {
    enrol(actor);
    beatGuards(actor, count ?? mapsOfMode(actor.server, MapType.familyKingLadder).length);
  };

/** For `prepare`: a member who holds this rung instead of its resident. */
export const onRung =
  (rung: number) =>
  (actor: Actor): void => {
    // The residents get their rungs when the members are first needed.
    membersOf(actor.server);
    pastGuards()(actor);
    league.of(actor.server).rungs[rung - 1] = actor.player.id;
  };

/** Removes a player from his guild while he plays, as its leader can. */
export function loseGuild(actor: Actor): void {
  const guild = guildOf(actor);
  if (guild) removeMember(guild, actor);
  tellOwnGuild(actor);
}

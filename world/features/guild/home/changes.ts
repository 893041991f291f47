import type { GuildRight } from '#game/ui/guild/home/membership';
import { Attr } from '#wire/Attr';
import { GuildCode } from '#wire/GuildCode';
import { unicodeZnEnNum } from '#wire/utf8';
import type { Actor } from '#world/game/Actor';
import { refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { type Guild, ownGuild, rankedGuilds } from './guilds';
import { tellGuild } from './telling';

/** Changes a player's guild, if his job allows that, and tells the members. */
export function changeGuild(actor: Actor, right: GuildRight, changes: Partial<Guild>): void {
  tellGuild(actor.server, Object.assign(ownGuild(actor, right), changes));
}

/** Refuses a name that is not valid for a guild, or is taken. */
export function checkGuildName(server: GameServer, name: string): void {
  refuseUnless(name && name === unicodeZnEnNum(name), `"${name}" is no name`, GuildCode.badName);
  refuseUnless(!guildByName(server, name), `"${name}" is taken`, GuildCode.nameTaken);
}

export const guildByName = (server: GameServer, name: string): Guild | undefined =>
  rankedGuilds(server).find((guild) => guild.name.toLowerCase() === name.toLowerCase());

/** Refuses a player whose VIP level is too low for a leader. */
export function checkMayLead({ server, player }: Actor): void {
  const needed = server.tables.setting('GUILD_CREATE_CHANGE_VIP_LEV');
  refuseUnless(attributeOf(player, Attr.vipLevel) >= needed, `a leader has VIP ${needed}`, GuildCode.vipTooLow);
}

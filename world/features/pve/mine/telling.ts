/** The messages about the mine. */

import { KUANG_PRIVATE_SKID } from '#game/data/tables/s_ore_vein';
import { POSITIONS } from '#game/ui/pve/mine/veins';
import { FormType } from '#wire/FormType';
import * as wire from '#wire/MsgT7VQ2';
import { totalHp } from '#world/battle/health';
import { guildOf, membersOf } from '#world/features/guild/home/guilds';
import { tallyAt } from '#world/features/guild/home/tally';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import type { GameServer } from '#world/game/GameServer';
import { lineUpOf } from '#world/game/lineUps';
import { veinIdOf } from './content';
import { type Holding, holderOf, holdingAt, holdingOf, miners, richAreaAt, veinOf } from './holdings';

function minerOf(actor: Actor) {
  const { id, name, lookFace, level, vipLevel, growthVip, headFrame, nameFrame, battlePower, guildName } = appearanceOf(actor);
  const looks = { u32Lookface: lookFace, lev: level, vip: vipLevel, vipGrowth: growthVip, headFrame, nNameFrame: nameFrame };
  return { idUser: id, szName: name, i64BattlePower: battlePower, guildName, ...looks };
}

export const hpOf = (holder: Actor, { health }: Holding) => totalHp(lineUpOf(holder, FormType.mineDefender), health);

/** The occupant of a vein. If nobody holds it, the record has no player id. */
function occupantOf(server: GameServer, sk_id: number) {
  const holding = holdingAt(server, sk_id);
  const holder = holderOf(server, holding);
  if (!holding || !holder) return { sk_id };
  const { hp, maxHp } = hpOf(holder, holding);
  return { sk_id, ...minerOf(holder), curHp: hp, totalHp: maxHp, nEndTime: holding.endsAt };
}

const richAreas = (now: number) => [richAreaAt(now) ?? []].flat();

/** Tells all players in the game which area has a higher income now, and until when. */
export const announceRichArea = (server: GameServer): void => server.tellAll(wire.OreVeinRandAddInfo, richAreas(server.now));

export function tellArea(actor: Actor, area: number): void {
  actor.send(wire.OreVeinRandAddInfo, richAreas(actor.now));
  actor.send(
    wire.OreVeinBattleInfo,
    POSITIONS.map((pos) => occupantOf(actor.server, veinIdOf(area, pos))),
  );
}

/** Tells all players in the game. */
export function tellVeins(server: GameServer, ids: readonly number[]): void {
  const occupants = ids.filter((id) => id !== KUANG_PRIVATE_SKID).map((id) => occupantOf(server, id));
  if (occupants.length) server.tellAll(wire.OreVeinBattleInfo, occupants);
}

export function tellOwn(actor: Actor): void {
  const { player, now } = actor;
  const [holding, own] = [holdingOf(actor), miners.of(player)];
  const { today, week } = tallyAt(own.points, now);
  actor.send(
    wire.PersonalOreVeinInfo,
    holding?.idVein === KUANG_PRIVATE_SKID ? { idOreVein: holding.idVein, nEndTime: holding.endsAt } : {},
  );
  actor.send(wire.UserOreVeinInfo, {
    userId: player.id,
    u8ViePos: holding?.idVein,
    battleCD: own.restsUntil,
    u32TodayPoint: today,
    u32WeeklyPoint: week,
    u32CurCapturePoint: own.veinPoints,
    u32CurCaptureOreStone: own.stone,
    u32BuyAwardCount: own.boughtToday,
  });
}

/** Sends the player's own state, and the area in which he digs. */
export function tellOwnPlace(actor: Actor): void {
  const holding = holdingOf(actor);
  const area = holding && veinOf(actor.server, holding.idVein).sk_group;
  tellOwn(actor);
  if (area) tellArea(actor, area);
}

export function tellGuildVeins(actor: Actor): void {
  const guild = guildOf(actor);
  const held = (guild ? membersOf(actor.server, guild) : []).flatMap((member) => {
    const u8ViePos = holdingOf(member)?.idVein;
    return u8ViePos && u8ViePos !== KUANG_PRIVATE_SKID ? [{ ...minerOf(member), u8ViePos }] : [];
  });
  actor.send(wire.GuildOreVeinCaptureInfo, held);
}

/** The fights for veins. */

import type { s_getway_detail_item } from '#game/data/tables/s_getway_detail';
import { KUANG_PRIVATE_SKID, type s_ore_vein_item } from '#game/data/tables/s_ore_vein';
import { isBacked, MID_POS, MineFight, WHOLE } from '#game/ui/pve/mine/veins';
import { MINUTE_S } from '#platform/time/durations';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { OnPKResRetEnd } from '#wire/MsgCard2';
import type * as wire from '#wire/MsgT7VQ2';
import { Ranking } from '#wire/Ranking';
import type { Health } from '#world/battle/rules';
import { guildOf, membersOf } from '#world/features/guild/home/guilds';
import { addRecord, type FightRecord, recordsOf, tellRecords } from '#world/features/pvp/arena/records';
import type { Actor } from '#world/game/Actor';
import { type RequestOf, refuseUnless } from '#world/game/Feature';
import { fightMap, fightOffstage, fightPlayer, type Outcome } from '#world/game/fight';
import type { GameServer } from '#world/game/GameServer';
import { advanceGoal } from '#world/game/goals';
import { addToAttribute, attributeOf, type Good, give, joined, packageOf, setAttribute, take } from '#world/game/goods';
import { lineUpOf } from '#world/game/lineUps';
import { mapOf } from '#world/game/mapModes';
import type { Award } from '#world/game/Player';
import { residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { Alarm } from '#world/game/schedule';
import { veinIdOf } from './content';
import { closingOf, credit, guildsIn, type Holding, holderOf, holdingAt, holdingOf, miners, occupy, veinOf } from './holdings';
import { hpOf, tellOwn, tellOwnPlace, tellVeins } from './telling';

/**
 * Whoever takes a vein gets these parts of what its holder has from it. The holder loses the part of his uncollected ore, but keeps his
 * points.
 */
const [ORE_TAKEN, POINTS_TAKEN] = [0.3, 0.1];
/** How many fights of a guild are shown. */
const MOST_SHOWN = 40;
const REST_S = 5 * MINUTE_S;

export const attackRecovered = new Alarm<{ idPlayer: number }>('mine/free attack');

export const oreAtStake = ({ player }: Actor): number => Math.floor(miners.of(player).stone * ORE_TAKEN);
export const mostAttacks = ({ tables }: GameServer): number => tables.setting('OREVEIN_FIGHT_RECOVER_MAX_NUM');

export function attack(session: Session, { idOreVein, opType }: RequestOf<typeof wire.CreateUserMineOp>): void {
  const { server, player, now } = session;
  const vein = veinOf(server, idOreVein);
  const [target, left] = [holdingAt(server, idOreVein), holdingOf(session)];
  const needed = vein.sk_group && veinOf(server, veinIdOf(vein.sk_group, 1)).sk_guild_lev;
  const opensAt = server.tables.row<s_getway_detail_item & { sk_id: number }>('s_getway_detail', { sk_id: Func.mine })?.sk_open_param1 ?? 0;
  refuseUnless(attributeOf(player, Attr.teamLevel) >= opensAt && now < closingOf(now), 'the mine is closed');
  refuseUnless((guildOf(session)?.level ?? 0) >= needed, `area ${vein.sk_group} is above his guild`);
  refuseUnless(left?.idVein !== idOreVein, 'he holds it himself');
  refuseUnless(opType === (target ? MineFight.holder : MineFight.guard), 'the vein has changed hands');
  refuseUnless(miners.of(player).restsUntil <= now, 'his heroes are resting');
  const free = attributeOf(player, Attr.mineAttacks);
  if (!free) take(session, [{ itemType: Item.miningWarrant, amount: 1 }]);
  const won = target ? fightHolder(session, target) : fightGuard(session, vein);
  if (free) addToAttribute(session, Attr.mineAttacks, -1);
  if (free === mostAttacks(server)) awaitAttack(session);
  if (!won) miners.of(player).restsUntil = now + REST_S;
  if (left) tellVeins(server, [left.idVein]);
  tellOwnPlace(session);
}

/** Lets the strongest resident of another guild attack the player's vein. */
export function raid(actor: Actor): void {
  const { server } = actor;
  const target = holdingOf(actor);
  const raider = residentsOf(server).findLast((resident) => guildOf(resident) !== guildOf(actor) && !holdingOf(resident));
  if (!raider || !target || target.idVein === KUANG_PRIVATE_SKID) return;
  duel(raider, target, (defender, health) => {
    const pairing = { left: lineUpOf(raider), right: lineUpOf(defender, FormType.mineDefender) };
    return fightOffstage(server, { idTarget: defender.player.id, topType: Ranking.mine }, [pairing], { health });
  });
}

export function recoverAttack(server: GameServer, { idPlayer }: { idPlayer: number }): void {
  const actor = server.actorOf(idPlayer);
  const lacking = actor ? mostAttacks(server) - attributeOf(actor.player, Attr.mineAttacks) : 0;
  if (actor && lacking > 0) addToAttribute(actor, Attr.mineAttacks);
  if (actor && lacking > 1) awaitAttack(actor);
}

/** The goods were given with the fight. The result only shows them. */
export function showSpoils(session: Session, { won, data }: Award): Good[] {
  session.send(OnPKResRetEnd, { bWin: won, nToptenzType: Ranking.mine });
  return spoilsOf(session.server, data?.ore ?? 0);
}

/** The fights of the player's whole guild, the newest first. */
export function guildFightsOf(actor: Actor): FightRecord[] {
  const guild = guildOf(actor);
  const all = (guild ? membersOf(actor.server, guild) : [actor]).flatMap((member) => recordsOf(member, Ranking.mine));
  return [...new Map(all.map((record) => [record.reportId, record])).values()]
    .sort((a, b) => Number(b.time) - Number(a.time))
    .slice(0, MOST_SHOWN);
}

function awaitAttack(actor: Actor): void {
  const { server, player, now } = actor;
  setAttribute(actor, Attr.mineAttackRecovery, now);
  attackRecovered.set(server, player.id, now + server.tables.setting('OREVEIN_FIGHT_AUTO_RECOVER_INTERVAL'), { idPlayer: player.id });
}

const spoilsOf = (server: GameServer, ore: number): Good[] =>
  joined([...packageOf(server, server.tables.setting('OREVEIN_FIGHT_GIFT')), { itemType: Item.ore, amount: ore }]);

function fightGuard(session: Session, { sk_id, sk_map_id }: s_ore_vein_item): boolean {
  const map = mapOf(session.server, sk_map_id);
  refuseUnless(map, `vein ${sk_id} has no guard`);
  const { won } = fightMap(session, map);
  if (won) occupy(session, sk_id);
  tellVeins(session.server, [sk_id]);
  return won;
}

function fightHolder(session: Session, target: Holding): boolean {
  const data = { ore: 0 };
  const { won, ore } = duel(session, target, (defender, health) =>
    fightPlayer(session, defender.player.id, Ranking.mine, {
      against: FormType.mineDefender,
      health,
      keep: true,
      mapType: MapType.mineHolder,
      data,
    }),
  );
  data.ore = ore;
  give(session, spoilsOf(session.server, ore));
  advanceGoal(session, AchieveType.mineFights);
  return won;
}

/** Whoever holds the middle position defends all positions of his chain, unless he is the attacker himself. */
function defenceOf(attacker: Actor, target: Holding): Holding {
  const { server, player } = attacker;
  const { sk_group, sk_index } = veinOf(server, target.idVein);
  const middle = isBacked(sk_index, guildsIn(server, sk_group)) && holdingAt(server, veinIdOf(sk_group, MID_POS));
  return middle && middle.idPlayer !== player.id ? middle : target;
}

function duel(
  attacker: Actor,
  target: Holding,
  play: (defender: Actor, health: { right: Health }) => Outcome,
): { won: boolean; ore: number } {
  const { server } = attacker;
  const defence = defenceOf(attacker, target);
  const [holder, defender] = [holderOf(server, target), holderOf(server, defence)];
  refuseUnless(holder && defender, 'its holder is gone');
  // If all heroes of the defence have fallen, the vein must not stay safe. So they are revived.
  if (!hpOf(defender, defence).hp) defence.health = {};
  const { hp, maxHp } = hpOf(defender, defence);
  const { won, health, idReport } = play(defender, { right: defence.health });
  defence.health = won ? {} : health.right;
  const hpChange = (won ? 0 : hpOf(defender, defence).hp) - hp;

  const loser = miners.of(holder.player);
  const [ore, points] = won ? [oreAtStake(holder), Math.floor(loser.veinPoints * POINTS_TAKEN)] : [0, 0];
  loser.stone -= ore;
  credit(attacker, points + veinOf(server, target.idVein).sk_award_point * server.tables.setting('AWARD_OREVEIN_FIGHT_POINT_MINUTE'));
  if (won) occupy(attacker, target.idVein);

  const sides = { atker: attacker.player.id, defender: holder.player.id, atkwin: Number(won) };
  const record = {
    ...sides,
    reportId: idReport,
    nData: target.idVein,
    i32ChangeValue: ore,
    i32Money: Math.round((WHOLE * hpChange) / maxHp),
  };
  addRecord(attacker, Ranking.mine, holder, record);
  addRecord(holder, Ranking.mine, attacker, record);
  tellVeins(server, [target.idVein, defence.idVein]);
  tellOwn(holder);
  tellRecords(holder, { kind: Ranking.mine });
  return { won, ore };
}

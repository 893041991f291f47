/** Who has invited whom. The game servers and the invite service of the local world read the same records. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ShareTask } from '#game/ui/social/invite/shareRules';
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';

export const invitations = playerPart('social/invite', () => ({
  /** His account invites with this role. */
  isInviting: false,
  /** The role that has invited him; 0 for none. */
  inviter: 0,
  /** In the order of their coming. */
  invitees: [] as number[],
  /** Invite task → how often it was claimed. */
  claims: {} as Record<number, number | undefined>,
  /** Share task → the places among the invitees, from 1, that have paid. */
  paid: {} as Record<number, number[] | undefined>,
}));

export const rolesOf = (servers: readonly GameServer[], uid: number): Actor[] =>
  servers.flatMap((server) => {
    const player = uid ? server.playerOfAccount(uid) : undefined;
    return player ? server.actor(player) : [];
  });

export const invitingRoleOf = (servers: readonly GameServer[], uid: number): Actor | undefined =>
  rolesOf(servers, uid).find(({ player }) => invitations.of(player).isInviting);

/** An account is invited once, with one of its roles. */
export const invitedRoleOf = (servers: readonly GameServer[], uid: number): Actor | undefined =>
  rolesOf(servers, uid).find(({ player }) => invitations.of(player).inviter);

export const inviteesOf = ({ server, player }: Actor): Actor[] =>
  invitations.of(player).invitees.flatMap((id) => server.world.actorOf(id) ?? []);

export const hasEarned = (task: number, { player }: Actor): boolean =>
  task === ShareTask.power
    ? attributeOf(player, Attr.battlePower) >= ZX_GLOBAL.INVITE_FIREND_POWERTASK_POWER
    : attributeOf(player, Attr.teamLevel) >= ZX_GLOBAL.INVITE_FIREND_LEVTASK_LEV;

/** Spreads the numbers of accounts, so that a mistyped code is hardly anybody's. */
const SPREAD = 104_729;

/** "1QEYIH" */
export const codeOfAccount = (uid: number): string => (uid * SPREAD).toString(36).toUpperCase();

export function ownerOfCode(servers: readonly GameServer[], code: string): Actor | undefined {
  const uid = Number.parseInt(code, 36) / SPREAD;
  return Number.isInteger(uid) ? invitingRoleOf(servers, uid) : undefined;
}

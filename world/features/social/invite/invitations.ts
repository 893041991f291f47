/** The invitations between players. The game servers and the invite service of the local world use the same records. */
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ShareTask } from '#game/ui/social/invite/shareRules';
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf } from '#world/game/goods';
import { playerPart } from '#world/game/parts';

export const invitations = playerPart('social/invite', () => ({
  /** Whether the account uses this role for its invitations. */
  isInviting: false,
  /** The id of the role that has invited this one; 0 for none. */
  inviter: 0,
  /** The ids of the invited players, in the order in which they came. */
  invitees: [] as number[],
  /** How often each invite task was claimed. */
  claims: {} as Record<number, number | undefined>,
  /** For each share task, the places (from 1) of the invited players whose reward was claimed. */
  paid: {} as Record<number, number[] | undefined>,
}));

export const rolesOf = (servers: readonly GameServer[], uid: number): Actor[] =>
  servers.flatMap((server) => {
    const player = uid ? server.playerOfAccount(uid) : undefined;
    return player ? server.actor(player) : [];
  });

export const invitingRoleOf = (servers: readonly GameServer[], uid: number): Actor | undefined =>
  rolesOf(servers, uid).find(({ player }) => invitations.of(player).isInviting);

/** The role with which the account was invited. An account can be invited only once. */
export const invitedRoleOf = (servers: readonly GameServer[], uid: number): Actor | undefined =>
  rolesOf(servers, uid).find(({ player }) => invitations.of(player).inviter);

export const inviteesOf = ({ server, player }: Actor): Actor[] =>
  invitations.of(player).invitees.flatMap((id) => server.world.actorOf(id) ?? []);

export const hasEarned = (task: number, { player }: Actor): boolean =>
  task === ShareTask.power
    ? attributeOf(player, Attr.battlePower) >= ZX_GLOBAL.INVITE_FIREND_POWERTASK_POWER
    : attributeOf(player, Attr.teamLevel) >= ZX_GLOBAL.INVITE_FIREND_LEVTASK_LEV;

/** Codes are multiples of this number, so that a mistyped code is hardly ever valid. */
const SPREAD = 104_729;

/** The invite code of an account, such as "1QEYIH". */
export const codeOfAccount = (uid: number): string => (uid * SPREAD).toString(36).toUpperCase();

export function ownerOfCode(servers: readonly GameServer[], code: string): Actor | undefined {
  const uid = Number.parseInt(code, 36) / SPREAD;
  return Number.isInteger(uid) ? invitingRoleOf(servers, uid) : undefined;
}

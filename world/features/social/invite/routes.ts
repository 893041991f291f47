import md5 from 'blueimp-md5';
import { Attr } from '#wire/Attr';
import type { Actor } from '#world/game/Actor';
import { attributeOf } from '#world/game/goods';
import type { Answering } from '#world/http/Answering';
import type { FeatureRoutes } from '#world/http/featureRoutes';
import { INVITE_SECRET } from '#world/http/localDeployment';
import { codeOfAccount, invitations, invitedRoleOf, inviteesOf, invitingRoleOf, ownerOfCode } from './invitations';

/** The second address has two slashes, because clients add one to an address that already ends in one. */
const [OF_ACCOUNTS, BASE] = ['/lunarok/invite/moss_veil/', '/lunarok/invite//'];

const Code = { ok: 0, forged: 1, unknown: 2, noInvitingRole: 3 } as const;

/** Answers a request only if its signature is valid. `subject` is the field that is signed. */
const signed =
  (subject: string, reply: (value: string, fields: URLSearchParams) => object): Answering =>
  (fields) => {
    const text = ['p', subject, 'time', 'sdktype'].map((name) => `${name}=${fields.get(name)}`).join('&');
    return fields.get('sign') === md5(`${text}&secret=${INVITE_SECRET}`) ? reply(fields.get(subject) ?? '', fields) : { code: Code.forged };
  };

const profileOf = ({ player, server }: Actor) => ({
  userid: player.id,
  gsid: server.id,
  name: encodeURIComponent(player.name),
  lookface: player.lookFace,
  level: attributeOf(player, Attr.teamLevel),
  vip: attributeOf(player, Attr.vipLevel),
  battlepower: attributeOf(player, Attr.battlePower),
});

const found = (role: Actor | undefined, otherwise: number = Code.unknown) =>
  role ? { code: Code.ok, ...profileOf(role) } : { code: otherwise };

/** The invite service. */
export const routes: FeatureRoutes = ({ accounts, games }) => {
  const roleOf = (id: unknown) => games[0].world.actorOf(Number(id));
  const ofAccount = (reply: (uid: number) => object) =>
    signed('sdkuid', (sdkuid, fields) => {
      const account = Number(fields.get('sdktype')) ? accounts.named(sdkuid) : accounts.find(Number(sdkuid));
      return account ? reply(account.uid) : { code: Code.unknown };
    });

  return {
    // The message by which a client shows the gateway that it is alive.
    '/xxxx': () => '',

    [`${OF_ACCOUNTS}QueryInviteeWithInviterStatus.php`]: ofAccount((uid) => {
      const invited = invitedRoleOf(games, uid);
      const user_id = (invited ?? invitingRoleOf(games, uid))?.player.id ?? 0;
      return { code: Code.ok, is_register: Number(!!invited), is_bind: Number(!!invited), user_id };
    }),
    [`${OF_ACCOUNTS}QueryInviterInfo.php`]: ofAccount((uid) => {
      const invited = invitedRoleOf(games, uid);
      return found(invited && roleOf(invitations.of(invited.player).inviter));
    }),
    [`${OF_ACCOUNTS}QueryInviterSelfInfo.php`]: ofAccount((uid) => ({
      ...found(invitingRoleOf(games, uid), Code.noInvitingRole),
      inviteCode: codeOfAccount(uid),
    })),
    [`${OF_ACCOUNTS}QueryInviteCode.php`]: ofAccount((uid) => ({ code: Code.ok, inviteCode: codeOfAccount(uid) })),

    [`${BASE}QueryInviterInfo.php`]: signed('invitecode', (code) => found(ownerOfCode(games, code))),
    [`${BASE}QueryUserData.php`]: signed('userids', (ids) => {
      const players = ids.split(',').flatMap((id) => roleOf(id)?.player ?? []);
      return {
        code: Code.ok,
        info: players.map(({ id, name, lookFace, avatarUrl }) => ({ userid: id, name, lookface: lookFace, url: avatarUrl })),
      };
    }),
    [`${BASE}QueryInviteeCount.php`]: (fields) => {
      const inviter = roleOf(fields.get('inviter_userid'));
      return inviter ? { code: Code.ok, count: inviteesOf(inviter).length } : { code: Code.unknown };
    },
    [`${BASE}QueryTaskList.php`]: (fields) => {
      const inviter = roleOf(fields.get('userid'));
      if (!inviter) return { code: Code.unknown };
      const paid = invitations.of(inviter.player).paid[Number(fields.get('type'))] ?? [];
      const all = inviteesOf(inviter).map((friend, i) => ({ ...profileOf(friend), order: i + 1, award: Number(paid.includes(i + 1)) }));
      return { code: Code.ok, datas: all.slice(Number(fields.get('begin')) - 1, Number(fields.get('end'))) };
    },
    [`${BASE}QueryShareData.php`]: () => ({ code: Code.ok, text: 'Come and fight at my side in Starveil!', url: '' }),
  };
};

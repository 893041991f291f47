/** The requests to the invite service, which knows who has invited whom across all servers. */
import md5 from 'blueimp-md5';
import { EncodeURIComponent } from '#core/base/data';
import { gGameCfg } from '#core/host/GameCfg';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { URLS } from '#game/net/URLS';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { AsyncDataProxy, type FormFields, formText } from '#loader/net/AsyncDataProxy';
import { Attr } from '#wire/Attr';

/** A reply as received: numbers may be texts, and any field may be missing. */
export type Reply = Readonly<Record<string, unknown>>;
/** Without a reply when every try has failed. */
export type OnReply = (reply?: Reply) => void;

export const numberOf = (field: unknown): number => Number(field) || 0;
export const textOf = (field: unknown): string => String(field ?? '');
/** Negative for a reply that has no code. */
export const codeOf = (reply?: Reply): number => (Number.isFinite(Number(reply?.code ?? Number.NaN)) ? Number(reply?.code) : -1);
export const isSuccess = (reply?: Reply): reply is Reply & { readonly code: 0 } => codeOf(reply) === 0;

const isRecord = (value: unknown): value is Reply => typeof value === 'object' && !!value;
/** The records of a list, or of an object in the order of its keys. */
export const recordsOf = (field: unknown): Reply[] => (isRecord(field) ? Object.values(field).filter(isRecord) : []);

export const ownRoleId = (): number => ZXComAttrMgr.Ins.Query(Attr.roleId, 0);
export const hasInviteService = (): boolean => !!gGameCfg.deploy.gatewayHost && !!gGameCfg.deploy.inviteSecret;

export function ask(act: string, fields: FormFields, then: OnReply): void {
  send(URLS.INVITE_HOST, act, fields, then);
}

/** Asks about one thing, such as `{ invitecode }`. */
export function askSigned(act: string, subject: FormFields, then: OnReply): void {
  ask(act, { sdktype: gGameCfg.sdkType, ...subject, ...signatureOf(subject) }, then);
}

/** Asks about the player's own account. */
export function askOfAccount(act: string, then: OnReply): void {
  const { sdkType } = gGameCfg;
  const subject = { sdkuid: sdkType ? ZXAccMgr.Ins.SDKUID : ZXAccMgr.Ins.UID };
  send(URLS.INVITE_USER_HOST(), act, { ...subject, sdktype: sdkType, ...signatureOf(subject) }, then);
}

function signatureOf(subject: FormFields): FormFields {
  const { productId: p, sdkType: sdktype, deploy } = gGameCfg;
  const time = Math.floor(TimeSeviceGet.Ins.NowRelSec);
  return { time, sign: md5(formText({ p, ...subject, time, sdktype, secret: deploy.inviteSecret })) };
}

function send(url: string, act: string, fields: FormFields, then: OnReply): void {
  if (!hasInviteService()) {
    then();
    return;
  }
  const asker = ownRoleId();
  const encoded = Object.entries(fields).map(([name, value]) => [name, EncodeURIComponent(String(value))]);
  AsyncDataProxy.Ins.SafeReq({
    url,
    act,
    srcInfo: { p: gGameCfg.productId, ...Object.fromEntries(encoded) },
    // A reply that comes after a relogin is not about the player who is in now.
    cbFunc: (reply) => ownRoleId() === asker && then(isRecord(reply) ? reply : undefined),
  });
}

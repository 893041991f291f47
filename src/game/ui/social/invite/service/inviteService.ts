/** Requests to the invite service. It knows for all servers who has invited whom. */
import md5 from 'blueimp-md5';
import { EncodeURIComponent } from '#core/base/data';
import { gGameCfg } from '#core/host/GameCfg';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { URLS } from '#game/net/URLS';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { AsyncDataProxy, type FormFields, formText } from '#loader/net/AsyncDataProxy';
import { Attr } from '#wire/Attr';

/** A reply of the service. Numbers can be texts, and any field can be missing. */
export type Reply = Readonly<Record<string, unknown>>;
/** `reply` is undefined if the request has failed several times. */
export type OnReply = (reply?: Reply) => void;

export const numberOf = (field: unknown): number => Number(field) || 0;
export const textOf = (field: unknown): string => String(field ?? '');
/** The code of a reply; -1 if it has none. */
export const codeOf = (reply?: Reply): number => (Number.isFinite(Number(reply?.code ?? Number.NaN)) ? Number(reply?.code) : -1);
export const isSuccess = (reply?: Reply): reply is Reply & { readonly code: 0 } => codeOf(reply) === 0;

const isRecord = (value: unknown): value is Reply => typeof value === 'object' && !!value;
/** The records in a list, or in an object, whose keys are ignored. */
export const recordsOf = (field: unknown): Reply[] => (isRecord(field) ? Object.values(field).filter(isRecord) : []);

export const ownRoleId = (): number => ZXComAttrMgr.Ins.Query(Attr.roleId, 0);
export const hasInviteService = (): boolean => !!gGameCfg.deploy.gatewayHost && !!gGameCfg.deploy.inviteSecret;

export function ask(act: string, fields: FormFields, then: OnReply): void {
  send(URLS.INVITE_HOST, act, fields, then);
}

/** Requests something about `subject`, like `{ invitecode }`. The request is signed. */
export function askSigned(act: string, subject: FormFields, then: OnReply): void {
  ask(act, { sdktype: gGameCfg.sdkType, ...subject, ...signatureOf(subject) }, then);
}

/** Requests something about the player's account. The request is signed. */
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
    // After a relogin there may be another player, whom the reply does not concern.
    cbFunc: (reply) => ownRoleId() === asker && then(isRecord(reply) ? reply : undefined),
  });
}

import type { s_user_lookface_item } from '#game/data/tables/s_user_lookface';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BitSet, BitTest } from '#game/model/bits';
import { DecorateKind } from '#game/model/ZXDecorateMgr';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreateMSGCARD_SETUSERNAME, OnSETUSERNAMERet } from '#wire/MsgCard2';
import { CreateUserTipOff, OnUserTipOffRet, SetUserTipOff } from '#wire/MsgT7VQ2';
import { CreateModifyLookface, OnModifyLookfaceRet } from '#wire/MsgVD';
import { NameAnswer } from '#wire/NameAnswer';
import { PlayerFlag } from '#wire/PlayerFlag';
import { mayTakeHostName } from '#world/features/social/gifts/taken';
import type { Actor } from '#world/game/Actor';
import { answer, answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { attributeOf, canPay, give, setAttribute, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { ownsDecoration, wearDecoration } from '../decorations/wardrobe';
import { judgeName } from '../role/rules';

const REASONS = 7;

/** The player's reports of others today, and the time of the last one. */
const reports = playerPart('hub/reports', () => ({ u32Num: 0, u32LastTime: 0 }));

/** The actions on a player's card: he can change his name and his head, and report others. Nobody is ever banned here. */
export const rules = (): Feature => ({
  longTimePlayer: (actor) => give(actor, [{ itemType: Item.renameCard, amount: 1 }]),
  atLogin: tellReports,
  newDay: (actor) => {
    const own = reports.of(actor.player);
    if (!own.u32Num) return;
    own.u32Num = 0;
    tellReports(actor);
  },
  answers: [
    answer(CreateMSGCARD_SETUSERNAME, rename, (session, _request, code) =>
      session.send(OnSETUSERNAMERet, { code: code ?? NameAnswer.impossible }),
    ),
    answerOk(CreateModifyLookface, OnModifyLookfaceRet, changeHead),
    answerOk(CreateUserTipOff, OnUserTipOffRet, report),
  ],
});

function rename(actor: Actor, { name, flag: isFromHost }: RequestOf<typeof CreateMSGCARD_SETUSERNAME>): void {
  const verdict = judgeName(actor.server, name);
  refuseUnless(verdict === NameAnswer.accepted, 'the name cannot be had', verdict);
  if (!isFromHost || !mayTakeHostName(actor)) payForName(actor);
  actor.player.name = name;
  actor.send(OnSETUSERNAMERet, { code: 0 });
}

/** The first change is free. Later ones cost a rename card, or diamonds if the player has none. */
function payForName(actor: Actor): void {
  const flags = attributeOf(actor.player, Attr.flags);
  const card = [{ itemType: Item.renameCard, amount: 1 }];
  const diamonds = [{ itemType: Item.boundDiamonds, amount: ZX_GLOBAL.CHANGENAME_COST }];
  if (BitTest(flags, PlayerFlag.freeRenameUsed)) take(actor, canPay(actor, card) ? card : diamonds, NameAnswer.cannotPay);
  else setAttribute(actor, Attr.flags, BitSet(flags, PlayerFlag.freeRenameUsed, true));
}

/** `lookFace` 0 stands for the avatar. With a decoration, `avatarUrl` is the key of its picture and not an avatar. */
function changeHead(actor: Actor, { lookFace, avatarUrl }: RequestOf<typeof CreateModifyLookface>): void {
  const { player, server } = actor;
  const isFree = !!server.tables.row<s_user_lookface_item>('s_user_lookface', { sk_id: lookFace })?.sk_group;
  const isDecoration = ownsDecoration(actor, lookFace, DecorateKind.lookFace);
  refuseUnless(lookFace ? isFree || isDecoration : /^(https?:)?\/\//.test(avatarUrl), `he may not show the head ${lookFace}`);
  // A plain head stays stored behind an avatar.
  const [plain] = ZX_GLOBAL.COMMON_HEAD;
  player.lookFace = lookFace || (ownsDecoration(actor, player.lookFace, DecorateKind.lookFace) ? plain : player.lookFace);
  player.avatarUrl = lookFace ? '' : avatarUrl;
  setAttribute(actor, Attr.platformAvatar, lookFace ? 0 : 1);
  setAttribute(actor, Attr.lookFace, player.lookFace);
  wearDecoration(actor, DecorateKind.lookFace, isDecoration ? lookFace : 0);
}

function tellReports(actor: Actor): void {
  actor.send(SetUserTipOff, reports.of(actor.player));
}

function report(actor: Actor, { idUser, reason }: RequestOf<typeof CreateUserTipOff>): void {
  const { player, server, now } = actor;
  const own = reports.of(player);
  refuseUnless(idUser !== player.id && server.world.actorOf(idUser), `${idUser} cannot be reported`);
  refuseUnless(reason >= 1 && reason <= REASONS, `no reason ${reason}`);
  refuseUnless(own.u32Num < server.tables.setting('USER_TIP_OFF_NUM'), 'no report is left');
  refuseUnless(now >= own.u32LastTime + server.tables.setting('USER_TIP_OFF_INTERVAL'), 'too soon after the last report');
  own.u32Num++;
  own.u32LastTime = now;
  tellReports(actor);
}

import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { answerOk, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { take } from '#world/game/goods';
import { ownHero } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { changeHero, heroShares, valuesOfEffects } from '#world/game/power';
import { rowOfSkin, wardrobe } from './wardrobe';

/** The skins of heroes. Every hero of the right type can wear an active skin, which strengthens him. */
export const rules = (): Feature => ({
  atLogin: (session) => session.send(wire.parseUserCardSkinList, wardrobe.of(session.player)),
  answers: [
    answerOk(wire.CreateCardSkinActiveReq, wire.OnCardSkinActiveRet, activate),
    answerOk(wire.CreateCardSkinSetReq, wire.OnCardSkinSetRet, wear),
  ],
  adds: [
    heroShares.add((actor, { nSkinId }: Hero) => (nSkinId ? { values: valuesOfEffects(rowOfSkin(actor.server, nSkinId)) } : undefined)),
  ],
});

function activate(actor: Actor, { skinId, replace }: RequestOf<typeof wire.CreateCardSkinActiveReq>): void {
  const { skinIds } = wardrobe.of(actor.player);
  const row = rowOfSkin(actor.server, skinId);
  refuseUnless(row && !skinIds.includes(skinId), `skin ${skinId} is unknown or his already`);
  const price = replace
    ? { itemType: row.sk_active_replace_item_type, amount: row.sk_active_replace_item_num }
    : { itemType: row.sk_active_item_type, amount: row.sk_active_item_num };
  refuseUnless(price.itemType && price.amount, `skin ${skinId} has no such price`);
  take(actor, [price]);
  skinIds.push(skinId);
  actor.send(wire.parseUserCardSkinInfo, { skinId });
}

/** Skin 0 is the hero's own look. */
function wear(actor: Actor, { idCard, skinId }: RequestOf<typeof wire.CreateCardSkinSetReq>): void {
  const { idCardType } = ownHero(actor, idCard);
  const isHis = wardrobe.of(actor.player).skinIds.includes(skinId) && rowOfSkin(actor.server, skinId)?.sk_card_type === idCardType;
  refuseUnless(!skinId || isHis, `he cannot wear skin ${skinId}`);
  changeHero(actor, idCard, { nSkinId: skinId });
}

import { IsDecorate } from '#game/data/itemKinds';
import { DecorateKind } from '#game/model/ZXDecorateMgr';
import { CreateUSEITEM_REQ, OnUSEITEMRet } from '#wire/MsgCard2';
import * as wire from '#wire/MsgKVRE';
import type { Actor } from '#world/game/Actor';
import { appearances } from '#world/game/appearance';
import { answer, answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { goalCounts } from '#world/game/goals';
import { take } from '#world/game/goods';
import { heroShares, valuesOfEffects } from '#world/game/power';
import { ARENA_WINS, Decoration } from './content';
import { decorationRow, ownsDecoration, recordOf, wardrobe, wearDecoration, wornDecoration } from './wardrobe';

/** Only residents who are stronger than this wear decorations. */
const DRESSED_UP = 0.8;

/** Frames, ribbons, heads and bubbles. An item activates each of them, and a player can wear one of each kind. */
export const rules = (): Feature => ({
  longTimePlayer: ({ player }) => void wardrobe.of(player).owned.push(Decoration.laurelFrame, Decoration.seaRibbon, Decoration.skyBubble),
  resident: ({ player }, strength) => {
    if (strength <= DRESSED_UP) return;
    const worn = { [DecorateKind.headFrame]: Decoration.frostFrame, [DecorateKind.nameFrame]: Decoration.royalRibbon };
    Object.assign(wardrobe.of(player), { owned: Object.values(worn), worn });
  },
  atLogin: (session) => {
    const records = wardrobe.of(session.player).owned.map((id) => recordOf(session, id));
    session.send(wire.parseUserDecorateList, records);
  },
  adds: [
    goalCounts(ARENA_WINS, 'arenaWin'),
    appearances.add((actor) => ({
      headFrame: wornDecoration(actor, DecorateKind.headFrame),
      nameFrame: wornDecoration(actor, DecorateKind.nameFrame),
      chatFrame: wornDecoration(actor, DecorateKind.chatBubble),
    })),
    heroShares.add((actor) => {
      const worn = wornDecoration(actor, DecorateKind.lookFace);
      return { values: worn ? valuesOfEffects(decorationRow(actor, worn)) : [] };
    }),
  ],
  answers: [answerCase(CreateUSEITEM_REQ, 'itemType', IsDecorate, activate), answer(wire.CreateEquipDecorateReq, equip)],
});

function activate(actor: Actor, { itemType }: RequestOf<typeof CreateUSEITEM_REQ>): void {
  const { owned } = wardrobe.of(actor.player);
  refuseUnless(decorationRow(actor, itemType) && !owned.includes(itemType), `decoration ${itemType} cannot be activated`);
  take(actor, [{ itemType, amount: 1 }]);
  owned.push(itemType);
  actor.send(wire.parseAddUserDecorate, recordOf(actor, itemType));
  actor.send(OnUSEITEMRet, { itemType, count: 1, suc: 1 });
}

/** A look face is not worn like this, but chosen as the player's head. */
function equip(actor: Actor, { nDecorateType: id, idEquipRole }: RequestOf<typeof wire.CreateEquipDecorateReq>): void {
  const kind = decorationRow(actor, id)?.sk_equip_type ?? DecorateKind.none;
  refuseUnless(kind !== DecorateKind.lookFace && ownsDecoration(actor, id, kind), `he has no decoration ${id} to wear`);
  refuseUnless(idEquipRole ? idEquipRole === actor.player.id : wornDecoration(actor, kind) === id, 'only the player wears his decorations');
  wearDecoration(actor, kind, idEquipRole ? id : 0);
}

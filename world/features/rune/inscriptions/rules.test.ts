import { expect, it } from 'vitest';
import { InscriptionInlay, OnInscriptionInlayRet } from '#wire/MsgCommon';
import { documents } from '#world/content/tables/documents';
import { amountOf, give } from '#world/game/goods';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { openServer } from '#world/game/testing/smallWorld';
import { addPiece } from '../wicked/pieces';
import { GOLD, pieceType } from '../wicked/things';
import { inscriptions } from './things';

it('takes an inscription once, and none for a slot that has the same one', () => {
  const server = openServer({ tables: new Tables(documents()) });
  const ada = new RawClient(server).enter(1001);
  const [session] = server.playing;
  const [{ type: inscriptionType }] = inscriptions;
  const { idEquip } = addPiece(session, pieceType(200, 3, 1, GOLD));
  give(session, [{ itemType: inscriptionType, amount: 3 }]);
  const inlay = () => ada.say(InscriptionInlay, { inscriptionType, idEquip, slot: 0 }).heard(OnInscriptionInlayRet)[0].ok;
  expect([inlay(), inlay(), amountOf(session.player, inscriptionType)]).toEqual([1, 0, 2]);
});

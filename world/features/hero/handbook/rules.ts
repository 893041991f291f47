import type { s_card_handbook_item } from '#game/data/tables/s_card_handbook';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgCommon';
import type { Actor } from '#world/game/Actor';
import { answer, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import { give, heroAdded } from '#world/game/goods';
import type { Hero } from '#world/game/Player';
import { playerPart } from '#world/game/parts';

/** The unlocked entries, and whether their reward was taken. An entry has the id of its hero's type. */
const handbook = playerPart('hero/handbook', () => ({ taken: {} as Record<number, boolean> }));

/** The handbook. The first hero of a type unlocks his entry, which brings diamonds once. */
export const rules = (): Feature => ({
  newPlayer: (actor) => {
    for (const hero of Object.values(actor.player.heroes)) unlock(actor, hero);
  },
  upToDate: ({ player }) => {
    const { taken } = handbook.of(player);
    for (const id of Object.keys(taken)) taken[Number(id)] = true;
  },
  atLogin: (session) => {
    const ids = Object.keys(handbook.of(session.player).taken).map(Number);
    session.send(
      wire.ParseHandBookList,
      ids.map((id) => entryOf(session, id)),
    );
  },
  answers: [answer(wire.CreateUserCardHandbookGiftReq, claim, (session, { handBookId }) => tell(session, handBookId))],
  adds: [heroAdded.on(unlock)],
});

const rowOf = ({ server }: Actor, sk_id: number) => server.tables.row<s_card_handbook_item>('s_card_handbook', { sk_id });

function entryOf({ player }: Actor, handBookId: number) {
  const { taken } = handbook.of(player);
  return { handBookId, received: taken[handBookId] ? 1 : 0, unlocked: handBookId in taken ? 1 : 0 };
}

const tell = (actor: Actor, handBookId: number) => actor.send(wire.ParseHandBookInfo, entryOf(actor, handBookId));

function unlock(actor: Actor, { idCardType }: Hero): void {
  const { taken } = handbook.of(actor.player);
  if (idCardType in taken || !rowOf(actor, idCardType)) return;
  taken[idCardType] = false;
  tell(actor, idCardType);
}

function claim(actor: Actor, { handBookId }: RequestOf<typeof wire.CreateUserCardHandbookGiftReq>): void {
  const { taken } = handbook.of(actor.player);
  const amount = rowOf(actor, handBookId)?.sk_item_num;
  refuseUnless(amount && taken[handBookId] === false, `entry ${handBookId} is locked or claimed`);
  taken[handBookId] = true;
  give(actor, [{ itemType: Item.diamonds, amount }], GainGroup.itemUse);
  tell(actor, handBookId);
}

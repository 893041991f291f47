import { GainGroup } from '#wire/GainGroup';
import * as pieces from '#wire/Msgh5new';
import * as stacks from '#wire/MsgKVRE';
import * as parts from '#wire/MsgT7VQ2';
import { countDeed } from '#world/game/deeds';
import { answer, type Feature, refuseUnless } from '#world/game/Feature';
import { amountOf, type Good, give, removeEquipment, take } from '#world/game/goods';
import type { Session } from '#world/game/Session';

/** Sales: equipment, whole stacks, and parts of them. */
export const rules = (): Feature => ({
  answers: [
    answer(
      pieces.CreateSellEquipReq,
      (session, { IDs }) => sellEquipment(session, IDs),
      (session) => give(session, [], GainGroup.soldEquipment),
    ),
    answer(stacks.CreateSellItemReq, (session, { itemTypes }) => {
      const sold = [...new Set(itemTypes)].map((itemType) => ({ itemType, amount: amountOf(session.player, itemType) }));
      session.send(stacks.OnSellItemRet, { ok: sell(session, sold) ? 1 : 0 });
    }),
    answer(parts.ItemSellReq, (session, { items }) => {
      const sold = items.map(({ itemType, itemNum }) => ({ itemType, amount: itemNum }));
      session.send(parts.OnItemSellRet, { ok: sell(session, sold) ? 1 : 0 });
    }),
  ],
});

/** The price for an amount of an item; empty if it cannot be sold. */
function priceOf({ server }: Session, { itemType, amount }: Good): Good[] {
  const row = server.tables.rows('s_item_sell').find(({ sk_item_id }) => sk_item_id === itemType);
  if (!row) return [];
  const yields = [
    [row.sk_item_type, row.sk_item_num],
    [row.sk_item_type2, row.sk_item_num2],
    [row.sk_item_type3, row.sk_item_num3],
  ];
  return yields.flatMap(([type, each]) => (type && each ? [{ itemType: type, amount: each * amount }] : []));
}

function sell(session: Session, sold: readonly Good[]): boolean {
  const isPossible = sold.every(
    (good) => good.amount > 0 && good.amount <= amountOf(session.player, good.itemType) && priceOf(session, good).length,
  );
  if (!isPossible || !sold.length) return false;
  take(session, sold);
  countDeed(session, 'thingSold', sold.length);
  give(
    session,
    sold.flatMap((good) => priceOf(session, good)),
    GainGroup.itemUse,
  );
  return true;
}

function sellEquipment(session: Session, ids: readonly number[]): void {
  const { equipment } = session.player;
  const sold = [...new Set(ids)].map((id) => equipment[id]);
  refuseUnless(sold.length && sold.every((piece) => piece && !piece.owner), 'not his to sell');
  const price = sold.flatMap(({ TypeID }) => priceOf(session, { itemType: TypeID, amount: 1 }));
  countDeed(session, 'thingSold', sold.length);
  removeEquipment(session, [...new Set(ids)]);
  give(session, price, GainGroup.soldEquipment);
}

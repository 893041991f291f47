import type { s_item_sell_item } from '#game/data/tables/s_item_sell';
import { GainGroup } from '#wire/GainGroup';
import { CreateEudemonSell, OnEudemonSellRet } from '#wire/MsgT7VQ2';
import { answer, type Feature, type RequestOf } from '#world/game/Feature';
import { give, joined } from '#world/game/goods';
import type { Session } from '#world/game/Session';
import { materialsOf, removeEudemons } from '../store/eudemons';

/** Released eudemons bring the items in their rows of `s_item_sell`. */
export const rules = (): Feature => ({
  answers: [answer(CreateEudemonSell, release, (session) => session.send(OnEudemonSellRet, { ok: 0 }))],
});

function release(session: Session, { idEudemons }: RequestOf<typeof CreateEudemonSell>): void {
  const goods = materialsOf(session, idEudemons).flatMap(({ nType }) => {
    const row = session.server.tables.row<s_item_sell_item & { sk_item_id: number }>('s_item_sell', { sk_item_id: nType });
    if (!row) return [];
    return [
      { itemType: row.sk_item_type, amount: row.sk_item_num },
      { itemType: row.sk_item_type2, amount: row.sk_item_num2 },
      { itemType: row.sk_item_type3, amount: row.sk_item_num3 },
    ];
  });
  removeEudemons(session, idEudemons);
  give(session, joined(goods), GainGroup.itemUse);
  session.send(OnEudemonSellRet, { ok: 1 });
}

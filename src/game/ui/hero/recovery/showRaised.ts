import { ItemBase } from '#game/data/ItemBase';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';

/** Shows these heroes with their present stars in the reward popup. */
export function showRaised(ids: Iterable<number>): void {
  const cards = [...ids].flatMap((id) => ZxCardMgr.Ins.GetCInfo(id) ?? []);
  getWnd('WndFlyGetItem2').AddItem(cards.map(({ idCardType, idCard }) => new ItemBase(idCardType, 1, 0, idCard)));
}

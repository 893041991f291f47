import { ItemBase } from '#game/data/ItemBase';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';

/** Shows the heroes who have more stars than before in the reward popup. `before` has the stars by hero. */
export function showRaised(before: ReadonlyMap<number, number>): void {
  const cards = [...before].flatMap(([id, star]) => {
    const card = ZxCardMgr.Ins.GetCInfo(id);
    return card && card.u32Star > star ? card : [];
  });
  getWnd('WndFlyGetItem2').AddItem(cards.map(({ idCardType, idCard }) => new ItemBase(idCardType, 1, 0, idCard)));
}

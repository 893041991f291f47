import type { UISkinBase } from '#core/window/UISkinBase';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { parseCardInfoAdd, parseCardInfoDel } from '#wire/MsgCard2';
import { parseEquipDel } from '#wire/Msgh5new';
import { parseEquipAdd, parseItemUpdate } from '#wire/MsgRoleAttr';
import { announceChanges } from '#world/features/activity/frame/calendar/announcing';
import { own } from '#world/features/activity/frame/calendar/state';
import { setAttribute } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { nameOf } from '../shared/looks';

/** These turn to what is due, or close, with any news of activities. Nobody pays there for what he has not chosen. */
const FOLLOWERS = ['Wnd_7DayGift', 'WndAct_Login60Days', 'WndLimitedTimeBreach'];
/** The attribute type of a stack's amount. */
const AMOUNT = 1;

/**
 * The servers say once more what they say at midnight, with a new level and when goods arrive: what the player has, and which activities are
 * open. These windows ask them for the rest. A hero and a piece of equipment come, and go at once. So in the end nothing is new.
 */
export function bringNews(gamer: Gamer, windows: readonly UISkinBase[]): void {
  if (gamer.world.shows !== 'game' || gamer.world.gameLine.isCut) return;
  const { session } = gamer;
  const { server, player } = session;
  if (!windows.some((host) => FOLLOWERS.includes(nameOf(host)))) {
    own.of(player).told = {};
    announceChanges(session);
  }
  // The client does not know yet what the road itself has changed. A VIP level comes only with a payment, and ends purchases of tries.
  for (const [id, value] of Object.entries(player.attributes))
    if (Number(id) !== Attr.vipLevel && ZXComAttrMgr.Ins.Query(Number(id), 0) === value) setAttribute(session, Number(id), value);
  for (const { ID, TypeID, amount } of Object.values(player.items))
    if (amountHeld(TypeID) === amount) session.send(parseItemUpdate, { ID, attrType: AMOUNT, newValue: amount, TypeID });
  const [[hero], [piece], id] = [Object.values(player.heroes), Object.values(player.equipment), server.newId()];
  if (hero) {
    session.send(parseCardInfoAdd, { ...hero, idCard: id });
    session.send(parseCardInfoDel, { idCard: id });
  }
  if (piece) {
    session.send(parseEquipAdd, { ...piece, ID: id, owner: 0 });
    session.send(parseEquipDel, [{ ID: id, TypeID: piece.TypeID }]);
  }
  for (const { mControl } of windows) mControl.AskServer();
}

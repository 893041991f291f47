import { strGet } from '#core/base/strings';
import { askThen } from '#core/window/askThen';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { heroBagPlaces, offerFusion } from '../list/bagPlaces';
import { BagTab } from '../list/heroLists';

const MAKE_ROOM = 10100101;

/**
 * Whether the bag has room for this many more heroes. If not, the player is offered more places. If there are no more to buy and
 * `mayFuse` is set, he is offered the fusion temple. When he accepts an offer, `leave` closes the caller.
 */
export function checkRoomForHeroes(count: number, leave: () => void, mayFuse = true): boolean {
  const places = heroBagPlaces();
  if (ZxCardMgr.Ins.AllCardNum + count <= places) return true;
  if (mayFuse && places >= ZX_GLOBAL.BAG_HERO_MAX_NUM) offerFusion(leave);
  else
    askThen(strGet(MAKE_ROOM), () => {
      leave();
      buyPlaces();
    });
  return false;
}

function buyPlaces(): void {
  const bag = getWnd('WndHeroList');
  bag.Open(BagTab.heroes);
  bag.OnBtnAdd();
}

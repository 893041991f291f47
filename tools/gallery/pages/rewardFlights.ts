/*
 * Plays the flights of rewards outside the windows that normally hold them. Each view opens the
 * overlay, overrides methods on shared game objects to make the flight managers believe that their
 * windows are open, and then hands them start and end points in global coordinates. One close
 * function, shared by all views, stops the flights and takes the overrides off again, so it has to
 * run whenever a view ends.
 */
import { UIMgr } from '#core/window/UIMgr';
import { FlyLuckRotateMgr } from '#game/ui/common/flights/FlyLuckRotateMgr';
import { FlyOfflineMgr } from '#game/ui/common/flights/FlyOfflineMgr';
import { FlySkinLotteryMgr } from '#game/ui/common/flights/FlySkinLotteryMgr';
import type { PrizeFlightMgr } from '#game/ui/common/flights/PrizeFlight';
import { item } from '#game/ui/common/item';
import { WndBattleInfo } from '#game/ui/hub/hud/WndBattleInfo';
import type { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import type { UIComponent } from '#platform/ui/UIComponent';
import { GameView } from '../game/GameView';
import { closeOverlay, openOverlay } from '../game/overlay';
import { control } from '../game/parts';
import { area, button, column, row } from '../look';
import { page } from '../page';

const PRIZES = [101, 104, 301, 500, 600102, 21401, 50001, 100];
const RADIUS = 160;
const BETWEEN_MS = 100;

/**
 * Half the size is a point in the part's own coordinates. Making it global lets parts with
 * different parents serve as start and end of one flight.
 */
const middleOf = (part: UIComponent) => part.localToGlobal(part.width / 2, part.height / 2);

/** A wheel of prizes. The prize that is drawn flies to its place from the button. */
function wheel(view: Group, mgr: PrizeFlightMgr): UIComponent {
  openStage(view);
  const prizes = PRIZES.map((type, i) => {
    const angle = (i / PRIZES.length) * Math.PI * 2;
    // Eight prizes stand 45 degrees apart: the first at 360, 200 and the third at 200, 360. The
    // anchor of 55 makes this the point around which a prize is scaled.
    const place = { x: 200 + Math.cos(angle) * RADIUS, y: 200 + Math.sin(angle) * RADIUS };
    const prize = control('', { ...place, anchorOffsetX: 55, anchorOffsetY: 55, scaleX: 0.75, scaleY: 0.75 });
    item.SetType(prize, type, 1);
    return prize;
  });
  const draw = (count: number) => {
    // Steps of three visit 0, 3, 6, 1, 4, 7, 2 and 5, each prize once, because 3 and 8 share no
    // factor. The last flight starts after 700 ms, and the view may be gone by then, hence the
    // check of its stage inside the timer.
    for (let i = 0; i < count; i++) setTimeout(() => view.stage && fly(prizes[(i * 3) % prizes.length]), i * BETWEEN_MS);
  };
  const fly = (prize: Component) => {
    // Measured as the flight starts, so the points are right even if the page has moved since it
    // was built. The button is declared further down, but a flight only starts after a tap on it.
    const [from, to] = [middleOf(start), middleOf(prize)];
    mgr.AddItem({ bornX: from.x, bornY: from.y, endX: to.x, endY: to.y, rewardCtr: prize });
  };
  const start = button('Draw 8', () => draw(8), { width: 120, height: 60, x: 140, y: 170 });
  return area(400, 400, ...prizes, start);
}

/** Prizes only fly while one of their windows is open, and income only flies to the displays of the main screen. */
function openStage(view: Group): void {
  if (view.stage) openOverlay(view.stage);
  // This puts an own property on the shared manager, so every window counts as visible to any
  // caller until close removes it.
  Object.assign(UIMgr.Ins, { IsWndVisible: () => true });
}

const close = () => {
  // The views share this function, so it releases all three managers, whichever was used.
  for (const mgr of [FlyLuckRotateMgr.Ins, FlySkinLotteryMgr.Ins, FlyOfflineMgr.Ins]) mgr.Release();
  // Deleting an own property lets the lookup fall through to the prototype again. Where none was
  // set, as with GetTouchCtrl after a wheel, deleting does nothing and does not fail.
  Reflect.deleteProperty(UIMgr.Ins, 'IsWndVisible');
  Reflect.deleteProperty(WndBattleInfo.Ins, 'GetTouchCtrl');
  closeOverlay();
};

function income(view: Group): UIComponent {
  openStage(view);
  const homes = Object.fromEntries(
    [
      ['player_head', 3],
      ['img_emoney', 100],
      ['img_money', 101],
    ].map(([name, type]) => {
      const home = control('', { scaleX: 0.6, scaleY: 0.6 });
      // The pairs mix strings and numbers, so the type is inferred as either and has to be turned
      // back into a number.
      item.SetType(home, Number(type));
      return [name, home];
    }),
  );
  // Stands in for the main screen: a display is looked up by name among the three made here, and
  // any other name gives undefined.
  Object.assign(WndBattleInfo.Ins, { GetTouchCtrl: (name: string) => homes[name] });
  const bring = button(
    'Bring it in',
    () => {
      const { x, y } = middleOf(bring);
      // Sends one piece of type 3, two of 100 and three of 101, the same types as the three
      // displays above.
      for (const itemType of [3, 100, 100, 101, 101, 101]) FlyOfflineMgr.Ins.AddItem({ bornX: x, bornY: y, itemType, itemNum: 1 });
    },
    { width: 200, height: 60 },
  );
  // The empty group puts a distance of 160 between the button and the displays, so there is a way
  // to fly.
  return column([row(Object.values(homes), { gap: 40 }), Object.assign(new Group(), { height: 160 }), bring], {
    horizontalAlign: 'center',
  });
}

page('Reward flights', 'Prizes fly to their places, and income to where it is kept.', (show) => {
  show('A lucky wheel', new GameView(400, (view) => wheel(view, FlyLuckRotateMgr.Ins), close));
  show('The lottery for skins', new GameView(400, (view) => wheel(view, FlySkinLotteryMgr.Ins), close));
  show('Income', new GameView(300, income, close));
});

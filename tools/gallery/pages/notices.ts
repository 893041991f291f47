/*
 * Offers a button for each kind of notice that the game can pop up. The buttons are made from a
 * table of names and functions, most of which call the shared notice manager. The view opens the
 * overlay layer when it is built, and clears the notices and closes the layer when it is taken
 * down.
 */
import { errorTip_str, successTip_str } from '#core/base/tips';
import type { s_achieve_item } from '#game/data/tables/s_achieve';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import { Item } from '#wire/Item';
import { GameView } from '../game/GameView';
import { closeOverlay, openOverlay } from '../game/overlay';
import { button, column } from '../look';
import { page } from '../page';

const rewards = [
  [101, 12500],
  [100, 50],
  [21301, 1],
  [2101100, 10],
  [104, 3],
];
/**
 * Kept outside the page, so the single item goes on through the rewards across visits. It wraps by
 * remainder: the sixth tap gives 5 % 5 = 0, the first reward again.
 */
let next = 0;

const notices: Readonly<Record<string, () => void>> = {
  'An item': () => {
    const [type, amount] = rewards[next++ % rewards.length];
    UIFlyWndMgr2.Ins.openItemWindow(type, amount);
  },
  'Five items': () => {
    // Opens all the rewards in one go and leaves the position of the single item as it was.
    for (const [type, amount] of rewards) UIFlyWndMgr2.Ins.openItemWindow(type, amount);
  },
  'An exchange': () => UIFlyWndMgr2.Ins.openExchangeGet(Item.heroChest),
  'A goal of today': () => void UIFlyWndMgr2.Ins.openAchieveAccomplish({ sk_typeID: 1, desc: 'Win 5 battles' } as s_achieve_item),
  'An achievement': () => void UIFlyWndMgr2.Ins.openAchieveAccomplish({ sk_typeID: 2, desc: 'Reach the old mill' } as s_achieve_item),
  'Why money has not come': () => void UIFlyWndMgr2.Ins.openQQWithdrawal('The bank is closed today'),
  'A text': () => successTip_str('The gate is open'),
  'An error': () => errorTip_str('The gate is closed'),
};

page('Notices', 'They share one layer: the newest pushes the others up.', (show) => {
  show(
    'Open some',
    new GameView(
      600,
      (view) => {
        // The overlay needs a stage to attach to, so nothing is opened while the view has none.
        if (view.stage) openOverlay(view.stage);
        return column(Object.entries(notices).map(([name, open]) => button(name, open, { width: 320, height: 60 })));
      },
      () => {
        // The notices go before the layer on which they are shown.
        UIFlyWndMgr2.Ins.ClearAll();
        closeOverlay();
      },
    ),
  );
});

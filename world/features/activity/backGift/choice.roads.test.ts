import { expect } from 'vitest';
import { ItemBase } from '#game/data/ItemBase';
import { WndBackGift_UpDown } from '#game/ui/activity/backGift/WndBackGift_UpDown';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';

const POPUP = 'WndBackGift_UpDown';

road('a choice counts once it is confirmed, and a cancelled one leaves it as it was', { level: 10 }, async (player) => {
  const popup = WndBackGift_UpDown.Ins;
  const rewards = [new ItemBase(Item.diamonds, 500), new ItemBase(Item.gold, 90_000), new ItemBase(Item.recruitmentScroll, 10)];
  popup.open(rewards);
  await player.tap(POPUP, 'DataList', 1, 'item');
  await player.picture('with a choice');
  await player.tap(POPUP, 'btnConfirm0');
  popup.open(rewards);
  await player.tap(POPUP, 'DataList', 1, 'gSel');
  expect(player.shows(POPUP, 'DataList', 1, 'gSel')).toBe(false);
  await player.tap(POPUP, 'btnConfirm');
  expect(popup.mPreIndex).toBe(1);
});

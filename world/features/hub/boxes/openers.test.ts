/*
 * Opens the windows for boxes and gifts, one directly and the others from the bag.
 */
import { WndBox } from '#game/ui/hub/boxes/WndBox';
import { Item } from '#wire/Item';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener } from '#world/game/testing/road';

const GIFT = 5000003;

/**
 * Binds an item type and returns the steps to its window, to be handed to opener or run first, as
 * for the rule tip.
 */
const fromTheBag = (TypeID: number) => async (player: Gamer) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'btnTab0');
  await player.tap('WndBagNew', 'list', { TypeID });
};

opener('WndBox', () => WndBox.Ins.OpenGift(GIFT, 'Claim'));
opener('WndOpenBox', fromTheBag(Item.heroChest));
opener('WndRandomGift', fromTheBag(Item.bagOfWonders));
opener('WndTipRule', async (player) => {
  await fromTheBag(Item.bagOfWonders)(player);
  await player.tap('WndRandomGift', 'btnRule');
});

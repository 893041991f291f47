import { WndBox } from '#game/ui/hub/boxes/WndBox';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener } from '#world/game/testing/road';

const [GIFT, CHEST, BAG_OF_WONDERS] = [5000003, 50001, 90001];

const fromTheBag = (TypeID: number) => async (player: Gamer) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'btnTab0');
  await player.tap('WndBagNew', 'list', { TypeID });
};

opener('WndBox', () => WndBox.Ins.OpenGift(GIFT, 'Claim'));
opener('WndOpenBox', fromTheBag(CHEST));
opener('WndRandomGift', fromTheBag(BAG_OF_WONDERS));
opener('WndTipRule', async (player) => {
  await fromTheBag(BAG_OF_WONDERS)(player);
  await player.tap('WndRandomGift', 'btnRule');
});

import { ItemParam } from '#game/ui/common/ItemParam';
import { WndSellTempItems } from '#game/ui/hub/sale/WndSellTempItems';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener } from '#world/game/testing/road';

const PIECES = 2101000;

const amongTheGear = (button: string) => async (player: Gamer) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'btnTab1');
  await player.tap('WndBagNew', button);
};

opener('WndKnapsack', amongTheGear('btnAdd'));
opener('WndChoiceQualitySell', amongTheGear('btnSellAll'));
opener('WndSell');
opener('WndSellTempItems', () => WndSellTempItems.Ins.Open(new ItemParam().SetItemType(PIECES).SetItemNum(60)));

import { expect } from 'vitest';
import { s_lottery_probability } from '#game/data/tables/s_lottery_probability';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { WndTipEudemonInfo } from '#game/ui/forge/tips/WndTipEudemonInfo';
import { Item } from '#wire/Item';
import { give } from '#world/game/goods';
import { opener, road } from '#world/game/testing/road';
import { GOD_IRON } from '../equipment/content';

road('a second sign-in box waits until the first is empty', { level: 20 }, async (player) => {
  const openPackage = async (day: number) => {
    player.gains();
    MsgCommon.ReusItemOpenPackageReq(Item.threeDayGift, day).send();
    await player.wait(500);
    return player.gains()[Item.diamonds];
  };
  const addBox = () => give(player.session, [{ itemType: Item.threeDayGift, amount: 1 }]);
  addBox();
  const diamonds = [await openPackage(1)];
  await player.relogin({ days: 1 });
  await player.decline();
  addBox();
  diamonds.push(await openPackage(2));
  await player.relogin({ days: 1 });
  await player.decline();
  diamonds.push(await openPackage(3), await openPackage(1));
  expect(diamonds).toEqual([50, 100, 200, 50]);
});

road(
  'the sign-in box gives one package a day',
  { level: 20, prepare: (actor) => give(actor, [{ itemType: Item.threeDayGift, amount: 1 }]) },
  async (player) => {
    const openPackage = async () => {
      await player.tap('WndBattle', 'btnBagNew');
      await player.tap('WndBagNew', 'list', { TypeID: Item.threeDayGift });
      await player.tap('WndOptimizeLandBoxTip', 'BtnUse');
    };
    await openPackage();
    MsgCommon.ReusItemOpenPackageReq(Item.threeDayGift, 2).send();
    await player.wait(500);
    expect([player.gains(), player.control('WndOptimizeLandBoxTip', 'BtnUse').enabled]).toEqual([
      { [Item.diamonds]: 50, [Item.gold]: 20_000 },
      false,
    ]);
    await player.close('WndOptimizeLandBoxTip');
    await player.until(() => !player.hasDot('WndBagNew', 'list', { TypeID: Item.threeDayGift }));

    await player.relogin({ days: 1 });
    await player.decline();
    player.gains();
    await openPackage();
    expect(player.gains()).toEqual({ [Item.diamonds]: 100, [GOD_IRON]: 10 });
  },
);

road('the recruitment hall tells the chances of the draw in front', { level: 20 }, async (player) => {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', /Recruitment/);
  await player.tap('WndLotteryPreview2', 'btnStarlist');
  await player.settle('WndTipProbability');
  expect([player.shows('WndTipProbability', 'g_tabs'), player.items('WndTipProbability', 'list')]).toEqual([
    false,
    s_lottery_probability.Ins.QueryItem(1),
  ]);
});

road('the camp temple tells its chances', { veteran: true }, async (player) => {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', /Camp Temple/);
  await player.tap('WndCampTemple', 'list_lottery', 5, 'btnRule');
  await player.tap('WndTipProbability', 'btnLottery9');
  expect(player.items('WndTipProbability', 'list')).toEqual(s_lottery_probability.Ins.QueryItem(9));
});

opener('WndTipEudemonInfo', () => WndTipEudemonInfo.Ins.Open([...ZxEudemonMgr.Ins.all][0]));

import { expect } from 'vitest';
import { WndTarvosseBind } from '#game/ui/social/phone/WndTarvosseBind';
import { MINUTE_MS } from '#platform/time/durations';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import { tapEntrance } from '#world/features/activity/frame/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { VERIFICATION_CODE } from '#world/http/hosts/channelCalls';
import { expectGone } from '../gifts/testing';

const GIFT = { [Item.boundDiamonds]: 300, [Item.recruitmentScroll]: 5, [Item.gold]: 80_000, [Item.breakthroughStone]: 50 };
const [NUMBER, OTHER_NUMBER, WITH_SIX] = ['13800138000', '13900139000', '16600166000'];
const INVALID = 'That is no valid phone number.';
const invited = { veteran: true, seesGifts: true };

async function press(
  player: Gamer,
  window: 'WndVornCode' | 'WndTarvosseBind',
  button: string,
  phone: string,
  code = '',
): Promise<string[]> {
  await player.wait(3000);
  await player.type(phone, window, 'phoneNumer');
  await player.type(code, window, 'yzCode');
  await player.tap(window, button);
  return player.tips();
}

road('the channel checks the code, and the gift comes with the binding', { ...invited, host: 'wechat' }, async (player) => {
  const W = 'WndVornCode';
  await tapEntrance(player, 'sk_get_way', Func.phoneBinding1);
  for (const phone of [WITH_SIX, `${NUMBER}0`]) expect(await press(player, W, 'btnGetYZCode', phone)).toEqual([INVALID]);
  expect(await press(player, W, 'btnGetYZCode', NUMBER)).toEqual([]);
  await player.picture('a code was sent');
  expect([player.text(W, 'cutDown'), player.control(W, 'btnGetYZCode').enabled]).toEqual([expect.stringMatching(/in (300|299) s/), false]);
  expect(await press(player, W, 'btnBind', NUMBER)).toEqual(['Please enter the code.']);
  expect(await press(player, W, 'btnBind', NUMBER, '1')).toEqual(['The code was not accepted. It is wrong.']);
  await press(player, W, 'btnGetYZCode', NUMBER);
  expect([player.record.userData[UserData.phoneCodeRequests], player.gains()]).toEqual([2, {}]);
  await press(player, W, 'btnBind', NUMBER, VERIFICATION_CODE);
  expect(player.gains()).toEqual(GIFT);
  await player.until(() => !player.windows.includes(W));
  await expectGone(player, Func.phoneBinding1);
});

road('a code binds only the number that it was sent to', { ...invited, channel: true }, async (player) => {
  const W = 'WndTarvosseBind';
  WndTarvosseBind.Ins.Open();
  await press(player, W, 'btnGetYZCode', WITH_SIX);
  expect(await press(player, W, 'btnBind', OTHER_NUMBER, VERIFICATION_CODE)).toEqual([
    'That is not the code that was sent to this number.',
  ]);
  expect([player.gains(), player.control(W, 'btnGetYZCode').enabled]).toEqual([{}, false]);
  await player.wait(MINUTE_MS);
  expect([player.text(W, 'cutDown'), player.control(W, 'btnGetYZCode').enabled]).toEqual(['', true]);
  await press(player, W, 'btnBind', WITH_SIX, VERIFICATION_CODE);
  await player.until(() => !player.windows.includes(W));
  expect(player.gains()).toEqual(GIFT);
});

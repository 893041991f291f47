import { expect } from 'vitest';
import { WndBarrageSend } from '#game/ui/social/barrage/WndBarrageSend';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { ZXChatMgr } from '#game/ui/social/chat/ZXChatMgr';
import { tapObject } from '#platform/input/TouchInput';
import { Item } from '#wire/Item';
import { CreateChatMsg } from '#wire/MsgVD';
import { road } from '#world/game/testing/road';

const { eCT_CHAMPION, eCT_PEERSVR_PUSH } = E_CHAT_TYPE;

for (const channel of [eCT_CHAMPION, eCT_PEERSVR_PUSH])
  road(
    `a quick phrase on channel ${channel} is paid once, also after a double tap`,
    { level: 30, items: { [Item.gold]: 2500 } },
    async (player) => {
      WndBarrageSend.Ins.Open(channel);
      await player.tap('WndBarrageSend', 'btnShowF');
      expect(player.items('WndBarrageSend', 'fasterBarrageList')).toHaveLength(10);
      await player.tap('WndBarrageSend', 'fasterBarrageList', 0);
      await player.picture('with quick phrases');
      for (const _ of [1, 2]) tapObject(WndBarrageSend.Ins.ui.btnSend);
      await player.wait(1000);
      expect([player.gains(), player.shows('WndBarrageSend')]).toEqual([{ [Item.gold]: -1000 }, false]);
      expect(ZXChatMgr.Ins.GetMsgChat(channel)).toMatchObject([{ msg: 'What a fight!', isMe: true }]);
    },
  );

road('who comes late to the server cup reads the last cheers, until the next day', { veteran: true, time: 'Sat 19:20' }, async (player) => {
  const bob = player.meet('bob', { items: { [Item.gold]: 50_000 } });
  for (let n = 1; n <= 20; n++) bob.say(CreateChatMsg, { channel: eCT_PEERSVR_PUSH, text: `Cheer ${n}` });
  const readAt = async (time: 'Sat 19:35' | 'Sun 00:01') => {
    await player.relogin(time);
    return ZXChatMgr.Ins.GetMsgChat(eCT_PEERSVR_PUSH).map(({ msg }) => msg);
  };
  // Four residents have cheered at the fight.
  const lines = await readAt('Sat 19:35');
  expect([lines.length, lines.indexOf('Cheer 20'), lines.at(-1)]).toEqual([20, 4, 'Cheer 5']);
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnServerPK');
  await player.sees('WndPKMasterBarrage', /Cheer 20/);
  await player.wait(3000);
  await player.picture('the last cheers');
  expect(await readAt('Sun 00:01')).toEqual([]);
});

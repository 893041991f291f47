import { expect } from 'vitest';
import { WndBarrageSend } from '#game/ui/social/barrage/WndBarrageSend';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { ZXChatMgr } from '#game/ui/social/chat/ZXChatMgr';
import { tapObject } from '#platform/input/TouchInput';
import { Item } from '#wire/Item';
import { road } from '#world/game/testing/road';

for (const channel of [E_CHAT_TYPE.eCT_CHAMPION, E_CHAT_TYPE.eCT_PEERSVR_PUSH])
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

import md5 from 'blueimp-md5';
import { expect, test, vi } from 'vitest';
import { MsgWob } from '#game/msg/MsgWob';
import { ChatStatus, WssMgr } from '#game/net/WssMgr';
import { ZXCSChatMgr } from '#game/ui/social/chat/ZXCSChatMgr';
import { ChatMessageType, PackageType, packMessage, packPackage, unpackMessage, unpackPackages } from '#wire/pomelo';
import { TestWorld } from '#world/game/testing/TestWorld';

/** Starts a client that is in the game and in the chat. */
async function enter(): Promise<TestWorld> {
  const world = await TestWorld.start();
  await world.enter('ada');
  ZXCSChatMgr.Ins.Connect({});
  await world.pass();
  return world;
}

test('a line reaches everybody who listens, its speaker included, and who comes later', async () => {
  const heard = vi.spyOn(ZXCSChatMgr.Ins, 'OnChat').mockImplementation(() => {});
  const list = vi.spyOn(ZXCSChatMgr.Ins, 'ParseMsgList').mockImplementation(() => {});
  const world = await enter();
  MsgWob.Send('hello');
  MsgWob.Send(' ');
  await world.pass();
  expect(heard.mock.calls).toMatchObject([[{ id: 1, content: 'hello', gs: 1, lev: 1 }]]);
  MsgWob.StartRecv();
  await world.pass();
  expect(list.mock.calls.map(([reply]) => reply?.msgs?.length)).toEqual([0, 1]);
});

test('the heartbeat keeps the connection, and its absence leads to a new one', async () => {
  const world = await enter();
  await world.pass(60_000);
  expect(WssMgr.Ins.status).toBe(ChatStatus.entered);
  const told = vi.spyOn(WssMgr.Ins, 'SetStatus');
  world.line.cut();
  await world.pass(30_000);
  const statuses = told.mock.calls.flat();
  expect([statuses[0], statuses.at(-1)]).toEqual([ChatStatus.closed, ChatStatus.entered]);
});

test('nobody enters for another account, or talks before he has entered', async () => {
  const world = await TestWorld.start();
  const answers: unknown[] = [];
  const link = world.chat.connect({
    send: (frame) =>
      answers.push(
        ...unpackPackages(frame)
          .filter(({ type }) => type === PackageType.data)
          .map(({ body }) => unpackMessage(body)?.body),
      ),
    close: () => {},
  });
  const ask = (route: string, body: object) =>
    link.receive(packPackage(PackageType.data, packMessage({ type: ChatMessageType.request, id: 1, route, body })));
  link.receive(packPackage(PackageType.handshakeAck));
  const { uid, token } = world.launcher.accounts.enter('ada');
  const entry = { uid, group: 1, gs: 1, vip: 0, token, sign: md5(`${uid}110`) };
  for (const wrong of [{ token: 'x' }, { uid: uid + 1 }, { vip: 9 }]) ask('connector.entryHandler.entry', { ...entry, ...wrong });
  ask('chat.chatHandler.send', { content: 'hello', channel: 100 });
  ask('connector.entryHandler.entry', entry);
  expect(answers).toEqual([...new Array(4).fill({ code: 500 }), { code: 200 }]);
});

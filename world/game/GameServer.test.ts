import { beforeEach, describe, expect, test } from 'vitest';
import { frameOf, numbered } from '#wire/frame';
import { Item } from '#wire/Item';
import * as naming from '#wire/Msgdbthread';
import * as forms from '#wire/Msgh5new';
import * as MsgNewbie from '#wire/MsgNewbie';
import * as MsgReconnect from '#wire/MsgReconnect';
import * as bag from '#wire/MsgRoleAttr';
import * as talk from '#wire/MsgTalk';
import * as time from '#wire/MsgTimeSyn';
import * as battles from '#wire/MsgVD';
import type { MessageLayout } from '#wire/message';
import { documents as realDocuments } from '../content/tables/documents';
import { GameServer, type GameServerSettings } from './GameServer';
import { Tables } from './Tables';
import { RawClient } from './testing/RawClient';

const table = (name: string, rows: object[]) => ({
  [`${name}_json`]: { [name]: rows.map((row) => Object.values(row)), [`${name}_field`]: Object.keys(rows[0]) },
});
const BLADE = 21001;
const GOBLIN = 100118;
const map = { sk_activity_type: 0, sk_lookface: GOBLIN, sk_battle_power: 1, sk_boss_gift: 5 };
const documents = {
  ...table('s_sgmap', [
    { ...map, sk_id: 100001, sk_need_lev: 1, sk_name: 'Meadow' },
    { ...map, sk_id: 100002, sk_need_lev: 9, sk_name: 'Gorge' },
  ]),
  ...table('s_gift', [
    { sk_package_id: 5, sk_itemtype: Item.teamExperience, sk_item_data: 50 },
    { sk_package_id: 5, sk_itemtype: BLADE, sk_item_data: 1 },
    { sk_package_id: 6, sk_itemtype: Item.gold, sk_item_data: 1 },
  ]),
  ...table(
    's_card_skill',
    [101000, 100110, GOBLIN].map((sk_card_type) => ({ sk_card_type, sk_rank: 1, sk_skill1: 1001001 })),
  ),
  ...table('s_team', [
    { sk_lev: 1, sk_exp: 40 },
    { sk_lev: 2, sk_exp: 500 },
  ]),
};

let server: GameServer;
let now: number;
let log: string[];

function start(settings: Partial<GameServerSettings> = {}): void {
  now = Date.UTC(2026, 0, 5);
  log = [];
  server = new GameServer({
    id: 1,
    check: (uid, token) => token === String(uid),
    clock: () => now,
    log: (line) => log.push(line),
    tables: new Tables(documents),
    isOperator: (uid) => uid === 1,
    ...settings,
  });
}

beforeEach(() => start());

const connect = () => new RawClient(server);

describe('a login', () => {
  test.each([
    ['a wrong token', {}, { token: 'x' }, MsgReconnect.OnLoginRet, { outcome: 1502 }],
    ['another server', {}, { serverId: 2 }, MsgReconnect.OnLoginRet, { outcome: 1502 }],
    ['an old client', { codeVer: 108 }, {}, talk.OnTalk, { szTalk: 'LOWER_VERSION' }],
    ['old resources', { resVer: 2000 }, {}, talk.OnTalk, { szTalk: 'LOWER_RESVERSION' }],
    ['a full server', { places: 0 }, {}, talk.OnTalk, { szTalk: 'MAX_PLAYER' }],
  ])('is refused with %s', (_, settings, login, message, told) => {
    start(settings);
    const client = connect().logIn(1001, login);
    expect(client.heard(message as MessageLayout)).toMatchObject([told]);
    client.say(time.CreateGetTime);
    expect([client.names, log]).toEqual([[], ['MsgTimeSyn.CreateGetTime: refused, nobody has logged in']]);
  });

  test('sends whoever was in before away', () => {
    const first = connect().enter(1001);
    const second = connect().logIn(1001);
    expect([first.heard(talk.OnTalk)[0].szTalk, first.isOpen]).toEqual(['LOGIN_AGAIN', false]);
    expect(second.names).toContain('MsgUserInfo.processLoginSuc');
  });

  test('tells of what windows need before the record that opens the game, and of the rest after it', () => {
    const { names } = connect().enter(1001);
    const record = names.indexOf('MsgUserInfo.processLoginSuc');
    const [before, after] = [names.slice(0, record), names.slice(record)];
    expect(before.slice(0, 5)).toEqual([
      'MsgReconnect.OnSession',
      'MsgReconnect.OnLoginRet',
      'MsgReconnect.OnNoRole',
      'Msgdbthread.OnNameRet',
      'MsgReconnect.OnBtn_AfterNameLogin',
    ]);
    expect(before).toEqual(
      expect.arrayContaining([
        'MsgRoleAttr.parseItemAddList',
        'MsgCard2.parseCardInfoList',
        'Msgh5new.parseFormInfo',
        'MsgVD.StartBattleNotify',
      ]),
    );
    expect(after).toEqual(expect.arrayContaining(['MsgAchieve2.parseAcieveUserValList', 'MsgCard2.parseVersion']));
  });
});

test('an account of somebody who has long been playing comes with a role, a bag and a line-up that the server accepts', () => {
  start({ tables: new Tables(realDocuments()), veteran: (uid) => (uid === 1001 ? 'veteran' : undefined) });
  const client = connect().logIn(1001);
  const [items] = client.heard(bag.parseItemAddList);
  const [form] = client.heard(forms.parseFormInfo);
  expect([client.names.includes('MsgReconnect.OnNoRole'), items.length > 20]).toEqual([false, true]);
  client.say(forms.CreateFormSet, form);
  expect([client.heard(forms.parseFormInfo), log]).toEqual([[form], []]);
});

test('a name is refused when it is taken or impossible', () => {
  connect().enter(1001, 'ada');
  const client = connect().logIn(1002);
  for (const name of ['ada', ' ', 'a\nb', 'bob']) client.say(MsgNewbie.create, { name, lookFace: 101000 });
  expect(client.heard(naming.OnNameRet).map(({ code }) => code)).toEqual([1, 3, 3, 0]);
});

describe('a session', () => {
  const session = (client: RawClient) => client.heard(MsgReconnect.OnSession)[0].session;
  const resume = (idAccount: number, text: string, received: number) =>
    connect().sayFrame(numbered(frameOf(MsgReconnect.CreateReconnectReq, { idAccount, version: 106, session: text }).buffer, received));
  const result = (client: RawClient) => client.heard(MsgReconnect.OnReconnectRet)[0].outcome;

  test('goes on over a new link, with everything that was missed, and nothing twice', () => {
    const ada = connect().enter(1001);
    const text = session(ada);
    const bob = connect().enter(1002);
    const say = (szTalk: string) => bob.say(talk.createBarrage, { unTxtAttribute: 2008, szTalk });
    ada.say(time.CreateGetTime);
    say('heard');
    const { received } = ada;
    // Her link can be lost long before the server notices, and after that messages of hers can still arrive.
    say('hello');
    ada.say(time.CreateGetTime).say(naming.CreatePing);
    ada.hangUp();
    say('are you there?');
    now += 119_000;
    const again = resume(1001, text, received);
    expect(again.heard(talk.OnTalk).map(({ szTalk }) => szTalk)).toEqual(['hello', 'are you there?']);
    expect(again.heard(time.SetTimeDifValve)).toEqual([{ seconds: now / 1000 }]);
    expect(again.names).toEqual(['MsgReconnect.OnReconnectRet']);
    // The new link is lost after the first of these messages.
    expect(resume(1001, text, received + 1).heard(talk.OnTalk)).toHaveLength(1);
  });

  test('counts its messages beyond the highest running number', () => {
    const ada = connect().enter(1001);
    const text = session(ada);
    ada.say(time.CreateGetTime);
    while (ada.received < 65_535) server.tellTime();
    server.tellAll(talk.OnTalk);
    expect([ada.received, resume(1001, text, 65_535).heard(talk.OnTalk).length]).toEqual([1, 1]);
  });

  test('is over after two minutes, for strangers, and when the link was lost during the login', () => {
    const ada = connect().enter(1001);
    const text = session(ada);
    expect(result(resume(1001, text, ada.received))).not.toBe(0);
    ada.say(time.CreateGetTime).hangUp();
    expect([result(resume(1001, 'guess', ada.received)), result(resume(1002, text, ada.received))]).not.toContain(0);
    now += 121_000;
    expect(result(resume(1001, text, ada.received))).not.toBe(0);
  });

  test('is over when more was missed than is stored, also if the server has not noticed the lost link', () => {
    const ada = connect().enter(1001);
    const text = session(ada);
    const { received } = ada.say(time.CreateGetTime);
    const bob = connect().enter(1002);
    for (let n = 0; n < 2001; n++) bob.say(talk.createBarrage, { unTxtAttribute: 2008, szTalk: 'hello' });
    expect(result(resume(1001, text, received))).not.toBe(0);
  });
});

describe('a battle on the main line', () => {
  const fight = (client: RawClient, mapId: number) => {
    client.say(battles.Create_BattleReq, { mapId, field: 1 });
    return { id: client.heard(battles.BattleReportUnit)[0]?.idAward, suc: client.heard(battles.BattleReportEnd)[0].suc };
  };
  const award = (client: RawClient, idAward: number, endType = 0) => {
    client.say(battles.CreateBattleAwardReq, { idAward, endType });
    return client.heard(battles.OnAwardRetEnd);
  };

  test('that was won twice brings one prize', () => {
    const ada = connect().enter(1001);
    const ids = [fight(ada, 100001).id, fight(ada, 100001).id];
    expect(ids.flatMap((id) => award(ada, id))).toMatchObject([{ flag: 1 }, { suc: 1, flag: 0 }]);
  });

  test('opens the next map and brings its prize once, to its owner', () => {
    const [ada, bob] = [connect().enter(1001), connect().enter(1002)];
    const { id } = fight(ada, 100001);
    expect(award(bob, id)).toMatchObject([{ suc: 0 }]);
    ada.heard(battles.StartBattleNotify);
    ada.heard(bag.OnAttr);
    expect(award(ada, id)).toMatchObject([{ suc: 1, items: [{ itemType: Item.teamExperience }, { itemType: BLADE }] }]);
    expect(ada.heard(battles.StartBattleNotify)).toMatchObject([{ u32MapID: 100002 }]);
    // Fifty points of experience give one level and ten points towards the next.
    const changes = ada.heard(bag.OnAttr).map(({ value, key }) => [key, value]);
    expect(changes).toEqual([
      [6, 100001],
      [1, 2],
      [182, 10],
    ]);
    expect(ada.heard(bag.parseEquipAdd)).toMatchObject([{ TypeID: BLADE }]);
    expect(award(ada, id)).toMatchObject([{ suc: 0 }]);
  });

  test('is refused on any other map, and without the level', () => {
    const ada = connect().enter(1001);
    expect(fight(ada, 100002)).toEqual({ id: undefined, suc: 0 });
    award(ada, fight(ada, 100001).id);
    expect(fight(ada, 100002).suc).toBe(0);
  });

  test('can be won by a new player', () => {
    start({ tables: new Tables(realDocuments()) });
    const ada = connect().enter(1001);
    for (const map of [100001, 100002, 100003]) expect(award(ada, fight(ada, map).id)).toMatchObject([{ suc: 1, flag: 1 }]);
  });

  test('brings nothing to who leaves it', () => {
    const ada = connect().enter(1001);
    ada.heard(bag.OnAttr);
    expect(award(ada, fight(ada, 100001).id, 3)).toMatchObject([{ suc: 1, flag: 0 }]);
    expect(ada.heard(bag.OnAttr)).toEqual([]);
  });
});

test('operators help themselves; nobody else does', () => {
  const [gm, ada] = [connect().enter(1), connect().enter(1001)];
  for (const client of [gm, ada]) client.say(talk.createTestTalk, { unTxtAttribute: 2007, szTalk: '/additem 15 3' });
  expect([gm, ada].map((client) => client.heard(bag.parseItemAdd))).toMatchObject([[{ TypeID: Item.touchTicket, amount: 3 }], []]);
  expect(ada.heard(talk.OnTalk)).toEqual([]);
});

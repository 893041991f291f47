/*
 * Checks that message layouts turn records into the right bytes and back. The message examples go
 * through `frameOf`, then through `readHeader`, the action byte if there is one, and `readRecord`,
 * which is the order in which a frame must be read. The record tests use small layouts without a
 * header to show what happens with short input, excessive counts, unknown types and key order.
 */
import { describe, expect, it } from 'vitest';
import { readRecord, writeRecord } from './codec';
import { frameOf, readHeader } from './frame';
import { InBuffer } from './InBuffer';
import { Long } from './Long';
import type { Field, GivenOf } from './layout';
import { countedText, fixed, i32, keyed, list, text, times, u8, u16, u32 } from './layout';
import * as MsgCard2 from './MsgCard2';
import * as MsgCommon from './MsgCommon';
import * as MsgLogin from './MsgLogin';
import * as MsgReconnect from './MsgReconnect';
import * as MsgRMBThread from './MsgRMBThread';
import * as MsgRoleAttr from './MsgRoleAttr';
import * as MsgT7VQ2 from './MsgT7VQ2';
import * as MsgTalk from './MsgTalk';
import * as MsgVD from './MsgVD';
import type { MessageLayout } from './message';
import { OutBuffer } from './OutBuffer';
import { hex } from './testing/hex';

/** The bytes of a fight in which a hero kills a monster. */
const SMALLEST_REPORT = `6F 1B 00 00 82
  00 00 00 00 00 00 00 00 00 07 00 00 00 07 00 00 00 A1 86 01 00 07 00 00 00 01 00 05 00 01 02
  88 8A 01 00 01 64 00 x 7 00 x 8 64 00 x 7 00 x 8 00 x 4 00 00 00 x 32 00 00
  16 87 01 00 33 64 00 x 7 00 x 8 64 00 x 7 00 x 8 00 x 4 00 00 00 x 32 00 00
  06 04 00 01 01 02 01 03 01 29 46 0F 00 33 02 05 33 00 x 8 9C FF FF FF 29 46 0F 00`;

/**
 * Gives only the fields that matter here. The writer fills the card's other fields with zeros,
 * which are the long runs of `00` in the report.
 */
const card = (mCardType: number, pos: number) => ({ mCardType, pos, mHp: 100, mMaxHP: 100 });

/** Compares both directions with bytes written by hand, so that writer and reader cannot make the same mistake. */
const example = <B extends Field>(name: string, message: MessageLayout<B>, record: GivenOf<B>, bytes: string): [string, () => void] => [
  name,
  () => {
    expect(frameOf(message, record).buffer).toEqual(hex(bytes));
    const buf = new InBuffer(hex(bytes));
    // The header is four bytes, the type and then a count, both little-endian: `8B 17 00 00` is
    // type 0x178B with count 0.
    expect(readHeader(buf)).toEqual({ type: message.type, count: 0 });
    // The action is a byte of its own between header and body. It must be taken first, or the
    // whole body would be read one byte too early. Messages without an action, such as the login,
    // start their body at once.
    if (message.action !== undefined) expect(buf.popUint8()).toBe(message.action);
    // A partial match, because the reader also returns the fields that the record left out.
    expect(readRecord(buf, message)).toMatchObject(record as object);
    // Bytes left over would mean that the layout is shorter than the message, which the partial
    // match alone would not show.
    expect(buf.left).toBe(0);
  },
];

describe('messages', () => {
  // Some bytes come from the layout and not from the record. The login token `aé` has two
  // characters but the count `03 00`, since bytes are counted. An award with `flag` 0 ends after
  // seven more zeros, while `flag` 1 adds a count byte and the items. In the fund message the
  // count of `gifts` stands before `buyNum`, and the gifts follow after it.
  it.each([
    example(
      'a login counts the bytes of its token',
      MsgLogin.create,
      { codeVer: 3, resVer: 4, sdkType: 2, uid: 1001, token: 'aé', serverId: 7, subChannelId: 9 },
      '8B 17 00 00 03 00 00 00 04 00 00 00 02 00 00 00 E9 03 00 00 00 00 00 00 03 00 61 C3 A9 04 00 07 00 00 00 04 00 09 00 00 00',
    ),
    example(
      'a reconnect',
      MsgReconnect.CreateReconnectReq,
      { idAccount: 5, version: 106, session: 'S' },
      '88 17 00 00 02 05 00 x 7 6A 00 00 00 53 00 x 31',
    ),
    example(
      'an accepted login',
      MsgReconnect.OnLoginRet,
      { idAccount: 5, outcome: 1987666 },
      '88 17 00 00 04 05 00 x 7 52 54 1E 00 00 x 8 00 x 32',
    ),
    example(
      'an attribute',
      MsgRoleAttr.OnAttr,
      { idRole: 1000001, value: 100001, key: 6 },
      '75 17 00 00 06 41 42 0F 00 00 00 00 00 A1 86 01 00 06',
    ),
    example(
      'the first map',
      MsgVD.StartBattleNotify,
      { u32MapID: 100001, u32MonsterNum: 1, u8Round: 1, monsterTypeIDs: [100118], monsterStars: [0] },
      '6F 1B 00 00 86 A1 86 01 00 01 00 00 00 01 01 16 87 01 00 00 00 00 00',
    ),
    example('an award without items', MsgVD.OnAwardRetEnd, { suc: 1, flag: 0 }, '6F 1B 00 00 85 01 00 x 8'),
    example(
      'an award with items',
      MsgVD.OnAwardRetEnd,
      {
        suc: 1,
        flag: 1,
        items: [
          { itemType: 3, itemNum: 50 },
          { itemType: 101, itemNum: 200 },
        ],
      },
      '6F 1B 00 00 85 01 01 00 x 7 02 03 00 00 00 32 00 00 00 65 00 00 00 C8 00 00 00',
    ),
    example(
      'a talk line',
      MsgTalk.createBarrage,
      { unTxtAttribute: 2008, u8SenderVipLev: 2, idSendUser: 7, szSender: 'sender', szReceiver: 'rec', szTalk: 'hi' },
      'EC 03 00 00 D8 07 00 x 4 02 00 00 x 4 00 x 4 00 07 00 x 7 06 73 65 6E 64 65 72 03 72 65 63 02 68 69',
    ),
    example(
      'an order number stays exact',
      MsgRMBThread.OnQueryOrderRet,
      { order: new Long(1, 0x200000), amount: 6, packageId: 2, count: 1, orderText: 'A1' },
      '84 17 00 00 06 01 00 00 00 00 00 20 00 06 00 00 00 02 00 00 00 01 00 00 00 02 41 31',
    ),
    example(
      'a count apart from its list',
      MsgCard2.parseFundInfo,
      { buyNum: 3, gifts: [{ u8Type: 1, u32Condition: 20, u8HadReceiveGift: 1 }] },
      '70 17 00 00 5B 01 03 00 00 00 01 14 00 00 00 01',
    ),
    example(
      'the smallest battle report',
      MsgVD.BattleReportUnit,
      {
        idBattle: 7,
        idAward: 7,
        map: { mapId: 100001, battleId: 7, bWin: 1, roundCount: 5 },
        blocks: [
          { tag: 1, cards: [card(101000, 1), card(100118, 51)] },
          {
            tag: 6,
            events: [
              { type: 1, mRoundNO: 1 },
              { type: 2, mUserPos: 1 },
              { type: 3, mUserPos: 1, mSkillID: 1001001, mTargetPos: 51, mSkillRes: 2 },
              { type: 5, mUserPos: 51, mVal: 0, mChgVal: -100, mTriggerId: 1001001 },
            ],
          },
        ],
      },
      SMALLEST_REPORT,
    ),
  ])('%s', (_, check) => check());

  it('take what is known beside the wire', () => {
    // `likesADay` is passed beside the record, to the writer and again to the reader. `idUser` has
    // three places, so the missing third id goes out as eight zero bytes and comes back as 0.
    const frame = frameOf(MsgVD.parseUserLikeList, [{ idUser: [8, 9], likesGiven: 2, topType: 3 }], { likesADay: 3 });
    expect(frame.buffer).toEqual(hex('6F 1B 00 00 2D 01 00 00 00 08 00 x 7 09 00 x 7 00 x 8 02 03 00 00 00'));
    // Skips the four header bytes and the action byte, since `readRecord` expects the start of the
    // body.
    const body = new InBuffer(frame.buffer.slice(5));
    expect(readRecord(body, MsgVD.parseUserLikeList, { likesADay: 3 })).toMatchObject([{ idUser: [8, 9, 0], likesGiven: 2, topType: 3 }]);
  });

  it('with texts or lists beyond the first kilobyte grow with them', () => {
    const token = 'x'.repeat(3000);
    // The login has 38 bytes besides its token. Both frames here exceed the 1024 bytes that an
    // `OutBuffer` has by default, so `frameOf` must provide more room.
    expect(frameOf(MsgLogin.create, { token }).size).toBe(38 + 3000);
    // 200 ids of eight bytes each, and six bytes besides them.
    expect(frameOf(MsgCommon.WickedEquipDecompose, { idEquips: Array(200).fill(1) }).size).toBe(6 + 1600);
  });
});

describe('records', () => {
  const read = (bytes: string, layout: Field) => readRecord(new InBuffer(hex(bytes)), layout);

  it('that end early read as 0, and their lists end with the frame', () => {
    const layout = { a: u16, items: list(u32, { id: u32, n: u8 }), pair: times(2, u8), name: text(4) };
    // One byte is too short for `a` and for the count of the list. Both read 0 and leave it, so
    // the first number of `pair` gets it.
    expect(read('01', layout)).toEqual({ a: 0, items: [], pair: [1, 0], name: '' });
    // The count claims 4294967295 items, but the bytes end the list. The second item finds two
    // bytes, too few for `id`, so `n` takes the 7. The third takes the last byte, and nothing is
    // left for a fourth.
    expect(read('01 00 FF FF FF FF 05 00 00 00 06 07 00', layout)).toEqual({
      a: 1,
      items: [
        { id: 5, n: 6 },
        { id: 0, n: 7 },
        { id: 0, n: 0 },
      ],
      pair: [0, 0],
      name: '',
    });
    // Three bytes never make a 32-bit number, so no element could use them up. The list has to end
    // here instead of following its huge count.
    expect(read('FF FF FF FF 01 02 03', list(u32, u32))).toEqual([]);
  });

  it('stop where nobody knows what comes next', () => {
    // The block announces three events. The first has type 2, the next has the unknown type 0x63.
    // Its length is not known either, so the position of the third event cannot be found and the
    // rest is dropped.
    const blocks = readRecord(
      new InBuffer(hex('6F 1B 00 00 82 00 00 x 8 00 x 8 00 x 12 06 03 00 02 01 63 02 01 02 01').slice(5)),
      MsgVD.BattleReportUnit,
    );
    expect(blocks.blocks).toEqual([{ tag: 6, events: [{ type: 2, mUserPos: 1 }] }]);
  });

  it('never count more than their count can say', () => {
    const out = new OutBuffer(2000);
    // A one-byte count reaches 255 at most. The text would need 254 + 2 bytes, and since `é` is
    // not split, 254 remain. The list is cut from 300 to 255 elements.
    writeRecord(out, { line: countedText(u8), items: list(u8, u8) }, { line: `${'a'.repeat(254)}é`, items: Array(300).fill(7) });
    // The count of the list is at index 255, after the text's count byte and its 254 bytes.
    expect([out.size, out.buffer[0], out.buffer[255]]).toEqual([1 + 254 + 1 + 255, 254, 255]);
  });

  it('keep numbered keys in the order of the wire', () => {
    // The order of these pairs is the order on the wire, and each key has its own width.
    const layout = keyed<number>([
      [200, u8],
      [100, i32],
    ]);
    const out = new OutBuffer();
    // The map was filled with 100 first, yet 200 is written first. `head` is a fixed 9 that the
    // record need not give.
    writeRecord(
      out,
      { head: fixed(u8, 9), values: layout },
      {
        values: new Map([
          [100, -2],
          [200, 1],
        ]),
      },
    );
    expect(out.buffer).toEqual(hex('09 01 FE FF FF FF'));
    // Spread into pairs because comparing two maps would ignore their order.
    expect([...(read('01 FE FF FF FF', layout) as Map<number, number>)]).toEqual([
      [200, 1],
      [100, -2],
    ]);
  });

  it('tell fields called "kind" from kinds', () => {
    // The message itself is passed as the layout, and only the fields of its body come back.
    expect(readRecord(new InBuffer(hex('05 00 00 00')), MsgT7VQ2.parseCrystalInfo)).toEqual({ mLev: 5 });
    expect(read('05', { kind: u8 })).toEqual({ kind: 5 });
  });
});

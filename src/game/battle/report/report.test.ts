/*
 * Feeds hand-written reports and simulated battles through the reader, then checks the records,
 * the results summed up from them and the state kept for playing. Events are plain objects that
 * `fightOf` or `addFight` turn into a fight; its `mDeqData` holds the records and its `mResItem`
 * the sums. The sums grow while the records are read, so the order of the events and the starting
 * HP given beside them decide the outcome. The cases on line-ups and playing work on `Info`
 * directly, where `OnAllEvtRcv` follows the last fight.
 */
import { describe, expect, it } from 'vitest';
import { page } from '#core/host/page';
import { buff_special_type } from '#game/data/tables/buff_special_type';
import { setLogSink } from '#platform/log';
import { InBuffer } from '#wire/InBuffer';
import { fightBattle } from '#world/battle/battleReport';
import type { ReportEvent } from '#world/battle/Story';
import { sampleBattle } from '#world/battle/samples';
import { Slot } from '../flow/BtlTypeData';
import { RoleAttr } from '../role/RoleAttr';
import { BattleDmgRecordMgr } from './BattleDmgRecordMgr';
import { BattleReportPosInfo } from './BattleReportPosInfo';
import { campOf, slotOf } from './places';
import { ReportEvt } from './ReportEvt';
import { BattleReportAttr, BattleReportShield } from './records';
import { addFight, block, fightOf, newBattle, read } from './testing/reports';

const turn = (mUserPos: number): ReportEvent => ({ type: 2, mUserPos });
/**
 * Lands as a plain hit. A loss that follows in the same fight is credited to `mUserPos`.
 */
const hit = (mUserPos: number, mTargetPos: number, mSkillID = 1001001): ReportEvent => ({
  type: 3,
  mUserPos,
  mSkillID,
  mTargetPos,
  mSkillRes: 2,
});
/**
 * `mVal` is the value after the change, so a case must keep it in step with `mChgVal` and the HP
 * before.
 */
const change = (
  type: ReportEvt.hp | ReportEvt.restored | ReportEvt.mark | ReportEvt.lasting,
  mUserPos: number,
  mVal: number,
  mChgVal: number,
  mTriggerId = 1001001,
): ReportEvent => ({
  type,
  mUserPos,
  mVal,
  mChgVal,
  mTriggerId,
});

const enters = (mUserPos: number, mCardType: number, mName: string): ReportEvent => ({ type: 7, mUserPos, mCardType, mName });

describe('the events of a report', () => {
  it('name camp and place in one number', () => {
    // 50 is the edge: it is not above 50, so it stays in camp 1, with place 0. 72 is camp 2 with
    // place 22, where the eudemons begin.
    expect([50, 51, 3, 72].map((pos) => [campOf(pos), slotOf(pos)])).toEqual([
      [1, 0],
      [2, 1],
      [1, 3],
      [2, 22],
    ]);
  });

  // The HP before are `mVal` less `mChgVal`: 300 - 300 = 0 means a revival, while 300 - 100 = 200
  // means that the role was alive and merely healed.
  it.each([
    ['back from death', 300, RoleAttr.reborn, false],
    ['an ordinary heal', 100, RoleAttr.hp, true],
  ])('tell %s from HP before and after', (_what, change, type, isHeal) => {
    const [record] = fightOf([{ type: ReportEvt.restored, mUserPos: 1, mVal: 300, mChgVal: change, mTriggerId: 5 }]).GetAllUnit()[0]
      .mDeqData;
    expect(record).toMatchObject({ mAttrType: type, mAttrTypeChg: isHeal, rIndex: 1 });
  });

  it('end with the block, with a 0, and where nobody knows what comes', () => {
    const lines: string[] = [];
    setLogSink((_level, line) => lines.push(line));
    const stream = (...bytes: number[]) => new InBuffer(new Uint8Array(bytes));
    // Returns how many records were kept and how many bytes are left for the next block. A fight
    // has to be begun first, since the records are stored in it.
    const records = (buf: InBuffer) => {
      const { Info } = newBattle().Data;
      Info.OnOneUnitBeg({ battleId: 1, roundCount: 5, bWin: 1 });
      Info.ParseReportData(buf);
      return [Info.GetAllUnit()[0].mDeqData.length, buf.left];
    };
    // The first two bytes are a size with the low byte first. With size 0 nothing is read, and the
    // 9 remains.
    expect(records(stream(0, 0, 9))).toEqual([0, 1]);
    // Event 1 takes one byte as its round number, then the 0 ends the records before the 9.
    expect(records(stream(3, 0, 1, 1, 0, 9))).toEqual([1, 1]);
    // The records behind an unknown one cannot be read.
    expect(records(stream(3, 0, 2, 51, 15, 9, 9, 9))).toEqual([1, 0]);
    // Filled with ones, each pair of bytes is a round event with round number 1.
    const many = new Uint8Array(2 + 2 * 20000).fill(1);
    // 0x4e20 is 20000, the number that the log names. 19999 records are kept, and no byte is left
    // over.
    many.set([0x20, 0x4e]);
    expect(records(new InBuffer(many))).toEqual([19999, 0]);
    expect(lines).toEqual(['battle report: unknown event 15', 'battle report: 20000 events']);
  });

  it('are written into the log when the address asks for it', () => {
    const lines: string[] = [];
    setLogSink((_level, line) => lines.push(line));
    page.$_GET.btlEvt = '1';
    fightOf([turn(1), hit(1, 51), change(ReportEvt.hp, 51, 0, -9)]);
    // Switched off before the comparison, so that a mismatch there does not leave the trace on for
    // the tests that follow.
    delete page.$_GET.btlEvt;
    // `mUserPos` and `mTargetPos` come first because the base constructors set them before the
    // fields of the class itself. `mAttrType` moves to the end, where its code is replaced by a
    // name.
    expect(lines).toEqual([
      '[1]Turn>>\tmUserPos: 1',
      '[2]Skill>>\tmUserPos: 1\tmTargetPos: 51\tmSkillID: 1001001\tu8SkillRes: hit',
      '[3]Attr>>\tmUserPos: 51\tmVal: 0\tmChgVal: -9\tmTriggerId: 1001001\tmAttrTypeChg: false\tmAttrType: curHp\tattrHp',
    ]);
  });

  it('have bodies of their own', () => {
    // 2 ** 40 does not fit into 32 bits, so it shows that the strength of a shield is read as a
    // 64-bit number.
    const events: ReportEvent[] = [
      { type: ReportEvt.shield, mUserPos: 1, mOpt: 1, mnBuffId: 5, mnVal: 2 ** 40, u8TriggerPos: 2 },
      { type: ReportEvt.cureShield, mUserPos: 1, mOpt: 2 },
      enters(52, 9, 'Ann'),
      change(ReportEvt.mark, 1, 3, 3),
    ];
    const [shield, cure, entering, mark] = fightOf(events).GetAllUnit()[0].mDeqData;
    // The body carries no shield type; the expected values equal the event numbers.
    expect([shield, cure]).toMatchObject([
      { mShieldType: ReportEvt.shield, mnVal: 2 ** 40 },
      { mShieldType: ReportEvt.cureShield, mOpt: 2 },
    ]);
    expect([shield instanceof BattleReportShield, entering instanceof BattleReportPosInfo]).toEqual([true, true]);
    // A mark shares its body with the HP changes, though `feedTurn` later leaves it out.
    expect([entering, mark]).toMatchObject([{ pos: 52, mName: 'Ann', mCardType: 9 }, { mVal: 3 }]);
    expect(mark instanceof BattleReportAttr).toBe(true);
  });
});

describe('the result of a fight', () => {
  const HEAL = 100013002;

  it('counts what was really lost, and credits what was dealt', () => {
    // Place 54 begins with 1200 HP and is left with 900, so it bore 300, although the record
    // speaks of 500. The attacker is credited with the full 500.
    const res = fightOf([hit(1, 54), change(ReportEvt.hp, 54, 900, -500), change(ReportEvt.lasting, 54, 950, 50, HEAL)], {
      1: 100,
      54: 1200,
    }).GetAllUnit()[0].mResItem;
    // The later gain of 50 moves the final HP to 950 but leaves the total damage at -500.
    expect([res.GetCastBear(2, 4), res.GetCastDmg(1, 1), res.GetTotalDmg(2), res.GetEndHP(2, 4)]).toEqual([300, 500, -500, 950]);
    // No record touches the HP of the attacker, so his final HP stay unset. He gets no credit for
    // the heal either, because no triggered buff named him as its source.
    expect([res.IsUnSetEndHP(1, 1), res.GetCastHeal(1, 1)]).toEqual([true, 0]);
  });

  it('credits a buff to whoever has put it there, and shared damage to the attacker', () => {
    // The source is the role that put the buff on, while `mUserPos` is the one that carries it.
    const worked = (u8Source: number): ReportEvent => ({ type: 4, mUserPos: 51, mBuffRes: 2, mnBuffId: HEAL, u8Source });
    // Two roles put the same buff on 51. The heal of 10 follows the trigger of 53, so it counts
    // for place 3 and not for place 2. The last loss hits 51 through another id than the skill,
    // although the blow was aimed at 52.
    const events = [
      worked(52),
      worked(53),
      change(ReportEvt.lasting, 51, 60, 10, HEAL),
      hit(1, 52),
      change(ReportEvt.hp, 51, 40, -20, 100099001),
    ];
    // The table has to be filled before the fight is read, because credit is given during reading.
    // The row marks 100099 as shared damage, which lets the 20 HP count for the attacker at place
    // 1.
    buff_special_type.Ins.init('buff_special_type_json', {
      buff_special_type_field: ['sk_id', 'sk_share'],
      buff_special_type_keyIndex: [0],
      buff_special_type: [[100099, 1]],
    });
    const res = fightOf(events, { 51: 50 }).GetAllUnit()[0].mResItem;
    expect([res.GetCastHeal(2, 2), res.GetCastHeal(2, 3), res.GetCastDmg(1, 1)]).toEqual([0, 10, 20]);
  });

  it('knows whom others have called, and that they have left', () => {
    // No starting HP are given for 55, so the 300 of this record serve as its beginning: 300 - 200
    // = 100 borne.
    const called: ReportEvent = { type: ReportEvt.calleeOut, nOutPos: 55, nCallerPos: 51, i64MaxHp: 300 };
    const fight = fightOf([called, hit(1, 55), change(ReportEvt.hp, 55, 200, -100)], { 51: 900 });
    const res = fight.GetAllUnit()[0].mResItem;
    expect([res.GetCastBear(2, 5), res.GetEndHP(2, 5)]).toEqual([100, 200]);
    // Leaving sets the final HP to 0, even though no blow was struck.
    expect(
      fightOf([called, { type: ReportEvt.calleeDown, nDownPos: 55 }])
        .GetAllUnit()[0]
        .mResItem.GetEndHP(2, 5),
    ).toBe(0);
  });

  // With type 1 a single lost fight loses the battle, while with type 11 two wins out of three are
  // enough. An empty report counts as won, with a total of 0 wins.
  it.each([
    ['all of one', 1, [0], false],
    ['two of three', 1, [1, 1, 0], false],
    ['two of three in a contest of three', 11, [1, 1, 0], true],
    ['nothing to win', 1, [], true],
  ])('wins the battle with %s', (_what, type, wins, isWon) => {
    const { Data } = newBattle();
    Data.SetData(Slot.type, type);
    for (const win of wins) addFight(Data.Info, [], { 1: 80 }, win);
    Data.Info.OnAllEvtRcv();
    expect([Data.Info.Win, Data.Info.GetTotalWin()]).toEqual([isWon, wins.filter((win) => win).length]);
    // A fighter whom nobody touches keeps his first HP.
    if (wins.length) expect(Data.Info.GetCurUnitRes()?.GetEndHP(1, 1)).toBe(80);
  });
});

describe('a report', () => {
  it('tells of the players, their cards and eudemons', () => {
    const battle = newBattle();
    const { Info } = battle.Data;
    // Without a fight that has begun there is nowhere to put the line-up, so it is refused.
    expect(Info.ParseForm(block(1, { cards: [{ pos: 1 }] }))).toBe(false);
    Info.OnOneUnitBeg({ battleId: 1, roundCount: 9, bWin: 0 });
    Info.ParseForm(
      block(1, {
        cards: [
          { pos: 1, mCardType: 5 },
          { pos: 53, mCardType: 6 },
        ],
      }),
    );
    // The index in the list gives the place: the second entry stands at 22 + 1 = 23. Side 0 is
    // camp 2 here, and side 1 is camp 1.
    Info.ParseEudemon(block(2, { side: 0, eudemons: [{}, { nEudemonType: 800002, u8PowerLev: 3 }, {}, {}, {}] }));
    Info.ParseEudemonInfo(block(3, { side: 1, eudemons: [{ nEudemonType: 800001, nSkin: 4, u32Mana: 7 }, {}, {}, {}, {}] }));
    // The place counts from 0, and the side is named by itself.
    Info.ParseTrainInfo(
      block(4, {
        side: 0,
        strName: 'Bea',
        cards: [
          { pos: 52, lev: 30, star: 6 },
          { pos: 7, lev: 1 },
        ],
      }),
    );
    // Place 52 means the card at 53, as above. Place 7 has no card, and type 77 is unknown; both
    // must be passed over without disturbing the rest.
    const extensions = [
      { type: 1, a: 52, b: 4 },
      { type: 2, a: 1, b: 15 },
      { type: 2, a: 2, b: 20 },
      { type: 3, a: 0, b: 8, c: 2 },
      { type: 4, a: 52, b: 99 },
      { type: 4, a: 7, b: 99 },
      { type: 77 },
    ];
    Info.ParseBattleReportExt(block(5, { extensions }));
    Info.OnOneUnitEnd();
    Info.OnAllEvtRcv();
    expect(Info.GetCampBattleCard(2, 53)).toMatchObject({ id: 1, pos: 3, lev: 30, star: 6, clergyLev: 4, nCardSkin: 99 });
    expect(Info.GetCamp(1)).toMatchObject({ 1: { nGodWeapon: 8, nGodWeaponStar: 2 } });
    expect([Info.GetECamp(2)[2].Pos, Info.GetECamp(2)[2].u8PowerLev, Info.GetPosExtInfo(2)?.strName]).toEqual([23, 3, 'Bea']);
    const eudemon = Info.GetEudemonExtInfo(1, 22);
    // 7 is the mana given above; a value that nobody has set reads as 0.
    expect([eudemon?.GetSkin(), eudemon?.GetVal(2), eudemon?.GetVal(9)]).toEqual(['1', 7, 0]);
    expect([battle.Data.GetData(Slot.inspired), battle.Data.GetData(Slot.enemyInspired), Info.GetTotalRound()]).toEqual([15, 20, 9]);
  });

  it('is played fight by fight, or only the fights that are wanted', () => {
    const { Data } = newBattle();
    for (const _ of [0, 1, 2]) addFight(Data.Info, [turn(1)]);
    Data.Info.OnAllEvtRcv();
    // Each fight has one record, so the second step within the first fight fails, and the next
    // fight has to be chosen by itself.
    expect([Data.Info.ToNextReport(), Data.Info.ToNextReport(), Data.Info.NextUnit(), Data.Info.GetCurUnitIdx()]).toEqual([
      true,
      false,
      true,
      1,
    ]);
    // Fights are counted from 0, so 2 is the last of the three, and no other follows it.
    Data.SetData(Slot.playUnits, [2]);
    Data.Info.OnAllEvtRcv();
    expect([Data.Info.GetCurUnitIdx(), Data.Info.NextUnit()]).toEqual([2, false]);
  });

  it('begins with its own line-up again, also where somebody was called into the place of a fallen one', () => {
    const info = fightOf([], { 1: 100, 2: 50 });
    info.OnAllEvtRcv();
    // The first call replaces the fighter with 50 HP at place 2, the second replaces the one just
    // called, and the third fills an empty place. The original has to survive both replacements.
    for (const pos of [2, 2, 3]) info.AddCallee(1, 1, pos, 7);
    const hp = (of: typeof info) => Object.values(of.GetCamp(1)).map(({ mHp }) => mHp);
    expect(hp(info)).toEqual([100, 7, 7]);
    const stored = newBattle().Data.Info;
    // Stored while the called fighters still stand, to show that they do not get into the line-up
    // of the copy.
    stored.SetLocalReportUnits(JSON.parse(JSON.stringify(info.GetAllUnit())));
    info.DropCallees();
    expect([hp(info), hp(stored)]).toEqual([
      [100, 50],
      [100, 50],
    ]);
  });

  it('credits every point that one side takes to somebody of the other', () => {
    // The sums of fighters, god kings and eudemons.
    const places = Array.from({ length: 26 }, (_, i) => i + 1);
    // The seed picks the sample battle and is named in the message, so a failure can be repeated
    // by itself.
    for (let seed = 1; seed <= 30; seed++) {
      const battle = newBattle();
      const report = fightBattle(sampleBattle(seed));
      read(report, battle);
      for (const [i, { mResItem: res }] of battle.Data.Info.GetAllUnit().entries()) {
        const dealt = (camp: number) => places.reduce((sum, place) => sum + res.GetCastDmg(camp, place), 0);
        const taken = (camp: number) => places.reduce((sum, place) => sum + res.GetCastBear(camp, place), 0);
        const fight = report.fights[i];
        // What one camp deals must equal what the other bears, and both must match the totals that
        // the simulation kept for the same fight.
        expect([dealt(1), taken(2), dealt(2), taken(1)], `seed ${seed}`).toEqual([fight.dealt, fight.dealt, fight.taken, fight.taken]);
      }
    }
  });

  it('can be stored and played again', () => {
    const battle = newBattle();
    read(fightBattle(sampleBattle(3)), battle);
    const again = newBattle().Data.Info;
    // JSON keeps the fields but loses the classes, so the records have to be built anew from plain
    // objects.
    again.SetLocalReportUnits(JSON.parse(JSON.stringify(battle.Data.Info.GetAllUnit())));
    // Comparing the text also covers the order of the fields, not just their values.
    expect(JSON.stringify(again.GetAllUnit())).toBe(JSON.stringify(battle.Data.Info.GetAllUnit()));
  });
});

it('counts the damage of divided hits in whole numbers', () => {
  BattleDmgRecordMgr.Ins.Begin(7);
  // 67.2 + 134.4 = 201.6, which gives 202. Rounding each hit by itself would give 67 + 134 = 201,
  // and the negative number must not lower the sum.
  for (const nDmg of [67.2, 134.4, -50]) BattleDmgRecordMgr.Ins.AddNewDmg({ nDmg, camp: 2 });
  expect(BattleDmgRecordMgr.Ins.GetCurBltTotalDmg(7, 2)).toBe(202);
});

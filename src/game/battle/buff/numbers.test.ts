/*
 * Checks the numbers that rise over fighters, first as text and then as components on the map. The
 * table of cases sends a raw record through settleNumber and numberText without any display. The
 * later tests give records to a role's DamageNumberMgr, move time on and read the labels left on
 * the ground layer, to see which numbers appear, how long they stay and who may remove them.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { buff_special_type } from '#game/data/tables/buff_special_type';
import { s_buff_word } from '#game/data/tables/s_buff_word';
import { s_skill } from '#game/data/tables/s_skill';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { WndBattleLineUp } from '#game/ui/hub/overlay/WndBattleLineUp';
import { testHost } from '#platform/host/testing/TestHost';
import { AtkResult } from '../report/attacks';
import type { MapRoleBase } from '../role/MapRoleBase';
import { DamageNumberComp } from './DamageNumberComp';
import { numberText, settleNumber } from './damageNumber';
import { NumParam } from './NumParam';
import { duel } from './testing/duel';

const POISON = 100101;
const THORNS = 100102;
const BOND = 100103;

let knight: MapRoleBase;
let mage: MapRoleBase;

beforeEach(async () => {
  ({ knight, mage } = await duel());
  // The word 7 is added to 10100200, so a poison record shows the text 10100207. THORNS has no
  // word, only its mark.
  fillTable(s_buff_word.Ins, [
    { sk_id: POISON, sk_word: 7 },
    { sk_id: THORNS, sk_thorns: 1 },
  ]);
  fillTable(buff_special_type.Ins, [{ sk_id: BOND, sk_share: 1 }]);
  fillTable(s_skill.Ins, [{ sk_id: 1002001, sk_type: 2 }], 'sk_id');
});

function blow(more: Partial<NumParam>): NumParam {
  const { CastId = 0, ChgNum = 100, Type = 0, AtkType = AtkResult.hit, FromEvt = 0, ARate = 100, TriggerId = 0 } = more;
  const param = new NumParam().SetCastId(CastId).SetChgNum(ChgNum).SetType(Type).SetAtkType(AtkType).SetFromEvt(FromEvt);
  return param.SetARate(ARate).SetTriggerId(TriggerId).SetCombCastIds(more.CombCastIds).SetAtker(more.Atker);
}

// Strings show up as # and their id. A part of 33 percent of 100 gives 33, but a wound sets the
// rate back to 100, so its 50 percent still reads -100. A miss or a dodge loses its amount and
// leaves only the text.
it.each<[string, Partial<NumParam>, string]>([
  ['a hit', {}, '-100'],
  ['a part of one', { ARate: 33 }, '-33'],
  ['a critical hit', { AtkType: AtkResult.critical }, '#441000689-100'],
  ['a miss', { AtkType: AtkResult.miss }, '#441000690'],
  ['a dodge', { AtkType: AtkResult.avoided }, '#440000054'],
  ['a heal', { ChgNum: -40 }, '+40'],
  ['a wound', { FromEvt: 23, ARate: 50 }, '#440000055-100'],
  ['a healing wave of magic', { FromEvt: 24, ChgNum: -9 }, '#440000056+9'],
  ['a shield that comes', { FromEvt: 17, Type: 9 }, '#10100086+100'],
  ['a shield that takes a blow', { FromEvt: 5, Type: 9 }, '#10100087-100'],
  ['a buff with a word', { FromEvt: 14, TriggerId: POISON * 1000 + 3 }, '#10100207-100'],
])('says of %s what it was', (_what, change, text) => {
  const param = blow(change);
  // This must come first, as it changes the record in place: a heal of -40 becomes 40 of type
  // heal, and the trigger 100101003 becomes 100101, the key of the word table.
  settleNumber(param);
  expect(numberText(param)).toBe(text);
});

describe('the numbers over a role', () => {
  const shown = () =>
    MapLayers.Ins.GetLayer(MapLayerName.Ground_F)
      .children.filter((child) => child instanceof DamageNumberComp)
      .map((number) => number.ui.bitmapLabel3.text);

  const hit = (more: Partial<NumParam>, index = 0) => knight.DamageNumberMgr.AddComp(blow(more), index);

  it('push the older ones on, and go after their time', () => {
    hit({ CastId: 1 });
    testHost.advance(500);
    hit({ CastId: 1, ChgNum: 50 }, 1);
    testHost.advance(50);
    expect(shown()).toEqual(['-100', '-50']);
    const [older, newer] = MapLayers.Ins.GetLayer(MapLayerName.Ground_F).children.filter((child) => child instanceof DamageNumberComp);
    testHost.advance(200);
    expect(older.y).toBeLessThan(newer.y);
    // The older number is now 1250 ms old and gone, the newer one is 750 ms old and still there.
    // It has to be gone at 1550 ms.
    testHost.advance(500);
    expect(shown()).toEqual(['-50']);
    testHost.advance(800);
    expect(shown()).toEqual([]);
  });

  it('leave out what is no news', () => {
    // The first two are caught by isUnseen: a change of -1 from event 5, and a 1 whose trigger
    // 880450 lies in the unseen range. The third has an amount of 100, so it takes another rule to
    // drop it.
    for (const change of [{ FromEvt: 5, ChgNum: -1 }, { ChgNum: 1, TriggerId: 880_450_001 }, { TriggerId: 400_001_001 }]) hit(change);
    // If several roles cast together and miss, only one miss is shown.
    for (const CastId of [4, 5]) hit({ CastId, CombCastIds: [4, 5], AtkType: AtkResult.miss });
    // Damage that lasts comes again and again, and is shown one at a time.
    for (let i = 0; i < 3; i++) hit({ CastId: 6, FromEvt: 14 });
    testHost.advance(50);
    expect(shown()).toEqual(['#441000690', '-100']);
  });

  it('are told apart when a newer one goes before an older one', () => {
    // Thorns take less time to go.
    hit({ CastId: -1 }, 1);
    hit({ CastId: -1, TriggerId: THORNS * 1000 + 1 }, 1);
    testHost.advance(3000);
    mage.DamageNumberMgr.AddComp(blow({ ChgNum: 7 }), 0);
    mage.DamageNumberMgr.AddComp(blow({ ChgNum: 8 }), 0);
    // Both numbers of the knight have ended, the thorns first. If he still held one that the
    // mage's numbers now reuse, his release would take it from her.
    knight.DamageNumberMgr.OnRelease();
    expect(shown()).toEqual(['-7', '-8']);
  });

  it('go with the role', () => {
    hit({});
    knight.DamageNumberMgr.OnRelease();
    expect(shown()).toEqual([]);
  });

  it('count for the cast, and look like the skill where damage is shared', () => {
    const told = vi.spyOn(WndBattleLineUp.Ins, 'UpdateDmgNum');
    vi.spyOn(mage.SkillMgr, 'GetCastSkillID').mockReturnValue(1002001);
    hit({ CastId: 3, TriggerId: BOND * 1000 + 1, Atker: mage });
    hit({ CastId: 3, TriggerId: THORNS * 1000 + 1 });
    // Two hits of cast 3 with 100 each lead to one call with 100, neither to two calls nor to a
    // sum of 200.
    expect(told.mock.calls).toEqual([[0, 3, 100]]);
  });
});

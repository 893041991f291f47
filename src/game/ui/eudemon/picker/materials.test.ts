import { beforeEach, expect, it, vi } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_eudemon_skill_up } from '#game/data/tables/s_eudemon_skill_up';
import { s_eudemon_skillshow } from '#game/data/tables/s_eudemon_skillshow';
import { ActData_EudemonArena } from '#game/model/ActData_EudemonArena';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import type { EudemonInfo } from '../store/EudemonInfo';
import { arrives, DRAGON, FODDER, fillKinds, PASSIVE, POWER, RED_DRAGON, WOLF } from '../store/testing/kinds';
import { MaterialRule, SkillKind } from '../store/traits';
import { batchFor, CallType, materialsFor, NO_FILTERS, NO_SKILL_KIND, othersThan, WITHOUT_SKILL } from './materials';

const [MAIN, EQUAL, PLACED, BETTER, STRANGER, FOOD, IN_ARENA] = [1, 2, 3, 4, 5, 6, 7];

let main: EudemonInfo;

beforeEach(() => {
  fillKinds();
  const skillUps = [
    { sk_skill: POWER, sk_lev: 1, sk_eudemon_type: MaterialRule.sameSkill },
    { sk_skill: PASSIVE, sk_lev: 1, sk_eudemon_type: MaterialRule.sameGroup },
  ];
  fillTable(s_eudemon_skill_up.Ins, skillUps, 'sk_skill', 'sk_lev');
  fillTable(s_eudemon_skillshow.Ins, [{ sk_id: 1, sk_eudemon_id: 0, sk_skill_id: 22, sk_quality: 4 }], 'sk_id');
  main = arrives(MAIN, DRAGON, { u32Mana: 10, u8PassiveLev: 1, u32ActiveSkill: 21002 });
  arrives(EQUAL, DRAGON, { u32Mana: 10, u32ActiveSkill: 21002, bIsAwake: 1 });
  arrives(PLACED, DRAGON, { u32Mana: 90, u8PassiveLev: 3 });
  arrives(BETTER, RED_DRAGON, { u32Guard: 5, u8PassiveLev: 1, u32ActiveSkill: 21003 });
  arrives(STRANGER, WOLF, { u32Mana: 50, u8PassiveLev: 1, u32ActiveSkill: 22001 });
  arrives(FOOD, FODDER);
  arrives(IN_ARENA, DRAGON, { u32Mana: 99, u8PassiveLev: 1, u32ActiveSkill: 22008 });
  vi.spyOn(ActData_EudemonArena, 'GetEudemonID').mockReturnValue(IN_ARENA);
  vi.spyOn(ZxFormMgr.Ins, 'CheckEudemonInForm').mockImplementation((id) => id === PLACED);
});

it.each([
  ['a fusion', CallType.fuse, NO_SKILL_KIND, [], [BETTER, PLACED]],
  ['the power skill', CallType.skillUp, SkillKind.power, [], [EQUAL, BETTER, STRANGER, PLACED]],
  ['the power skill, one chosen before', CallType.skillUp, SkillKind.power, [STRANGER], [STRANGER, EQUAL, BETTER, PLACED]],
  ['the passive skill', CallType.skillUp, SkillKind.passive, [], [BETTER, PLACED]],
  ['a transfer', CallType.transfer, SkillKind.active, [], [STRANGER, BETTER]],
  ['a swallow', CallType.swallow, NO_SKILL_KIND, [], [FOOD, BETTER, PLACED, EQUAL]],
])('offers materials for %s', (_name, callType, kind, selected, expected) => {
  expect(materialsFor(main, callType, kind, selected)).toEqual(expected);
});

it.each([
  [{}, [FOOD, BETTER, STRANGER, EQUAL, PLACED]],
  [{ choosePassiveLev: WITHOUT_SKILL }, [FOOD, EQUAL]],
  [{ choosePassiveLev: 3 }, [PLACED]],
  [{ chooseActiveLev: WITHOUT_SKILL }, [FOOD, PLACED]],
  [{ chooseActiveQua: 4, chooseActiveLev: 1 }, [STRANGER]],
  [{ choosePowerLev: 2 }, []],
])('filters a batch by %o', (filters, expected) => {
  expect(batchFor(main, othersThan(main), { ...NO_FILTERS, ...filters })).toEqual(expected);
});

/*
 * Checks the bars over a fighter and over a eudemon by calling their updates and reading what
 * their parts then show. Each test gets a fresh duel and a fresh bar, and the tables hold just the
 * rows that the bars look up. Time moves only when a test moves it through `testHost`, so effects,
 * timers and counting can be stopped halfway and looked at.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_buff_icon } from '#game/data/tables/s_buff_icon';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { UIEffect } from '#game/ui/common/UIEffect';
import { testHost } from '#platform/host/testing/TestHost';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { duel, EUDEMON } from './testing/duel';
import type { ZXEudemonUIHead } from './ZXEudemonUIHead';
import { ZXRoleUIHead } from './ZXRoleUIHead';

let knight: MapRoleBase;
let eudemon: MapRoleBase;

beforeEach(async () => {
  ({ knight, eudemon } = await duel());
});

/** Returns the effects that begin to play, with their actions. */
function listen(): string[] {
  // The caller gets this same array and may empty it, but must not replace it, because the spy
  // goes on writing to it. The spy plays nothing and never calls back, so a beginning is not
  // followed by its loop.
  const played: string[] = [];
  vi.spyOn(UIEffect, 'AddEffectFront').mockImplementation((_control, { Eft, Action }) => {
    played.push(`${Eft} ${Action}`);
    return undefined;
  });
  return played;
}

describe('the bar over a fighter', () => {
  let bar: ZXRoleUIHead;
  beforeEach(() => {
    // Eleven buffs, 100101 to 100111. The first has no icon, which leaves ten pictures for nine
    // places.
    fillTable(
      s_buff_icon.Ins,
      Array.from({ length: 11 }, (_, i) => ({ sk_id: 100101 + i, sk_icon: i ? `buff_${i}` : '' })),
    );
    bar = new ZXRoleUIHead();
    bar.Create(knight, 3);
    testHost.frame();
  });

  // Reads each visible place as picture, rounds and count, such as `buff_1 2×1`.
  const icons = () =>
    bar.ui.buff
      .entries()
      .flatMap(([n, image]) => (image.visible ? [`${image.source} ${bar.ui.round[n].text}×${bar.ui.count[n].text}`] : []));

  it('shows the buffs that have icons, the first nine, until their rounds are over', () => {
    // The first two buffs last 2 rounds, the others 3. As 100101 has no icon, `buff_1` is the only
    // one shown with 2, and `buff_10` does not fit.
    for (let i = 0; i < 11; i++) bar.OnBuffAdded(100101 + i, i < 2 ? 2 : 3);
    expect(icons()).toEqual(['2', '3', '3', '3', '3', '3', '3', '3', '3'].map((rounds, i) => `buff_${i + 1} ${rounds}×1`));
    for (let i = 3; i < 11; i++) bar.OnBuffDeled(100101 + i);
    bar.OnBuffCount(100102, 4, 99);
    bar.OnBuffRoundDec();
    // A buff of 99 rounds lasts for the whole battle.
    expect(icons()).toEqual(['buff_1 #10000121×4', 'buff_2 2×1']);
    // `buff_2` has 2 rounds left and goes with the second of these calls. So does 100101, which
    // has no icon but would keep the group visible.
    bar.OnBuffRoundDec();
    bar.OnBuffRoundDec();
    expect(icons()).toEqual(['buff_1 #10000121×4']);
    bar.OnBuffCount(100102, 0);
    expect([icons(), bar.ui.buffG?.visible]).toEqual([[], false]);
  });

  it('fills with HP and rage, and glows from four points on', () => {
    const played = listen();
    const { AttrMgr: attributes } = knight;
    attributes.SetAttr(RoleAttr.hp, 250);
    bar.UpdateHP();
    // Sets the points, updates the bar and returns the visible places, the lit ones and the
    // different effects that have begun. All six parts play the same effect, so the set reduces
    // them to one entry.
    const rage = (points: number, maximum = 4) => {
      played.length = 0;
      attributes.SetAttr(RoleAttr.maxRagePoint, maximum);
      attributes.SetAttr(RoleAttr.ragePoint, points);
      bar.UpdateRagePoint();
      const lit = [...bar.ui.ragePoint].filter(({ source }) => source === 'ywbg733_2_png').length;
      return [bar.ui.gRages.entries().filter(([, slot]) => slot.visible).length, lit, [...new Set(played)]];
    };
    // The order of the calls matters: the first 4 after a 3 plays the beginning, and the second 4
    // finds the role already glowing and plays the loop.
    expect([bar.ui.prgHp?.value, rage(3), rage(4), rage(4)]).toEqual([25, [4, 3, []], [4, 4, ['sqbd ani1']], [4, 4, ['sqbd ani2']]]);
    rage(0, 0);
    expect(bar.ui.gRage.visible).toBe(false);
  });

  it('forgets everything with its role, and does not slide from his HP to those of the next one', () => {
    const { prgHp } = bar.ui;
    if (!prgHp) throw new Error('it has no HP bar');
    // With a duration the bar would slide to a new value, so the check after `Create` shows that
    // the slide has been cut short.
    prgHp.slideDuration = 600;
    eudemon.AttrMgr.SetAttr(RoleAttr.maxHp, 100);
    eudemon.AttrMgr.SetAttr(RoleAttr.hp, 40);
    bar.OnBuffAdded(100102, 3);
    bar.Release();
    expect(bar.parent).toBeUndefined();
    bar.Create(eudemon, 3);
    expect([icons(), prgHp.value, prgHp.isSliding]).toEqual([[], 40, false]);
    eudemon.AttrMgr.SetAttr(RoleAttr.hp, 20);
    bar.UpdateHP();
    expect(prgHp.isSliding).toBe(true);
  });
});

describe('the bar over a eudemon', () => {
  let bar: ZXEudemonUIHead;
  beforeEach(() => {
    fillTable(s_eudemon.Ins, [{ sk_id: EUDEMON }]);
    fillTable(s_item_type.Ins, [{ sk_id: EUDEMON, sk_name: 'Owl', sk_quantity: 4 }]);
    // The role makes this bar itself, unlike the fighter's bar above.
    eudemon.ShowUIInfo(3);
    if (!eudemon.EudemonUI) throw new Error('it has no bar');
    bar = eudemon.EudemonUI;
    testHost.frame();
    eudemon.AttrMgr.SetAttr(RoleAttr.maxSkillPoint, 5);
    bar.OnUpdateUI();
  });

  const points = () => [...bar.ui.sp].filter((slot: UIComponent) => slot.visible).length;

  it('shows each loss of points after its effect, and in the end what is left', () => {
    bar.SetSkillPoint(5, true);
    expect([points(), bar.ui.szName.text]).toEqual([5, 'Owl']);
    // Starts the effect and its timer of 1000 ms. The change to 2 comes after 300 ms and replaces
    // the waiting value without starting the timer again, so after 1100 ms the bar goes from 5
    // straight to 2.
    bar.SetSkillPoint(4, false);
    testHost.advance(300);
    bar.SetSkillPoint(2, false);
    expect(points()).toBe(5);
    testHost.advance(800);
    expect(points()).toBe(2);
  });

  it('counts its power up when a ball arrives', () => {
    const ms = ZX_GLOBAL.EUDEMON_POWER_SHOW_TOTAL;
    bar.SetPower(0, true);
    // A power of 0 is shown as 1.
    expect(bar.ui.power.text).toBe('1');
    for (const power of [100, 200, 300]) bar.SetPower(power);
    bar.AddPower();
    testHost.advance(ms / 2);
    // The exact value depends on the length of a step, so the test only asks for something between
    // the two ends.
    const half = Number(bar.ui.power.text);
    expect([half > 1, half < 100]).toEqual([true, true]);
    testHost.advance(ms);
    expect(bar.ui.power.text).toBe('100');
    // Its skill is over before the other balls have come.
    bar.AddPower();
    // The second ball has begun to count towards 200. The end of the skill skips the rest and
    // takes the last value that waits, 300.
    bar.OnShowEnd();
    expect(bar.ui.power.text).toBe('300');
  });
});

import { beforeEach, describe, expect, it, vi } from 'vitest';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_formation_limit } from '#game/data/tables/s_formation_limit';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { parseActivityMapInfo } from '#wire/MsgVD';
import { WndFormSkillComb } from '../combinations/WndFormSkillComb';
import { cardCandidates } from '../lineUp/candidates';
import { type CardHealth, registerCardSource } from '../lineUp/modes';
import { COMBINATION, giveTeam, hasSaved, TWIN, taken, typeOf } from '../testing/team';
import { lineUpTabsOf } from './editorTabs';
import { enemyOf } from './fights';
import { WndForm } from './WndForm';

const { main, defence, elementTower1, elementTower2, contest1, contest2, contest3, serverPk } = FormType;

let link: TestLink;
let player: TestPlayer;
let editor: WndForm;
let announced: number[];

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  giveTeam();
  startScene();
  useTestSkins();
  enterWindow(WND.WndForm, 'WndForm');
  editor = WndForm.Ins;
  announced = [];
  vi.spyOn(WndFormSkillComb.Ins, 'Open').mockImplementation((skill) => void announced.push(skill));
});

function open(form: number, isEudemon = false): void {
  editor.Open(form, -1, isEudemon);
  testHost.frame();
}

const tapInList = (...ids: number[]) => {
  for (const id of ids) editor.OnSetCard(id);
};
const heroes = (field = 0) => taken(editor.fields[field].posObj);

describe('heroes', () => {
  it('take the positions that their profession likes, one of a type, while there is room', () => {
    open(main);
    tapInList(1, TWIN, 2, 4, 5, 6, 7);
    expect([heroes(), player.tips]).toEqual([{ 5: 1, 4: 2, 6: 4, 2: 5, 8: 6 }, ['#320000003', '#320000004']]);
    expect([editor.CheckShowComb(3), editor.CheckShowComb(2), editor.CheckShowComb(7)]).toEqual([true, false, false]);
    tapInList(1, 3);
    expect([heroes()[5], announced, link.taken()]).toEqual([3, [COMBINATION], []]);
  });

  it('are placed automatically by power, and a combination is announced only when it is new', () => {
    open(main);
    editor.OnBtnAutoSet();
    editor.OnBtnAutoSet();
    expect([heroes(), announced]).toEqual([{ 5: 1, 4: 2, 6: 3, 2: 4, 8: 5 }, [COMBINATION]]);
  });

  it.each<[what: string, meanwhile: () => void, shown: number]>([
    ['the player has waited', () => {}, 1],
    ['he has taken a hero out and put him back', () => tapInList(3, 3), 1],
    ['he has taken a hero out', () => tapInList(3), 0],
    ['he has left the editor', () => void UIMgr.Ins.CloseWindow(WND.WndForm), 0],
  ])('announce a combination that still stands when the window comes late: %s', (_what, meanwhile, shown) => {
    const { Ins: announcement } = WndFormSkillComb;
    vi.mocked(announcement.Open).mockRestore();
    enterWindow(WND.WndFormSkillComb, 'WndFormSkillComb');
    useTestSkins({ FormSkillCombSkin: '' });
    open(main);
    tapInList(2, 3);
    testHost.frame();
    meanwhile();
    useTestSkins();
    const show = vi.spyOn(announcement, 'PlayUITween');
    testHost.advance(5000, 500);
    announcement.ui.card[2].emit(Events.COMPLETE);
    expect(show.mock.calls.filter(([tween]) => tween === announcement.ui.card[2])).toHaveLength(shown);
  });

  it('of a camp that the kind excludes are not loaded and not placed, also in the overview', () => {
    fillTable(
      s_formation_limit.Ins,
      [elementTower1, contest1].map((sk_id) => ({ sk_id, sk_camp: [1] })),
    );
    hasSaved(elementTower1, { 2: 1, 4: 2 });
    open(elementTower1);
    tapInList(4);
    expect([heroes(), player.tips, editor.ui.btnCamp[2]?.enabled]).toEqual([{ 2: 1 }, ['#10000340'], false]);
    open(contest1);
    tapInList(2, 1, TWIN);
    expect([heroes(0), heroes(1), player.tips.slice(1)]).toEqual([{ 5: 1 }, { 5: 2 }, ['#320000003']]);
  });

  it('of a mode of their own must be alive and at hand, and are listed last otherwise', () => {
    const KIND = 99;
    const health: Record<number, CardHealth> = { 1: { hp: 0, maxHp: 9 }, 2: { hp: 9, maxHp: 9, isPosted: true }, 3: { hp: 1, maxHp: 9 } };
    const cards = [1, 2, 3].map((idCard) => ({ idCard, idCardType: typeOf(idCard), u32Star: 9 - idCard, u8Lev: 1, nBattlePower: 1 }));
    registerCardSource(KIND, { cards: () => cards, find: (id) => cards[id - 1], health: (id) => health[id], unfitLast: true });
    hasSaved(KIND, { 2: 1, 4: 2, 5: 3 });
    open(KIND);
    tapInList(1, 2);
    expect([heroes(), player.tips]).toEqual([{ 5: 3 }, ['#420000216', '#320000615']]);
    expect(cardCandidates(KIND).map(({ idCard }) => idCard)).toEqual([3, 1, 2]);
  });
});

describe('one field', () => {
  it('refuses who is saved in another, and leads back to the overview without its edits', () => {
    hasSaved(contest3, { 2: 1 });
    open(contest1);
    editor.OnBtnContestEdit(1);
    tapInList(TWIN, 2);
    expect([editor.mForm, heroes(), player.tips, editor.CheckInTmpForm(1)]).toEqual([contest2, { 5: 2 }, ['#320000240 3'], true]);
    editor.OnBtnAutoSet();
    expect([0, 1, 2].map(heroes)).toEqual([{}, {}, { 2: 1 }]);
  });

  it('fills its slots with eudemons that stand nowhere else, each once, and saves that once', () => {
    hasSaved(contest1, { 2: 1 }, { 3: 22 });
    hasSaved(contest2, { 2: 2 }, { 1: 21, 2: 24 });
    open(contest1);
    editor.OnBtnContestEdit(0);
    editor.mIsEudemon = true;
    editor.OnUpdateUI();
    editor.OnBtnAutoEudemon();
    editor.OnBtnAutoEudemon();
    expect(link.taken()).toMatchObject([['Msgh5new.CreateFormSet', { eForm: contest1, posEudemon: [22, 23, 0, 0, 0] }]]);
  });
});

it('saves automatically placed eudemons with the saved heroes if all were taken out', () => {
  hasSaved(main, { 5: 1 });
  open(main);
  tapInList(1);
  editor.OnBtnEudemon(true);
  editor.OnBtnAutoEudemon();
  expect(link.taken()).toMatchObject([['Msgh5new.CreateFormSet', { posObj: [0, 0, 0, 0, 1, 0, 0, 0, 0], posEudemon: [21, 22, 23, 0, 0] }]]);
  expect(heroes()).toEqual({});
});

it('places eudemons in the open slots, and exchanges two', () => {
  open(main, true);
  tapInList(21, 22, 23, 24, 22);
  editor.OnSetEudemon(23, 1);
  expect([taken(editor.mFData.posEudemon), player.tips]).toEqual([{ 1: 23, 3: 21 }, ['#410000511']]);
});

it('has no red dot for free slots where eudemons cannot be changed', () => {
  const KIND = 98;
  const dots = [false, true].map((isLocked) => {
    registerCardSource(KIND, { cards: () => [], find: () => undefined, health: () => undefined, eudemonsLocked: () => isLocked });
    hasSaved(KIND, { 2: 1 });
    open(KIND);
    return editor.ui.flagForm.visible;
  });
  expect(dots).toEqual([true, false]);
});

it('tells of a saved formation when the server has it, and of one that it has refused', () => {
  hasSaved(defence, { 2: 1 });
  open(defence);
  tapInList(1);
  tapObject(editor.ui.btnSave);
  tapInList(2);
  tapObject(editor.ui.btnSave);
  hasSaved(defence, { 2: 1 });
  tapObject(editor.ui.btnSave);
  hasSaved(defence, { 5: 2 });
  expect([player.tips, link.taken().length]).toEqual([['#440000172', '#320009002', '#320009001'], 2]);
});

it.each([
  [main, -1, false, 3],
  [main, MapType.talentPlunder, false, 0],
  [main, MapType.mainLine, true, 0],
  [defence, -1, false, 0],
  [serverPk, -1, false, 0],
  [contest1, -1, false, 0],
])('kind %i on map type %i, for a fight %s, has %i tabs', (form, mapType, forFight, tabs) => {
  expect(lineUpTabsOf(form, mapType, forFight)).toHaveLength(tabs);
});

describe('the enemy', () => {
  const TOWER = MapType.elementTower2;
  beforeEach(() => {
    const maps = [100001, 9300001, 9300002].map((sk_id) => ({ sk_id, sk_activity_type: sk_id > 9e6 ? TOWER : MapType.mainLine }));
    fillTable(s_sgmap.Ins, maps, 'sk_id');
  });

  it('is the next map, or the first one while none is passed', () => {
    const ids = () => [enemyOf(MapType.mainLine)?.id, enemyOf(TOWER)?.id];
    expect(ids()).toEqual([100001, undefined]);
    receive(parseActivityMapInfo, [{ AType: TOWER }]);
    expect(ids()).toEqual([100001, 9300001]);
    receive(parseActivityMapInfo, [{ AType: TOWER, nCurMap: 9300001 }]);
    ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.highestMap, 100057);
    expect(ids()).toEqual([100058, 9300002]);
  });

  it('is asked for on sliding to him, and nobody is placed meanwhile', () => {
    receive(parseActivityMapInfo, [{ AType: TOWER }]);
    editor.OpenForFight(TOWER, defence);
    testHost.frame();
    tapObject(editor.ui.btnEnemy);
    tapInList(1);
    expect([editor.mForm, heroes(), player.tips]).toEqual([elementTower2, {}, ['#10000177']]);
    expect(link.taken()).toMatchObject([['MsgT7VQ2.CreateUserDetailInfoReq', { id: 9300001, formType: 0, queryType: 2 }]]);
  });

  it('is the one who will be fought, also if maps were won since the editor opened', () => {
    const climbed = (nCurMap: number) => receive(parseActivityMapInfo, [{ AType: TOWER, nCurMap }]);
    const askedAfter = (mapType: number, win: () => void) => {
      editor.OpenForFight(mapType);
      testHost.frame();
      win();
      tapObject(editor.ui.btnEnemy);
      return link.taken();
    };
    climbed(0);
    expect(askedAfter(TOWER, () => climbed(9300001))).toMatchObject([[expect.anything(), { id: 9300001 }]]);
    // Battles of the main line go on behind the editor.
    const beat = () => ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.highestMap, 100057);
    expect(askedAfter(MapType.mainLine, beat)).toMatchObject([[expect.anything(), { id: 100058 }]]);
  });

  it('of the cross-server arena is shown without a request, and fought with the saved line-up', () => {
    hasSaved(main, { 2: 1 });
    editor.OpenPKCS({ id: 1000007, power: 4321, medalLev: 0, arrCard: [{ pos: 3, card_type: typeOf(1), card_star: 5, card_lev: 9 }] });
    testHost.frame();
    const { ui } = editor;
    tapObject(ui.btnEnemy);
    expect([ui.enemyPower.text, ui.g_pos_enemy_[3].visible, ui.g_pos_enemy_[2].visible]).toEqual(['4321', true, false]);
    tapObject(ui.btnChallenge);
    expect(link.taken().map(([request]) => request)).toEqual(['MsgCommon.CreateCSBattle']);
  });
});

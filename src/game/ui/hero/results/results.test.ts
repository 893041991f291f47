import { beforeEach, expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_card } from '#game/data/tables/s_card';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_card_rank } from '#game/data/tables/s_card_rank';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_skill } from '#game/data/tables/s_skill';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { tapObject } from '#platform/input/TouchInput';
import { OnCardUpLevRet } from '#wire/Msgh5new';
import { HeroInfo } from '../list/HeroInfo';
import { WndSkillUp_Conf } from './WndSkillUp_Conf';
import { WndSkillUpUnlock } from './WndSkillUpUnlock';

const ADA = 101001;
const STRIKE_1 = 1001001;
const STRIKE_2 = 1001002;
const EMBER = 880001001;

beforeEach(() => {
  fillTable(s_card.Ins, [{ sk_id: ADA, sk_star: 3 }], 'sk_id');
  fillTable(s_card_lev.Ins, [{ sk_id: 1, sk_rank: 1 }], 'sk_id');
  fillTable(s_card_star.Ins, [{ sk_card_type: ADA, sk_star: 3 }], 'sk_card_type', 'sk_star');
  fillTable(s_card_rank.Ins, [{ sk_card_type: ADA, sk_rank: 1 }], 'sk_card_type', 'sk_rank');
  const skills = [STRIKE_1, STRIKE_2, EMBER].map((sk_id) => ({ sk_id, sk_name: `skill ${sk_id}`, sk_desc: '' }));
  fillTable(s_skill.Ins, skills, 'sk_id');
  WndSkillUp_Conf.Ins.Open(STRIKE_1, STRIKE_2, HeroInfo.preview(ADA, 3));
});

it('asks for a breakthrough once until it is answered, and again after a refusal', () => {
  const [link, player] = [TestLink.open(), new TestPlayer()];
  const { ui } = openTestWindow(WndSkillUp_Conf);
  tapObject(ui.BtnOK1);
  tapObject(ui.BtnOK1);
  expect(link.taken()).toHaveLength(1);
  receive(OnCardUpLevRet, { ok: 0 });
  tapObject(ui.BtnOK1);
  expect([link.taken().length, player.tips]).toEqual([1, ['#510000538']]);
});

it("shows a eudemon's first skill as new, without the skill of the hero who was raised last", () => {
  WndSkillUpUnlock.Ins.SetSkill(0, EMBER);
  const { ui } = openTestWindow(WndSkillUpUnlock);
  expect([ui.g_skillLeft.visible, ui.skill_name2.text, ui.img_title.source]).toEqual([false, `skill ${EMBER}`, 'ywwd089_2_png']);
});

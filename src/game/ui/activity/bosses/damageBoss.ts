/*
 * Draws the boss's figure, skills and formation and the three leaders of a ranking.
 * damageBossParts names the controls that the drawing functions need, and these get the ui bound
 * to them with each call; nothing is kept between calls.
 */
import { strGet } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_card_skill } from '#game/data/tables/s_card_skill';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { openSkillTip } from '#game/ui/common/openTips';
import { bossFigureParts, bossSkillParts, showBossFigure, showBossSkills } from '#game/ui/guild/boss/bossPanel';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';

const NOBODY = 10000375;
const FIRST_RANK = 1;

export const damageBossParts = {
  ...bossFigureParts,
  ...bossSkillParts,
  boss_name: Label,
  formationStyle: Button,
  top_name: each(Label, 1, 3),
  top_num: each(Label, 1, 3),
  btnFight: Button,
};

type BossUi = Ui<typeof damageBossParts>;

/** The boss's formation is shown only if there is data for its style. */
export function showDamageBoss(ui: BossUi, { sk_lookface, sk_nickname }: s_sgmap_item, style: number | undefined): void {
  // Only undefined skips the lookup; style 0 is still looked up.
  const formation = style === undefined ? undefined : ZX_GLOBAL.GET_FORM_STYLE_DATA(style);
  ui.boss_name.text = sk_nickname;
  showBossFigure(ui, sk_lookface);
  showBossSkills(ui, sk_lookface);
  visible(ui.formationStyle, !!formation);
  ui.formationStyle.label = formation?.name ?? '';
  ui.formationStyle.icon = formation?.img ?? '';
}

/** Opens the tip of the skill that a slot shows. */
export function openBossSkill(stage: s_sgmap_item | undefined, slot: number): void {
  // Slots count from 0, as they index arrSkill. Without a stage or a row for its card, skill is
  // undefined, and openSkillTip is still called with it.
  const skill = stage && s_card_skill.Ins.Query(stage.sk_lookface, FIRST_RANK)?.arrSkill[slot];
  openSkillTip(skill);
}

export function showLeaders(ui: BossUi, topType: number, nameOf: (leader: ToptenzUserInfo) => string): void {
  // The key is both the label's number and the place asked for, from 1 to 3. With a single ranked
  // player, places 2 and 3 show the NOBODY text and an empty number.
  for (const [place, label] of ui.top_name.entries()) {
    const leader = ZXToptenzMgr.Ins.GetTUInfo(topType, place);
    label.text = leader ? nameOf(leader) : strGet(NOBODY);
    ui.top_num[place].text = leader ? NumValFormate(leader.val) : '';
  }
}

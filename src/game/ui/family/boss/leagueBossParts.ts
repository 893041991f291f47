/*
 * Declares the skin parts that the boss window draws on, joining the shared figure, health and
 * skill parts with its own. The numbered heads, points and markers run in step with the list of
 * bosses, so one index addresses the same boss in all three.
 */
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { each, rows } from '#core/ui/parts';
import { ItemTbl } from '#game/ui/common/items/ItemTbl';
import { bossFigureParts, bossHpParts, bossSkillParts } from '#game/ui/guild/boss/bossPanel';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

/**
 * An index, not a count: both ends are included, so 0 to 5 gives six parts. The window also hides
 * its right arrow at this index.
 */
export const LAST_BOSS = 5;

export const leagueBossParts = {
  ...bossFigureParts,
  ...bossHpParts,
  ...bossSkillParts,
  nick_name: Label,
  boss_name: Label,
  boss_head: Image,
  g_skills: UIComponent,
  bossHead: each(Image, 0, LAST_BOSS),
  bossPoint: each(Label, 0, LAST_BOSS),
  bossChoice: each(UIComponent, 0, LAST_BOSS),
  prg_bar: ZXProgressBar,
  point_lbl: Label,
  g_open: UIComponent,
  g_point: UIComponent,
  open_boss: UIComponent,
  open_num: Label,
  hurt_list: rows(ItemTbl),
  kill_list: rows(ItemTbl),
  top_name: each(Label, 0, 2),
  top_num: each(Label, 0, 2),
  lbl_time: Label,
  end_timer: Label,
  g_time: UIComponent,
  left_time: Label,
  img_kill: UIComponent,
  btnChallenge: Button,
  btnAdd: Button,
  btnChgLeft: Button,
  btnChgRight: Button,
  btnDtl: Button,
  btnHonor: Button,
  btnRule: Button,
};

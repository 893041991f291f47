/*
 * Draws one place of the ladder as a list row. OnDataChg first has one of three functions turn the
 * row's data into a Sight, for the player, a guard or a rung, and then fills the parts from it, so
 * those functions hold what differs between the kinds and the painting is shared. A field that a
 * Sight leaves out hides, empties or resets its part. The effects are started separately, on parts
 * of the row as it stands.
 */
import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_league_job, type s_league_job_item } from '#game/data/tables/s_league_job';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZXMapMonsterMgr } from '#game/map/run/ZXMapMonsterMgr';
import type { ICardMP } from '#game/model/ICardMP';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { SetArtifactBall } from '#game/ui/common/main/cards';
import { heroOnShow } from '#game/ui/common/main/players';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { showRungTitle } from '../league/leagueMedal';
import { campPictureOf, heldRung, holderOf, lastGuardBeaten, ownPosition, type RungEntry } from './ladderRules';

const BEAT_EARLIER_GUARD = 320000149;
const REACH_FIRST = 320000150;
/** The number of the plainest ground. Each chapter has a grander one, with the next lower number. */
const PLAIN_GROUND = 6;

const parts = {
  g_all: Group,
  img_bg: Image,
  role: UIMapRole,
  img_me: UIComponent,
  img_dead: UIComponent,
  g_none: UIComponent,
  g_title: Group,
  img_title: Image,
  title_name: BitmapLabel,
  g_desc: Group,
  need_desc: Label,
  g_info: Group,
  g_name: Group,
  card_camp: Image,
  map_name: Label,
  power: Label,
};

/** What a place of the ladder shows. */
interface Sight {
  /** The rung whose title he bears, or else the chapter that he stands in. */
  readonly job?: s_league_job_item;
  /**
   * Read for the ground only when there is no job, because the job's own picture number goes
   * first.
   */
  readonly chapter?: number;
  readonly person?: { readonly name: string; readonly power: number };
  readonly figure?: ICardMP;
  readonly weapon?: readonly [type: number, star: number];
  readonly isBeaten?: boolean;
  /**
   * Why the place can't be challenged yet. Without it the whole description group is hidden.
   */
  readonly obstacle?: string;
}

function sightOfPlayer(): Sight {
  const card = heroOnShow();
  return {
    job: heldRung() ? s_league_job.Ins.Query(heldRung()) : undefined,
    chapter: s_sgmap.Ins.Query(lastGuardBeaten())?.sk_chapter,
    person: { name: ZXComAttrMgr.Ins.Query(Attr.roleName, ''), power: ZXComAttrMgr.Ins.Query(Attr.battlePower, 0) },
    figure: card,
    weapon: card && [card.u32GodWeaponType, card.u16GodWeaponStar],
  };
}

function sightOfGuard(map: s_sgmap_item): Sight {
  // Guards count as beaten by comparing map ids, which therefore must rise along the ladder. If
  // the last one beaten is 12, the guards of 11 and 12 are beaten and the guard of 13 is not.
  const isBeaten = lastGuardBeaten() >= map.sk_id;
  return {
    chapter: map.sk_chapter,
    person: { name: map.sk_nickname, power: ZXMapMonsterMgr.Ins.QuertPower(map.sk_id) },
    figure: isBeaten ? undefined : { idCardType: map.sk_lookface, nSkinId: 0 },
    isBeaten,
    obstacle: lastGuardBeaten() < map.sk_need_pass_map ? strGet(BEAT_EARLIER_GUARD) : undefined,
  };
}

function sightOfRung(job: s_league_job_item): Sight {
  const holder = holderOf(job.sk_id);
  // Rungs are numbered from the top, so the one below has the next higher id. For rung 4 that is
  // 5: a player at 6 is told to reach 5 first, while a player at 5 sees no obstacle.
  const below = job.sk_id + 1;
  return {
    job,
    person: holder && { name: holder.name, power: holder.battlePower },
    figure: holder,
    weapon: holder && [holder.u32FacadeCardGodWeapon, holder.u8FacadeCardGodWeaponStar],
    obstacle: ownPosition() > below ? strFormat(REACH_FIRST, s_league_job.Ins.QueryName(below)) : undefined,
  };
}

/** One place of the ladder: the player, a guard, or a rung with its holder. */
export class WndFamilyKingMain_tbl extends BaseItemRenderer<typeof parts, RungEntry> {
  OnDataChg(): void {
    const { ui } = this;
    const { isMe, SGMAP, SJOB } = this.data;
    // The player's own row is tested first, so it wins even if the data also carries a map or a
    // rung.
    const sight = isMe ? sightOfPlayer() : SGMAP ? sightOfGuard(SGMAP) : SJOB && sightOfRung(SJOB);
    visible(ui.g_all, !!sight);
    if (!sight) return;
    // No default for person, since its absence is what switches from the information to the empty
    // place.
    const { job, chapter = 0, person, figure, weapon = [0, 0], isBeaten = false, obstacle = '' } = sight;
    // With a job its sk_pos picks the picture, even if that is 0. Otherwise chapter 2 gives 6 - 2,
    // so ywbg420_4_png, and no chapter gives ywbg420_6_png.
    ui.img_bg.source = `ywbg420_${job?.sk_pos ?? PLAIN_GROUND - chapter}_png`;
    visible(ui.g_title, !!job);
    if (job) showRungTitle(job.sk_id, ui.img_title, ui.title_name);
    visible(ui.img_me, isMe);
    visible(ui.img_dead, isBeaten);
    visible(ui.g_none, !person);
    visible(ui.g_info, !!person);
    ui.map_name.text = person?.name ?? '';
    ui.power.text = NumValFormate(person?.power ?? 0);
    visible(ui.g_desc, !!obstacle);
    ui.need_desc.text = obstacle;
    SetArtifactBall(this, weapon[0], weapon[1]);
    ui.card_camp.source = figure?.idCardType ? campPictureOf(figure.idCardType) : undefined;
    // The model has to be removed explicitly when there is no figure, or the one from the row's
    // former data would stay.
    if (figure?.idCardType) UIEffect.SetModel(ui.role, tmpMdParams.get().SetCardMP(figure));
    else UIEffect.DelModel(ui.role);
  }

  /** Plays the effect with which the player leaves a place, or arrives on it. */
  flash(): void {
    playOnce(this.ui.role, 'ui_pmth');
  }

  celebrate(done: () => void): void {
    playOnce(this.ui.g_name, 'ui_wzsl03', { onEnd: done });
  }

  /**
   * Acts on g_name, the same group that celebrate plays on, so the two must keep naming the same
   * part.
   */
  stopCelebrating(): void {
    UIEffect.DelSeqAni(this.ui.g_name);
  }
}

registerView('WndFamilyKingMain_tbl', WndFamilyKingMain_tbl, parts, 'family_KingMain_tblSkin');

import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { ActionTag } from '#game/battle/role/roleConst';
import { s_card } from '#game/data/tables/s_card';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { SGMapMonsterInfo } from '#game/map/run/ZXMapMonsterMgr';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

export interface Monster {
  readonly type: number;
  readonly star: number;
  readonly lev: number;
}

/** The monsters on the five places of a floor. */
export const monstersOfRecord = ({ arrMonsterType, arrMonsterLev, arrMonsterStar }: SGMapMonsterInfo): Monster[] =>
  arrMonsterType.map((type, n) => ({ type, lev: arrMonsterLev[n], star: arrMonsterStar[n] }));

const parts = { mapRole: UIMapRole, g_info: Group, lev: Label, camp: Image };

/** One of the five places for the monsters of a floor. */
export class FloorMonster extends ComponentEx<typeof parts> {
  /** Without a monster the place is empty. `withInfo`: whether its level and camp are shown too. */
  Show(monster: Monster | undefined, withInfo = false): void {
    const { mapRole, g_info, lev, camp } = this.ui;
    const card = monster?.lev ? s_card.Ins.Query(monster.type) : undefined;
    this.visible = !!card;
    if (!monster || !card) {
      UIEffect.DelModel(mapRole);
      return;
    }
    const model = tmpMdParams.get().CardType(monster.type).Star(monster.star).Act(ActionTag.stand);
    model.StarEffectOX(ZX_GLOBAL.TRIAL_TOWER_MONSTER_STAR_EFFECT_OX).StarEffectOY(ZX_GLOBAL.TRIAL_TOWER_MONSTER_STAR_EFFECT_OY);
    model.StarEffectExtraScaleX(ZX_GLOBAL.TRIAL_TOWER_MONSTER_STAR_EFFECT_EXTRA_SCALE_X);
    model.StarEffectExtraScaleY(ZX_GLOBAL.TRIAL_TOWER_MONSTER_STAR_EFFECT_EXTRA_SCALE_Y);
    UIEffect.SetModel(mapRole, model);
    g_info.visible = withInfo;
    lev.text = `Lv.${monster.lev}`;
    camp.source = s_card.GetCampIcon(card);
  }
}

registerView('FloorMonster', FloorMonster, parts, 'FloorMonsterSkin');

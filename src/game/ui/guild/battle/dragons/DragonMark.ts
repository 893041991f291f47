import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_card } from '#game/data/tables/s_card';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { EvilDragonInfo } from '../battleRecords';
import { revivalText, showDragonHp } from './dragonRules';

const parts = {
  role: UIComponent,
  g_name: Group,
  camp: Image,
  Name: Label,
  g_hp: Group,
  barHp: ZXProgressBar,
  labHp: Label,
  g_time: Group,
  time: Label,
};

/** A dragon's lair on the map of the battle. */
export class DragonMark extends ComponentEx<typeof parts> {
  show(dragon: EvilDragonInfo): void {
    const { ui } = this;
    const map = s_sgmap.Ins.Query(dragon.nCurMap);
    if (!map) return;
    const isAlive = dragon.nCurHp > 0;
    for (const part of [ui.g_name, ui.g_hp]) visible(part, isAlive);
    ui.camp.source = s_card.GetCampIcon(s_card.Ins.Query(map.sk_lookface));
    ui.Name.text = map.sk_nickname;
    showDragonHp(ui.barHp, ui.labHp, dragon);
    if (isAlive) UIEffect.SetModel(ui.role, tmpMdParams.get().CardType(map.sk_lookface));
    else UIEffect.DelModel(ui.role);
    this.countDown(dragon);
  }

  countDown(dragon: EvilDragonInfo): void {
    this.ui.time.text = revivalText(dragon);
    visible(this.ui.g_time, !!revivalText(dragon));
  }
}

registerView('DragonMark', DragonMark, parts, 'GuildBattle_main_compDragonSkin');

import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_skill } from '#game/data/tables/s_skill';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { bothSides, SIDES, sideOf } from '../../guessing/matchSides';
import { showServer } from '../drawing';
import { type ServerBattleGroupRecord, serversOf } from '../records';

const WON = 'ywwd511_2_png';
const LOST = 'ywwd511_1_png';

const sideParts = { icon: Image, name: Label, myself: UIComponent, result: Image };
const parts = { ...bothSides(sideParts), g_skill: UIComponent, skill_desc: Label };

/** The two servers of a group, and which one has won. */
export class PairingCell extends ComponentEx<typeof parts> {
  /** Shows a group. Without a group the cell is hidden. */
  Show(group: ServerBattleGroupRecord | undefined, withSkill = false): void {
    visible(this, !!group);
    if (!group) return;
    const { ui } = this;
    for (const [n, idSvr] of serversOf(group).entries()) {
      const { icon, name, myself, result } = sideOf(ui, SIDES[n], sideParts);
      const outcome = idSvr === group.idWinSvr ? WON : LOST;
      showServer(idSvr, icon, name, myself);
      result.source = group.idWinSvr ? outcome : '';
    }
    visible(ui.g_skill, withSkill);
    ui.skill_desc.text = s_skill.Ins.Query(group.idSkill)?.sk_real_desc ?? '';
  }
}

registerView('PairingCell', PairingCell, parts, 'ServerBattle_Schedule_compSkin');

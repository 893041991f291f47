/*
 * Sums up how the player's server stands: positions held, eudemon points among them, members and
 * cards. The figures are computed from ServerBattleMgr at each drawing and drawn again when groups
 * or positions arrive. The buttons lead on to the windows for resurrection, buffs and the ranking.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_server_battle_pos } from '#game/data/tables/s_server_battle_pos';
import { s_skill } from '#game/data/tables/s_skill';
import { openSkillTip } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { EUDEMON_POINT } from '../positions';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { WndServerBattleRanking } from '../standings/WndServerBattleRanking';
import { WndServerBattleBuff } from '../team/WndServerBattleBuff';
import { WndServerBattleResurrection } from '../team/WndServerBattleResurrection';

const POINTS = 420000535;
const MEMBERS = 420000536;
const EUDEMON_POINTS = 420000537;
const CARDS = 420000538;

const parts = {
  skill: Image,
  point_num: Label,
  eudemon_point: Label,
  member_num: Label,
  card_num: Label,
  btnHero: Button,
  btnBuff: Button,
  btnRank: Button,
};

/** The results of the player's server in the current round. */
export class WndServerBattleCenter extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleCenter {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndServerBattleCenter);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // The group is looked up at the tap, not when the window is created, because it may not be
    // known by then.
    this.tap(ui.skill, () => openSkillTip(ServerBattleMgr.Ins.ownGroup?.idSkill));
    this.tap(ui.btnHero, () => WndServerBattleResurrection.Ins.Open());
    this.tap(ui.btnBuff, () => WndServerBattleBuff.Ins.Open());
    this.tap(ui.btnRank, () => WndServerBattleRanking.Ins.Open());
  }

  override OnInit(): void {
    this.AddObserver(Evt.serverBattleGroupsRead, this.OnUpdateUI);
    this.AddObserver(Evt.serverBattlePositionsArrived, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const model = ServerBattleMgr.Ins;
    const { nSvrID } = model.GetSelfInfo();
    // Without a group of its own the server gets 0 for both, and the window still draws.
    const { idGroup = 0, idSkill = 0 } = model.ownGroup ?? {};
    const held = model.positionsOf(idGroup, nSvrID);
    // The team is looked up by server alone, so members and cards do not depend on the group.
    const team = model.teamOf(nSvrID);
    // Adds up the members' cards: 5, 4 and 6 give 15. An empty team gives 0.
    const cards = team.reduce((sum, { nCardNum }) => sum + nCardNum, 0);
    ui.skill.source = s_skill.Ins.Query(idSkill)?.picture;
    ui.point_num.text = strFormat(POINTS, held.length);
    // These are a part of the positions counted above, not an addition: of 7 held, 2 of this type
    // show 7 and 2.
    ui.eudemon_point.text = strFormat(
      EUDEMON_POINTS,
      held.filter((pos) => s_server_battle_pos.Ins.Query(pos)?.sk_type === EUDEMON_POINT).length,
    );
    ui.member_num.text = strFormat(MEMBERS, team.length);
    ui.card_num.text = strFormat(CARDS, cards);
  }
}

registerWindow('WndServerBattleCenter', WndServerBattleCenter, parts, DIALOG);

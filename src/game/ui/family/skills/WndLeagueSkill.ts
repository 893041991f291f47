/*
 * Supplies the shared SkillBoard with the family's skill table, prices and requests. Levels are
 * worked out from the guild's skills and capped by the family's table, and they count as 0 unless
 * both the family and the guild record are there. The same check guards raising a skill and
 * showing its dot.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_league_skill } from '#game/data/tables/s_league_skill';
import { FuncOpen } from '#game/flag/check';
import { MsgVD } from '#game/msg/MsgVD';
import { CheckItemArr } from '#game/ui/common/main/spending';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { SkillBoard, type SkillBook } from '#game/ui/guild/skills/SkillBoard';
import { costsOf, skillLevelOf } from '#game/ui/guild/skills/skillRules';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';

const NO_GUILD = 10000383;

/**
 * Checked anew on each call, since either record can be absent while the other is there.
 */
const hasBothRecords = () => !!ZXLeagueMgr.Ins.GetLeagueUserInfo() && !!ZXGuildMgr.Ins.GetMyGuildInfo();
/** The guild can raise a skill beyond the last level that the family knows. */
const levelOf = (line: number) => (hasBothRecords() ? Math.min(skillLevelOf(line), s_league_skill.Ins.QueryMaxLev(line)) : 0);

const leagueSkills: SkillBook = {
  slots: 6,
  levelOf,
  rowOf: (line, level) => s_league_skill.Ins.Query(line, level),
  // Goes through levelOf, so the cap holds here too: a guild level of 12 with family rows up to 10
  // looks up row 10.
  inForce: (line) => s_league_skill.Ins.Query(line, levelOf(line)),
  resetPrice: () => s_config.Ins.QueryVal('LEAGUE_SKILL_RESET'),
  raise: [(line) => MsgVD.CreateLeagueSkillUp(line), Evt.leagueSkillUpAnswered],
  reset: [(line) => MsgVD.CreateLeagueSkillReset(line), Evt.leagueSkillResetAnswered],
};

/** What the family adds to the four skills. Their levels are those of the guild's skills, and both windows raise them. */
export class WndLeagueSkill extends SkillBoard {
  static get Ins(): WndLeagueSkill {
    return singleton(this);
  }

  constructor() {
    super(leagueSkills);
  }

  Open(): void {
    if (!FuncOpen(Func.guildSkills, true)) return;
    // Set before the window opens, so that opening it this way starts on tab 1.
    this.mTab = 1;
    UIMgr.Ins.OpenWindow(WND.WndLeagueSkill);
  }

  override OnInit(): void {
    // The levels shown come from the guild's skills, so a change of the guild record calls for a
    // redraw.
    this.AddObserver(Evt.guildRecordChanged, this.OnUpdateUI);
  }

  protected mayRaise(): boolean {
    // The tip is the same whichever of the two records is absent.
    if (!hasBothRecords()) errorTip_strGet(NO_GUILD);
    return hasBothRecords();
  }

  protected hasDot(line: number): boolean {
    // At the family's last level there is no next row, so no dot shows even if the guild can go
    // higher. Without both records levelOf gives 0 and row 1 could still be found, which is why
    // the records are checked as well.
    const next = s_league_skill.Ins.Query(line, levelOf(line) + 1);
    return hasBothRecords() && !!next && CheckItemArr(costsOf(next));
  }
}

registerWindow('WndLeagueSkill', WndLeagueSkill, {}, { needSkins: ['Property_ani_Skin'] });

/*
 * Fills the skill board with the guild's skills and adds the limits that the guild's level sets.
 * `guildSkills` reads levels and rows afresh from `ZXGuildMgr` and the tables, so the window keeps
 * no levels of its own. `PartUI_Attr` shows the limits and disables the button, and `mayRaise`
 * checks them again on a tap and names the one that fails. `Open` needs the function to be
 * unlocked and the player to be in a guild.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_guild_skill } from '#game/data/tables/s_guild_skill';
import { FuncOpen } from '#game/flag/check';
import { GuildFlag } from '#game/flag/guild/GuildFlag';
import { MsgGuild } from '#game/msg/MsgGuild';
import { registerEntrance } from '#game/ui/entrances';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { closeWithGuild } from '../home/guildWindows';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { SkillBoard, type SkillBook } from './SkillBoard';
import { areOtherSkillsReady, nextSkillLevel, skillLevelOf } from './skillRules';

const NEEDS_GUILD_LEVEL = 320000199;
const COUNTS_AS = 320000200;
const GUILD_TOO_LOW = 22000347;
const OTHERS_TOO_LOW = 22000391;
const NO_GUILD = 10000383;

/**
 * Gives 0 without a guild.
 */
const guildLevel = () => ZXGuildMgr.Ins.GetMyGuildInfo()?.lev ?? 0;

const guildSkills: SkillBook = {
  slots: 7,
  levelOf: (type) => skillLevelOf(type),
  rowOf: (type, level) => s_guild_skill.Ins.Query(type, level),
  // Looks the row up with both the skill's level and the guild's, so the values in force can lag
  // behind what the player has raised.
  inForce: (type) => s_guild_skill.Ins.QueryBest(type, skillLevelOf(type), guildLevel()),
  resetPrice: () => s_config.Ins.QueryVal('GUILD_SKILL_RESET'),
  raise: [(type) => MsgGuild.CreateMyGuildSkillUp(type), Evt.guildSkillUpAnswered],
  reset: [(type) => MsgGuild.CreateMyGuildSkillReset(type), Evt.guildSkillResetAnswered],
};

const parts = { lbl_lev: Label, limit_desc: Label };

/** The player's guild skills. The guild's level limits how far they can be raised, and how far they count. */
export class WndGuildSkill extends SkillBoard<typeof parts> {
  static get Ins(): WndGuildSkill {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);

  constructor() {
    super(guildSkills);
  }

  /**
   * The conditions come first, so a refused opening neither touches the flag nor changes the
   * selected tab.
   */
  Open(): void {
    if (!FuncOpen(Func.guildSkills, true)) return;
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) {
      errorTip_strGet(NO_GUILD);
      return;
    }
    GuildFlag.Ins.SetFlagSkillOnce();
    this.mTab = 1;
    UIMgr.Ins.OpenWindow(WND.WndGuildSkill);
  }

  /** Type 0 stands for the skill that is shown. */
  GetSkillLev(type = 0): number {
    return skillLevelOf(type || this.mTab);
  }

  CheckOtherLev(type: number): boolean {
    return areOtherSkillsReady(type);
  }

  override OnInit(): void {
    closeWithGuild(this, this.OnUpdateUI);
    this.subscriptions.onFlag(GuildFlag.Ins, this.OnFlag);
  }

  protected override PartUI_Attr(): void {
    // Has to run first: it sets `btnUp.enabled` from whether a next level exists, and the `&&=`
    // below can then turn the button off but not on.
    super.PartUI_Attr();
    const { ui } = this;
    // At the highest level there is no next row and `needed` becomes 0, which no guild level is
    // below, so the label stays hidden.
    const needed = nextSkillLevel(this.mTab)?.sk_guild_lev ?? 0;
    const counted = guildSkills.inForce(this.mTab)?.sk_lev ?? 0;
    ui.lbl_lev.text = strFormat(NEEDS_GUILD_LEVEL, needed);
    visible(ui.lbl_lev, guildLevel() < needed);
    ui.btnUp.enabled &&= guildLevel() >= needed;
    ui.limit_desc.text = strFormat(COUNTS_AS, counted);
    // A skill at level 12 of which 10 counts shows the note with 10; when both are equal the note
    // is hidden.
    visible(ui.limit_desc, this.GetSkillLev() > counted);
  }

  /**
   * Reports the first condition that fails, the guild's level before the other skills. If the next
   * level asks for 5 and the other three stand at 5, 4 and 6, the 4 is enough to refuse. Without a
   * next level it refuses silently.
   */
  protected mayRaise(): boolean {
    const next = nextSkillLevel(this.mTab);
    if (!next) return false;
    if (guildLevel() < next.sk_guild_lev) errorTip_strGet(GUILD_TOO_LOW);
    else if (!this.CheckOtherLev(this.mTab)) errorTip_strFormat(OTHERS_TOO_LOW, next.sk_limit_lev);
    else return true;
    return false;
  }

  protected hasDot(type: number): boolean {
    return GuildFlag.Ins.GetFlagSKill(type);
  }
}

registerWindow('WndGuildSkill', WndGuildSkill, parts, { needSkins: ['Property_ani_Skin'] });
registerEntrance(Func.guildSkills, { open: () => WndGuildSkill.Ins.Open() });

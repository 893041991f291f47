import { visible } from '#core/ui/visible';
import { FuncOpen } from '#game/flag/check';
import { Func } from '#wire/Func';
import { hide, show } from '../../common/fill';
import { WndCompTalent } from '../../forge/WndCompTalent';
import { WndGuildBossFight } from '../../guild/WndGuildBossFight';
import { WndGuildMain } from '../../guild/WndGuildMain';
import { WndElementTower } from '../../pve/WndElementTower';
import { WndTrialTower } from '../../pve/WndTrialTower';
import { WndTalentlearn_Plunder } from '../../rune/WndTalentlearn_Plunder';
import { WndTalentRecord } from '../../rune/WndTalentRecord';
import { WndTalentRob } from '../../rune/WndTalentRob';
import { PartUI_MineBattle } from './minePanel';
import {
  PartUI_AncientTemple,
  PartUI_DmgRecord,
  PartUI_HeroChanllge,
  PartUI_HeroicStar,
  PartUI_RobFailed,
  PartUI_Seek,
  PartUI_TrialBase,
  PartUI_TrialItem,
} from './pvePanels';
import { PartUI_Contest, PartUI_GuildBattleFort, PartUI_LeagueLeaderPK, PartUI_MSExpedition, PartUI_PKCS, PartUI_Pk } from './pvpPanels';
import { PkRanking, ResKind } from './ResKind';
import type { ResultView } from './ResultView';

/** Which panels a result has. Some also tell the windows of their mode how the battle has ended. */

type Panel = (view: ResultView) => void;

const noWayBack: Panel = ({ ui }) => {
  visible(ui.winBackG, false);
  visible(ui.btnWinBack, false);
};
const heading: Panel = (view) => PartUI_TrialBase(view, []);
const base: Panel = (view) => PartUI_TrialBase(view);
const simple: Panel = ({ ui, play }) => play(ui.ani_trial_simple);

const mapWon = [noWayBack, base, PartUI_TrialItem, simple];
const bossFought = [noWayBack, heading, PartUI_TrialItem];

function afterRobbery(): void {
  WndTalentRob.Ins.OnUpdateUI();
  WndCompTalent.Ins.RetBattleTalentRob();
}

const won: Readonly<Partial<Record<ResKind, readonly Panel[]>>> = {
  [ResKind.map]: mapWon,
  [ResKind.mainLine]: mapWon,
  [ResKind.familyKing]: mapWon,
  [ResKind.leagueBattle]: bossFought,
  [ResKind.leagueBoss]: bossFought,
  [ResKind.yearBoss]: bossFought,
  [ResKind.heroNpc]: bossFought,
  [ResKind.daily]: [PartUI_TrialItem],
  [ResKind.holyLand]: [PartUI_TrialItem],
  [ResKind.guildBattle]: [PartUI_TrialItem],
  [ResKind.dragon]: [PartUI_TrialItem],
  [ResKind.mistIllusion]: [PartUI_TrialItem],
  [ResKind.roguelike]: [PartUI_TrialItem],
  [ResKind.elementTower]: [PartUI_TrialItem, ({ info }) => WndElementTower.Ins.OnBattleWind(info.base_MapID)],
  [ResKind.trialTower]: [PartUI_TrialItem, () => WndTrialTower.Ins.OnBtlEndShow()],
  [ResKind.guildBoss]: [PartUI_TrialItem, () => WndGuildBossFight.Ins.OnBattleEndShow(), () => WndGuildMain.Ins.UpdateGuildBossFighting()],
  [ResKind.talentRob]: [PartUI_TrialItem, () => WndTalentlearn_Plunder.Ins.SimpleClose(), afterRobbery],
  [ResKind.robRevenge]: [
    noWayBack,
    PartUI_TrialItem,
    () => WndTalentRecord.Ins.SimpleClose(),
    afterRobbery,
    () => WndTalentRecord.Ins.OnUpdateUI(),
  ],
  [ResKind.biography]: [heading, PartUI_HeroicStar],
  [ResKind.mine]: [heading, PartUI_HeroicStar, (view) => PartUI_MineBattle(view)],
  [ResKind.csArena]: [PartUI_PKCS],
  [ResKind.expedition]: [(view) => PartUI_MSExpedition(view, true)],
  [ResKind.ancientTemple]: [PartUI_AncientTemple],
  [ResKind.voidTower]: [PartUI_AncientTemple],
  [ResKind.openServerBoss]: [PartUI_DmgRecord],
  [ResKind.weekendBoss]: [PartUI_DmgRecord],
  [ResKind.yearEudemonBoss]: [PartUI_DmgRecord],
  [ResKind.heroChallenge]: [PartUI_HeroChanllge],
};

const wonPk: Readonly<Record<number, readonly Panel[]>> = {
  [PkRanking.familyKing]: [heading, (view) => PartUI_LeagueLeaderPK(view, true)],
  [PkRanking.arena]: [heading, (view) => PartUI_Pk(view, true)],
  [PkRanking.contest]: [(view) => PartUI_Contest(view, true)],
  [PkRanking.contest3v3]: [(view) => PartUI_Contest(view, true)],
  [PkRanking.guildFort]: [(view) => PartUI_GuildBattleFort(view, true)],
};

/** Answers whether the title may be celebrated. */
export function showWin(view: ResultView): boolean {
  const { base_Type: kind, PkInfo } = view.info;
  const panels = kind === ResKind.pk ? wonPk[PkInfo?.nToptenzType ?? 0] : won[kind as ResKind];
  for (const panel of panels ?? []) panel(view);
  return kind !== ResKind.pk || !!PkInfo;
}

const noItems: Panel = ({ skin }) => hide(skin, 'g_Failed_item', 'g_Failed_reward');
const noHints: Panel = ({ ui }) => visible(ui.g_normalFail, false);

const lost: Readonly<Partial<Record<ResKind, readonly Panel[]>>> = {
  [ResKind.expedition]: [(view) => PartUI_MSExpedition(view, false)],
  [ResKind.talentRob]: [
    PartUI_RobFailed,
    ({ skin }) => {
      hide(skin, 'g_Failed_item');
      show(skin, 'g_Failed_reward', true);
    },
  ],
  [ResKind.robRevenge]: [noItems],
  [ResKind.mine]: [(view) => PartUI_MineBattle(view)],
  [ResKind.csArena]: [PartUI_PKCS],
  [ResKind.ancientTemple]: [PartUI_AncientTemple],
  [ResKind.voidTower]: [PartUI_AncientTemple],
};

const lostPk: Readonly<Record<number, readonly Panel[]>> = {
  [PkRanking.familyKing]: [(view) => PartUI_LeagueLeaderPK(view, false), noHints],
  [PkRanking.arena]: [(view) => PartUI_Pk(view, false), noItems, noHints],
  [PkRanking.contest]: [(view) => PartUI_Contest(view, false)],
  [PkRanking.contest3v3]: [(view) => PartUI_Contest(view, false)],
  [PkRanking.guildFort]: [(view) => PartUI_GuildBattleFort(view, false)],
};

/** Who has lost here can ask others for help. */
const helpful: readonly number[] = [ResKind.biography, ResKind.trialTower];

export function showLoss(view: ResultView): void {
  const { base_Type: kind, PkInfo, base_bHelp: hasHelped } = view.info;
  const panels = kind === ResKind.pk ? (lostPk[PkInfo?.nToptenzType ?? 0] ?? []) : lost[kind as ResKind];
  for (const panel of panels ?? [noItems]) panel(view);
  if (!panels && helpful.includes(kind) && !hasHelped && FuncOpen(Func.seekHelp)) PartUI_Seek(view);
}

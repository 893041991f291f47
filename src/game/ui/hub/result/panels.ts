/** Which panels each kind of result has. Some entries also tell the windows of their mode how the battle has ended. */

import { ReportType } from '#game/battle/report/ReportType';
import { FuncOpen } from '#game/flag/check';
import { getWnd } from '#game/ui/getWnd';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';
import {
  PartUI_AncientTemple,
  PartUI_HeroChanllge,
  PartUI_HeroicStar,
  PartUI_RobReventReport,
  PartUI_TalentReward,
  PartUI_TrialBase,
  PartUI_TrialItem,
} from './awardPanels';
import { PartUI_DmgRecord } from './damagePanel';
import { conceal, reveal } from './draw';
import { PartUI_Seek } from './failHints';
import { PartUI_Contest, PartUI_LeagueLeaderPK, PartUI_MSExpedition, PartUI_PKCS, PartUI_Pk, PartUI_ServerBattle } from './pvpPanels';
import { ResKind } from './ResKind';
import type { ResultView } from './ResultView';
import type { ResUi } from './resParts';
import { PartUI_GuildBattleFort, PartUI_MineBattle } from './strongholdPanels';

/**
 * Panels return nothing and draw straight into the view, so a list of them is a drawing order: a
 * later panel can override what an earlier one has shown or hidden. A function with further
 * parameters, such as `PartUI_TrialBase`, fits here as long as those have defaults.
 */
type Panel = (view: ResultView) => void;

/** Hides all panels. The skin may have shown another result before. */
export function clearPanels(ui: ResUi): void {
  // `PartUI_DmgRecord` hides `group2`, so both groups come back first; otherwise the next result
  // on this skin would lack that part.
  reveal(ui.group1, ui.group2);
  conceal(ui.g_Trial, ui.g_TrialBase, ui.g_TrialItem, ui.g_heroic, ui.g_heroicStar, ui.g_challenge, ui.g_revenge, ui.g_dmg_record);
  conceal(ui.g_PkSuc, ui.g_Contest_s, ui.g_ms_Suc, ui.g_Ore, ui.wxSub, ui.guildBattleWin, ui.gBtlScore);
  conceal(ui.g_PkFail, ui.g_Contest_f, ui.g_MSFail, ui.g_ore, ui.g_seek, ui.g_Failed_reward, ui.g_Failed_item, ui.BossDead);
  // A choice made on an earlier result must not carry over to this one.
  ui.wxSub.selected = false;
}

// ---- victories

const noWayBack: Panel = ({ ui }) => conceal(ui.winBackG, ui.btnWinBack);
/**
 * With an empty list of types the sums disappear, while the team's level and the bar of its
 * experience stay.
 */
const teamLevel: Panel = (view) => PartUI_TrialBase(view, []);
const sumsFadeIn: Panel = ({ ui, PlayAni }) => PlayAni(ui.ani_trial_simple);

/**
 * The order matters. `PartUI_TrialItem` sets the visibility of `g_TrialBase` again, and leaves the
 * sums visible because these kinds are not in its `WITHOUT_SUMS` list. The animation starts once
 * everything is filled.
 */
const mapWon = [noWayBack, PartUI_TrialBase, PartUI_TrialItem, sumsFadeIn];
/**
 * The kinds that use this list are all in `WITHOUT_SUMS`. A new kind has to be added there too, or
 * `PartUI_TrialItem` would bring back the group that `teamLevel` has just hidden.
 */
const bossFought = [noWayBack, teamLevel, PartUI_TrialItem];

/**
 * Robbery and revenge share this step, and both run it after closing the window the battle was
 * started from or recorded in.
 */
function afterRobbery(): void {
  getWnd('WndTalentRob').OnUpdateUI();
  getWnd('WndCompTalent').RetBattleTalentRob();
}

/**
 * Entries run from first to last. A kind without an entry draws nothing, and `ResKind.pk` is
 * looked up in `wonPk` instead.
 */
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
  [ResKind.elementTower]: [PartUI_TrialItem, ({ info }) => getWnd('WndElementTower').OnBattleWind(info.base_MapID)],
  [ResKind.trialTower]: [PartUI_TrialItem, () => getWnd('WndTrialTower').OnBtlEndShow()],
  [ResKind.guildBoss]: [
    PartUI_TrialItem,
    () => getWnd('WndGuildBossFight').OnBattleEndShow(),
    () => getWnd('WndGuildMain').UpdateGuildBossFighting(),
  ],
  [ResKind.talentRob]: [PartUI_TrialItem, () => getWnd('WndTalentlearn_Plunder').SimpleClose(), afterRobbery],
  [ResKind.robRevenge]: [
    noWayBack,
    PartUI_TrialItem,
    PartUI_RobReventReport,
    () => getWnd('WndTalentRecord').SimpleClose(),
    afterRobbery,
    () => getWnd('WndTalentRecord').OnUpdateUI(),
  ],
  [ResKind.biography]: [teamLevel, PartUI_HeroicStar],
  [ResKind.mine]: [teamLevel, PartUI_HeroicStar, PartUI_MineBattle],
  [ResKind.csArena]: [PartUI_PKCS],
  [ResKind.expedition]: [PartUI_MSExpedition],
  [ResKind.ancientTemple]: [PartUI_AncientTemple],
  [ResKind.voidTower]: [PartUI_AncientTemple],
  [ResKind.openServerBoss]: [PartUI_DmgRecord],
  [ResKind.weekendBoss]: [PartUI_DmgRecord],
  [ResKind.yearEudemonBoss]: [PartUI_DmgRecord],
  [ResKind.heroChallenge]: [PartUI_HeroChanllge],
};

/**
 * The keys come from two enums, `Ranking` and `ReportType`, because `nToptenzType` can hold a
 * number of either. Their values must not coincide here, or the later entry would replace the
 * earlier one.
 */
const wonPk: Readonly<Record<number, readonly Panel[]>> = {
  [Ranking.familyKing]: [teamLevel, PartUI_LeagueLeaderPK],
  [Ranking.arena]: [teamLevel, PartUI_Pk],
  [Ranking.contest]: [PartUI_Contest],
  [Ranking.contest3v3]: [PartUI_Contest],
  [Ranking.guildFort]: [PartUI_GuildBattleFort],
  [ReportType.serverBattle]: [PartUI_ServerBattle],
};

/** Returns whether the animation of the title is to be played. */
export function showWin(view: ResultView): boolean {
  const { base_Type: kind, PkInfo } = view.info;
  const panels = kind === ResKind.pk ? wonPk[PkInfo?.nToptenzType ?? 0] : won[kind as ResKind];
  for (const panel of panels ?? []) panel(view);
  // Only a pk result without `PkInfo` answers false. A kind that has no panels still gets its
  // title animated.
  return kind !== ResKind.pk || !!PkInfo;
}

// ---- defeats

const lost: Readonly<Partial<Record<ResKind, Panel>>> = {
  [ResKind.expedition]: PartUI_MSExpedition,
  [ResKind.talentRob]: PartUI_TalentReward,
  [ResKind.mine]: PartUI_MineBattle,
  [ResKind.csArena]: PartUI_PKCS,
  [ResKind.ancientTemple]: PartUI_AncientTemple,
  [ResKind.voidTower]: PartUI_AncientTemple,
  [ResKind.biography]: offerHelp,
  [ResKind.trialTower]: offerHelp,
};

/**
 * One panel per kind is enough here: unlike in `wonPk`, the team's level is not drawn for a
 * defeat.
 */
const lostPk: Readonly<Record<number, Panel | undefined>> = {
  [Ranking.familyKing]: PartUI_LeagueLeaderPK,
  [Ranking.arena]: PartUI_Pk,
  [Ranking.contest]: PartUI_Contest,
  [Ranking.contest3v3]: PartUI_Contest,
  [Ranking.guildFort]: PartUI_GuildBattleFort,
  [ReportType.serverBattle]: PartUI_ServerBattle,
};

/** A player who has fought on his own map can ask others for help. */
function offerHelp(view: ResultView): void {
  // The `lost` table above already refers to this function while the module loads. That works
  // because function declarations are hoisted; a `const` arrow in this place would throw there.
  if (!view.info.base_bHelp && FuncOpen(Func.seekHelp)) PartUI_Seek(view);
}

/** A lost robbery also changes the free tries and the records, so the windows that show them are updated. */
function afterLostRobbery(): void {
  getWnd('WndTalentRob').PartUI_FreeBtn();
  getWnd('WndTalentlearn_Plunder').PartUI_FreeBtn();
  getWnd('WndTalentRecord').OnUpdateUI();
}

/**
 * The windows are updated before any panel is drawn, and independently of it: a lost revenge has
 * no entry in `lost`, so it updates the windows and draws nothing.
 */
export function showLoss(view: ResultView): void {
  const { base_Type: kind, PkInfo } = view.info;
  if (kind === ResKind.talentRob || kind === ResKind.robRevenge) afterLostRobbery();
  const panel = kind === ResKind.pk ? lostPk[PkInfo?.nToptenzType ?? 0] : lost[kind as ResKind];
  panel?.(view);
}

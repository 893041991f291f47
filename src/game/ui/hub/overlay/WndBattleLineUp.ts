import { strFormat } from '#core/base/strings';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { E_BATTLE_EVENT_EVENT } from '#game/battle/flow/E_BATTLE_EVENT_EVENT';
import { BattleDmgRecordMgr } from '#game/battle/report/BattleDmgRecordMgr';
import type { ByPos } from '#game/battle/report/BattleInfoUnit';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncPreShow } from '#game/flag/check';
import { ChapterFlag } from '#game/flag/hub/ChapterFlag';
import { TrialTowerAwardFlag } from '#game/flag/pve/TrialTowerAwardFlag';
import { VoidTowerAwardFlag } from '#game/flag/pve/VoidTowerAwardFlag';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import type { Heard } from '#game/msg/EventData';
import { RoleEvt, RoleObser } from '#game/msg/RoleObser';
import { loopWhile } from '#game/ui/common/loopWhile';
import { playOnce } from '#game/ui/common/playOnce';
import { SetLeagueMedalIcon } from '#game/ui/family/league/leagueMedal';
import { getWnd } from '#game/ui/getWnd';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import type { Image } from '#platform/ui/Image';
import { TweenGroup } from '#platform/ui/TweenGroup';
import type { UIComponent } from '#platform/ui/UIComponent';
import { AchieveGroup } from '#wire/AchieveGroup';
import { AchieveType } from '#wire/AchieveType';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { MainCommon } from '../../common/MainCommon';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import { starPicture } from '../../reports/marks';
import { WND } from '../../windows';
import { hasFirstPayTip } from '../hud/giftIcons';
import { Subscriptions } from '../Subscriptions';
import { WndSetting } from '../WndSetting';
import { BattleControls } from './BattleControls';
import { showDragonRanking } from './dragonRanking';
import { SUB_CAMPS, showGodKings } from './godKings';
import { rolesOf, showHealth } from './health';
import { lineUpParts } from './lineUpParts';
import { openReward, showReward } from './reward';
import type { BattleFacts } from './skipRules';
import { battleTitle } from './title';
import { WndEudemonsBuff } from './WndEudemonsBuff';

const ROUND_OF = 500000610;

/** The totals of a cast that are shown. */
enum Sum {
  damage = 0,
  healing = 1,
}
const SUM_TWEENS = ['DMG_total_Hurt', 'DMG_total_Cure'];

const TOTAL_DAMAGE_MAPS: readonly number[] = [
  MapType.leagueBattle,
  MapType.leagueBoss,
  MapType.guildBoss,
  MapType.weekendBoss,
  MapType.yearBoss,
  MapType.yearEudemonBoss,
];

/** Marks of the fights of a contest. */
const [OPEN_FIGHT, LOST_FIGHT, WON_FIGHT] = ['ywwd280_1_png', 'ywwd280_2_png', 'ywwd280_3_png'];
const BIOGRAPHY_TEAM = 5;

const NO_BOND = 'ywbg181_1_png';

/** Lies over a battle. It shows both sides, the round and the damage, and has buttons to speed the battle up, skip it or leave it. */
export class WndBattleLineUp extends UIBase<typeof lineUpParts> {
  static get Ins(): WndBattleLineUp {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);
  private readonly controls = new BattleControls(this);
  private readonly sums = new Map<Sum, { idCast: number; value: number }>();
  private readonly hideTimers = new Map<Sum, number>();

  constructor() {
    super();
    Observer.addEventListener(Evt.battleRolesCreated, this.OnBtlStart, this);
    Observer.addEventListener(Evt.battleShowCleanedUp, this.OnBtlEnd, this);
    Observer.addEventListener(Evt.teamLevelChanged, this.OnTeamUpdate, this);
  }

  /** Also stops a window that is still loading, which would otherwise appear after its battle. */
  override SimpleClose(): void {
    UIMgr.Ins.CloseWindow(WND.WndBattleLineUp);
  }

  // ---- the battle

  get battle(): BtlTypeBase | undefined {
    return BattleMgr.Ins.GetBtlType();
  }

  private get map(): s_sgmap_item | undefined {
    return BattleMgr.Ins.GetBtlMap();
  }

  get mapType(): number | undefined {
    return this.map?.sk_activity_type;
  }

  private get round(): number {
    return this.battle?.GetPhaFight().EvtMgr.GetCurRound() || 1;
  }

  get facts(): BattleFacts | undefined {
    const { battle, mapType, round } = this;
    return battle && { kind: battle.Type, type: battle.Data.GetData(Slot.type), mapType, round };
  }

  /** The HP that the enemy has lost since the battle came on screen. */
  private get damage(): number {
    return BattleDmgRecordMgr.Ins.GetCurBltTotalDmg(this.battle?.Data.GetData(Slot.serial) ?? 0, 2);
  }

  private OnBtlStart(): void {
    if (!UIMgr.Ins.IsWndVisible(WND.WndBattleLineUp)) {
      UIMgr.Ins.OpenWindow(WND.WndBattleLineUp);
      return;
    }
    this.AddRoundLsn();
    this.OnUpdateUI();
    this.UpdateRound();
    if (WndSetting.Ins.AutoSkip) this.controls.OnBtnSkip();
  }

  private OnBtlEnd(): void {
    this.SimpleClose();
  }

  private OnTeamUpdate({ data }: Heard<'teamLevelChanged'>): void {
    if (!data) return;
    this.controls.PartUI_BtnSkip();
    this.PartUI_FirstPay();
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    const side = (camp: number) => this.battle?.Data.Info.GetPosExtInfo(camp)?.medaLev ?? 0;
    this.controls.bind();
    this.tap(ui.heroGay, () => getWnd('WndFormGay').Open(this.cardTypes(1)));
    this.tap(ui.monsterGay, () => getWnd('WndFormGay').Open(this.cardTypes(2)));
    this.tap(ui.g_l_league, () => getWnd('WndFamilyJobBuff').OpenByLev(side(1)));
    this.tap(ui.g_r_league, () => getWnd('WndFamilyJobBuff').OpenByLev(side(2)));
    this.tap(ui.g_l_inspire, () => getWnd('WndGuildBattleInspireBuff').Open(this.battle?.Data.GetData(Slot.inspired) ?? 0));
    this.tap(ui.g_r_inspire, () => getWnd('WndGuildBattleInspireBuff').Open(this.battle?.Data.GetData(Slot.enemyInspired) ?? 0));
    for (const control of [ui.btnFirstPay, ui.g_firstPay_tip])
      this.tap(control, () => {
        getWnd('WndFirstPay').Open();
        this.PartUI_FirstPay();
      });
    this.tap(ui.g_Spe, () => openReward(this.battle, this.mapType));
    this.tap(ui.L_eudemon, () => WndEudemonsBuff.Ins.Open(1));
    this.tap(ui.R_eudemon, () => WndEudemonsBuff.Ins.Open(2));
    for (const camp of [1, 2])
      for (const subCamp of SUB_CAMPS)
        this.tap(this.ctr(`gGk_${camp}${subCamp}`), () => {
          const byPos = Object.fromEntries(rolesOf(camp).map(({ CampPos, CardType }) => [CampPos, CardType]));
          getWnd('WndTipsGaySkill').Open(subCamp, byPos);
        });
  }

  override OnInit(): void {
    const { subscriptions } = this;
    subscriptions.on(RoleObser, RoleEvt.died, this.PartUI_Eudemon);
    subscriptions.on(RoleObser, RoleEvt.hpChanged, this.UpdateHp, this.UpdateHeroic);
    this.AddObserver(Evt.playerDetailsArrived, ({ data: player }) => {
      if (player === this.battle?.Data.GetData(Slot.target)) this.PartUI_LeagueInfo();
    });
    this.AddObserver(Evt.activityChanged, this.PartUI_FirstPay);
    this.AddObserver(Evt.battleShowCleanedUp, () => this.controls.withdrawQuestion());
    this.AddRoundLsn();
    for (const type of REWARDS) subscriptions.on(AchieveObserver, type, this.UpdateReward);
    subscriptions.onGroup(AchieveGroup.biography, this.UpdateReward);
    for (const flag of [ChapterFlag.Ins, TrialTowerAwardFlag.Ins, VoidTowerAwardFlag.Ins]) subscriptions.onFlag(flag, this.UpdateReward);
    this.controls.takeSpeed();
  }

  override OnHideWindow(): void {
    this.controls.withdrawQuestion();
    this.DamageRelease();
  }

  override OnUpdateUI(): void {
    if (!this.curSkin || !this.battle) return;
    this.UpdateGay();
    this.UpdateHead();
    this.UpdateHp();
    this.UpdateMapName();
    this.UpdateContest3v3();
    this.UpdateHeroic();
    this.PartUI_GodKing();
    this.UpdateReward();
    this.PartUI_LeagueInfo();
    this.PartUI_FirstPay();
    this.PartUI_Eudemon();
    this.PartUI_DmgToptenz();
    this.PartUI_BtnInspire();
    this.controls.update();
  }

  /** Listens to the rounds and fights of the current battle. */
  AddRoundLsn(): void {
    const player = this.battle?.GetPhaFight().EvtMgr;
    if (!player) {
      this.SimpleClose();
      log.error('未开始战斗不允许打开窗口');
      return;
    }
    player.addEventListener(E_BATTLE_EVENT_EVENT.ROUND_BEGIN, this.UpdateRound, this);
    player.addEventListener(E_BATTLE_EVENT_EVENT.UNIT_NEXT, this.UpdateContest3v3, this);
    this.UpdateRound();
    this.UpdateContest3v3();
    this.DamageRelease();
  }

  // ---- both sides

  private UpdateHead(): void {
    const { ui } = this;
    const names = [1, 2].map((camp) => this.battle?.Data.Info.GetPosExtInfo(camp)?.strName);
    if (names[0] !== undefined) ui.L_name.text = names[0];
    if (names[1] !== undefined) ui.R_name.text = ui.boss_name.text = names[1];
  }

  private UpdateHp(): void {
    if (!this.curSkin || !this.battle) return;
    showHealth(this.ui, this.map, this.damage);
    this.PartUI_TotalDmg();
    this.PartUI_DmgToptenz();
  }

  private PartUI_TotalDmg(): void {
    const { mapType } = this;
    visible(this.ui.g_totalDmg, mapType !== undefined && TOTAL_DAMAGE_MAPS.includes(mapType));
    this.ui.totalDmg.text = MainCommon.NumValFormate(this.damage);
  }

  private PartUI_DmgToptenz(): void {
    if (this.curSkin) showDragonRanking(this.ui, this.mapType, this.damage);
  }

  private PartUI_Eudemon(): void {
    if (!this.curSkin) return;
    visible(this.ui.gEudemon_L, !!RoleMgr.Ins.GetEudemon(1));
    visible(this.ui.gEudemon_R, !!RoleMgr.Ins.GetEudemon(2));
  }

  private PartUI_GodKing(): void {
    if (this.curSkin && this.battle) showGodKings(this, this.mapType, this.round);
  }

  private PartUI_LeagueInfo(): void {
    const { ui } = this;
    if (!this.curSkin || !this.battle) return;
    const medals = [1, 2].map((camp) => this.battle?.Data.Info.GetPosExtInfo(camp)?.medaLev ?? 0);
    visible(ui.g_r_league, false);
    SetLeagueMedalIcon(medals[0], ui.l_imgLeagueJob, ui.g_l_league);
    SetLeagueMedalIcon(medals[1], ui.r_imgLeagueJob, ui.g_r_league);
  }

  private PartUI_BtnInspire(): void {
    const { Data } = this.battle ?? {};
    visible(this.ui.g_l_inspire, (Data?.GetData(Slot.inspired) ?? 0) > 0);
    visible(this.ui.g_r_inspire, (Data?.GetData(Slot.enemyInspired) ?? 0) > 0);
  }

  // ---- the bonds between heroes of a camp

  private cardTypes(camp: number): ByPos<number> {
    const cards = this.battle?.Data.Info.GetCamp(camp) ?? {};
    return Object.fromEntries(Object.entries(cards).map(([pos, { mCardType }]) => [pos, mCardType]));
  }

  private UpdateGay(): void {
    this.showBond(this.ui.heroGay, this.ui.eftHeroGay, 1);
    this.showBond(this.ui.monsterGay, this.ui.eftMonsterGay, 2);
  }

  private showBond(sign: Image, holder: UIComponent, camp: number): void {
    const { nLight, nCamp1, nCamp2, nGodKing } = getWnd('WndFormGay').GetGayData(this.cardTypes(camp));
    const icon = ZX_GLOBAL.GET_FORM_GAY_ICON(nLight, nCamp1, nCamp2, nGodKing);
    sign.source = icon;
    UIEffect.DelSeqAni(holder);
    if (icon === NO_BOND) return;
    const glow = () => void UIEffect.AddEffectFront(holder, tmpEft.get().SetEft('ui_hbzw'));
    playOnce(holder, 'ui_czjihuo', { onEnd: glow });
  }

  // ---- the course of the battle

  private UpdateRound(): void {
    const { battle } = this;
    if (!this.curSkin || !battle) return;
    this.ui.btlRound.text = strFormat(ROUND_OF, this.round, battle.Data.Info.GetTotalRound());
    this.controls.PartUI_BtnSkip();
    this.PartUI_GodKing();
  }

  private UpdateMapName(): void {
    const title = this.battle ? battleTitle(this.battle, this.map) : '';
    visible(this.ui.g_map_name, !!title);
    if (title) this.ui.map_name.text = title;
  }

  /** How the fights of a contest have ended so far. */
  private UpdateContest3v3(): void {
    const { battle, ui } = this;
    if (!this.curSkin || !battle) return;
    const units = battle.Data.Info.GetAllUnit();
    const now = battle.Data.Info.GetCurUnitIdx();
    visible(ui.g_contest3v3, units.length > 1);
    if (units.length < 2) return;
    for (const [n, mark] of ui.contest3v3_win.entries()) mark.source = n >= now ? OPEN_FIGHT : units[n]?.mWin ? WON_FIGHT : LOST_FIGHT;
    this.UpdateMapName();
  }

  /** Shows which stars the player can still get in a biography. */
  private UpdateHeroic(): void {
    const { ui } = this;
    const isBiography = this.mapType === MapType.heroicBiography;
    visible(ui.g_herioc, isBiography);
    if (!isBiography) return;
    const team = rolesOf(1);
    const dead = team.length >= BIOGRAPHY_TEAM ? team.filter((role) => role.IsDead()).length : BIOGRAPHY_TEAM;
    ui.star_one_die.source = starPicture(dead <= 1);
    ui.star_none.source = starPicture(!dead);
  }

  private UpdateReward(): void {
    if (this.curSkin) showReward(this.ui, this.battle, this.mapType);
  }

  private PartUI_FirstPay(): void {
    const { ui } = this;
    if (!this.curSkin) return;
    const isPlace = this.mapType === MapType.mainLine && FuncPreShow(Func.firstPay);
    if (isPlace && !ActInfoMgr.Ins.QueryActInfo(Act.firstPay)) return;
    const isOffered = isPlace && ActInfoMgr.Ins.IsOpen(Act.firstPay) && ActInfoMgr.Ins.QueryActInfo(Act.firstPayTier3)?.i64FlagExtra1 === 0;
    visible(ui.g_firstPay, isOffered);
    visible(ui.flag_firstPay, false);
    visible(ui.g_firstPay_tip, isOffered && hasFirstPayTip());
    loopWhile(isOffered, ui.effect_firstPay, 'ui_scty');
  }

  /** Called from the operators' console. */
  ShowBattleSkip(show: unknown): void {
    this.controls.ShowBattleSkip(show);
  }

  // ---- the totals of a cast

  /** Adds to the total of a cast. `kind` is 0 for damage and 1 for healing. The total disappears a while after its last change. */
  UpdateDmgNum(kind: number, idCast: number, amount: number): void {
    if (!this.curSkin) return;
    const { ui, sums } = this;
    const before = sums.get(kind);
    const value = (before?.idCast === idCast ? before.value : 0) + amount;
    sums.set(kind, { idCast, value });
    visible(ui.g_total[kind], true);
    ui.bitmapLabel[kind].text = String(value);
    this.PlayUITween(this.ctr(SUM_TWEENS[kind], TweenGroup), 0);
    clearTimeOut(this.hideTimers.get(kind) ?? 0);
    const hide = () => visible(ui.g_total[kind], false);
    this.hideTimers.set(kind, setTimeOut(hide, this, ZX_GLOBAL.DAMAGE_TOTAL_TIME));
  }

  /** Readies the window for the next battle. */
  DamageRelease(): void {
    const { ui } = this;
    for (const timer of this.hideTimers.values()) clearTimeOut(timer);
    this.hideTimers.clear();
    this.sums.clear();
    this.controls.reset();
    if (!this.curSkin) return;
    for (const group of ui.g_total) visible(group, false);
    for (const label of ui.bitmapLabel) label.text = '';
  }
}

/** Achievements whose rewards are shown here. */
const REWARDS = [AchieveType.trialTowerRewards, AchieveType.familyKingRewards, AchieveType.arenaWins, AchieveType.chapterRewards];

registerWindow('WndBattleLineUp', WndBattleLineUp, lineUpParts);

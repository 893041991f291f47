/*
 * Shows the boss of the week with the player's place, best damage and reward, and starts or
 * resumes the fight. The boss's number and map come from attributes, the best damage from the
 * progress of a task's activity record, and the places from `ZXToptenzMgr`. `AskServer` requests
 * the ranking, and its arrival redraws the page. The running battle has a path of its own: battle
 * events refresh its effect without a full redraw. At load the module also registers the boss as a
 * fight mode that is tied to `isBossThere`.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { showRewards } from '#game/ui/common/showRewards';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { BOSS_SKILL_SKINS } from '#game/ui/guild/boss/bossPanel';
import { showFighting } from '#game/ui/pve/adventure/runningBattles';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { fightWhile } from '../bosses/actFight';
import { damageBossParts, openBossSkill, showDamageBoss, showLeaders } from '../bosses/damageBoss';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { WEEKEND_BOSS, WeekendTasks } from './weekendActs';
import { fightsOverText, isBossThere, weekendCountdown } from './weekendCountdown';

const RULES = 320000611;
const UNRANKED = 20003106;
const RANKING_TAB = 0;
const REWARD_TAB = 1;
const LAST_PLACE = 4;

const parts = {
  ...damageBossParts,
  g_buff: Group,
  imgCamp: each(Image, 1, 2),
  my_pos: Label,
  my_dmg: Label,
  g_item: Group,
  item: each(Component, 0, 3),
  tip_reward: Label,
  left_time: Label,
  eftFighting: UIComponent,
  btnToptenz: Button,
  btnReward: Button,
};

/**
 * Looked up anew at each use, as a battle may begin or end while the page is open.
 */
const runningBattle = () => BtlTypeMgr.Ins.GetBtlByType(MapType.weekendBoss, BtlKind.normal);
/**
 * Without a record of the task the damage counts as 0.
 */
const bestDamage = (): number => ActInfoMgr.Ins.QueryActInfo(WeekendTasks.damage)?.curPrg ?? 0;
const openRanking = (tab: number) => getWnd('WndToptenzHurt').Open(tab, Ranking.weekendBoss);

/** The boss of the weekend, another one each week. The best damage of a fight is ranked. */
export class WndAct_WeekEndBoss extends ActPage<typeof parts> {
  static get Ins(): WndAct_WeekEndBoss {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_WeekEndBoss,
    act: WEEKEND_BOSS,
    countdown: { ...weekendCountdown('fights'), onTick: (left) => this.OnTimer(left) },
    atEnd: 'stay',
    redraw: { acts: [WeekendTasks.damage], events: [Evt.rankingArrived] },
    rule: RULES,
  };

  /**
   * Set when a new fight is opened, and cleared at relogin so that it does not pass to the next
   * session.
   */
  private mPreDmg = 0;

  /** The number of this week's boss. It also decides which rewards the places bring. */
  GetBatch(): number {
    return ZXComAttrMgr.Ins.Query(Attr.weekendBossBatch, 0);
  }

  GetMapID(): number {
    return ZXComAttrMgr.Ins.Query(Attr.weekendBossMap, 0);
  }

  GetBuffCamp(): number {
    // `maxPrg` serves as the boss's number here, not as a progress: for boss 3 the entry with
    // `maxPrg` 3 is taken, and its `u32Param2` is the camp. 0 means that no camp has a bonus.
    return this.info?.ArrActItem.find(({ maxPrg }) => maxPrg === this.GetBatch())?.u32Param2 ?? 0;
  }

  /** The best damage before the last fight. */
  GetPreDmg(): number {
    return this.mPreDmg;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnFight, () => this.OnBtnFight());
    this.tap(ui.btnToptenz, () => openRanking(RANKING_TAB));
    this.tap(ui.btnReward, () => openRanking(REWARD_TAB));
    // The map is read at the tap, so the skill shown belongs to the boss of that moment.
    this.tap(ui.g_skill, (slot) => openBossSkill(s_sgmap.Ins.Query(this.GetMapID()), slot));
  }

  override OnInit(): void {
    for (const event of [Evt.fightPhaseChanged, Evt.battleEndedWithoutResult]) this.AddObserver(event, this.PartUI_Fighting);
    // The events tell of later changes only, so a battle that is already running must be shown
    // here once.
    this.PartUI_Fighting();
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(Ranking.weekendBoss, 0, LAST_PLACE);
  }

  override OnUpdateUI(): void {
    this.PartUI_Boss();
    this.PartUI_Ranking();
  }

  ReloginClearData(): void {
    this.mPreDmg = 0;
  }

  private PartUI_Boss(): void {
    const { ui } = this;
    const [stage, camp] = [s_sgmap.Ins.Query(this.GetMapID()), this.GetBuffCamp()];
    // An unknown map leaves the boss undrawn, but the bonus below is still brought up to date.
    if (stage) showDamageBoss(ui, stage, ZX_GLOBAL.WEEKEND_BOSS_FORM_STYLE[camp]);
    visible(ui.g_buff, !!camp);
    // The image names are built from the camp, so without one there is nothing to load. Camp 2
    // gives `ywbg091_2_png` and `ywbg091_8_2_png`.
    if (!camp) return;
    ui.imgCamp[1].source = `ywbg091_${camp}_png`;
    ui.imgCamp[2].source = `ywbg091_8_${camp}_png`;
  }

  private PartUI_Ranking(): void {
    const { ui } = this;
    const place = ZXToptenzMgr.Ins.GetMyPos(Ranking.weekendBoss);
    // The reward depends on the place and on this week's boss, so the same place can bring
    // something else next week.
    const reward = s_pk_daypos_award.Ins.FilterAward(Ranking.weekendBoss, place, this.GetBatch());
    // Place 0 stands for no place and shows the text for the unranked.
    ui.my_pos.text = String(place || strGet(UNRANKED));
    ui.my_dmg.text = NumValFormate(bestDamage());
    // The items and the tip exclude each other: exactly one is visible, depending on whether the
    // place brings a reward.
    visible(ui.g_item, !!reward);
    visible(ui.tip_reward, !reward);
    showRewards(ui.item, s_gift.Ins.Query(reward?.sk_gift ?? 0));
    showLeaders(ui, Ranking.weekendBoss, (leader) => leader.NameByGS());
  }

  private PartUI_Fighting(): void {
    showFighting(this.ui.eftFighting, !!runningBattle());
  }

  private OnTimer(left: number): void {
    // Checked on each tick, so the button follows the boss's coming and going without a redraw.
    this.ui.btnFight.enabled = isBossThere();
    if (left <= 0) this.ui.left_time.text = fightsOverText();
  }

  private OnBtnFight(): void {
    const battle = runningBattle();
    // A resumed battle leaves `mPreDmg` alone: its value was taken before that fight, and the
    // comparison must stay with it.
    if (battle) BtlTypeMgr.Ins.ContinueBtl(battle);
    else {
      // Must be stored before the fight, since its result may raise the best damage and the old
      // value would be lost.
      this.mPreDmg = bestDamage();
      getWnd('WndForm').OpenForFight(MapType.weekendBoss);
    }
  }
}

registerWindow('WndAct_WeekEndBoss', WndAct_WeekEndBoss, parts, { needSkins: BOSS_SKILL_SKINS });
registerActs(WEEKEND_BOSS, { page: 'WndAct_WeekEndBoss' });
registerActs([WEEKEND_BOSS, ...Object.values(WeekendTasks)], { family: true });
// The map number is passed as a function because it changes with the boss; a value read at load
// would be out of date.
registerFightMode(
  MapType.weekendBoss,
  fightWhile(isBossThere, () => WndAct_WeekEndBoss.Ins.GetMapID()),
);

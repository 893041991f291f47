/*
 * Runs the family's boss fights for a week: it shows one boss at a time with his health, rewards
 * and ranking, and takes the player through the line-up into battle. The records live in
 * ZXLeagueMgr, while the window keeps which boss is shown and what waits for an answer. A
 * challenge is checked twice, before the line-up and after its confirmation, each time against a
 * record just requested from the server. The same event announces answers to challenges and plain
 * news, so OnBossArrived uses the waiting state to tell them apart.
 */
import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { registerWindow } from '#core/window/WND_INFO';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlNormalReqParam } from '#game/battle/flow/params';
import { s_card } from '#game/data/tables/s_card';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_league_boss } from '#game/data/tables/s_league_boss';
import { s_sgmap, type s_sgmap_item } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import type { Heard } from '#game/msg/EventData';
import { MsgVD } from '#game/msg/MsgVD';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SetUserNameWithGrowthVip, setComponentGray } from '#game/ui/common/main/colours';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { BOSS_SKILL_SKINS, percentLeft, showBossFigure, showBossHp, showBossSkills } from '#game/ui/guild/boss/bossPanel';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { buyAttemptsOrTellVip, FamilyAttempts } from '../attempts/attempts';
import { WndFamilyHonor } from '../glory/WndFamilyHonor';
import { enterMode } from '../league/enterMode';
import type { LeagueBossInfo } from '../league/leagueRecords';
import { ZXLeagueMgr } from '../league/ZXLeagueMgr';
import { LAST_BOSS, leagueBossParts } from './leagueBossParts';
import { bossRewardType, isBarred, isSlain, weekClock } from './leagueBossRules';

const RULES = 10000218;
const FIGHT = 10000220;
const DEFEATED = 10000221;
const TRIES_LEFT = 10000219;
const CLOCK = 10101000;
const ENDS_IN = 10101007;
const BEGINS_IN = 10101008;
const POINTS_TO_OPEN = 10101009;
const DAMAGE = 10101010;
const NOBODY = 20003607;
const WEEK_IS_OVER = 22000194;
const BARRED = 10101002;
const PASSED = 10101004;
const FIGHT_THE_DEAD = 10101005;
const NEEDS_POINTS = 320000345;
const NONE_FOR_SALE = 10101006;
const FULL_POINT_BAR = 108;

const family = () => ZXLeagueMgr.Ins;
const weekPoints = () => family().GetLeagueInfo()?.weekPoint ?? 0;
/**
 * A missing map or record counts as needing 0 points.
 */
const pointsFor = (map?: s_sgmap_item) => s_league_boss.Ins.Query(map?.sk_id ?? 0)?.sk_week_point ?? 0;
const levelOf = ({ sk_id }: s_sgmap_item) => s_league_boss.Ins.Query(sk_id)?.sk_boss_lve ?? 1;
/**
 * An id that is not in the list gives -1, which becomes 0, so the window falls back to the first
 * boss.
 */
const placeOf = (idBoss: number) =>
  Math.max(
    0,
    family().BossList.findIndex(({ sk_id }) => sk_id === idBoss),
  );
const triesLeft = () => ZXActivityMapMgr.Ins.triesLeft(MapType.leagueBoss);
const buyTries = () => buyAttemptsOrTellVip(FamilyAttempts.boss, NONE_FOR_SALE);
const clock = () => weekClock(s_config.Ins.QueryVal('LEAGUE_BOSS_END_TIME'), TimeSeviceGet.Ins.clock);

/** The six bosses of the family's week, one at a time. Each opens with enough points, once the one before has fallen. */
export class WndLeagueBoss extends TickingWindow<typeof leagueBossParts> {
  static get Ins(): WndLeagueBoss {
    return singleton(this);
  }

  /**
   * Position in BossList and in the row of heads. It survives closing the window; a relogin sets
   * it back to 0.
   */
  private mIndex = 0;
  /** What a challenge goes on with, if the newest record of the boss allows it. Undefined if none waits for that record. */
  private mReqForFight?: () => void;
  /** Whether the window turns to the boss that the family has reached, as soon as the server has told which one that is. */
  private findsReached = false;
  /** Whether the player has turned to a boss or lines up against him. The window then stays there when it asks the server again. */
  private hasChosen = false;
  /** Whether the player has agreed to fight a dead boss. He is asked once for each fight. */
  private fightsTheDead = false;
  /** The bosses that were due to open, and that the server was asked for since the window opened. */
  private readonly askedFor = new Set<number>();

  Open(): void {
    enterMode(Func.leagueBoss, MapType.leagueBoss, WND.WndLeagueBoss);
  }

  get BossMap(): s_sgmap_item | undefined {
    return family().BossList[this.mIndex];
  }

  /**
   * Each boss has a ranking of his own, numbered from the first: the third boss, at index 2, uses
   * Ranking.leagueBoss + 2.
   */
  get TopType(): number {
    return Ranking.leagueBoss + this.mIndex;
  }

  /** Called when the line-up is confirmed. Somebody else may have killed the boss in the meantime. */
  OnLineUpConfirmed(): void {
    getWnd('WndForm').SimpleClose();
    this.askThenCheck(() => this.fight());
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnChallenge, () => this.OnBtnChallenge());
    this.tap(ui.btnAdd, buyTries);
    this.tap(ui.btnChgLeft, () => this.turn(-1));
    this.tap(ui.btnChgRight, () => this.turn(1));
    this.tap(ui.btnDtl, () => this.OnBtnDtl());
    this.tap(ui.btnHonor, () => this.OnBtnHonor());
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.g_skill, (slot) => this.OnBtnSkill(slot));
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.leagueBossChanged, this.OnBossArrived);
    this.AddObserver(Evt.battleEndedWithoutResult, this.OnBattleEnded);
    this.AddObserver(Evt.diamondBuyAnswered, this.PartUI_Tries);
    this.AddObserver(Evt.mapProgressChanged, this.PartUI_Tries);
    this.AddObserver(Evt.rankingArrived, this.PartUI_Top);
    this.AddObserver(Evt.leagueChanged, this.PartUI_Row);
  }

  override AskServer(): void {
    MsgVD.CreateQueryLeagueInfo().send();
    this.findReached();
    this.queryTop();
  }

  override OnUpdateUI(): void {
    const { ui, BossMap: map } = this;
    if (map) this.PartUI_Boss(map);
    this.PartUI_Row();
    this.PartUI_Top();
    this.PartUI_Challenge();
    this.PartUI_Tries();
    // Hiding the arrows at both ends is what keeps mIndex in range, as turn() adds its step
    // without a check.
    visible(ui.btnChgLeft, this.mIndex > 0);
    visible(ui.btnChgRight, this.mIndex < LAST_BOSS);
    this.OnTimer();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    // An answer that comes after closing must not start a fight, and the next showing should be
    // free to turn to the reached boss again.
    this.mReqForFight = undefined;
    this.hasChosen = false;
    this.askedFor.clear();
  }

  ReloginClearData(): void {
    this.mIndex = 0;
  }

  protected OnTimer(): void {
    const { isEnd, left } = clock();
    this.ui.lbl_time.text = strGet(isEnd ? BEGINS_IN : ENDS_IN);
    this.ui.end_timer.text = strFormat(CLOCK, ...left);
  }

  // ---- drawing

  private PartUI_Boss(map: s_sgmap_item): void {
    const { ui } = this;
    const boss = family().BossInfo;
    ui.nick_name.text = `${map.sk_name}: ${map.sk_nickname}`;
    ui.boss_name.text = s_card.Ins.Query(map.sk_lookface)?.sk_name ?? '';
    ui.boss_head.source = `card_${map.sk_lookface}_png`;
    showBossFigure(ui, map.sk_lookface);
    // A boss that the family has not reached is drawn at 100 percent, and so is the shown boss
    // while no record is there. A slain one gets 0, and only the current living one takes his
    // health from the record.
    showBossHp(ui, !boss || boss.mapId < map.sk_id ? 100 : isSlain(boss, map.sk_id) ? 0 : percentLeft(boss));
    fillList(ui.hurt_list, s_gift.Ins.Query(map.sk_activity_gift));
    fillList(ui.kill_list, s_gift.Ins.Query(map.sk_boss_gift));
  }

  private PartUI_Row(): void {
    const { ui, BossMap: shown } = this;
    const { BossInfo: boss, BossList: maps } = family();
    if (!shown) return;
    for (const [n, map] of maps.slice(0, LAST_BOSS + 1).entries()) {
      ui.bossHead[n].source = `card_${map.sk_lookface}_png`;
      setComponentGray(ui.bossHead[n], !!boss && isSlain(boss, map.sk_id));
      ui.bossPoint[n].text = String(pointsFor(map));
      visible(ui.bossChoice[n], n === this.mIndex);
    }
    const most = pointsFor(maps.at(-1));
    ui.prg_bar.maximum = FULL_POINT_BAR;
    // The bar is scaled to the points of the last boss in the list. With 50 of 200 points the
    // value is 50 / 200 * 108 = 27. The fallback to 1 avoids a division by zero while the list or
    // its points are missing.
    ui.prg_bar.value = Math.ceil((weekPoints() / (most || 1)) * FULL_POINT_BAR);
    ui.point_lbl.text = `${weekPoints()}/${most}`;
    if (boss) this.PartUI_Open(boss, shown);
    // Until the server has told, nothing is known about the state of the boss.
    else for (const part of [ui.g_skills, ui.g_open]) visible(part, false);
  }

  /** Shows the skills of an open boss. For any other boss it tells what is missing before he opens. */
  private PartUI_Open(boss: LeagueBossInfo, map: s_sgmap_item): void {
    const { ui } = this;
    const hasPoints = weekPoints() >= pointsFor(map);
    // Points alone do not open a boss: the server's record must also have reached him.
    const isOpen = hasPoints && boss.mapId >= map.sk_id;
    visible(ui.g_skills, isOpen);
    visible(ui.g_open, !isOpen);
    visible(ui.g_point, !hasPoints);
    visible(ui.open_boss, hasPoints && isBarred(boss, map));
    ui.open_num.textFlow = strHtmlFormateParse(POINTS_TO_OPEN, weekPoints(), pointsFor(map));
    if (isOpen) showBossSkills(ui, map.sk_lookface, s_card_lev.Ins.QueryRank(levelOf(map)));
    else if (hasPoints && !isBarred(boss, map) && !this.askedFor.has(map.sk_id)) {
      // Here the points suffice and the boss before him is dead, yet the record has not moved on,
      // so the server is asked once more. Its answer redraws the window and can lead back here;
      // noting the id first stops an endless round of requests.
      this.askedFor.add(map.sk_id);
      // The answer to this request should count as news, not as the go-ahead for a challenge.
      this.mReqForFight = undefined;
      this.findReached();
    }
  }

  private PartUI_Top(): void {
    for (const [n, label] of this.ui.top_name.entries()) {
      const entry = ZXToptenzMgr.Ins.GetTUInfo(this.TopType, n + 1);
      // An entry with no name or a value of 0 counts as an empty place and shows the text for
      // nobody.
      const ranked = entry?.name && entry.val ? entry : undefined;
      SetUserNameWithGrowthVip(label, ranked?.name ?? strGet(NOBODY), ranked?.growthVip);
      visible(this.ui.top_num[n], !!ranked);
      this.ui.top_num[n].text = strFormat(DAMAGE, NumValFormate(ranked?.val ?? 0));
    }
  }

  private PartUI_Challenge(): void {
    const { ui, BossMap: map } = this;
    const boss = family().BossInfo;
    // Only the sign matters. With id 103 shown and 101 reached it is 2: the button is visible but
    // grey and disabled. With 101 shown and 103 reached it is -2, and the kill mark replaces the
    // button. Without a record it is 0, so the challenge stays possible and the server's answer
    // decides.
    const bossesAhead = boss && map ? map.sk_id - boss.mapId : 0;
    for (const part of [ui.btnChallenge, ui.g_time]) visible(part, bossesAhead >= 0);
    visible(ui.img_kill, bossesAhead < 0);
    ui.btnChallenge.label = strGet(!bossesAhead && boss?.IsDeath && !boss.curHp ? DEFEATED : FIGHT);
    ui.btnChallenge.enabled = bossesAhead <= 0;
    setComponentGray(ui.btnChallenge, bossesAhead > 0);
  }

  private PartUI_Tries(): void {
    this.ui.left_time.text = strFormat(TRIES_LEFT, triesLeft());
  }

  // ---- the server

  private queryTop(): void {
    ZXToptenzMgr.Ins.UpdateData(this.TopType, 0, 2, true);
  }

  private findReached(): void {
    // If the request was not sent, or the player has picked a boss himself, the next record leaves
    // the window where it is.
    this.findsReached = MsgVD.CreateLeagueBossReq().send() && !this.hasChosen;
  }

  private stay(): void {
    this.hasChosen = true;
    this.findsReached = false;
  }

  /** The server also tells of the blows of others. They leave the player at the boss that he is looking at. */
  private OnBossArrived(): void {
    const { mReqForFight: fight } = this;
    const { BossInfo: boss } = family();
    // Cleared before the check, so that one request starts at most one fight and later records are
    // plain news again.
    this.mReqForFight = undefined;
    if (fight) this.checkFight(boss, fight);
    else if (boss) {
      // The window turns once and the flag drops right after, so later blows by others only
      // refresh what is shown.
      if (this.findsReached) this.mIndex = placeOf(boss.mapId);
      this.findsReached = false;
      this.queryTop();
    }
    this.OnUpdateUI();
  }

  private OnBattleEnded({ data: battle }: Heard<'battleEndedWithoutResult'>): void {
    // Battles of other modes end with the same event and are ignored; a battle without data is
    // looked up as map 0.
    if (s_sgmap.Ins.Query(battle?.Data.GetData(Slot.map) ?? 0)?.sk_activity_type === MapType.leagueBoss) this.AskServer();
  }

  // ---- buttons

  private OnBtnChallenge(): void {
    this.queryTop();
    // A new challenge forgets the earlier consent. Consent given before the line-up still holds at
    // the check after it, so the player is not asked twice.
    this.fightsTheDead = false;
    this.askThenCheck(() => this.lineUp());
  }

  /** Other members fight too, so the newest record of the boss is requested before anything is checked. */
  private askThenCheck(fight: () => void): void {
    // Nothing is kept if the message did not go out, otherwise some later record would set off the
    // fight.
    if (MsgVD.CreateLeagueBossReq().send()) this.mReqForFight = fight;
  }

  private lineUp(): void {
    family().SetLeagueBossPreBattle();
    // The battle takes its map from the shown boss, so no record may turn the window during the
    // line-up.
    this.stay();
    getWnd('WndForm').OpenForFight(MapType.leagueBoss);
  }

  /** If the blow kills the boss, the window turns to the next one. */
  private fight(): void {
    family().SetLeagueBossPreBattle();
    // Together with the next line this undoes the stay() of the line-up, so the next record
    // decides which boss is shown.
    this.findsReached = true;
    this.hasChosen = false;
    BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlNormalReqParam(), { mapId: this.BossMap?.sk_id }));
  }

  /**
   * The first obstacle wins, and the order counts: once the week is over, no attempts are offered
   * for sale. Without a record of the boss the three checks on his state are skipped, and time,
   * attempts and points alone decide.
   */
  private checkFight(boss: LeagueBossInfo | undefined, fight: () => void): void {
    const map = this.BossMap;
    if (clock().isEnd) errorTip_strGet(WEEK_IS_OVER);
    else if (triesLeft() <= 0) buyTries();
    else if (boss && map && isBarred(boss, map)) errorTip_strGet(BARRED);
    else if (boss && map && boss.mapId > map.sk_id) errorTip_strGet(PASSED);
    else if (boss && map && isSlain(boss, map.sk_id)) this.fightTheDead(fight);
    else if (weekPoints() < pointsFor(map)) errorTip_strFormat(NEEDS_POINTS, pointsFor(map));
    else fight();
  }

  private fightTheDead(fight: () => void): void {
    const agree = () => {
      this.fightsTheDead = true;
      fight();
    };
    if (this.fightsTheDead) fight();
    else askThen(strGet(FIGHT_THE_DEAD), agree);
  }

  private turn(by: number): void {
    this.mIndex += by;
    // Set before the requests, so that no answer can turn the window back.
    this.stay();
    MsgVD.CreateQueryLeagueInfo().send();
    this.queryTop();
    this.OnUpdateUI();
  }

  private OnBtnDtl(): void {
    getWnd('WndToptenzHurt').Open(0, this.TopType, bossRewardType(family().BossInfo?.bossGrade ?? 0, this.TopType));
  }

  private OnBtnHonor(): void {
    WndFamilyHonor.Ins.OpenWindow();
    this.SimpleClose();
  }

  private OnBtnSkill(slot: number): void {
    const map = this.BossMap;
    if (map) getWnd('WndTipSkill').OpenCardSkill(map.sk_lookface, levelOf(map), slot);
  }
}

registerWindow('WndLeagueBoss', WndLeagueBoss, leagueBossParts, { needSkins: BOSS_SKILL_SKINS });
registerEntrance(Func.leagueBoss, { inCity: true, open: () => WndLeagueBoss.Ins.Open() });
registerFightMode(MapType.leagueBoss, {
  // Read on each call, so the line-up gets the boss that is shown at that moment.
  map: () => WndLeagueBoss.Ins.BossMap?.sk_id,
  // The boss may have fallen by now, so the window starts the battle itself.
  battle() {
    WndLeagueBoss.Ins.OnLineUpConfirmed();
    return undefined;
  },
});

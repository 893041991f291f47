/*
 * Shows one position of the mine and leads the player from there into a fight or to collecting his
 * ore. Open stores the area and position, and nearly everything else is looked up from
 * KuangBattleMgr through getters, so a repaint picks up a new holder. A fight goes from OnBtnForm,
 * which remembers the defender, through the line-up window to OnBtnFight, which compares him again
 * and requests the battle. A running cooldown interrupts this until the event for its end calls
 * OnBtnFight once more. What describes the requested battle outlives the window.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlMineReqParam } from '#game/battle/flow/params';
import { ReportType } from '#game/battle/report/ReportType';
import { s_config } from '#game/data/tables/s_config';
import { KUANG_PRIVATE_GROUP, s_ore_vein, type s_ore_vein_item } from '#game/data/tables/s_ore_vein';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { PowerFormate } from '#game/data/text/numberTexts';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { countdownText } from '#game/model/timeTexts';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { setText } from '#game/ui/common/fill';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import { openWaysTo } from '#game/ui/common/openTips';
import type { CardTypes } from '#game/ui/formation/bonds/campBonds';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { showOpponents } from '#game/ui/pvp/arena/heroSlots';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgT7VQ2';
import { KuangBattleMgr } from './KuangBattleMgr';
import { type OreVeinCaptureInfo, PRIVATE_MINE } from './mineRecords';
import { checkMineOpen, closeOnLeavingGuild, PERCENT, showMiner, veinPicture } from './mineWindows';
import { fightGift, fightPointsOf, oreRateText, pointRateText } from './rates';
import { MineFight, PRIVATE_PLACE } from './veins';
import { WndMineRapidExploitation } from './WndMineRapidExploitation';

const HAS_CHANGED = 310403003;
const NOTHING_WAITS = 420000161;
const FREE_ATTACKS = 420000162;
const FIGHT_GUARD = 420000168;
const FIGHT_HOLDER = 420000169;
const OWN_HINT = 420000180;
const HOLDER_HINT = 420000181;
/**
 * Captions for the three `desc` labels, by index; the third label is hidden while only the guard
 * is there.
 */
const OWN_CAPTIONS = [420000251, 420000253, 420000255];
const OTHER_CAPTIONS = [420000252, 420000254, 420000256];

/** The player whose line-up is shown: the holder of the position, or the one of the middle, who fights for it. */
enum Shown {
  /**
   * The numbers are part of the icon name of btnSwitch, such as ywwd394_1_png, so they can't be
   * changed freely.
   */
  holder = 1,
  middle = 2,
}

const parts = {
  head: Component,
  Name: Label,
  guildName: Label,
  power: Label,
  g_role_hp: UIComponent,
  boss_hp: ProgressBar,
  m_hp: Label,
  btnSwitch: Button,
  card: each(Component, 0, 4),
  btnGay: Button,
  imgStyle: Image,
  desc: each(Label, 0, 2),
  point_num: Label,
  ore_num: Label,
  g_atk_user: UIComponent,
  atkUserItem: Component,
  gFightReward: UIComponent,
  item: each(Component, 0, 2),
  img_free: Image,
  bottom_desc: Label,
  g_my: UIComponent,
  btnReach: Button,
  btnRap: Button,
  g_enemy: UIComponent,
  atkNum: Label,
  g_leftTm: UIComponent,
  down_tm: Label,
  itemNum: Label,
  btnAdd: Button,
  btnForm: Button,
};

const mines = () => KuangBattleMgr.Ins;
const freeAttacks = (): number => ZXComAttrMgr.Ins.Query(Attr.mineAttacks, 0);
const tickets = (): number => amountHeld(Item.miningWarrant);
const openTicketWays = (): void => openWaysTo(Item.miningWarrant);

/** One position of the mine: its defender, its income, and the fight for it. On his own position the player collects his ore. */
export class WndMineBattleFortress extends TickingWindow<typeof parts> {
  static get Ins(): WndMineBattleFortress {
    return singleton(this);
  }

  private mGroup = 0;
  private mPos = 0;
  private mShowType = Shown.holder;
  /**
   * The line-up painted last, kept for the window that btnGay opens.
   */
  private mPosObj: CardTypes = {};
  /** Set when the player wants to fight but has to end his cooldown first. */
  private mNeedBattle = false;
  // These three describe the battle that was requested last.
  private mBtlType?: BtlTypeBase;
  private mOpType = 0;
  private mapId = 0;
  /** The player for whose defence he lines up; 0 for the guard. */
  private chosenId = 0;
  private readonly collecting = new ClaimGuard(Evt.mineStoneCollected, wire.UserOreVeinInfo);

  Open(group: number, pos: number): void {
    const isPrivate = pos === PRIVATE_PLACE || group === KUANG_PRIVATE_GROUP;
    // Either sign of the private mine leads to its one fixed place. Both fields must be set before
    // the next line, whose getters look up the position through them.
    ({ group: this.mGroup, pos: this.mPos } = isPrivate ? PRIVATE_MINE : { group, pos });
    // Both getters return the same record object if the holder defends himself, and both are
    // undefined at a guard. Only a position that the middle really defends starts with the middle
    // player.
    this.mShowType = this.defender === this.holder ? Shown.holder : Shown.middle;
    UIMgr.Ins.OpenWindow(WND.WndMineBattleFortress);
  }

  get IsMap(): boolean {
    return this.kind === MineFight.guard;
  }

  /** The map of the guard, or the id of the player who will defend; 0 if there is none. */
  GetTargetID(mapType: number): number {
    // Any type other than mineGuard asks for the defending player, so at a guarded position
    // mineHolder gives 0.
    return (mapType === MapType.mineGuard ? this.vein?.sk_map_id : this.defender?.idUser) ?? 0;
  }

  GetOpType(): number {
    return this.mOpType;
  }

  SetOpType(kind: MineFight): void {
    this.mOpType = kind;
  }

  GetMapId(): number {
    return this.mapId;
  }

  SetMapId(mapId: number): void {
    this.mapId = mapId;
  }

  GetBtlType(): BtlTypeBase | undefined {
    return this.mBtlType;
  }

  SetBtlType(battle: BtlTypeBase | undefined): void {
    this.mBtlType = battle;
  }

  /**
   * Runs when the line-up is confirmed, and again when a cooldown that held the fight back has
   * ended. Each run repeats the checks, because the position may have changed in between.
   */
  OnBtnFight(): void {
    const { vein, kind } = this;
    if (!checkMineOpen() || !vein) return;
    // Somebody else may have taken the vein, or the holder may have left it.
    if (this.GetTargetID(MapType.mineHolder) !== this.chosenId) {
      // Without this, the end of a later cooldown would start a fight that the player no longer
      // expects.
      this.mNeedBattle = false;
      errorTip_strGet(HAS_CHANGED);
      return;
    }
    // With 30 seconds left the flag is set and no battle is requested yet; the observer of
    // mineCooldownCleared comes back here, finds 0 seconds left, clears the flag and goes on.
    this.mNeedBattle = mines().cooldownLeft > 0;
    if (this.mNeedBattle) {
      getWnd('WndMineMain').clearRecoverTime();
      return;
    }
    const battle = BtlTypeMgr.Ins.ReqBtl(Object.assign(new BtlMineReqParam(), { sk_id: vein.sk_id, opType: kind, type: ReportType.mine }));
    // While another fight for a vein runs, this one is refused, and the result must still name the other one.
    if (battle) {
      // SetLastTarget also sets the score of the last attack to 0, a further reason to call it
      // only for an accepted battle.
      mines().SetLastTarget(vein.sk_id);
      // The ore is noted before the fight, as the holder's amount is looked up by the current area
      // and position.
      mines().SetAtkReachNum(this.mAtkReachNum);
      this.SetBtlType(battle);
      this.SetOpType(kind);
      this.SetMapId(vein.sk_map_id);
    }
    // This has to come last: closing sets the area and position to 0, and the getters used above
    // would then find another place or none.
    this.SimpleClose();
  }

  /** Collects the player's own ore. */
  OnBtnReach(showTip: boolean): void {
    // A missing record counts like 0 ore: no request is sent, and the tip appears only if the
    // caller asked for it.
    if (mines().getPersonInfo()?.u32CurCaptureOreStone) this.collecting.send(MsgT7VQ2.CreateUserRecvOreveinStoneReq());
    else if (showTip) errorTip_strGet(NOTHING_WAITS);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnForm, () => this.OnBtnForm());
    this.tap(ui.btnGay, () => getWnd('WndFormGay').Open(this.mPosObj));
    this.tap(ui.btnReach, () => this.OnBtnReach(true));
    this.tap(ui.btnRap, () => WndMineRapidExploitation.Ins.Open());
    this.tap(ui.btnSwitch, () => this.OnBtnSwitch());
    this.tap(ui.btnAdd, openTicketWays);
  }

  override OnInit(): void {
    super.OnInit();
    for (const event of [Evt.myMineChanged, Evt.mineStoneKnown, Evt.mineOccupantFiled, Evt.guildBattleCooldownAnswered])
      this.AddObserver(event, this.OnUpdateUI);
    // Passing false keeps an answer that lacks the wanted details from causing the same request
    // again and again.
    this.AddObserver(Evt.playerDetailsArrived, () => this.PartUI_LineUp(false));
    this.AddObserver(Evt.mineStoneCollected, this.AskServer);
    // The cooldown may also be ended without a fight in mind, so only a pending one is resumed.
    this.AddObserver(Evt.mineCooldownCleared, () => this.mNeedBattle && this.OnBtnFight());
    closeOnLeavingGuild(this);
    // Free attacks and tickets appear only in what OnTimer paints, so a full repaint isn't needed.
    for (const key of [Attr.mineAttacks, Item.miningWarrant]) this.subscriptions.on(AttrObser, key, this.OnTimer);
  }

  override AskServer(): void {
    const { holder } = this;
    // For the player himself the amount comes from his own record, see GetReachStone, so only
    // other holders are asked about.
    if (holder && !IsMe(holder.idUser)) MsgT7VQ2.CreateQueryUserOreCapInfo(holder.idUser).send();
  }

  override OnUpdateUI(): void {
    this.PartUI_Info();
    this.PartUI_LineUp(true);
    this.PartUI_Rewards();
    // Fills the countdown, the attack counts and the rates at once instead of leaving them until
    // the next tick.
    this.OnTimer();
  }

  /**
   * The type, map and object of the requested battle are kept here on purpose of the getters
   * above, which can still be read after closing; only ReloginClearData resets them.
   */
  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mGroup = this.mPos = 0;
    this.mShowType = Shown.holder;
    this.mPosObj = {};
    this.mNeedBattle = false;
  }

  ReloginClearData(): void {
    this.OnHideWindow();
    this.mOpType = this.mapId = this.chosenId = 0;
    this.mBtlType = undefined;
  }

  protected OnTimer(): void {
    const { ui } = this;
    const most = s_config.Ins.QueryVal('OREVEIN_FIGHT_RECOVER_MAX_NUM');
    // Recovery time plus interval, in seconds: with 1000 and 600 the next attack is due at 1600,
    // so at 1500 the countdown covers 100 seconds.
    const nextAt = ZXComAttrMgr.Ins.Query(Attr.mineAttackRecovery, 0) + s_config.Ins.QueryVal('OREVEIN_FIGHT_AUTO_RECOVER_INTERVAL');
    ui.atkNum.text = strFormat(FREE_ATTACKS, freeAttacks(), most);
    ui.itemNum.text = String(tickets());
    ui.down_tm.text = countdownText(nextAt - TimeSeviceGet.Ins.NowSec);
    // At the full number of free attacks nothing recovers, so the countdown is hidden.
    visible(ui.g_leftTm, freeAttacks() !== most);
    // The area's multiplier begins and ends at its own hours.
    this.SetTotalScore();
  }

  private get vein(): s_ore_vein_item | undefined {
    return s_ore_vein.Ins.GetItemByGroupPos(this.mGroup, this.mPos);
  }

  private get kind(): MineFight {
    return mines().GetMineBattleType(this.mGroup, this.mPos);
  }

  private get isBacked(): boolean {
    return mines().GetIsHaveHelper(this.mGroup, this.mPos);
  }

  private get holder(): OreVeinCaptureInfo | undefined {
    return mines().getBattleInfo(this.mGroup, this.mPos);
  }

  private get backer(): OreVeinCaptureInfo | undefined {
    // Unlike `defender`, this may be the player himself, so he can look at his own line-up in the
    // middle although he wouldn't fight against it.
    return this.isBacked ? mines().GetMideUser(this.mGroup) : undefined;
  }

  private get defender(): OreVeinCaptureInfo | undefined {
    return mines().GetDefender(this.mGroup, this.mPos);
  }

  private get shown(): OreVeinCaptureInfo | undefined {
    // If the middle no longer backs this position, the view falls back to the holder. Undefined
    // means that only the guard is there.
    return (this.mShowType === Shown.middle && this.backer) || this.holder;
  }

  /** The ore that an attacker could take from the holder. */
  private get mAtkReachNum(): number {
    // This stays the holder's ore even while the middle player is shown or fights for him.
    return this.holder ? mines().GetReachStone(this.holder.idUser) : 0;
  }

  private PartUI_Info(): void {
    const { ui, kind, shown } = this;
    const isOwn = kind === MineFight.own;
    visible(ui.g_role_hp, !!shown);
    visible(ui.g_my, isOwn);
    visible(ui.g_enemy, !isOwn);
    visible(ui.btnSwitch, this.isBacked);
    ui.btnSwitch.icon = `ywwd394_${this.mShowType}_png`;
    ui.btnForm.label = strGet(shown ? FIGHT_HOLDER : FIGHT_GUARD);
    ui.bottom_desc.text = shown ? strGet(isOwn ? OWN_HINT : HOLDER_HINT) : '';
    ui.guildName.text = shown?.guildName ?? '';
    for (const [n, caption] of ui.desc.entries()) caption.text = strGet((isOwn ? OWN_CAPTIONS : OTHER_CAPTIONS)[n]);
    if (shown) {
      showMiner(ui.head, ui.Name, shown);
      ui.boss_hp.value = shown.u8HpPercent;
      ui.m_hp.text = strFormat(PERCENT, shown.u8HpPercent);
      return;
    }
    // Nobody holds the position, so name and picture come from the guard's map.
    const map = s_sgmap.Ins.Query(this.GetTargetID(MapType.mineGuard));
    head.SetHead(ui.head, tmpHeadParam.get().SetCardType(map?.sk_lookface ?? 0));
    SetUserNameWithGrowthVip(ui.Name, map?.sk_nickname ?? '');
  }

  private PartUI_LineUp(mayAsk: boolean): void {
    const { ui, shown } = this;
    const id = shown?.idUser ?? this.GetTargetID(MapType.mineGuard);
    // Only holders in the shared areas have the defence line-up here; the private mine and the
    // guard use the main one.
    const form = shown && this.mGroup !== KUANG_PRIVATE_GROUP ? FormType.mineDefender : FormType.main;
    const details = ZXPlayerMgr.Ins.QueryPlayer(id, form);
    // An id of 0 has nobody to ask about, and details that are already known aren't requested
    // again.
    if (id && !details && mayAsk)
      MsgT7VQ2.CreateUserDetailInfoReq(id, form, shown ? E_QUERY_INFO_TYPE.eQIT_USER : E_QUERY_INFO_TYPE.eQIT_MAP).send();
    this.mPosObj = showOpponents(ui, details);
    // The holder's record has its own power; for a guard it comes from the details, so 0 is shown
    // until they arrive.
    ui.power.text = PowerFormate(shown?.i64BattlePower ?? details?.power ?? 0);
  }

  private PartUI_Rewards(): void {
    const { ui, kind, mAtkReachNum } = this;
    visible(ui.g_atk_user, kind === MineFight.own);
    visible(ui.gFightReward, kind === MineFight.holder);
    visible(ui.img_free, kind === MineFight.guard);
    ui.img_free.source = veinPicture(this.vein);
    visible(ui.desc[2], kind !== MineFight.guard);
    // Both slots get the amount, but their groups are never visible together: one belongs to the
    // player's own position, the other to somebody else's.
    for (const slot of [ui.atkUserItem, ui.item[2]]) showOre(slot, mAtkReachNum);
    const gift = fightGift();
    visible(ui.item[0], !!gift);
    if (gift) item.SetBase(ui.item[0], gift);
    item.SetType(ui.item[1], Item.miningPoints, fightPointsOf(this.vein?.sk_id ?? 0));
  }

  private SetTotalScore(): void {
    const { ui, vein, mGroup } = this;
    if (!vein) return;
    ui.point_num.text = pointRateText(vein, mines().GetOreVeinRandAddInfo(mGroup), mines().GetAddition(mGroup, this.mPos));
    // The ore rate depends on whether one guild holds the whole area, while the point rate above
    // uses the area's multiplier and the bonus of the chain.
    ui.ore_num.text = oreRateText(vein, !!mines().GetAllGroupIsOneGuildName(mGroup));
  }

  private OnBtnSwitch(): void {
    this.mShowType = this.mShowType === Shown.holder ? Shown.middle : Shown.holder;
    // Portrait, HP, guild and line-up all follow the shown player, so everything is painted again.
    this.OnUpdateUI();
  }

  private OnBtnForm(): void {
    if (!checkMineOpen() || this.kind === MineFight.own) return;
    // One free attack or one ticket is enough to go on; only with neither does the player get the
    // ways to obtain tickets.
    if (freeAttacks() <= 0 && !tickets()) {
      openTicketWays();
      return;
    }
    // It asks with mineHolder even at a guard, which stores 0. If player 77 takes the position
    // during the line-up, OnBtnFight gets 77 instead of 0 and stops.
    this.chosenId = this.GetTargetID(MapType.mineHolder);
    getWnd('WndForm').OpenForFight(this.IsMap ? MapType.mineGuard : MapType.mineHolder);
  }
}

/** The slot would hide an amount of 0, but here it has to be shown. */
function showOre(slot: Component, amount: number): void {
  item.SetType(slot, Item.ore, amount);
  if (!amount) setText(slot, 'num', 0);
}

registerWindow('WndMineBattleFortress', WndMineBattleFortress, parts, DIALOG);

registerFightMode([MapType.mineGuard, MapType.mineHolder], {
  enemy(mapType) {
    // The id is read from the window's current position, so the window has to stay open behind the
    // line-up.
    const id = WndMineBattleFortress.Ins.GetTargetID(mapType);
    if (mapType === MapType.mineGuard) return { id, form: FormType.main, queryType: E_QUERY_INFO_TYPE.eQIT_MAP };
    return { id, form: FormType.mineDefender, queryType: E_QUERY_INFO_TYPE.eQIT_USER };
  },
  // The player may have to end his cooldown first, so the window starts the battle itself.
  battle() {
    getWnd('WndForm').SimpleClose();
    WndMineBattleFortress.Ins.OnBtnFight();
    return undefined;
  },
});

import { strGet } from '#core/base/strings';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { s_guild_battle } from '#game/data/tables/s_guild_battle';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { PowerFormate } from '#game/data/text/numberTexts';
import { GuildLev } from '#game/flag/check';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import type { CardTypes } from '#game/ui/formation/bonds/campBonds';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { TickingWindow } from '#game/ui/hub/TickingWindow';
import { showOpponents } from '#game/ui/pvp/arena/heroSlots';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { closeWithGuild } from '../home/guildWindows';
import { allowanceParts, askOnce, battleOnMap, checkAttack, fightOnMap, openAttackItemWays, showAllowance } from './allowance';
import type { GuildBattleFortRole } from './battleRecords';
import { askIfLeaving, checkFortPhase, fightHolder, holdingTimeText, showFighter, showFortHp } from './forts/fortAttack';
import { checkMapHours } from './stages';
import { ZXGuildBattleMgr } from './ZXGuildBattleMgr';

const HOLDING = 410000352;
const STAGE_REWARDS = 410000353;
const ATTACK_GUILD_MATE = 410000407;
const REWARD_SLOTS = 3;

const parts = {
  ...allowanceParts,
  head: Component,
  Name: Label,
  guildName: Label,
  power: Label,
  imgCamp: Image,
  gHp: Group,
  barHP: ZXProgressBar,
  labHP: Label,
  card: each(Component, 0, 4),
  btnGay: Button,
  imgStyle: Image,
  title1: Label,
  gReward: Group,
  g_reward0: Group,
  item: each(Component, 0, REWARD_SLOTS - 1),
  g_reward2: Group,
  curTime: Label,
  gFree: Group,
  btnForm: Button,
  btnFight: Button,
};

/** Shows who guards a stage or holds a fort, and leads into the fight. */
export class WndGuildBattleFortress extends TickingWindow<typeof parts> {
  static get Ins(): WndGuildBattleFortress {
    return singleton(this);
  }

  private mMapType: number = MapType.guildBattleMap;
  /** The map of a stage, or the id of a fort. */
  private mMapId = 0;
  private mPosObj: CardTypes = {};

  Open(mapType: number, id: number): void {
    this.mMapType = mapType;
    this.mMapId = id;
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleFortress);
  }

  get IsMap(): boolean {
    return this.mMapType === MapType.guildBattleMap;
  }

  /** The id of the fort; 0 for a stage. */
  get TargetPos(): number {
    return this.IsMap ? 0 : this.mMapId;
  }

  /** The id of the stage's map, or of the player who holds the fort; 0 for an empty fort. */
  GetTargetID(mapType: number): number {
    return mapType === MapType.guildBattleMap ? this.mMapId : (this.fort?.user.idUser ?? 0);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnFight, () => (this.IsMap ? this.fightStage() : this.fightFort()));
    this.tap(ui.btnForm, () => this.OnBtnForm());
    this.tap(ui.btnGay, () => getWnd('WndFormGay').Open(this.mPosObj));
    this.tap(ui.btnAdd, openAttackItemWays);
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.playerDetailsArrived, () => this.PartUI_LineUp(false));
    for (const event of [Evt.guildBattleCooldownAnswered, Evt.guildFortChanged]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.guildBattleScoreArrived, this.OnTimer);
    closeWithGuild(this);
    this.subscriptions.on(AttrObser, Item.warHorn, this.OnTimer);
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(s_guild_battle.Ins.Query(this.TargetPos)?.sk_dytoptenz ?? 0, 0, 0, true);
  }

  override OnUpdateUI(): void {
    this.PartUI_Info();
    this.PartUI_Reward();
    this.OnTimer();
  }

  ReloginClearData(): void {
    this.mMapType = MapType.guildBattleMap;
    this.mMapId = 0;
    this.mPosObj = {};
  }

  protected OnTimer(): void {
    if (this.IsMap) {
      this.mTimer.stop();
      return;
    }
    showAllowance(this.ui);
    this.SetTotalScore();
  }

  private get fort(): GuildBattleFortRole | undefined {
    return ZXGuildBattleMgr.Ins.heldFort(this.TargetPos);
  }

  private PartUI_Info(): void {
    const { ui, fort } = this;
    const isMine = !!fort && IsMe(fort.user.idUser);
    ui.btnFight.enabled = !isMine;
    visible(ui.btnForm, !isMine);
    for (const part of [ui.gHp, ui.imgCamp]) visible(part, !!fort);
    visible(ui.head, this.IsMap || !!fort);
    ui.guildName.text = ui.Name.text = ui.power.text = '';
    const map = this.IsMap && s_sgmap.Ins.Query(this.mMapId);
    if (map) {
      head.SetHead(ui.head, tmpHeadParam.get().SetCardType(map.sk_lookface));
      SetUserNameWithGrowthVip(ui.Name, map.sk_nickname);
    } else if (fort) this.PartUI_Holder(fort);
    this.PartUI_LineUp(true);
  }

  private PartUI_Holder(fort: GuildBattleFortRole): void {
    const { ui } = this;
    const battle = ZXGuildBattleMgr.Ins;
    showFortHp(ui.barHP, ui.labHP, fort);
    showFighter(ui.head, ui.Name, fort.user);
    ui.guildName.text = battle.GroupInfo?.sides.find(({ id }) => id === fort.user.idGuild)?.sName ?? '';
    ui.imgCamp.source = `ywwd301_${battle.CheckFortOwn(fort.nFortId) ? 1 : 2}_png`;
    ui.power.text = PowerFormate(fort.user.i64BattlePower);
  }

  private PartUI_LineUp(mayAsk: boolean): void {
    const { ui, IsMap } = this;
    const id = this.GetTargetID(this.mMapType);
    const form = IsMap ? FormType.main : FormType.guildFortHolder;
    const details = id ? ZXPlayerMgr.Ins.QueryPlayer(id, form) : undefined;
    if (id && !details && mayAsk)
      MsgT7VQ2.CreateUserDetailInfoReq(id, form, IsMap ? E_QUERY_INFO_TYPE.eQIT_MAP : E_QUERY_INFO_TYPE.eQIT_USER).send();
    this.mPosObj = showOpponents(ui, details);
    if (details && IsMap) ui.power.text = PowerFormate(details.power);
  }

  private PartUI_Reward(): void {
    const { ui, IsMap } = this;
    ui.title1.text = strGet(IsMap ? STAGE_REWARDS : HOLDING);
    visible(ui.g_reward0, IsMap);
    visible(ui.gFree, !IsMap);
    visible(ui.g_reward2, false);
    const goods = IsMap ? s_gift.Ins.Query(s_sgmap.Ins.Query(this.mMapId)?.sk_boss_gift ?? 0) : [];
    item.SetArrItemBase(goods, 'item', REWARD_SLOTS, this.curSkin);
    visible(ui.gReward, goods.length > 0);
  }

  private SetTotalScore(): void {
    const { ui, fort } = this;
    for (const part of [ui.g_reward2, ui.gReward]) visible(part, !!fort);
    if (fort?.nBeginTime) ui.curTime.text = holdingTimeText(Math.max(0, Math.floor(TimeSeviceGet.Ins.NowSec - fort.nBeginTime)));
  }

  private OnBtnForm(): void {
    getWnd('WndForm').OpenForFight(this.mMapType);
    this.SimpleClose();
  }

  private fightStage(): void {
    if (checkMapHours()) fightOnMap(this.mMapId);
    this.SimpleClose();
  }

  private fightFort(): void {
    if (checkFortPhase()) {
      if (!checkAttack()) return;
      attackFort(this.mMapId, this.GetTargetID(this.mMapType));
    }
    this.SimpleClose();
  }
}

/**
 * Attacks the holder of a fort, or takes the fort if it is empty by then. If `idHolder` is 0 but somebody holds it now, the player is only told.
 * He is asked before he attacks a guild mate, and before he leaves a fort of his own for an empty one.
 */
function attackFort(fortId: number, idHolder: number): void {
  const battle = ZXGuildBattleMgr.Ins;
  const attackOrTake = () => {
    // The player may have come from there.
    getWnd('WndForm').SimpleClose();
    const fight = () => fightHolder(fortId, idHolder);
    battle.CheckBattleFort(fortId, false, idHolder !== 0, idHolder ? fight : undefined);
  };
  const attack = () => askIfLeaving(fortId, attackOrTake);
  if (battle.CheckFortOwn(fortId)) askOnce(ConfirmKey.attackGuildMate, ATTACK_GUILD_MATE, attack);
  else attack();
}

/** The player may have been removed from his guild while he was choosing his heroes. If so, he is told that he needs one. */
const isStillMember = () => GuildLev(1, true);

registerWindow('WndGuildBattleFortress', WndGuildBattleFortress, parts, DIALOG);
registerFightMode(MapType.guildBattleMap, {
  map: (mapType) => WndGuildBattleFortress.Ins.GetTargetID(mapType),
  battle: (mapId) => (isStillMember() ? battleOnMap(mapId) : undefined),
});
registerFightMode(MapType.guildBattleFort, {
  enemy(mapType) {
    const id = WndGuildBattleFortress.Ins.GetTargetID(mapType);
    return id ? { id, form: FormType.defence, queryType: E_QUERY_INFO_TYPE.eQIT_USER } : undefined;
  },
  battle(idHolder) {
    if (isStillMember() && checkFortPhase() && checkAttack()) attackFort(WndGuildBattleFortress.Ins.TargetPos, idHolder);
    return undefined;
  },
});

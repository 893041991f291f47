import { strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { getScreenHeight } from '#core/scene/screenSize';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { BtlMSExpeditionReqParam } from '#game/battle/flow/params';
import { ReportType } from '#game/battle/report/ReportType';
import { s_config } from '#game/data/tables/s_config';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen, MSExpedition } from '#game/flag/check';
import { ExpeditionDot, MSExpeditionFlag } from '#game/flag/pve/MSExpeditionFlag';
import type { CardInfo } from '#game/model/CardInfo';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { setImage } from '#game/ui/common/fill';
import { SetMSExpeditionD } from '#game/ui/common/main/expedition';
import { IsUserID } from '#game/ui/common/main/players';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { openRules, openSkillTip } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { ZXLeagueMgr } from '#game/ui/family/league/ZXLeagueMgr';
import * as formCards from '#game/ui/formation/lineUp/formCards';
import { registerCardSource, registerFightMode } from '#game/ui/formation/lineUp/modes';
import { getWnd } from '#game/ui/getWnd';
import { ResKind } from '#game/ui/hub/result/ResKind';
import { returnToFight } from '#game/ui/hub/result/returnToFight';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { runningBattleOf } from '#game/ui/pve/adventure/runningBattles';
import { WND } from '#game/ui/windows';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import { boxOf } from './boxes';
import { EASY, HARD, LAST_BOX, MAX_MS_EXPEDITION_MAP_NUM, otherRank } from './difficulties';
import { skillPictures } from './expeditionWindows';
import type { UserMsExpeditionInfo } from './UserMsExpeditionInfo';
import { WndMSExpeditionBox } from './WndMSExpeditionBox';
import { WndMSExpeditionBuff } from './WndMSExpeditionBuff';
import { WndMSExpeditionCard } from './WndMSExpeditionCard';
import { WndMSExpeditionRank } from './WndMSExpeditionRank';
import { WndMSExpeditionRecord } from './WndMSExpeditionRecord';
import { ZXMSExpeditionMgr } from './ZXMSExpeditionMgr';

const RULES = 420000213;
const NEW_DAY = 420000239;
const REVIVE_EARLY = 420000248;
const REVIVED = 420000250;
const NEEDS_FAMILY_LEVEL = 30000000013;
const NEEDS_EASY_PASSED = 30000000026;
/** The height in pixels of the screen for which the maps' scroll offsets were made. */
const DESIGN_HEIGHT = 1280;
const HIRE_TAB = 0;

const parts = {
  scr: Scroller,
  compDragon: each(Component, 0, MAX_MS_EXPEDITION_MAP_NUM - 1),
  img_loop: UIComponent,
  arrowtween: TweenGroup,
  btnBox: each(Button, 0, LAST_BOX),
  flag_dragon: each(UIComponent, 0, LAST_BOX),
  eff: each(UIComponent, 0, LAST_BOX),
  bar0: ProgressBar,
  rank0: Button,
  skill_img: each(Component, 0, 8),
  no_skill: UIComponent,
  down2up: TweenGroup,
  up2down: TweenGroup,
  g_btl_all: UIComponent,
  suc_all: UIComponent,
  fail_all: UIComponent,
  g_Revive: UIComponent,
  btnRevive: Button,
  revive_num: Label,
  g_btn: UIComponent,
  challenge: Button,
  challenge_flag: UIComponent,
  rank: ToggleButton,
  rank_flag: UIComponent,
  friend: Button,
  friend_flag: UIComponent,
  btnRule: Button,
  btnRecord: Button,
  btnRank: Button,
};

/** The road with the fifteen maps of the expedition. It starts the fights. */
export class WndMSExpeditionMain extends UIBase<typeof parts> {
  static get Ins(): WndMSExpeditionMain {
    return singleton(this);
  }

  // The animation of the opening door plays only once after the program has started.
  static readonly keptAtRelogin = ['mIsPlayDoor'];

  private mRankType = EASY;
  /** Set until the first scroll after an opening, which jumps to its place instead of gliding. */
  private mIsFirstOpen = true;
  private mIsPlayDoor = false;
  /** The map before the last update. It shows that the easy difficulty has just been passed. */
  private mLastMapId = -1;
  private mIsShowSkill = false;
  private readonly subscriptions = new Subscriptions(this);
  private readonly reviving = new RequestGuard(Evt.itemUsed, OnUSEITEMRet);

  Open(): void {
    if (UIMgr.Ins.IsWndVisible(WND.WndMSExpeditionMain)) return;
    const expedition = ZXMSExpeditionMgr.Ins;
    const hard = s_getway_detail.Ins.Query(Func.hardExpedition);
    const isHard = !!hard && MSExpedition(hard.sk_ms_expediton_hell, false, true).bOpen && FuncOpen(Func.hardExpedition);
    if (!isHard && !FuncOpen(Func.easyExpedition, true)) return;
    this.select(isHard ? HARD : EASY);
    if (!expedition.IsOpenTime()) return;
    const battle = runningBattleOf(Func.easyExpedition);
    if (battle) {
      BtlTypeMgr.Ins.ContinueBtl(battle);
      return;
    }
    expedition.QueryMsgOnOp(this.mRankType);
    UIMgr.Ins.OpenWindow(WND.WndMSExpeditionMain);
  }

  /** Makes the shown difficulty the selected one. */
  SetRankType(): void {
    ZXMSExpeditionMgr.Ins.SetRankType(this.mRankType);
  }

  // ---- fighting

  /** Opens the line-up; with `isDirect`, starts the battle from there. `index`: the map that was tapped, or -1. */
  OnBtnFight(isDirect: boolean, index = -1): void {
    const { info } = this;
    const expedition = ZXMSExpeditionMgr.Ins;
    if (!info || (index >= 0 && info.GetMapId(index) !== info.curMap) || !expedition.GetCanFight(this.mRankType)) return;
    if (!isDirect) {
      if (returnToFight(lastFight())) return;
      expedition.SetBtlTarget(info.GetTargetId(info.GetIdx()));
      getWnd('WndForm').OpenForFight(MapType.expedition, FormType.expedition);
    } else if (expedition.GetNeedSelSkill(this.mRankType)) WndMSExpeditionBuff.Ins.Open();
    else this.DoRelFight();
  }

  DoRelFight(): void {
    const { info } = this;
    if (!info) return;
    ZXMSExpeditionMgr.Ins.SetBtlRank(info.rank);
    ZXMSExpeditionMgr.Ins.SetBtlMapId(info.curMap);
    BtlTypeMgr.Ins.ReqBtl(lastFight());
  }

  GetFormCInfo(idCard: number): CardInfo | undefined {
    return ZXMSExpeditionMgr.Ins.GetMSCardInfo(idCard);
  }

  /** Whether the hero was hired from another player. */
  IsFriendTag(idCard: number): boolean {
    return formCards.IsFriendTag(idCard, FormType.expedition);
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.challenge, () => this.OnBtnFight(false));
    this.tap(ui.compDragon, (index) => this.OnBtnFight(false, index));
    this.tap(ui.btnBox, (index) => WndMSExpeditionBox.Ins.Open(index, this.mRankType));
    this.tap(ui.skill_img, (n) => this.OnBtnSkill(n));
    this.tap(ui.rank, () => this.OnBtnRank(true, false));
    this.tap(ui.rank0, () => this.showSkills(!this.mIsShowSkill));
    this.tap(ui.btnRevive, () => this.OnBtnRevive());
    this.tap(ui.friend, () => WndMSExpeditionCard.Ins.Open(HIRE_TAB));
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.btnRecord, () => WndMSExpeditionRecord.Ins.Open());
    this.tap(ui.btnRank, () => WndMSExpeditionRank.Ins.Open());
  }

  override OnInit(): void {
    const changes = [Evt.expeditionRecordsArrived, Evt.expeditionRecordArrived, Evt.expeditionSkillAnswered, Evt.expeditionBoxAnswered];
    for (const event of changes) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.playerDetailsArrived, ({ data }) => this.PartUI_Map(this.info?.GetUserPos(Number(data)) ?? -1, false));
    this.AddObserver(Evt.battleResultClosed, this.OnResultClosed);
    this.AddObserver(Evt.newDay, this.OnDayPass);
    this.AddObserver(Evt.itemUsed, ({ data }) => data === Item.phoenixFeather && successTip_strGet(REVIVED));
    this.subscriptions.on(AttrObser, Item.phoenixFeather, this.PartUI_Reborn);
    this.subscriptions.onFlag(MSExpeditionFlag.Ins, this.UpdateFlag);

    this.showSkills(true);
    this.mLastMapId = this.info?.curMap ?? this.mLastMapId;
    if (this.info && this.mRankType === HARD && !this.mIsPlayDoor) this.OnBtnRank(false);
    else this.OnScroll();
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    this.PartUI_Rank();
    for (const [index] of this.ui.compDragon.entries()) this.PartUI_Map(index, true);
    this.PartUI_Skill();
    this.PartUI_All_Btl();
    this.UpdateFlag();
  }

  override OnHideWindow(): void {
    const { ui } = this;
    for (const tween of [ui.down2up, ui.up2down, ui.arrowtween]) this.StopUITween(tween);
    if (ui.scr.viewport) Tween.removeTweens(ui.scr.viewport);
    this.mIsFirstOpen = true;
  }

  ReloginClearData(): void {
    this.mRankType = EASY;
    this.mLastMapId = -1;
    this.mIsShowSkill = false;
  }

  private get info(): UserMsExpeditionInfo | undefined {
    return ZXMSExpeditionMgr.Ins.GetUserInfo(this.mRankType);
  }

  private select(rank: number): void {
    this.mRankType = rank;
    this.SetRankType();
  }

  // ---- drawing

  private PartUI_Rank(): void {
    visible(this.ui.img_loop, this.mRankType === HARD);
    this.ui.rank.selected = this.mRankType === EASY;
  }

  private PartUI_Map(index: number, askIfMissing: boolean): void {
    if (index >= 0) SetMSExpeditionD(this.curSkin, this.ui.compDragon[index], this.mRankType, index, askIfMissing);
  }

  private PartUI_Skill(): void {
    const skills = this.info?.GetSkill() ?? [];
    visible(this.ui.no_skill, !skills.length);
    for (const [n, slot] of this.ui.skill_img.entries()) {
      visible(slot, n < skills.length);
      const { icon, camp } = skillPictures(skills[n] ?? 0);
      setImage(slot, 'skill_img', icon);
      setImage(slot, 'camp', camp);
    }
  }

  private PartUI_Box(): void {
    const { ui, info, mRankType: rank } = this;
    for (const [index, button] of ui.btnBox.entries()) {
      const box = boxOf(info, index);
      button.icon = ZX_GLOBAL.GetMSBoxSrc(rank, index, !!box && box.bought >= box.limit);
      visible(ui.flag_dragon[index], !!info && MSExpeditionFlag.Ins.GetBoxFlag(rank, info.GetIdx2BoxType(index)));
      UIEffect.DelSeqAni(ui.eff[index]);
      if (box && info?.CanBuyBox(index))
        UIEffect.AddEffectFront(ui.eff[index], tmpEft.get().SetEft(box.price ? 'ui_xbxxx02' : 'ui_xbxxx01'));
    }
    ui.bar0.value = Math.max(0, (100 * ((info?.curMap ?? 1) - 1)) / MAX_MS_EXPEDITION_MAP_NUM);
  }

  private PartUI_All_Btl(): void {
    const { ui, info } = this;
    const isPassed = !!info?.bPass;
    const isBeaten = !isPassed && !!info?.IsAllDead();
    visible(ui.g_btl_all, isPassed || isBeaten);
    visible(ui.suc_all, isPassed);
    visible(ui.fail_all, isBeaten);
    visible(ui.g_Revive, !isPassed && !!info?.IsOneDead());
    visible(ui.g_btn, !isPassed && !isBeaten);
  }

  private UpdateFlag(): void {
    const flag = MSExpeditionFlag.Ins;
    this.PartUI_Box();
    visible(this.ui.rank_flag, flag.GetFlagByRank(otherRank(this.mRankType)));
    visible(this.ui.friend_flag, flag.GetByType(EASY, ExpeditionDot.lend));
    this.PartUI_Reborn();
  }

  /** The button has a red dot if the player can fight, or can revive a team that has fallen. */
  private PartUI_Reborn(): void {
    const held = amountHeld(Item.phoenixFeather);
    const canRevive = held > 0 && !!this.info?.IsAllDead();
    this.ui.revive_num.text = `${held}/1`;
    visible(this.ui.challenge_flag, canRevive || MSExpeditionFlag.Ins.GetByType(this.mRankType, ExpeditionDot.fight));
  }

  private showSkills(isShown: boolean): void {
    const { down2up, up2down } = this.ui;
    this.mIsShowSkill = isShown;
    this.StopUITween(isShown ? down2up : up2down);
    this.PlayUITween(isShown ? up2down : down2up, 0);
  }

  private OnScroll(isInstant = false): void {
    const { scr } = this.ui;
    if (!scr.viewport) return;
    scr.stopAnimation();
    Tween.removeTweens(scr.viewport);
    const scrollV = Math.max(0, ZX_GLOBAL.GetMSExpeditionScroll(this.info?.curMap ?? 1) - (getScreenHeight() - DESIGN_HEIGHT));
    if (isInstant || this.mIsFirstOpen) scr.viewport.scrollV = scrollV;
    else Tween.get(scr.viewport).to({ scrollV }, ZX_GLOBAL.MS_EXPEDITION_SCROLL_TM);
    this.mIsFirstOpen = false;
  }

  // ---- taps and events

  private OnBtnRank(toggle: boolean, tip = true): void {
    const expedition = ZXMSExpeditionMgr.Ins;
    const rank = toggle ? otherRank(this.mRankType) : this.mRankType;
    const isOpen = expedition.checkIsOp(tip, rank);
    if (!isOpen) {
      const lacksLevel = ZXLeagueMgr.Ins.LeagueLev < s_config.Ins.QueryVal('HARD_MS_EXPEDITION_OPEN_LEAGUE_LEV');
      errorTip_strGet(lacksLevel ? NEEDS_FAMILY_LEVEL : NEEDS_EASY_PASSED);
    }
    if (!isOpen || !expedition.IsOpenTime(rank, tip)) {
      this.PartUI_Rank();
      return;
    }
    this.select(rank);
    this.OnUpdateUI();
    expedition.QueryMsgOnOp(rank);
    if (rank === HARD && !this.mIsPlayDoor) {
      this.mIsPlayDoor = true;
      this.PlayUITween(this.ui.arrowtween, 0);
    }
    this.OnScroll(true);
  }

  private OnBtnSkill(n: number): void {
    const skill = this.info?.GetSkill()[n];
    openSkillTip(skill);
  }

  private OnBtnRevive(): void {
    const { info } = this;
    if (!info || info.bPass || !info.IsOneDead() || !CheckItemNum(Item.phoenixFeather, 1, true)) return;
    const revive = () => this.reviving.send(MsgCard2.CreateUSEITEM_REQ(Item.phoenixFeather, 1));
    if (info.IsAllDead()) revive();
    else askThen(strGet(REVIVE_EARLY), revive);
  }

  private OnResultClosed({ data: result }: Heard<'battleResultClosed'>): void {
    const easy = ZXMSExpeditionMgr.Ins.GetUserInfo(EASY);
    if (!easy || !result?.base_bWin || result.base_Type !== ResKind.expedition) return;
    if (!this.mIsPlayDoor && this.mLastMapId < easy.curMap && easy.bPass) this.OnBtnRank(true, false);
    else {
      this.mLastMapId = easy.curMap;
      this.OnScroll();
    }
  }

  private OnDayPass(): void {
    errorTip_strGet(NEW_DAY);
    const editor = getWnd('WndForm');
    if (editor.mForm === FormType.expedition) editor.SimpleClose();
    this.SimpleClose();
  }
}

/** The fight whose map and difficulty were noted last. */
function lastFight(): BtlMSExpeditionReqParam {
  const [ms_map_id, ms_rank] = [ZXMSExpeditionMgr.Ins.GetBtlMapId(), ZXMSExpeditionMgr.Ins.GetBtlRank()];
  return Object.assign(new BtlMSExpeditionReqParam(), { ms_map_id, ms_rank, act_type: MapType.expedition, type: ReportType.expedition });
}

registerWindow('WndMSExpeditionMain', WndMSExpeditionMain, parts);

registerFightMode(MapType.expedition, {
  form: FormType.expedition,
  enemy() {
    const id = ZXMSExpeditionMgr.Ins.GetBtlTarget();
    const info = ZXMSExpeditionMgr.Ins.GetUserInfo();
    const queryType = IsUserID(id) ? E_QUERY_INFO_TYPE.eQIT_USER : E_QUERY_INFO_TYPE.eQIT_ROBOT;
    return { id, form: FormType.expedition, queryType, selector: 1, param: info?.GetFormationID(info.GetIdx()) ?? 0 };
  },
  // The player may have to choose a skill first, so the window starts the battle itself.
  battle() {
    getWnd('WndForm').SimpleClose();
    WndMSExpeditionMain.Ins.OnBtnFight(true);
    return undefined;
  },
  closed: (posObj) => ZXMSExpeditionMgr.Ins.SetBtlCardObj(posObj),
});

const team = () => ZXMSExpeditionMgr.Ins.GetUserInfo()?.mPersonInfo;

registerCardSource(FormType.expedition, {
  cards: () => team()?.idCard.flatMap((id) => ZXMSExpeditionMgr.Ins.GetMSCardInfo(id) ?? []) ?? [],
  find: (id) => ZXMSExpeditionMgr.Ins.GetMSCardInfo(id),
  health: (id) => ({ hp: team()?.GetHp(id) ?? 0, maxHp: team()?.GetMaxHp(id) ?? 0 }),
  isLent: (id) => id > 0 && id === team()?.idHireCard,
  eudemonsLocked: () => !!team()?.bLockEudemon,
});

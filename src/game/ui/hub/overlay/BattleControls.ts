import { strGet } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { visible } from '#core/ui/visible';
import { ConfirmInfo2 } from '#core/window/ConfirmInfo2';
import { BtlKind } from '#game/battle/flow/BtlKind';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Quit, Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { EndType } from '#game/battle/flow/phases';
import { BattleFunc, NEWBIE_SPD_INDEX, NOT_PAYED_SPD_INDEX, PAYED_SPD_INDEX } from '#game/battle/role/BattleFunc';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { hasPaid } from '#game/ui/common/money';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { MainCommon } from '../../common/MainCommon';
import { UIEffect } from '../../common/UIEffect';
import { tmpEft } from '../../common/UIEftParam';
import {
  AFTER_FIGHTS,
  canLeave,
  cappedSpeed,
  type ExitFacts,
  exitWay,
  type FightCount,
  SkipState,
  skipButton,
  skipCheck,
  skipRight,
} from './skipRules';
import type { WndBattleLineUp } from './WndBattleLineUp';

const LEAVE_BATTLE = 320000341;
const MORE_FIELDS = 440000177;
const VIP_MAY_SKIP = 30000280;
const OPENS_WITH_VIP = 22000308;
const OPENS_WITH_PURCHASE = 560015673;
const AFTER_MINE_FIGHTS = 30000000284;

const ARENA_SEASONS = 3;

const growthVip = () => ZXComAttrMgr.Ins.Query(Attr.growthVipLevel, 0);

/** The buttons of a battle: skip it, leave it, watch it faster. */
export class BattleControls {
  private skipState = SkipState.NONE;
  /** Set in the operators' console: all battles can be skipped. */
  private BATTLE_SKIP_SHOW = false;
  /** The speed that the button shows; the battle may keep a slower one. */
  private shownSpeed = 0;
  /** The original place of the skip button, above the exit button. */
  private skipY = 0;
  /** The open question whether the player wants to leave. */
  private question?: ConfirmInfo2;

  constructor(private readonly wnd: WndBattleLineUp) {}

  bind(): void {
    const { wnd } = this;
    const { btnSkip, btnSpd, btnExit } = wnd.ui;
    this.skipY = btnSkip.y;
    wnd.tap(btnSkip, () => this.OnBtnSkip());
    wnd.tap(btnSpd, () => this.OnBtnSpd());
    wnd.tap(btnExit, () => this.OnBtnExit());
  }

  /** Updates all buttons for the battle on screen. */
  update(): void {
    this.UpdateSpdLabel();
    // The order matters: the exit depends on the right to skip, and the place of the skip button depends on both.
    this.PartUI_BtnSkip();
    this.PartUI_Exit();
    this.PartUI_BtnSkipDown();
  }

  takeSpeed(): void {
    this.shownSpeed = BattleFunc.getBtlFR_STD_Index();
  }

  /** Puts both buttons back to their places for the next battle. */
  reset(): void {
    this.skipState = SkipState.NONE;
    const { btnExit, btnSkip } = this.wnd.ui;
    if (!this.wnd.curSkin || btnExit.parent) return;
    btnSkip.parent?.addChild(btnExit);
    btnSkip.y = this.skipY;
  }

  // ---- skipping

  PartUI_BtnSkip(): void {
    const { ui, facts, curSkin } = this.wnd;
    if (!curSkin || !facts) return;
    MainCommon.setComponentGray(ui.btnSkip, false);
    const button = skipButton(facts, FuncOpen(Func.biographySkip));
    const isForced = this.BATTLE_SKIP_SHOW && facts.kind !== BtlKind.report;
    ui.btnSkip.visible = isForced || button === 'shown';
    if (isForced) ui.btnExit.visible = false;
    else if (button === 'byRight') this.PVEBtnSkip();
  }

  private PVEBtnSkip(): void {
    this.skipState = skipRight(hasPaid(), growthVip(), s_config.Ins.QueryVal('PRIVILEGE_VIP_PVE_SKIP_COMBAT'));
    this.wnd.ui.btnSkip.visible = this.skipState !== SkipState.NONE;
    MainCommon.setComponentGray(this.wnd.ui.btnSkip, this.skipState === SkipState.GRAY);
  }

  /** Called from the operators' console. */
  ShowBattleSkip(show: unknown): void {
    this.BATTLE_SKIP_SHOW = !!show;
    this.PartUI_BtnSkip();
  }

  OnBtnSkip(): void {
    const { battle, facts } = this.wnd;
    if (!battle || !facts) return;
    const check = this.BATTLE_SKIP_SHOW ? 'skip' : skipCheck(facts);
    if (check === 'skip') BtlTypeMgr.Ins.SkipBtl(battle);
    else if (check === 'right') this.SatisfyPVESkip(battle);
    else if (check === 'arena') {
      if (BtlTypeMgr.Ins.IsSkipForSeason(ARENA_SEASONS)) BtlTypeMgr.Ins.SkipBtl(battle);
      else this.skipAfterWins(battle, AchieveType.arenaWins, 'PK_BATTLE_SKIP', AFTER_FIGHTS);
    } else if (check === 'mine') this.skipAfterWins(battle, AchieveType.mineFights, 'ORE_CAPTURE_PK_BATTLE_SKIP', AFTER_MINE_FIGHTS);
    else if (check) this.skipAfterFights(battle, check);
  }

  private SatisfyPVESkip(battle: BtlTypeBase): void {
    const needed = s_config.Ins.QueryVal('PRIVILEGE_VIP_PVE_SKIP_COMBAT');
    if (growthVip() < needed) errorTip_strFormat(VIP_MAY_SKIP, needed);
    else BtlTypeMgr.Ins.SkipBtl(battle);
  }

  /** Unlike `skipAfterFights`, this needs one more than the configured number. */
  private skipAfterWins(battle: BtlTypeBase, achieveType: number, key: string, refusal: number): void {
    const [has, needed] = [s_achieve.Ins.QueryCurVal(achieveType), s_config.Ins.QueryVal(key)];
    if (has > needed) BtlTypeMgr.Ins.SkipBtl(battle);
    else errorTip_strFormat(refusal, needed, has, needed);
  }

  private skipAfterFights(battle: BtlTypeBase, { counter, needed: key, refusal }: FightCount): void {
    const [has, needed] = [UserDataMgr.Ins.GetData(counter), s_config.Ins.QueryVal(key)];
    if (has >= needed) BtlTypeMgr.Ins.SkipBtl(battle);
    else errorTip_strFormat(refusal, needed, has, needed);
  }

  // ---- leaving

  private get exitFacts(): ExitFacts {
    const { battle, mapType } = this.wnd;
    return {
      mapType: battle?.Type === BtlKind.localReport ? MapType.mainLine : mapType,
      isReplay: !!battle?.Data.GetData(Slot.report),
      isHelping: !!battle?.Data.GetData(Slot.helpEvent),
      dungeons: ZX_GLOBAL.Daily2AdvMap,
    };
  }

  private PartUI_Exit(): void {
    const { ui } = this.wnd;
    const { exitFacts: facts } = this;
    const mayLeave = facts.mapType !== undefined && FuncOpen(Func.battleSpeed);
    if (mayLeave && facts.isReplay) {
      ui.btnExit.visible = true;
      ui.btnSkip.visible = false;
    } else ui.btnExit.visible = mayLeave && this.skipState !== SkipState.NORMAL && canLeave(facts);
  }

  private PartUI_BtnSkipDown(): void {
    const { btnSkip, btnExit } = this.wnd.ui;
    if (!btnSkip.visible || !btnExit.parent || this.skipState === SkipState.GRAY) return;
    btnSkip.y = btnExit.y;
    btnExit.parent.removeChild(btnExit);
  }

  private OnBtnExit(): void {
    const { battle } = this.wnd;
    const { exitFacts: facts } = this;
    if (!battle || facts.mapType === undefined) return;
    const way = exitWay(facts);
    const ask = (text: number, leave: () => void, checkType = 0) => {
      this.question = new ConfirmInfo2().SetBtnNum(2).SetContent(strGet(text)).SetCheckType(checkType).SetCbFunc(leave);
      this.question.OpenWnd();
    };
    if (way === 'replay') this.leaveReplay(battle, facts.mapType);
    else if (way === 'ask') ask(LEAVE_BATTLE, () => this.leave(battle), ConfirmKey.leaveBattle);
    else if (way === 'fields') {
      const leaveFields = () => this.leave(battle, 2);
      if (ZXActivityMapMgr.Ins.GetInfo(facts.mapType, true)?.nMultiFieldFlag) ask(MORE_FIELDS, leaveFields);
      else leaveFields();
    }
  }

  /** Closes the open question. Called when the battle is over or no longer visible. */
  withdrawQuestion(): void {
    this.question?.Withdraw();
    this.question = undefined;
  }

  private leaveReplay(battle: BtlTypeBase, mapType: number): void {
    battle.Data.SetData(Slot.quit, Quit.left);
    if (mapType === MapType.ancientTemple || mapType === MapType.voidTower) battle.Data.SetData(Slot.exitReason, 3);
    BtlTypeMgr.Ins.SkipBtl(battle);
  }

  private leave(battle: BtlTypeBase, reason?: number): void {
    // The battle may have ended while the question was open.
    if (battle !== this.wnd.battle) return;
    battle.GetPhaRes().SetEEndType(EndType.left);
    if (reason) battle.Data.SetData(Slot.exitReason, reason);
    BtlTypeMgr.Ins.SkipBtl(battle);
    getWnd('WndBattleInfo').UpdBattleEnd();
  }

  // ---- speed

  private OnBtnSpd(): void {
    const next = ZX_GLOBAL.SwitchSpd(this.shownSpeed)?.[3];
    if (!next) return;
    this.shownSpeed = next;
    const kept = cappedSpeed(next, hasPaid(), growthVip(), { newbie: NEWBIE_SPD_INDEX, growthVip: NOT_PAYED_SPD_INDEX });
    if (kept !== BattleFunc.getBtlFR_STD_Index()) BattleFunc.setBtlFR_STD_Index(kept, true);
    this.UpdateSpdLabel();
  }

  /** If the player has no right to the chosen speed, it is shown with a lock and a text that says how to get it. */
  private UpdateSpdLabel(): void {
    const { ui } = this.wnd;
    const { shownSpeed: shown } = this;
    ui.btnSpd.label = ZX_GLOBAL.GetSwtSpdInfoByIndex(shown)?.[1] ?? 'X3';
    UIEffect.DelSeqAni(ui.btnSpd);
    const needsVip = shown === NOT_PAYED_SPD_INDEX && !growthVip() && !hasPaid();
    const needsRecharge = shown >= PAYED_SPD_INDEX && !hasPaid() && !gGameAdp.GetData().IsIOSShopClose();
    for (const part of [ui.g_spddesc, ui.spdLock]) visible(part, needsVip || needsRecharge);
    if (needsVip) ui.Spddesc.text = strGet(OPENS_WITH_VIP);
    if (!needsRecharge) return;
    ui.Spddesc.text = strGet(OPENS_WITH_PURCHASE);
    UIEffect.AddEffectFront(ui.btnSpd, tmpEft.get().SetEft('sdgx'));
  }
}

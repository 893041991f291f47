/*
 * Holds the drawing and wiring that arena windows share, and leaves to four abstract methods what
 * a tap on an opponent, a passing second or a changed flag does. OnCreateWindow binds the shared
 * buttons and OnInit subscribes to the flags and to a one-second tick. A subclass turns its own
 * data into an `Opponent` and passes it to the show methods. The slot number, 0 to 2, ties
 * together the parts that belong to one opponent.
 */
import { strGet } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { EudemonFlag } from '#game/flag/eudemon/EudemonFlag';
import { PKCSFlag } from '#game/flag/pvp/PKCSFlag';
import { PVPFlag } from '#game/flag/pvp/PVPFlag';
import type { ICardMP } from '#game/model/ICardMP';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { show } from '#game/ui/common/fill';
import { MainCommon } from '#game/ui/common/MainCommon';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { FormType } from '#wire/FormType';

/**
 * These must match the bounds 0 to 2 in `frontParts`, since a slot is used directly as an index
 * into those arrays.
 */
export const OPPONENT_SLOTS = [0, 1, 2];

const FIGHT_FOR_TICKET = 10200024;
const FIGHT_FREE = 10200025;

export const frontParts = {
  g_target: each(UIComponent, 0, 2),
  target_name: each(Label, 0, 2),
  target_power: each(Label, 0, 2),
  target_point: each(Label, 0, 2),
  target_role: each(UIMapRole, 0, 2),
  btnTargetInfo: each(Button, 0, 2),
  btnTarget: each(Button, 0, 2),
  fight_flag: each(UIComponent, 0, 2),
  free_fight_num: Label,
  btnRefresh: Button,
  btnRule: Button,
  btnReward: Button,
  btnToptenz: Button,
  btnRecord: Button,
  flag_record: UIComponent,
  btnShop: Button,
  flag_shop: UIComponent,
  btnForm: Button,
  btnPK: ToggleButton,
  btnPKCS: ToggleButton,
  flag_pk: UIComponent,
  flag_pkcs: UIComponent,
};

/** An opponent, as the panel shows him. */
export interface Opponent {
  readonly name: string;
  readonly growthVip: number;
  readonly power: number;
  /**
   * Already formatted by the subclass, unlike `power`, which showOpponent formats itself.
   */
  readonly points: string;
  readonly figure: ICardMP;
  readonly godWeapon: readonly [type: number, star: number];
}

/** What the arena and the cross-server arena have in common: three opponents, buttons for the defence and the shop, and two tabs. */
export abstract class ArenaFront<P extends typeof frontParts> extends UIBase<P> {
  /**
   * P is still open here, so the cast adds the shared parts to the type; this class can then use
   * them while a subclass also sees its own. The object itself is the same.
   */
  override get ui(): Ui<P> & Ui<typeof frontParts> {
    return super.ui as Ui<P> & Ui<typeof frontParts>;
  }

  protected readonly subscriptions = new Subscriptions(this);

  protected abstract OnBtnTargetInfo(slot: number): void;
  protected abstract OnBtnTarget(slot: number): void;
  protected abstract OnSecond(): void;
  protected abstract PartUI_Flags(): void;

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTargetInfo, (slot) => this.OnBtnTargetInfo(slot));
    this.tap(ui.btnTarget, (slot) => this.OnBtnTarget(slot));
    this.tap(ui.btnShop, () => getWnd('WndShopPK').Open());
    this.tap(ui.btnForm, () => getWnd('WndForm').Open(FormType.defence));
  }

  override OnInit(): void {
    // All three sources lead to the same redraw, because showSharedDots reads each of them.
    for (const flag of [PVPFlag, EudemonFlag, PKCSFlag]) this.subscriptions.onFlag(flag.Ins, this.PartUI_Flags);
    this.subscriptions.every(SECOND_MS, this.OnSecond);
  }

  protected showOpponent(slot: number, opponent: Opponent | undefined): void {
    const { ui, curSkin } = this;
    if (!curSkin) return;
    ui.g_target[slot].visible = !!opponent;
    // An empty slot passes weapon 0 and star 0, and does so before the early return, so that the
    // weapon of an earlier opponent is replaced too.
    const [weapon, star] = opponent?.godWeapon ?? [0, 0];
    MainCommon.SetArtifactBall(curSkin, weapon, star, slot);
    if (!opponent) {
      UIEffect.DelModel(ui.target_role[slot]);
      return;
    }
    MainCommon.SetUserNameWithGrowthVip(ui.target_name[slot], opponent.name, opponent.growthVip);
    ui.target_power[slot].text = MainCommon.NumValFormate(opponent.power, 1);
    ui.target_point[slot].text = opponent.points;
    UIEffect.SetModel(ui.target_role[slot], tmpMdParams.get().SetCardMP(opponent.figure));
  }

  /** The buttons show the ticket that a fight costs, unless it is free. */
  protected showFightCost(isFree: boolean): void {
    for (const button of this.ui.btnTarget) {
      button.label = strGet(isFree ? FIGHT_FREE : FIGHT_FOR_TICKET);
      show(button, 'iconDisplay', !isFree);
    }
  }

  protected selectTab(tab: 'btnPK' | 'btnPKCS'): void {
    // A tap can flip a toggle by itself, so both states are written anew from the chosen tab.
    this.ui.btnPK.selected = tab === 'btnPK';
    this.ui.btnPKCS.selected = tab === 'btnPKCS';
  }

  /**
   * The subclass decides `canFight`, which lights the same dot on all three opponents. It also
   * passes in the defence dot, which is not one of the shared parts.
   */
  protected showSharedDots(canFight: boolean, defenceDot: UIComponent): void {
    const { ui } = this;
    for (const dot of ui.fight_flag) visible(dot, canFight);
    visible(defenceDot, EudemonFlag.Ins.GetFormFlag(FormType.defence) || ZxFormMgr.Ins.CheckPKFormLowPower());
    visible(ui.flag_shop, false);
    // `FlagCache` is a method on PVPFlag but a property on PKCSFlag, so only the first is called.
    visible(ui.flag_pk, PVPFlag.Ins.FlagCache());
    visible(ui.flag_pkcs, PKCSFlag.Ins.FlagCache);
  }
}

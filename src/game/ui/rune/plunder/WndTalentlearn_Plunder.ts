/*
 * Shows the opponent with his line-up and offers three ways to fight him, each with its own gift
 * and the same talent chip. The opponent comes from TalentRobMgr, as in the plunder hall. A tap on
 * a way stores its number and opens the line-up window for a talent plunder. The fight mode
 * registered at the end then supplies the opponent's id and puts the stored number into the battle
 * request.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlTalentRobReqParam } from '#game/battle/flow/params';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_gift } from '#game/data/tables/s_gift';
import { s_talent_rob } from '#game/data/tables/s_talent_rob';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { partOf } from '#game/ui/common/fill';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { item } from '#game/ui/common/item';
import { showBond } from '#game/ui/formation/bonds/showBond';
import { registerFightMode } from '#game/ui/formation/lineUp/modes';
import { typesOf } from '#game/ui/formation/lineUp/places';
import { getWnd } from '#game/ui/getWnd';
import { showHeroes } from '#game/ui/pvp/arena/heroSlots';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { Ranking } from '#wire/Ranking';
import { PlunderWindow } from './PlunderWindow';
import { checkTries, freeTries } from './plunderRules';
import { TalentRobMgr } from './TalentRobMgr';

const FOR_FREE = 22000378;
const FOR_A_TOKEN = 22000379;

const parts = {
  targetHead: Component,
  card: each(Component, 0, 4),
  btnGay: Button,
  btnStyle: Image,
  /** Three ways to fight. Their buttons are numbered from 0. */
  giftItem: each(Component, 1, 3),
  talentItem: each(Component, 1, 3),
  btnTarget: each(Button, 0, 2),
};

/** The opponent of a plunder with his line-up. The player chooses one of three ways to fight him. */
export class WndTalentlearn_Plunder extends PlunderWindow<typeof parts> {
  static get Ins(): WndTalentlearn_Plunder {
    return singleton(this);
  }

  /** The talent whose chips can be won. */
  private mTalentChip = 0;
  /**
   * It is 0 until a way is chosen and after a relogin; closing the window leaves it alone.
   */
  private mIndex = 0;

  /** The way to fight that was chosen last, from 1 to 3. */
  get BtlIndex(): number {
    return this.mIndex;
  }

  Open(talentId: number): void {
    this.mTalentChip = talentId;
    this.OpenForBtlRes();
  }

  /**
   * Opens the window again for the talent of the last Open. After a relogin that talent is 0 and
   * nothing opens.
   */
  OpenForBtlRes(): void {
    if (this.mTalentChip) UIMgr.Ins.OpenWindow(WND.WndTalentlearn_Plunder);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    // The buttons count from 0 and the ways from 1, so button 0 stands for way 1 and button 2 for
    // way 3.
    this.tap(this.ui.btnTarget, (n) => this.OnBtnTarget(n + 1));
    this.tap(this.ui.btnGay, () => getWnd('WndFormGay').Open(typesOf(TalentRobMgr.Ins.TargetPlayerInfo?.CardList ?? [])));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // One number links the row of s_talent_rob, the gift slot and the chip slot, so the three must
    // keep the same numbering.
    for (const [option, slot] of ui.giftItem.entries()) {
      // A missing row gives package 0. Only the first gift of a package is shown, and the slot is
      // hidden if there is none.
      const [gift] = s_gift.Ins.Query(s_talent_rob.Ins.Query(option)?.sk_gain_package ?? 0);
      visible(slot, !!gift);
      if (gift) item.SetBase(slot, gift);
      item.SetType(ui.talentItem[option], s_card_talent.Ins.QueryChipType(this.mTalentChip));
    }
    super.OnUpdateUI();
  }

  override PartUI_FreeBtn(): void {
    super.PartUI_FreeBtn();
    const isFree = freeTries() > 0;
    for (const button of this.ui.btnTarget) {
      button.label = strGet(isFree ? FOR_FREE : FOR_A_TOKEN);
      button.icon = IconInfoMgr.Ins.QueryItem(Item.plunderToken);
      // The icon stands for the price, so it is hidden while the try is free.
      visible(partOf(button, 'iconDisplay'), !isFree);
    }
  }

  PartUI_Target(): void {
    const { ui } = this;
    const target = TalentRobMgr.Ins.TargetPlayerInfo;
    this.showName(target);
    // Runs before the early return on purpose: without an opponent the empty list replaces the
    // heroes of the previous one.
    showHeroes(ui.card, target?.CardList ?? []);
    for (const control of [ui.targetHead, ui.btnGay, ui.btnStyle]) control.visible = !!target;
    if (!target) return;
    const face = tmpHeadParam.get().SetCardType(target.lookface).SetPlayerID(target.id).SetSvip(target.vip);
    head.SetHead(ui.targetHead, face.SetDecorate(target.nHeadFrame).SetTip(false));
    showBond(ui.btnGay, typesOf(target.CardList));
    // A style without data leaves the source undefined, so no picture of an earlier opponent
    // remains.
    ui.btnStyle.source = ZX_GLOBAL.GET_FORM_STYLE_DATA(target.style)?.img;
  }

  ReloginClearData(): void {
    this.mTalentChip = this.mIndex = 0;
  }

  private OnBtnTarget(option: number): void {
    // The opponent is checked first, so the tip about tokens doesn't appear when there is nobody
    // to fight.
    if (!TalentRobMgr.Ins.TargetPlayerInfo || !checkTries()) return;
    // Must be set before the line-up window opens, because the battle request takes its `pos` from
    // BtlIndex.
    this.mIndex = option;
    getWnd('WndForm').OpenForFight(MapType.talentPlunder, FormType.main);
  }
}

registerWindow('WndTalentlearn_Plunder', WndTalentlearn_Plunder, parts, { need_black: true, ani: true });

// Gives no enemy while TalentRobMgr has no opponent. The values are read at each call, so a new
// opponent or another way counts at once.
registerFightMode(MapType.talentPlunder, {
  enemy() {
    const id = TalentRobMgr.Ins.TargetPlayerInfo?.id;
    return id ? { id, form: FormType.main, queryType: E_QUERY_INFO_TYPE.eQIT_ROB } : undefined;
  },
  battle: (idRobTarget) =>
    Object.assign(new BtlTalentRobReqParam(), { idRobTarget, pos: WndTalentlearn_Plunder.Ins.BtlIndex, type: Ranking.talentRob }),
});

/*
 * Draws one offered task and acts on its button. OnDataChg fetches the player's standing from
 * FamilyOfferRewardMgr and derives the texts, the status picture and the button from it. The kind
 * of button is kept in btnType, which OnBtn later reads to go to the task, take the reward or show
 * who has taken it.
 */
import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { OFFER_REWARD_TYPE, type s_league_activity_item } from '#game/data/tables/s_league_activity';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { item } from '#game/ui/common/item';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { FamilyOfferRewardMgr } from './FamilyOfferRewardMgr';
import { NO_LIMIT, type OfferStanding } from './offerRules';

const LEFT_OF = 500000589;
const UNLIMITED = 22000336;
const SOME_LEFT = 0x399f0c;
const NONE_LEFT = 0xfa3b3b;
const TAKEN = 'ywwd241_2_png';
const WAITING = 'ywwd241_3_png';
const SOLD_OUT = 'ywwd241_4_png';
const CLAIMABLE_EFFECT = 'kelingqu';
/**
 * The parts run from item 0 to item 2, and SetGifts is given the same number, so both follow this
 * constant.
 */
const SLOTS = 3;

const STROKES: Partial<Record<number, number>> = {
  [OFFER_REWARD_TYPE.S_TYPE]: 0x841818,
  [OFFER_REWARD_TYPE.A_TYPE]: 0x844618,
  [OFFER_REWARD_TYPE.B_TYPE]: 0x731884,
  [OFFER_REWARD_TYPE.C_TYPE]: 0x184684,
};

const BUTTONS = {
  go: { skin: 'Button_wd_yellowSkin', label: 22000344 },
  take: { skin: 'Button_uf_redwSkin', label: 22000345 },
  view: { skin: 'Button_wd_redSkin', label: 22000346 },
};
/**
 * Derived from BUTTONS, so the skin of a button added there is included here too. The order is go,
 * take, view.
 */
export const OFFER_BUTTON_SKINS = Object.values(BUTTONS).map(({ skin }) => skin);

/**
 * An unreached, untaken task gives 'go' whatever is left. A reached, untaken one gives 'take' with
 * 3 left and 'view' with 0 left. A taken one gives 'view' in either case.
 */
function buttonFor({ isReached, isTaken, left }: OfferStanding): keyof typeof BUTTONS {
  if (!isReached && !isTaken) return 'go';
  return isTaken || !left ? 'view' : 'take';
}

const parts = {
  qua: Image,
  title: Label,
  desc: Label,
  cur_prg: Label,
  pre_txt: Label,
  leftTime: Label,
  img_status: Image,
  btnGo: Button,
  item: each(Component, 0, SLOTS - 1),
};

/** An offered task with its reward, and how many members can still take it. */
export class WndFamilyOfferRewardTbl extends BaseItemRenderer<typeof parts, s_league_activity_item> {
  /**
   * Kept from the last redraw, so a tap does what the button on show says even if the standing has
   * changed since.
   */
  private btnType: keyof typeof BUTTONS = 'go';

  override OnCreateTbl(): void {
    this.tap(this.ui.btnGo, () => this.OnBtn());
  }

  OnDataChg(): void {
    const { ui, data: task } = this;
    const standing = FamilyOfferRewardMgr.Ins.standingOn(task);
    ui.qua.source = `ywbg444_${task.sk_quality}_png`;
    ui.title.text = task.sk_Title;
    // A quality without an entry in STROKES gets stroke colour 0.
    ui.title.strokeColor = STROKES[task.sk_quality] ?? 0;
    ui.desc.text = task.sk_Text;
    item.SetGifts(task.sk_pkg, 'item', SLOTS, this);
    this.PartUI_ImgStatus(standing);
    // NO_LIMIT is a marker and not a real count, so it is replaced by a text instead of being
    // shown as a number.
    ui.leftTime.text = task.sk_limit_num === NO_LIMIT ? strGet(UNLIMITED) : strFormat(LEFT_OF, standing.left, task.sk_limit_num);
    ui.leftTime.textColor = ui.pre_txt.textColor = standing.left ? SOME_LEFT : NONE_LEFT;
    ui.cur_prg.text = FamilyOfferRewardMgr.Ins.GetPrgDesc(task.sk_type, standing.value, task.sk_param, standing.isReached);
  }

  private PartUI_ImgStatus(standing: OfferStanding): void {
    const { btnGo, img_status } = this.ui;
    this.btnType = buttonFor(standing);
    // The order decides: with 0 left the sold-out picture wins even if the player has taken the
    // reward. TAKEN and WAITING can show only while some are left.
    img_status.source = !standing.left ? SOLD_OUT : standing.isTaken ? TAKEN : standing.isReached ? WAITING : '';
    // The row may have shown a claimable task before. The effect is taken off on each redraw and
    // added again below only for 'take', so that it neither lingers nor piles up.
    UIEffect.DelSeqAni(btnGo);
    btnGo.skinName = BUTTONS[this.btnType].skin;
    btnGo.label = strGet(BUTTONS[this.btnType].label);
    // Only 'view' can be disabled, when the task has no sk_is_log. The other two kinds stay
    // enabled.
    btnGo.enabled = this.btnType !== 'view' || !!this.data.sk_is_log;
    if (this.btnType === 'take') UIEffect.AddEffectFront(btnGo, tmpEft.get().SetEft(CLAIMABLE_EFFECT));
  }

  private OnBtn(): void {
    const { sk_id, sk_goto } = this.data;
    if (this.btnType === 'go') ZXGoFuncMgr.Ins.OnGoFunc(sk_goto, [WND.WndFamilyMain2, WND.WndFamilyOfferReward]);
    else if (this.btnType === 'take') getWnd('WndFamilyOfferReward').Take(sk_id);
    else {
      // The request goes out first, but the window opens without waiting for the answer.
      MsgT7VQ2.CreateQueryLeagueActGetedLog(sk_id).send();
      getWnd('WndFamilyOfferRewardLog').Open();
    }
  }
}

registerView('WndFamilyOfferRewardTbl', WndFamilyOfferRewardTbl, parts, 'family_OfferReward_tblSkin');

import { strGet, strHtmlFormateParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ActOpen } from '#game/flag/check';
import { msUntil } from '#game/model/packedTimes';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { item } from '#game/ui/common/item';
import { GetUnit } from '#game/ui/common/money';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Item } from '#wire/Item';
import { toTheMinute } from '../draws/drawTimes';
import { ActPage, listedActs, type PageSpec } from '../frame/page/ActPage';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { LineState, showClaimBtn } from '../frame/page/lines';
import { claimFirst } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { claimOrRecharge, repeatsOf, showRepeatBtn } from './repeats';

const GO = 320000554;
const CLAIM = 30000065;
const TIME_LEFT = 440000007;
const RECHARGING_ENDS_IN = 440000008;
const CLAIMING_ENDS_IN = 440000009;

/** This activity shows what one repeat brings while the player has earned nothing. */
const PLAIN_REWARD = 170;
const COUNTS_MONEY = [PLAIN_REWARD, 2609];

interface Config {
  readonly actID: number;
  /** Whether the page shows how many the player has, and a button to where he can spend them. */
  readonly showItem: boolean;
  /** The item that the activity pays; 0 for the first item of its line. */
  readonly itemType: number;
  readonly img: string;
  readonly descStrID: number;
  /** The text of what is still to be recharged; 0 for none. */
  readonly desc2: number;
  readonly goActID: number;
}

const CONFIGS: readonly Config[] = [
  { actID: 160, showItem: true, itemType: Item.runePick, img: 'yw091_jpg', descStrID: 320000349, desc2: 0, goActID: 636 },
  { actID: 161, showItem: true, itemType: Item.luckyClaw, img: 'yw091_1_jpg', descStrID: 320000350, desc2: 0, goActID: 637 },
  { actID: 162, showItem: true, itemType: Item.talentKey, img: 'yw091_1_jpg', descStrID: 320000351, desc2: 0, goActID: 638 },
  { actID: 164, showItem: true, itemType: 82, img: 'yw091_1_jpg', descStrID: 320000358, desc2: 0, goActID: 670 },
  { actID: 170, showItem: false, itemType: 0, img: 'yw091_2_jpg', descStrID: 320000371, desc2: 320000372, goActID: 0 },
  { actID: 2609, showItem: true, itemType: 0, img: 'yw091_3_jpg', descStrID: 440000001, desc2: 440000002, goActID: 2607 },
  { actID: 2610, showItem: false, itemType: 0, img: 'yw091_5_jpg', descStrID: 440000003, desc2: 440000004, goActID: 2607 },
];
const ACTS = CONFIGS.map(({ actID }) => actID);

const parts = {
  img_bg: Image,
  desc: Label,
  desc2: Label,
  gItem: UIComponent,
  item_icon: Image,
  item_num: Label,
  btnGo: Button,
  reward_num: Label,
  reward_item: Component,
  can_get: UIComponent,
  flag: UIComponent,
  btnFunc: Button,
  left_desc: Label,
};

/** A reward that repeats with every recharge of a certain amount. As a rule it is tickets for a lottery. */
export class WndAct_Recharge extends ActPage<typeof parts> {
  static get Ins(): WndAct_Recharge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_Recharge,
    act: listedActs(ACTS),
    countdown: { to: 'endThenShow', form: toTheMinute, onTick: () => this.PartUI_BtnSpcl(this.hasEnded) },
  };

  override OnCreateWindow(): void {
    this.tap(this.ui.btnFunc, () => this.OnBtnFunc());
    this.tap(this.ui.btnGo, () => this.OnBtnGo());
  }

  override OnUpdateUI(): void {
    const { ui, info, mActID, mData, itemType, claimable } = this;
    this.InitUI();
    if (!info) return;
    const { items, missing } = repeatsOf(mActID);
    ui.reward_num.text = `${info.i64FlagExtra1}/${info.u32Param1}`;
    if (mData.desc2) ui.desc2.textFlow = strHtmlFormateParse(mData.desc2, COUNTS_MONEY.includes(mActID) ? missing + GetUnit() : missing);
    item.SetType(ui.reward_item, itemType, mActID === PLAIN_REWARD && !claimable ? items.at(0)?.itemNum : claimable);
    if (mActID === Act.paysAfterwards) return;
    visible(ui.can_get, claimable > 0);
    visible(ui.flag, claimable > 0);
    showRepeatBtn(ui.btnFunc, claimable > 0);
  }

  private get mData(): Config {
    return CONFIGS.find(({ actID }) => actID === this.mActID) ?? CONFIGS[0];
  }

  private get itemType(): number {
    return this.mData.itemType || (repeatsOf(this.mActID).items.at(0)?.itemType ?? 0);
  }

  /** How many items the player can claim; 0 if the line pays another item than the page shows. */
  private get claimable(): number {
    const { items, claimable } = repeatsOf(this.mActID);
    return items.at(0)?.itemType === this.itemType ? claimable : 0;
  }

  private get hasEnded(): boolean {
    return !!this.info && msUntil(this.info.endTime) <= 0;
  }

  /** Also begins to listen for changes of the item, which may be known only when the activity's line has come. */
  private InitUI(): void {
    const { ui, itemType } = this;
    const { showItem, img, descStrID, desc2 } = this.mData;
    visible(ui.gItem, showItem);
    visible(ui.btnGo, showItem);
    visible(ui.desc2, !!desc2);
    ui.img_bg.source = img;
    ui.desc.text = strGet(descStrID);
    if (!itemType) return;
    ui.item_icon.source = IconInfoMgr.Ins.QueryItem(itemType);
    this.PartUI_Held();
    this.subscriptions.on(AttrObser, itemType, this.PartUI_Held);
  }

  private PartUI_Held(): void {
    this.ui.item_num.text = String(amountHeld(this.itemType));
  }

  private PartUI_BtnSpcl(ended: boolean): void {
    const { ui } = this;
    if (this.mActID !== Act.paysAfterwards) {
      ui.btnFunc.enabled = true;
      ui.left_desc.text = strGet(TIME_LEFT);
      return;
    }
    const isClaimable = ended && this.claimable > 0;
    ui.left_desc.text = strGet(ended ? CLAIMING_ENDS_IN : RECHARGING_ENDS_IN);
    visible(ui.can_get, isClaimable);
    visible(ui.flag, isClaimable);
    visible(ui.desc2, !ended);
    if (isClaimable) showClaimBtn(ui.btnFunc, LineState.claimable);
    else if (ended) showClaimBtn(ui.btnFunc, LineState.claimed, strGet(CLAIM), ButtonSkin.main);
    else showClaimBtn(ui.btnFunc, LineState.running, strGet(GO), ButtonSkin.other);
  }

  private OnBtnFunc(): void {
    const { mActID } = this;
    if (mActID !== Act.paysAfterwards) claimOrRecharge(mActID);
    else if (this.hasEnded) claimFirst(mActID);
    else if (this.info) this.OnBtnGo();
  }

  /** The draw may open at a higher level than this page. */
  private OnBtnGo(): void {
    const { goActID } = this.mData;
    if (ActOpen(goActID, true)) getWnd('WndActMain').OpenForAct(goActID);
  }
}

registerWindow('WndAct_Recharge', WndAct_Recharge, parts);
registerActs(ACTS, { page: 'WndAct_Recharge' });

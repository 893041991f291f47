import { strFormat, strGet, strHtmlParse } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXProgressBar } from '#core/controls/bar/ZXProgressBar';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_achieve_getway } from '#game/data/tables/s_achieve_getway';
import { s_attr_growth_vip } from '#game/data/tables/s_attr_growth_vip';
import { GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { s_gift } from '#game/data/tables/s_gift';
import { s_growth_vip } from '#game/data/tables/s_growth_vip';
import { s_vip_right } from '#game/data/tables/s_vip_right';
import { AchiState, GetAchiState } from '#game/flag/achi';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { E_GROWTH_VIP_FLAG_TYPE, VipPrivilegeFlag } from '#game/flag/shop/VipPrivilegeFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { MsgVD } from '#game/msg/MsgVD';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { hasPaid } from '#game/ui/common/money';
import { registerEntrance } from '#game/ui/entrances';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveGroup } from '#wire/AchieveGroup';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { OnGetRet } from '#wire/MsgAchieve2';
import { PayWindow } from '../pay/PayWindow';
import { progressText } from './conditionProgress';
import { conditionsIn, growthLevel, nextConditions } from './growthLadder';
import { WndVipPrivilegeGift } from './WndVipPrivilegeGift';

const OWN_LEVEL = 410000035;
const CONDITION_LABELS: Partial<Record<AchiState, number>> = { [AchiState.running]: 410000037, [AchiState.claimable]: 410000038 };
const CLAIM_ALL = 21002030;
const RISE_TO = 410000040;
const NOTHING_TO_CLAIM = 560015674;

const CONDITIONS = 4;
const LOWEST_LEVEL = 1;
/** VIP and growth VIP share a table of texts. Those of the growth VIP begin at this row. */
const FIRST_TEXT_ROW = 500;
const LEVEL_UP_PAUSE_MS = 3000;
const SHINE = 'ui_anniu';

const parts = {
  txt_own: Label,
  btnGift: Button,
  flag_gift: UIComponent,
  // The level whose privileges are shown.
  btnLeft: Button,
  btnRight: Button,
  txt_page: Label,
  txt_title: Label,
  g_attr: each(UIComponent, 0, 3),
  attr_icon: each(Image, 0, 3),
  attr_name: each(Label, 0, 3),
  attr_val: each(Label, 0, 3),
  txt_desc: Label,
  scroller: Scroller,
  // The conditions for the next level.
  g_conditions: UIComponent,
  g_max: UIComponent,
  g_task: each(UIComponent, 0, CONDITIONS - 1),
  txt_task: each(Label, 0, CONDITIONS - 1),
  item: each(Component, 0, CONDITIONS - 1),
  btnTask: each(Button, 0, CONDITIONS - 1),
  img_done: each(UIComponent, 0, CONDITIONS - 1),
  flag: each(UIComponent, 0, CONDITIONS - 1),
  bar: ZXProgressBar,
  txt_ratio: Label,
  btnOneKey: Button,
  flag_up: UIComponent,
};

/** The growth VIP. The player reaches its levels by meeting four conditions for each, not by paying. */
export class WndVipPrivilege extends PayWindow<typeof parts> {
  static get Ins(): WndVipPrivilege {
    return singleton(this);
  }

  /** The level whose privileges are shown. */
  private mVip = LOWEST_LEVEL;
  /** When the player has last requested a level; 0 for never. */
  private mTime = 0;
  private readonly claiming = new ClaimGuard(OnGetRet);

  OpenWindow(): void {
    OpenNewFlag.Ins.SetFlag(Func.growthVip);
    UIMgr.Ins.OpenWindow(WND.WndVipPrivilege);
  }

  override SimpleClose(): void {
    super.SimpleClose();
    WndBattle.Ins.OnBtnTab(TabNo.fight);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnLeft, () => this.turnTo(this.mVip - 1));
    this.tap(ui.btnRight, () => this.turnTo(this.mVip + 1));
    this.tap(ui.btnTask, (slot) => this.OnBtnTask(nextConditions()?.[slot]));
    this.tap(ui.btnOneKey, () => this.OnBtnOneKey());
    this.tap(ui.btnGift, () => WndVipPrivilegeGift.Ins.OpenWindow());
  }

  override OnInit(): void {
    this.mVip = nextLevel();
    this.AddObserver(Evt.growthVipLevelUpAnswered, this.OnRisen);
    this.subscriptions.onGroup(AchieveGroup.growthVip, this.PartUI_Conditions);
    this.subscriptions.onFlag(VipPrivilegeFlag.Ins, this.PartUI_Flag);
  }

  override OnUpdateUI(): void {
    this.turnTo(this.mVip);
    this.PartUI_Conditions();
    this.PartUI_Flag();
  }

  ReloginClearData(): void {
    this.mVip = LOWEST_LEVEL;
    this.mTime = 0;
  }

  private OnRisen({ data: ok }: Heard<'growthVipLevelUpAnswered'>): void {
    if (!ok) return;
    this.mVip = nextLevel();
    this.OnUpdateUI();
  }

  private turnTo(level: number): void {
    const { ui } = this;
    this.mVip = level;
    visible(ui.btnLeft, level > LOWEST_LEVEL);
    visible(ui.btnRight, level < s_growth_vip.Ins.MaxGroupVip);
    ui.txt_own.text = strFormat(OWN_LEVEL, growthLevel());

    const bonuses = s_attr_growth_vip.Ins.Query(level)?.arrAttr;
    if (!bonuses) return;
    for (const [n, group] of ui.g_attr.entries()) {
      const bonus = bonuses.at(n);
      visible(group, !!bonus);
      if (!bonus) continue;
      ui.attr_icon[n].source = s_effect.Ins.QueryIcon(bonus.eType);
      ui.attr_name[n].text = s_effect.Ins.QueryDesc(bonus.eType);
      ui.attr_val[n].text = GetEffectVal(bonus.eType, bonus.val, '');
    }
    ui.txt_page.text = String(level);
    ui.txt_title.text = s_growth_vip.Ins.Query(level)?.sk_title ?? '';
    const texts = s_vip_right.Ins.Query(FIRST_TEXT_ROW + level);
    ui.txt_desc.textFlow = strHtmlParse(texts ? texts.sk_desc + (hasPaid() ? texts.sk_astrict : '') : '');
    if (ui.scroller.viewport) ui.scroller.viewport.scrollV = 0;
  }

  private PartUI_Conditions(): void {
    const { ui } = this;
    const next = s_growth_vip.Ins.Query(growthLevel() + 1);
    for (const [slot, group] of ui.g_task.entries()) {
      const condition = next?.arrAchiType[slot];
      visible(group, !!condition);
      if (condition) this.showCondition(slot, condition, next.arrDesc[slot]);
    }

    const done = claimedCount();
    const isHighest = growthLevel() >= s_growth_vip.Ins.MaxGroupVip;
    visible(ui.g_max, isHighest);
    visible(ui.g_conditions, !isHighest);
    visible(ui.flag_up, done >= CONDITIONS && !isHighest);
    ui.bar.value = Math.floor((100 * done) / CONDITIONS);
    ui.txt_ratio.text = `${done}/${CONDITIONS}`;

    visible(ui.btnOneKey, done < CONDITIONS || !isHighest);
    ui.btnOneKey.label = done < CONDITIONS ? strGet(CLAIM_ALL) : strFormat(RISE_TO, growthLevel() + 1);
    loopWhile(!!conditionsIn(AchiState.claimable).length, ui.btnOneKey, SHINE);
  }

  private showCondition(slot: number, condition: s_achieve_item, text: string): void {
    const { ui } = this;
    const state = GetAchiState(condition.sk_id, false);
    const reward = s_gift.Ins.QueryFirstItem(condition.sk_achieveItem);
    const label = CONDITION_LABELS[state];
    ui.txt_task[slot].text = text + progressText(condition);
    if (reward) item.SetBase(ui.item[slot], reward);
    ui.btnTask[slot].skinName = state === AchiState.claimable ? 'Button_uf_redwSkin' : 'Button_uf_redw_blueSkin';
    if (label) ui.btnTask[slot].label = strGet(label);
    visible(ui.btnTask[slot], state !== AchiState.claimed);
    visible(ui.img_done[slot], state === AchiState.claimed);
    visible(ui.flag[slot], state === AchiState.claimable);
  }

  private PartUI_Flag(): void {
    visible(this.ui.flag_gift, VipPrivilegeFlag.Ins.GetFlag(E_GROWTH_VIP_FLAG_TYPE.e_flag_gift));
  }

  private OnBtnTask(condition?: s_achieve_item): void {
    if (!condition) return;
    const { sk_id: id, sk_achieveType: type } = condition;
    const state = GetAchiState(id);
    if (state === AchiState.claimable) this.claim([condition]);
    else if (state === AchiState.blocked) this.claim(s_achieve.Ins.QueryCanGetAchs(type).filter(({ sk_id }) => sk_id <= id));
    else if (state === AchiState.running && s_achieve_getway.Ins.Query(type)) ZXGoFuncMgr.Ins.OnGoFunc(s_achieve_getway.Ins.Query(type));
  }

  private OnBtnOneKey(): void {
    const claimable = conditionsIn(AchiState.claimable);
    if (claimable.length) this.claim(claimable);
    else if (claimedCount() < CONDITIONS || growthLevel() >= s_growth_vip.Ins.MaxGroupVip) errorTip_strGet(NOTHING_TO_CLAIM);
    else if (!this.mTime || GetTime() - this.mTime >= LEVEL_UP_PAUSE_MS) {
      this.mTime = GetTime();
      MsgVD.CreateGrowthVipLevUpReq().send();
    }
  }

  /** Sends all claims at once. The guard waits only for the first one, which is enough to ignore a second tap. */
  private claim(conditions: readonly s_achieve_item[]): void {
    const [first, ...others] = conditions.map(({ sk_id }) => MsgAchieve2.CreateGet(sk_id));
    if (first && this.claiming.send(first)) for (const request of others) request.send();
  }
}

const nextLevel = (): number => Math.min(s_growth_vip.Ins.MaxGroupVip, growthLevel() + 1);
const claimedCount = (): number => (nextConditions() ? conditionsIn(AchiState.claimed).length : CONDITIONS);

registerWindow('WndVipPrivilege', WndVipPrivilege, parts, DIALOG);
registerEntrance(Func.growthVip, { open: () => WndVipPrivilege.Ins.OpenWindow() });

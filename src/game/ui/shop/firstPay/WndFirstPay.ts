import { strFormat, strGet } from '#core/base/strings';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { LocalReportMgr } from '#game/battle/LocalReportMgr';
import { effectsOf } from '#game/data/EffectBase';
import type { ItemBase } from '#game/data/ItemBase';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { GetEffectStr, s_effect } from '#game/data/tables/s_effect';
import { s_skill } from '#game/data/tables/s_skill';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItemPrg } from '#game/model/ActItemPrg';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { claimLine } from '#game/ui/activity/frame/page/requests';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { registerEntrance } from '#game/ui/entrances';
import { WndBattleInfo } from '#game/ui/hub/hud/WndBattleInfo';
import { WndTipSkill } from '#game/ui/hub/tips/WndTipSkill';
import { askForMessages, offersMessages } from '#game/ui/social/hosts/subscriptionOffer';
import { WX_SUBSCRIBE_TYPE } from '#game/ui/social/hosts/WX_SUBSCRIBE_TYPE';
import { WND } from '#game/ui/windows';
import { resources } from '#platform/resource/ResourceManager';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { PayWindow } from '../pay/PayWindow';
import { WndRmbMain } from '../recharge/WndRmbMain';
import { showHeroAtHisBest } from '../vip/showcase';

const RECHARGED_SO_FAR = 22000209;
const CLAIM = 22000186;
const GO_AND_RECHARGE = 500000400;
const NOT_YET = 30000000;

/** The activities of the three tiers. The first one gives a hero, the others his skin. */
const TIERS = [272, 273, 2827];
const [HERO_TIER, SKIN_TIER] = TIERS;
const { card: HERO, skin: HERO_SKIN } = ZX_GLOBAL.FIRST_PAY_HERO;

/** How many items of each reward line are shown. */
const SLOTS_OF_LINES = [3, 2, 2];
const SHINE = 'ui_lingqu';
const FIRST_ORDER = [WX_SUBSCRIBE_TYPE.eWST_FIRST_ORDER];
const SAMPLE_BATTLE = { key: 'first_pay_battle_json', id: 1 };

const parts = {
  btnFirstPay: each(ToggleButton, 0, 2),
  flag: UIComponent,
  tierDot: each(UIComponent, 0, 2, 'flag#'),
  g_tier: each(UIComponent, 0, 2),
  tip_img: Image,
  txt_addRmb: Label,
  bntGo: Button,
  wxSub: CheckBox,
  card_role: UIMapRole,
  btnHeroInfo: Button,
  btnbattleinfo: Button,
  gAttr: UIComponent,
  gAtrr: each(UIComponent, 0, 3),
  icon: each(Image, 0, 3),
  attr: each(Label, 0, 3),
  gSkill: UIComponent,
  iconSkill: Image,
};

/** The rewards of the first recharges: three tiers, each with a reward on three days. */
export class WndFirstPay extends PayWindow<typeof parts> {
  static get Ins(): WndFirstPay {
    return singleton(this);
  }

  /** The tip beside the map is shown only until the player has looked at this window once since the program has started. */
  static readonly keptAtRelogin = ['mIsVisite'];

  private mActID = HERO_TIER;
  private mIsVisite = false;

  /** Opens on the first tier that has something to claim. */
  Open(): void {
    if (!FuncOpen(Func.firstPay, true)) return;
    this.mActID = TIERS.find((tier) => ActInfoMgr.Ins.QueryIsCanGet(tier)) ?? HERO_TIER;
    this.mIsVisite = true;
    UIMgr.Ins.OpenWindow(WND.WndFirstPay);
  }

  /** Whether the player has looked at this window since the program has started. */
  IsVisite(): boolean {
    return this.mIsVisite;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnFirstPay, (n) => this.OnBtnTier(TIERS[n]));
    this.tap(ui.bntGo, () => this.OnBtnGo());
    this.tap(ui.btnHeroInfo, () => this.OnBtnHeroInfo());
    this.tap(ui.iconSkill, () => WndTipSkill.Ins.OpenSkill(s_card_skin.Ins.Query(HERO_SKIN)?.sk_skill ?? 0));
    this.tap(ui.btnbattleinfo, () => this.OnBtnBattle());
    reportFirstOpening();
  }

  override OnInit(): void {
    this.AddObserver(Evt.activityLineClaimed, this.OnUpdateUI);
    this.AddObserver(Evt.activityChanged, ({ data }) => void ((!data || TIERS.includes(data)) && this.OnUpdateUI()));
    this.subscriptions.on(AttrObser, Attr.rechargeTotal, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, mActID: tier } = this;
    const acts = ActInfoMgr.Ins;
    this.PartUI_Hero();
    this.PartUI_Tiers();
    this.PartUI_Rewards();
    ui.tip_img.source = tier === SKIN_TIER ? 'ywwd145_3_2_png' : 'ywwd145_3_1_png';
    ui.txt_addRmb.text = strFormat(RECHARGED_SO_FAR, amountHeld(Attr.rechargeTotal));

    ui.wxSub.selected = tier === HERO_TIER && offersMessages(FIRST_ORDER) && acts.QueryWaitForReward();
    visible(ui.wxSub, ui.wxSub.selected);

    const [canClaim, isDone] = [acts.QueryIsCanGet(tier), acts.QueryIsDone(tier)];
    visible(ui.flag, canClaim);
    // The further rewards of a tier that is reached only take another day.
    const isWaiting = !canClaim && !isDone && !!acts.QueryActInfo(tier)?.curPrg;
    ui.bntGo.enabled = !isDone && !isWaiting;
    ui.bntGo.label = strGet(canClaim || isDone ? CLAIM : isWaiting ? NOT_YET : GO_AND_RECHARGE);
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    WndBattleInfo.Ins.showIcons();
    if (this.ui.wxSub.selected) askForMessages(FIRST_ORDER);
  }

  ReloginClearData(): void {
    this.mActID = HERO_TIER;
  }

  private PartUI_Tiers(): void {
    for (const [n, tier] of TIERS.entries()) {
      this.ui.btnFirstPay[n].selected = tier === this.mActID;
      visible(this.ui.g_tier[n], tier === this.mActID);
      visible(this.ui.tierDot[n], ActInfoMgr.Ins.QueryIsCanGet(tier));
    }
  }

  private PartUI_Hero(): void {
    const { ui } = this;
    const skin = this.mActID === HERO_TIER ? undefined : s_card_skin.Ins.Query(HERO_SKIN);
    UIEffect.DelModel(ui.card_role);
    UIEffect.SetModel(
      ui.card_role,
      tmpMdParams
        .get()
        .CardType(HERO)
        .CardSkin(skin?.sk_id ?? 0),
    );
    visible(ui.gAttr, !!skin);
    visible(ui.gSkill, !!skin);
    if (!skin) return;

    ui.iconSkill.source = s_skill.Ins.Query(skin.sk_skill)?.picture;
    for (const [n, group] of ui.gAtrr.entries()) {
      const effect = effectsOf(skin).at(n);
      visible(group, !!effect);
      if (!effect) continue;
      ui.icon[n].source = s_effect.Ins.QueryIcon(effect.eType);
      ui.attr[n].text = GetEffectStr(effect.eType, effect.val, ':');
    }
  }

  private PartUI_Rewards(): void {
    const lines = ActInfoMgr.Ins.QueryActInfo(this.mActID)?.ArrActItem ?? [];
    for (const [n, slots] of SLOTS_OF_LINES.entries()) {
      const line = lines.at(n);
      const state = line && ActInfoMgr.Ins.QueryActItemPrg(this.mActID, line.id);
      for (let place = 0; place < slots; place++) this.showReward(`${n}${place}`, line?.ArrItem[place], state);
    }
  }

  /** The names of a reward's parts contain its line and its place in the line: "item01". */
  private showReward(name: string, reward?: ItemBase, state?: ActItemPrg): void {
    const slot = this.ctr(`item${name}`, Component);
    visible(this.ctr(`g_item${name}`), !!reward);
    if (reward) item.SetBase(slot, reward);
    for (const mark of ['flagGet', 'eff']) visible(this.ctr(mark + name), !!state?.hasGet);
    loopWhile(!!(reward && state?.canGet), slot, SHINE);
  }

  private OnBtnTier(tier: number): void {
    if (tier === this.mActID) {
      this.PartUI_Tiers();
      return;
    }
    this.mActID = tier;
    this.OnUpdateUI();
  }

  private OnBtnGo(): void {
    const line = ActInfoMgr.Ins.QueryIsCanGetID(this.mActID);
    if (line) {
      claimLine(line);
      return;
    }
    WndRmbMain.Ins.Open();
    this.SimpleClose();
  }

  /** Plays a sample battle. Its end opens this window again. */
  private OnBtnBattle(): void {
    page.PrintPT('btn_first_pay_battle');
    resources.load(SAMPLE_BATTLE.key, (report) => {
      // The player may have closed the window, or tapped twice, before the battle was loaded.
      if (!report || !this.curSkin) return;
      this.SimpleClose();
      LocalReportMgr.Ins.ReadReprot(JSON.stringify(report), SAMPLE_BATTLE.id);
    });
  }

  private OnBtnHeroInfo(): void {
    const hero = ActInfoMgr.Ins.QueryActInfo(HERO_TIER)?.ArrActItem[0]?.ArrItem[0];
    if (!hero) return;
    showHeroAtHisBest(hero.itemType);
    this.SimpleClose();
  }
}

/** Reports the first opening of this window to the channel, once for each player. */
function reportFirstOpening(): void {
  if (!page.zx_allsdk || UserDataMgr.Ins.GetData(UserData.firstPayReported)) return;
  page.zx_allsdk.ExtendAPI('EnReport', { type: 'firstOpenAddRmb' });
  UserDataMgr.Ins.SetData(UserData.firstPayReported, 1);
}

registerWindow('WndFirstPay', WndFirstPay, parts, DIALOG);
registerEntrance(Func.firstPay, { open: () => WndFirstPay.Ins.Open() });

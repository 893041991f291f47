import { strFormat, strGet, strHtmlParse } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { IsPayClosed } from '#core/host/ZXGameAdp';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { s_growth_vip } from '#game/data/tables/s_growth_vip';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { AchieveType } from '#wire/AchieveType';
import { WndVipPrivilege } from '../growthVip/WndVipPrivilege';

const NEEDS_HIGHEST = 510000321;
const PAY_CLOSED = 560015556;

const GROWTH_PRIVILEGES = { first: 500, last: 523 };
const SLOTS = 4;

/** Texts and pictures for one of the two kinds of VIP levels, and the window that its button opens. */
interface Ladder {
  readonly picture: string;
  readonly heading: number;
  readonly button: number;
  rewardsOf(level: number): ItemBase[];
  open(): void;
}

const vip: Ladder = {
  picture: 'vip_title_png',
  heading: 310000121,
  button: 310000123,
  rewardsOf: (level) => s_gift.Ins.Query(s_achieve.Ins.QueryLatestAchieve(AchieveType.vipGift, -1, level, level + 1)?.sk_achieveItem ?? 0),
  open: () => MainCommon.OpenAddRmb(),
};

const growthVip: Ladder = {
  picture: 'growth_vip_title_png',
  heading: 310000120,
  button: 310000122,
  rewardsOf(level) {
    const row = s_growth_vip.Ins.Query(level);
    return row ? [row.sk_package_id, row.sk_free_package].flatMap((gift) => s_gift.Ins.Query(gift)) : [];
  },
  open: () => WndVipPrivilege.Ins.OpenWindow(),
};

const parts = { img_title: Image, txt_desc: Label, txt_vip: Label, item: each(Component, 0, SLOTS - 1), btnGo: Button };

/** Tells the player that he needs a higher VIP or growth VIP level. It shows what that level gives, and has a button that leads there. */
export class WndTipVipup extends UIBase<typeof parts> {
  static get Ins(): WndTipVipup {
    return singleton(this);
  }

  private mStr = '';
  private mVip = 0;
  private mRetRunMap = false;
  private isGrowthVip = false;

  /** `text`: the reason, with markup. `backToMap`: whether the button first returns to the running map. */
  OpenFor(text: string, level: number, privilege = -1, isGrowth = false, backToMap = false): void {
    if (level >= s_vip2.MaxVip) {
      errorTip_strFormat(NEEDS_HIGHEST, s_vip2.MaxVip);
      return;
    }
    this.mStr = text;
    this.mVip = level;
    this.mRetRunMap = backToMap;
    this.isGrowthVip = isGrowth || (privilege >= GROWTH_PRIVILEGES.first && privilege <= GROWTH_PRIVILEGES.last);
    if (!this.isGrowthVip && IsPayClosed()) errorTip_strGet(PAY_CLOSED);
    else UIMgr.Ins.OpenWindow(WND.WndTipVipup);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGo, () => this.OnBtnGo());
  }

  override OnUpdateUI(): void {
    const { ui, ladder } = this;
    ui.img_title.source = ladder.picture;
    ui.txt_desc.textFlow = strHtmlParse(this.mStr);
    ui.txt_vip.text = strFormat(ladder.heading, this.mVip);
    ui.btnGo.label = strGet(ladder.button);
    item.SetArrItemBase(ladder.rewardsOf(this.mVip), 'item', SLOTS, this.curSkin);
  }

  override OnHideWindow(): void {
    this.mRetRunMap = false;
  }

  private get ladder(): Ladder {
    return this.isGrowthVip ? growthVip : vip;
  }

  private OnBtnGo(): void {
    const { open } = this.ladder;
    if (this.mRetRunMap) WndBattle.Ins.OnBtnTab(TabNo.fight, open);
    else open();
    this.SimpleClose();
  }
}

registerWindow('WndTipVipup', WndTipVipup, parts, DIALOG);

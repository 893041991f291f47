/** The rows for share tasks. If the data is `false`, no friend has this place yet. */
import { NumFormat } from '#core/base/numbers';
import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { claimShareTask } from '../claims';
import type { ShareUserInfo } from '../service/ShareUserInfo';
import { hasReached, ShareTask } from '../shareRules';

const CLAIM = 500000485;
const NOT_YET = 510000003;
const FRIEND_LEVEL = 550010743;
const FRIEND_POWER = 550010744;
const WANTED_FOR_LEVEL = 550010745;
const WANTED_FOR_POWER = 550010746;

const parts = {
  item1: Component,
  desc: Label,
  NameG: UIComponent,
  pName: Label,
  vipG: UIComponent,
  vipLev: Label,
  emt: UIComponent,
  btnGet: Button,
};

export class WndInviteFirendLev_Tbl extends BaseItemRenderer<typeof parts, ShareUserInfo | false> {
  protected readonly task: ShareTask = ShareTask.level;

  override OnCreateTbl(): void {
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  OnDataChg(): void {
    const { ui, friend } = this;
    for (const part of [ui.NameG, ui.vipG]) visible(part, !!friend);
    visible(ui.emt, !friend);
    ui.pName.text = friend?.userName ?? '';
    ui.vipLev.text = String(friend?.vipLev ?? '');
    ui.btnGet.enabled = this.CheckCondSatified();
    ui.btnGet.label = strGet(ui.btnGet.enabled ? CLAIM : NOT_YET);
    this.UpdateUI();
  }

  /** Undefined if there is none, or if the reward for him is already claimed. */
  protected get friend(): ShareUserInfo | undefined {
    return this.data && !this.data.isAward ? this.data : undefined;
  }

  protected UpdateUI(): void {
    const { ui, friend } = this;
    item.SetBase(ui.item1, new ItemBase(ZX_GLOBAL.INVITE_TASK_LEVEL_AWARD_ITEM_TYPE, ZX_GLOBAL.INVITE_TASK_LEVEL_AWARD_ITEM_TYPE_NUM));
    ui.desc.text = friend ? strFormat(FRIEND_LEVEL, friend.level) : strGet(WANTED_FOR_LEVEL);
  }

  private CheckCondSatified(): boolean {
    return !!this.friend && hasReached(this.task, this.friend);
  }

  private OnBtnGet(): void {
    if (this.friend && this.CheckCondSatified()) claimShareTask(this.task, this.friend.pos);
  }
}

export class WndInviteFirendPower_Tbl extends WndInviteFirendLev_Tbl {
  protected override readonly task = ShareTask.power;

  protected override UpdateUI(): void {
    const { ui, friend } = this;
    item.SetType(ui.item1, ZX_GLOBAL.INVITE_TASK_BATTLEPOWER_AWARD_ITEM_TYPE, ZX_GLOBAL.INVITE_TASK_BATTLEPOWER_AWARD_ITEM_TYPE_NUM);
    ui.desc.text = friend ? strFormat(FRIEND_POWER, NumFormat(friend.power)) : strGet(WANTED_FOR_POWER);
  }
}

registerView('WndInviteFirendLev_Tbl', WndInviteFirendLev_Tbl, parts, 'Invite_friend_power_tblSkin');
registerView('WndInviteFirendPower_Tbl', WndInviteFirendPower_Tbl, parts, 'Invite_friend_power_tblSkin');

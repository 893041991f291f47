/*
 * Shows up to four items of a gift above a button whose label and action come from the caller.
 * OpenGift stores everything the window needs and then opens it, OnUpdateUI draws from these
 * fields, and a tap runs the caller's action and closes the window. Hiding it drops the action,
 * the title and the talk text.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { item } from '../../common/item';
import { WND } from '../../windows';

const parts = {
  g_Item: each(Group, 0, 3),
  Item: each(Component, 0, 3),
  Name: each(Label, 0, 3),
  btnGet: Button,
  g_Talk: Group,
  lab_talk: Label,
  img_title: Image,
};

const USUAL_LABEL = 30000228;

type Callback = (param: unknown) => void;

/** Shows what a gift contains. The caller decides what the button says and does. */
export class WndBox extends UIBase<typeof parts> {
  static get Ins(): WndBox {
    return singleton(this);
  }

  private mGiftID = 0;
  private mLabel = '';
  private mTitle?: string;
  private mTalk = 0;
  private onGet?: () => void;

  /**
   * A gift id of 0 opens nothing and leaves the stored values alone. An empty label is replaced by
   * the usual one. Owner and param are bound to the callback here, so the button later needs no
   * arguments; without a callback it only closes the window.
   */
  OpenGift(giftId: number, label = '', title?: string, callback?: Callback, talk = 0, owner?: unknown, param?: unknown): void {
    if (!giftId) return;
    this.mGiftID = giftId;
    this.mLabel = label || strGet(USUAL_LABEL);
    this.mTitle = title;
    this.mTalk = talk;
    this.onGet = callback && (() => callback.call(owner, param));
    UIMgr.Ins.OpenWindow(WND.WndBox);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  override OnUpdateUI(): void {
    const { ui, mTitle, mTalk } = this;
    const gifts = s_gift.Ins.Query(this.mGiftID);
    // Goes by the slots and not by the gifts: with two gifts the groups 2 and 3 are hidden, and a
    // fifth gift would not appear.
    for (const [n, group] of ui.g_Item.entries()) {
      const gift = gifts[n];
      visible(group, !!gift);
      if (!gift) continue;
      item.SetBase(ui.Item[n], gift);
      item.SetBaseName(ui.Name[n], gift);
    }
    ui.btnGet.label = this.mLabel;
    visible(ui.g_Talk, true);
    ui.img_title.source = mTitle;
    ui.lab_talk.text = mTalk ? strGet(mTalk) : '';
  }

  private OnBtnGet(): void {
    // The action runs before closing, because OnHideWindow clears onGet.
    this.onGet?.();
    this.SimpleClose();
  }

  override OnHideWindow(): void {
    // Lets go of the callback and the owner bound to it, so a closed window does not keep them
    // alive.
    this.onGet = this.mTitle = undefined;
    this.mTalk = 0;
  }
}

registerWindow('WndBox', WndBox, parts, DIALOG);

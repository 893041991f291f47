/*
 * Shows the contents of a gift in turn, a card as a model and anything else as an item, and moves
 * on by timer or by arrow. start only loads the list and listens to the timer; PartUI_Role draws
 * and sets the timer going, so it has to be called after start. stop undoes start and returns to
 * the first entry.
 */
import { ZXTimer } from '#core/base/ZXTimer';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { IsCard } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_gift } from '#game/data/tables/s_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { item } from '#game/ui/common/item';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { SetTextWithQua } from '#game/ui/common/main/colours';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';

const TURN_MS = 3000;
const HERO_SCALE = 0.7;
const NOBODY = 100000;

export const showcaseParts = { card_role: UIMapRole, item_show: Component, card_name: Label, btnChgL: Button, btnChgR: Button };

/** The heroes and things that a week of the carnival shows off, one after the other. */
export class Showcase {
  private mRoleList: number[] = [];
  private mRoleIndex = 0;
  /** Whether nothing has been drawn since the window opened. */
  private mIsFirst = true;
  private readonly mTimerRole = new ZXTimer(TURN_MS);

  /**
   * ui is read at each use, so a Showcase can be made before the window has one.
   */
  constructor(private readonly window: { readonly ui: Ui<typeof showcaseParts> }) {}

  start(gift: number): void {
    const { btnChgL, btnChgR } = this.window.ui;
    this.mRoleList = s_gift.Ins.Query(gift).map(({ itemType }) => itemType);
    for (const arrow of [btnChgL, btnChgR]) visible(arrow, this.mRoleList.length > 1);
    this.mTimerRole.addEventListener(Events.TIMER, this.next, this);
  }

  stop(): void {
    this.mTimerRole.removeEventListener(Events.TIMER, this.next, this);
    this.mTimerRole.reset();
    this.mRoleList = [];
    this.mRoleIndex = 0;
    this.mIsFirst = true;
  }

  OnBtnChg(step: number): void {
    const { length } = this.mRoleList;
    // Adding length keeps a step back from going negative: with four entries, 0 - 1 becomes 3, and
    // 3 + 1 becomes 0. For an empty list the remainder would be NaN, so the index is set to 0.
    this.mRoleIndex = length ? (this.mRoleIndex + step + length) % length : 0;
    this.PartUI_Role();
  }

  PartUI_Role(): void {
    // A single entry is drawn once and then left as it is, without restarting the timer.
    if (!this.mIsFirst && this.mRoleList.length === 1) return;
    this.mIsFirst = false;
    const { card_role, item_show, card_name } = this.window.ui;
    const type = this.mRoleList[this.mRoleIndex] ?? NOBODY;
    visible(card_role, IsCard(type));
    visible(item_show, !IsCard(type));
    if (IsCard(type)) this.showHero(type);
    else {
      item.SetType(item_show, type);
      item.SetBaseName(card_name, new ItemBase(type, 1));
    }
    // Restarting here gives a newly drawn entry its full 3000 ms, also after a tap on an arrow.
    this.mTimerRole.reset();
    this.mTimerRole.start();
  }

  private showHero(cardType: number): void {
    const { card_role, card_name } = this.window.ui;
    const card = s_card.Ins.Query(cardType);
    // Without a card row the model and the name keep what they showed before.
    if (!card) return;
    UIEffect.SetModel(card_role, tmpMdParams.get().CardType(cardType).Scale(HERO_SCALE));
    SetTextWithQua(card_name, `${s_card_frame.Ins.QueryQua(card.sk_star)}·${card.sk_name}`, ZX_GLOBAL.Star2Qua(card.sk_star));
  }

  private next(): void {
    this.OnBtnChg(1);
  }
}

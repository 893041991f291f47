/*
 * Checks how views reach the parts of their skins, and what they bind and let go of as they enter
 * and leave the stage. Small view classes are registered with declared parts, put on a Stage or
 * into a List, and driven by taps, Observer events and frames of the test host. The expectations
 * then compare counters, texts, log lines and the records kept for listeners. Steps within a test
 * build on one another, because a counter such as taps runs on while its view is removed and added
 * again.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { CacheMgr } from '#core/base/CacheMgr';
import { Observer } from '#core/host/Observer';
import { Stage } from '#platform/display/Stage';
import { Events } from '#platform/events/GameEvent';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { setLogSink } from '#platform/log';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { List } from '#platform/ui/list/List';
import { skinText, useTestSkins } from '../window/testing/testWindows';
import { BaseItemRenderer } from './BaseItemRenderer';
import { ComponentEx } from './ComponentEx';
import { LateView } from './LateView';
import { bindParts, each, type NoParts, optional, type Parts } from './parts';
import { partsOfView, registerView } from './views';
import { ZXCompEvt } from './ZXCompEvt';

let log: string[];

beforeEach(() => {
  log = [];
  // The closure looks up the variable when a message comes, so lines land in the array made for
  // the running test.
  setLogSink((_level, text) => log.push(text));
  // This skin has no award2, g2_star, btn or list, so both required and optional parts are missing
  // from it.
  useTestSkins({ bare: skinText('<s:Label id="txt"/><s:Group id="award1"/><s:Group id="award3"/><s:Label id="g1_star"/>') });
});

const cardParts = { txt: Label, btn: Button };

class Card extends ComponentEx<typeof cardParts> {
  taps = 0;
  creations = 0;
  override OnCreate(): void {
    this.creations++;
    this.tap(this.ui.btn, () => this.taps++);
    this.AddObserver(7, this.onEvent);
  }
  onEvent(): void {
    this.ui.txt.text += '!';
  }
}
registerView('TestCard', Card, cardParts, 'TestCardSkin');

describe('declared parts', () => {
  it('come with their types, by number, and with stand-ins for what a skin lacks', () => {
    const view = new Component();
    view.skinName = 'bare.exml';
    // The # takes the number, so star looks for g1_star and g2_star, while award has no pattern
    // and looks for award1 to award3.
    const parts = { txt: Label, award: each(Group, 1, 3), star: each(optional(Label), 1, 2, 'g#_star'), btn: optional(Button), list: List };
    const { award, star, list, txt, btn } = bindParts(parts, view);
    expect([txt, btn]).toEqual([view.parts.txt, undefined]);
    expect([award[1], award[3]]).toEqual([view.parts.award1, view.parts.award3]);
    expect(award[2]).toBeInstanceOf(Group);
    // The absent g2_star is optional, so iterating gives one label and no gap.
    expect([...star]).toEqual([view.parts.g1_star]);
    expect(list).toBeInstanceOf(List);
    // Reads the missing list through a second binding of the same view. The log must still hold a
    // single line for it, and none for the optional parts.
    bindParts(parts, view).list;
    expect(log).toEqual(['bare.exml: part "award2" is missing', 'bare.exml: part "list" is missing']);
  });

  it('are inherited and can be read without making a view', () => {
    class Page<P extends Parts = NoParts> extends ComponentEx<P & typeof cardParts> {}
    registerView('TestPage', Page, cardParts);
    const goldParts = { gold: Label };
    class GoldPage extends Page<typeof goldParts> {}
    registerView('TestGoldPage', GoldPage, goldParts);
    // partsOfView reverses the lineage before merging, so the parts of Page come before gold.
    expect(Object.keys(partsOfView(GoldPage))).toEqual(['txt', 'btn', 'gold']);
  });
});

describe('a sub-view', () => {
  it('sets itself up on the stage, and lets go of everything when it leaves', () => {
    const stage = new Stage();
    const card = stage.addChild(new Card());
    tapObject(card.ui.btn);
    Observer.dispatchEvent(7);
    expect([card.taps, card.ui.txt.text]).toEqual([1, '!']);
    // Held from before the removal, so that the very same button can be tapped afterwards.
    const { btn } = card.ui;
    stage.removeChild(card);
    tapObject(btn);
    Observer.dispatchEvent(7);
    // The second tap and event must find no listener: taps stays at 1, and the record of the tap
    // listener is back in the pool.
    expect([card.taps, Observer.listenerCount(), CacheMgr.Ins.GetFreeAmount(ZXCompEvt)]).toEqual([1, 0, 1]);
    stage.addChild(card);
    tapObject(btn);
    // OnCreate has run twice, yet the new tap counts once: 1 + 1 = 2. A listener left from the
    // first stay would make it 3.
    expect([card.taps, card.creations]).toEqual([2, 2]);
  });

  it('leaves no list behind in the record that the next view takes from the pool', () => {
    useTestSkins({ TestCardSkin: skinText('<s:List id="list"/>') });
    const stage = new Stage();
    const card = stage.addChild(new Card());
    expect(card.InitTbl('list')).toBe(true);
    // Taken before the removal, so that the check looks at the record which the card used while it
    // was on the stage.
    const { CompMgr } = card;
    stage.removeChild(card);
    expect(CompMgr.mReserveDataGroups).toEqual([]);
  });

  it('tells of its parts when they are made, and makes none of a hidden group to tell of them', () => {
    useTestSkins({ TestCardSkin: skinText('<s:Label id="txt"/><s:Group id="more" visible="false"><s:Button id="btn"/></s:Group>') });
    class QuietCard extends ComponentEx<typeof cardParts> {
      readonly told: string[] = [];
      override $partAdded(name: string, part: unknown): void {
        if (part) this.told.push(name);
      }
    }
    registerView('TestQuietCard', QuietCard, cardParts, 'TestCardSkin');
    const stage = new Stage();
    const card = stage.addChild(new QuietCard());
    stage.removeChild(card);
    // The hidden group itself is told of, but its button has not been built.
    expect([card.builtPart('btn'), card.told]).toEqual([undefined, ['txt', 'more']]);
    stage.addChild(card);
    // Must come before the check of told, which expects btn as its last entry.
    expect(card.ui.btn).toBeInstanceOf(Button);
    expect(card.told).toEqual(['txt', 'more', 'txt', 'more', 'btn']);
  });

  it('that is rarely seen gets its parts when it is first shown', () => {
    class LateCard extends LateView<typeof cardParts> {}
    registerView('TestLateCard', LateCard, cardParts, 'TestCardSkin');
    // Hidden before it is added, because a visible card would get its skin on the stage at once.
    const card = Object.assign(new LateCard(), { visible: false });
    new Stage().addChild(card);
    expect(card.skin).toBeUndefined();
    card.visible = true;
    card.ui.txt.text = 'Ada';
    expect(card.parts.txt).toMatchObject({ text: 'Ada' });
  });
});

const rowParts = { txt: Label, btn: Button };

class Row extends BaseItemRenderer<typeof rowParts, { name: string; big?: boolean }> {
  static taps: string[] = [];
  override OnCreateTbl(): void {
    // The name is read at the time of the tap, so a row that has been given another item reports
    // the new one.
    this.tap(this.ui.btn, () => Row.taps.push(this.data.name));
    this.AddCtrlLsn(this.ui.txt, () => Row.taps.push('changed'), Events.CHANGE);
  }
  OnDataChg(): void {
    // The skin is changed before the label is filled, so that the text goes to the label of the
    // new skin.
    if (this.data.big) this.mySkin = 'TestBigRowSkin';
    this.ui.txt.text = this.data.name;
  }
}
registerView('TestRow', Row, rowParts, 'TestRowSkin');

it('a row binds its controls once and follows its item, also into another skin', () => {
  // The two skins differ only in the button's height, so a row's height of 40 or 90 tells which
  // one it has.
  const row = (height: number) => skinText(`<s:Label id="txt"/><s:Button id="btn" height="${height}"/>`);
  useTestSkins({ TestRowSkin: row(40), TestBigRowSkin: row(90) });
  const stage = new Stage();
  const list = stage.addChild(Object.assign(new List(), { width: 300, height: 400, itemRenderer: Row }));
  const data = new ArrayCollection<{ name: string; big?: boolean }>([{ name: 'Ada' }, { name: 'Eve' }]);
  list.dataProvider = data;
  testHost.frame();
  const rowAt = (i: number) => list.getElementAt(i) as Row;
  expect([rowAt(0).ui.txt.text, rowAt(1).ui.txt.text, rowAt(0).height]).toEqual(['Ada', 'Eve', 40]);
  tapObject(rowAt(1).ui.btn);
  rowAt(1).ui.txt.emit(Events.CHANGE);
  data.replaceItemAt({ name: 'Kim', big: true }, 1);
  testHost.frame();
  tapObject(rowAt(1).ui.btn);
  // Kim appears once: the button of the new skin is bound, and bound a single time.
  expect([Row.taps, rowAt(1).ui.txt.text, rowAt(1).height]).toEqual([['Eve', 'changed', 'Kim'], 'Kim', 90]);
  // A row can change its skin many times without leaving the stage.
  expect(rowAt(1).CompMgr.mCompEvts).toHaveLength(2);
});

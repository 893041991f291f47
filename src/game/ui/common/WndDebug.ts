/*
 * Draws a text list of the windows on screen and builds it anew when the window manager reports
 * that one was opened or closed. Each pass reads the manager's children, turns every listed host
 * into one or two text runs, and gives each host a label of its own. Nothing is remembered between
 * passes, so the list can't fall behind the manager. The row skins come from a walk down the tree
 * of each window.
 */
import { translated } from '#core/base/translated';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIEvent } from '#core/window/UIEvent';
import { UIMgr } from '#core/window/UIMgr';
import { UISkinBase } from '#core/window/UISkinBase';
import { registerWindow, viewsOf, WND_INFO, type WND_INFO_DATA } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { nameOfDefinition } from '#platform/registry';
import type { TextRun } from '#platform/text/TextRun';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { DataGroup } from '#platform/ui/list/DataGroup';
import type { UIComponent } from '#platform/ui/UIComponent';

const FIRST_LINE = 100;
const LINE = 22;

const wndStyle = { textColor: 0xffffff, strokeColor: 0x0000ff, size: 20 };
const listStyle = { textColor: 0x000000, strokeColor: 0x008000, size: 16 };

/** Lists the open windows over the game, the topmost first: class, skin, and the skins of the rows in it. */
export class WndDebug extends UIBase {
  static get Ins(): WndDebug {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndDebug);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndDebug);
  }

  SetUIDebug(on: boolean): void {
    if (on) this.Open();
    else this.CloseWnd();
  }

  /** What lies under the list can still be tapped. */
  override OnCreateWindow(): void {
    if (this.mCurSkin) Object.assign(this.mCurSkin, { touchEnabled: false, touchChildren: false, width: 0, height: 0 });
    for (const event of [UIEvent.ON_OPEN_WINDOW, UIEvent.ON_CLOSE_WINDOW]) this.AddCtrlLsn(UIMgr.Ins, this.OnUpdateUI, event);
  }

  override OnUpdateUI(): void {
    const { curSkin } = this;
    if (!curSkin) return;
    // The labels of the last pass have to go first, or the new ones would be drawn over them.
    curSkin.removeChildren();
    for (const [i, textFlow] of openWindows().entries()) {
      const label = new Label();
      // The third window has i = 2 and stands at y = 100 + 22 * 2 = 144.
      const place = { x: 2, y: FIRST_LINE + LINE * i };
      Object.assign(label, { ...place, size: 18, stroke: 1, wordWrap: false, touchEnabled: false, textFlow });
      curSkin.addChild(label);
    }
  }

  override OnHideWindow(): void {}
}
registerWindow('WndDebug', WndDebug, {});

function openWindows(): TextRun[][] {
  // `filter` makes a new array, so reversing it leaves the manager's own order of children alone.
  const hosts = UIMgr.Ins.children.filter((host) => host instanceof UISkinBase);
  return hosts.reverse().flatMap((host) => {
    const info = WND_INFO[host.ID];
    // An empty array drops the host from the flattened result, so the lines below move up and
    // leave no gap.
    return !info || host.ID === WND.WndDebug || host.ID === WND.WndPM ? [] : [describe(host, info)];
  });
}

function describe(host: UISkinBase, { cls, skin }: WND_INFO_DATA): TextRun[] {
  const line = { text: `${viewsOf(cls).map(nameOfDefinition).join(translated('、'))}-${skin}`, style: wndStyle };
  // An empty string means that no row skin was found, and the window then gets only its first run.
  const lists = rowSkins(host);
  return lists ? [line, { text: lists, style: listStyle }] : [line];
}

/** The skins of all rows in a control. */
function rowSkins(control: UIComponent): string {
  if (control instanceof DataGroup) {
    // The first row speaks for its whole list. A list whose first row is no component with a named
    // skin adds nothing.
    const row = control.getElementAt(0);
    return row instanceof Component && typeof row.skinName === 'string' ? row.skinName : '';
  }
  if (!(control instanceof Group || control instanceof Component)) return '';
  // Blanks are dropped before joining, so controls without lists leave no stray commas. Two lists
  // with the same skin name it twice.
  return control.children
    .map((child) => rowSkins(child as UIComponent))
    .filter(Boolean)
    .join(',');
}

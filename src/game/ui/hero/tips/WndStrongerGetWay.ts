/*
 * Fills a dialog's list with the ways to grow stronger from the global game data, one row for
 * each.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { WndStrongerGetWayTbl } from './WndStrongerGetWayTbl';

/**
 * Both the type of `this.ui` and the registration below use this object, so `List` must match the
 * name used in `OnUpdateUI`.
 */
const parts = { List: rows(WndStrongerGetWayTbl) };

/** The ways to grow stronger, each with a button that leads there. */
export class WndStrongerGetWay extends UIBase<typeof parts> {
  static get Ins(): WndStrongerGetWay {
    return singleton(this);
  }

  override OnUpdateUI(): void {
    // The copy keeps the collection from sharing its array with `ZX_GLOBAL`.
    this.ui.List.dataProvider = new ArrayCollection([...ZX_GLOBAL.GetStrongerGetWays()]);
  }
}

registerWindow('WndStrongerGetWay', WndStrongerGetWay, parts, DIALOG);

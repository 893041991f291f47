import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { s_chaptermap_item } from '#game/data/tables/s_chaptermap';
import { s_chaptermap } from '#game/data/tables/s_chaptermap';
import { s_gift } from '#game/data/tables/s_gift';
import { AttrObser } from '#game/msg/AttrObser';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { reachedMap } from './chapters';
import { WndHangUpDrop_tbl, WndHangUpDrop_tblComp } from './WndHangUpDrop_tbl';

const CHAPTERS_AHEAD = 5;
/** `IsOpen` stays true for this long after the window has closed, so that the closing tap does nothing else. */
const STILL_OPEN_MS = 50;

const parts = { nowMap: rows(WndHangUpDrop_tblComp), list: rows(WndHangUpDrop_tbl) };

/** The rewards that the heroes find while they run: in this chapter and in the next ones. */
export class WndHangUpDrop extends UIBase<typeof parts> {
  static get Ins(): WndHangUpDrop {
    return singleton(this);
  }

  private closedAt?: number;
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndHangUpDrop);
  }

  IsOpen(): boolean {
    return UIMgr.Ins.IsWndVisible(WND.WndHangUpDrop) || (this.closedAt !== undefined && GetTime() - this.closedAt < STILL_OPEN_MS);
  }

  override OnInit(): void {
    this.AddObserver(Evt.battleAwardHandled, this.OnUpdateUI);
    this.subscriptions.on(AttrObser, Attr.highestMap, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const current = reachedMap()?.sk_chapter ?? 0;
    const ahead: s_chaptermap_item[] = [];
    for (
      let next = s_chaptermap.Ins.Query(current + 1);
      next && ahead.length < CHAPTERS_AHEAD;
      next = s_chaptermap.Ins.Query(next.sk_chapter_id + 1)
    )
      ahead.push(next);
    this.ui.nowMap.dataProvider = new ArrayCollection([...s_gift.Ins.Query(s_chaptermap.Ins.Query(current)?.sk_chapter_gift ?? 0)]);
    this.ui.list.dataProvider = new ArrayCollection(ahead);
  }

  override OnHideWindow(): void {
    this.closedAt = GetTime();
  }

  ReloginClearData(): void {
    this.closedAt = undefined;
  }
}

registerWindow('WndHangUpDrop', WndHangUpDrop, parts, DIALOG);

import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ownLine, playerLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { MapType } from '#wire/MapType';
import { closeWithGuild } from '../../home/guildWindows';
import { WndGuildBattleBossRank_Tbl } from './WndGuildBattleBossRank_Tbl';

interface Measure {
  readonly caption: number;
  readonly title: string;
  readonly text: (value: number) => string;
}

const mapsPassed = (text: number, mapType: number) => (mapId: number) => strFormat(text, s_sgmap.Ins.numberOf(mapId, mapType));

const DAMAGE: Measure = { caption: 440000161, title: 'ywwd254_png', text: (value) => NumValFormate(value) };
/** These two rankings belong to tasks of the whole server, and count maps. */
const MEASURES: Readonly<Record<number, Measure | undefined>> = {
  25: { caption: 440000162, title: 'ywwd254_1_png', text: (value) => mapsPassed(420000246, MapType.mainLine)(value) },
  26: { caption: 440000237, title: 'ywwd254_2_png', text: (value) => mapsPassed(10000333, MapType.trialTower)(value) },
};

const parts = { title: Image, desc: Label, list: rows(WndGuildBattleBossRank_Tbl), my_tbl: Component, my_nopos: UIComponent };

/** Ranks players by their damage to a dragon. The tasks of the whole server show their rankings here, too. */
export class WndGuildBattleBossRank extends UIBase<typeof parts> {
  static get Ins(): WndGuildBattleBossRank {
    return singleton(this);
  }

  private mTopType = 0;
  private mEnd = 19;

  /** `end` is the last place that is asked for, from 0. */
  Open(topType: number, end = 19): void {
    this.mTopType = topType;
    this.mEnd = end;
    UIMgr.Ins.OpenWindow(WND.WndGuildBattleBossRank);
  }

  GetTopType(): number {
    return this.mTopType;
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
    this.AddObserver(Evt.rankingArrived, this.OnUpdateUI);
    closeWithGuild(this);
  }

  override AskServer(): void {
    ZXToptenzMgr.Ins.UpdateData(this.mTopType, 0, this.mEnd);
  }

  override OnUpdateUI(): void {
    const { ui, mTopType } = this;
    const measure = MEASURES[mTopType] ?? DAMAGE;
    const own = { ...ownLine(mTopType), score: measure.text(ZXToptenzMgr.Ins.GetMyVal(mTopType)) };
    ui.title.source = measure.title;
    ui.desc.text = strGet(measure.caption);
    fillList(
      ui.list,
      ZXToptenzMgr.Ins.playersOf(mTopType).map((row) => ({ ...playerLine(row), score: measure.text(row.val), idRole: row.idRole })),
    );
    visible(ui.my_tbl, own.place > 0);
    visible(ui.my_nopos, !own.place);
    showRankLine(ui.my_tbl, own);
  }
}

registerWindow('WndGuildBattleBossRank', WndGuildBattleBossRank, parts, DIALOG);

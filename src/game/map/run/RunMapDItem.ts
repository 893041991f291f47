import { GetDistance, type Point } from '#core/base/geometry';
import { RandGet, RandRange } from '#core/base/random';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { UIMgr } from '#core/window/UIMgr';
import { BattleFunc } from '#game/battle/role/BattleFunc';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { WND } from '#game/ui/windows';
import { DisplayObject } from '#platform/display/DisplayObject';
import { Image } from '#platform/ui/Image';
import { WorldInfoMgr } from '../WorldInfoMgr';
import { WorldObject } from '../WorldObject';
import type { MapRunAnemy } from './MapRunAnemy';
import { RunMapDItemMgr } from './RunMapDItemMgr';
import { RunMapMgr } from './RunMapMgr';

/** Item types: gold, hero experience, team experience, and a rare one. */
const KINDS = [101, 300, 3, 24];
const RARE = 3;
const RARE_PERCENT = 7;

const ICON_CENTRE = 38.5;
/** By how many pixels the icons of an enemy are scattered. */
const SCATTER = 100;
/** The values of `RUNMAP_ITEM_ACC` are multiplied by this. */
const ACC_SCALE = 5000;
const CHEST = 'eftBX';

/** The chest's place on the screen. */
function collectPoint(): Point {
  return { x: getScreenWidth() / 2 + ZX_GLOBAL.RMDITEM_COLLECTOX_OFF, y: getScreenHeight() - ZX_GLOBAL.RMDITEM_COLLECTOFF };
}

const scattered = (value: number): number => value + SCATTER / 2 - RandGet(SCATTER);
const between = (from: number, to: number, share: number): number => from + (to - from) * share;

/** An item that an enemy has dropped. It hovers for a moment and then flies into the chest, faster and faster. */
export class RunMapDItem extends WorldObject {
  private icon?: Image;
  private readonly from: Point = { x: 0, y: 0 };
  /** The screen position where the chest's own coordinates begin. */
  private panel: Readonly<Point> = { x: 0, y: 0 };
  private acceleration = 0;
  private passed = 0;
  /** When the item arrives, in milliseconds; at once unless `SetTime` is called. */
  private endTime = 0;
  /** The distance to the chest when the item was dropped. */
  Distance = 0;

  Create(enemy: MapRunAnemy): void {
    const kind = RandRange(0, RARE - 1);
    const icon = (this.icon ??= Object.assign(new Image(), { anchorOffsetX: ICON_CENTRE, anchorOffsetY: ICON_CENTRE }));
    icon.source = IconInfoMgr.Ins.QueryItem(KINDS[RandGet(100) < RARE_PERCENT ? RARE : kind]);
    this.addChild(icon);
    this.passed = this.endTime = 0;
    this.panel = { x: 0, y: 0 };

    const rowY = BattleFunc.RUNMAP_ITEMCOLLET_ROWY[enemy.Row];
    this.from.x = scattered(enemy.worldX);
    this.from.y = scattered(rowY ? WorldInfoMgr.Ins.ScrToWorld_Y(rowY) : enemy.worldY - enemy.GetRoleHpH());
    const to = collectPoint();
    this.Distance = GetDistance(this.from.x, this.from.y, to.x, to.y);
    const place = RunMapMgr.Ins.Team.GetLeaderByRow(enemy.Row)?.CampPos ?? 1;
    this.acceleration = ZX_GLOBAL.RUNMAP_ITEM_ACC[place] / ACC_SCALE;
    this.fly(0);
  }

  /** `reference` is the distance of the farthest item. The nearer an item is, the less time it takes. */
  SetTime(reference: number): void {
    if (this.Distance) this.endTime = ZX_GLOBAL.RMDITEM_WAIT_ITEM + this.Distance * Math.sqrt(2 / (this.acceleration * reference));
  }

  /** Without the chest the item is not shown. */
  override Load(): void {
    const chest = UIMgr.Ins.QuerySkin(WND.WndBarrageTalkBattle)?.parts[CHEST];
    if (!(chest instanceof DisplayObject)) return;
    this.panel = chest.localToGlobal(0, 0);
    chest.addChild(this);
    this.fly(0);
  }

  override OnUpdate(dt: number): void {
    this.passed += dt;
    const { RMDITEM_WAIT_ITEM: wait } = ZX_GLOBAL;
    const flown = Math.min(this.passed, this.endTime) - wait;
    this.fly(flown > 0 ? flown / (this.endTime - wait) : 0);
    if (this.passed >= this.endTime) this.CollecteRelease();
  }

  /** `share`: the part of the time that has passed. The distance grows with its square. */
  private fly(share: number): void {
    const { RMDITEM_StartScale, RMDITEM_EndScale, RMDITEM_StartAlpha, RMDITEM_EndAlpha } = ZX_GLOBAL;
    const { from, panel } = this;
    const to = collectPoint();
    this.scaleX = this.scaleY = between(RMDITEM_StartScale, RMDITEM_EndScale, share);
    this.alpha = between(RMDITEM_StartAlpha, RMDITEM_EndAlpha, share);
    this.SetPos(between(from.x, to.x, share ** 2) - panel.x, between(from.y, to.y, share ** 2) - panel.y);
  }

  /** Called when the item has reached the chest. */
  CollecteRelease(): void {
    this.Release();
    RunMapDItemMgr.Ins.DelDrop(this);
  }

  override Release(): void {
    this.removeChildren();
    this.parent?.removeChild(this);
  }
}

import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { NumValFormate } from '#game/data/text/numberTexts';
import { item } from '#game/ui/common/item';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { Monster } from './FloorMonster';
import { FloorMonster } from './FloorMonster';

const NO_RECORD = 310403004;

export const floorParts = {
  g_floor: Group,
  lab_nickname: Label,
  g_monster: Group,
  monster: each(FloorMonster, 0, 4),
  g_item: Group,
  g_power: Group,
  power: Label,
  /** Shown on a floor that the player has passed. */
  g_pass: Group,
  img_pass: Image,
  img_fog: Image,
  btnChallenge: Button,
  img_flag: Image,
  /** Plays when the floor has just been won. */
  ani: TweenGroup,
  show: TweenGroup,
};

export enum FloorState {
  e_none = 0,
  e_preview = 1,
  e_challenging = 2,
  e_pass = 3,
}

export function floorState(mapId: number, passed: number): FloorState {
  if (mapId <= passed) return FloorState.e_pass;
  return mapId === passed + 1 ? FloorState.e_challenging : FloorState.e_preview;
}

/** One floor of a tower, with the parts that the floors of all towers have. */
export abstract class FloorRow<P extends Parts = NoParts, D = number> extends BaseItemRenderer<P & typeof floorParts, D> {
  /** For each running animation, what is called at its end. */
  private readonly awaited = new Map<TweenGroup, () => void>();

  /** The map of the floor; 0 for a row without one. */
  abstract get mapId(): number;

  protected get floor(): Ui<typeof floorParts> {
    return this.ui as Ui<typeof floorParts>;
  }

  /** Called when the floor has just been won. */
  HideMonster(): void {
    this.floor.g_monster.visible = this.floor.img_flag.visible = false;
    this.showMonsters([]);
  }

  PlayShow(): void {
    this.PlayUITween(this.floor.show, 0);
  }

  /** Plays an animation from its start and then calls `then`. If the animation is stopped early, `then` is not called. */
  protected playThen(animation: TweenGroup, then: () => void): void {
    this.stopPlaying(animation);
    const done = () => {
      this.stopPlaying(animation);
      then();
    };
    this.awaited.set(animation, done);
    animation.addEventListener(Events.COMPLETE, done, this);
    // Some skins have an animation without content, which would never report its end.
    if (animation.items.length) this.PlayUITween(animation, 0);
    else done();
  }

  protected stopPlaying(animation: TweenGroup): void {
    const done = this.awaited.get(animation);
    if (done) animation.removeEventListener(Events.COMPLETE, done, this);
    this.awaited.delete(animation);
    this.StopUITween(animation);
  }

  /** Shows the parts for a state. Without a map, the row is the ground below the tower or the sky above it. */
  protected showState(map: s_sgmap_item | undefined, state: FloorState): void {
    const { floor } = this;
    const isPassed = state === FloorState.e_pass;
    floor.g_floor.visible = !!map;
    floor.lab_nickname.text = map?.sk_nickname ?? '';
    floor.g_pass.visible = !map || isPassed;
    floor.img_pass.visible = !!map && isPassed;
    floor.img_fog.visible = state === FloorState.e_preview;
    floor.g_monster.visible = !!map && !isPassed;
    floor.btnChallenge.visible = floor.img_flag.visible = !!map && state === FloorState.e_challenging;
  }

  protected showMonsters(monsters: readonly Monster[], withInfo = false): void {
    for (const [n, place] of this.floor.monster.entries()) place.Show(monsters[n], withInfo);
  }

  /** Shows a package in the skin's parts "item0" to "item(slots - 1)". They are hidden for a package of 0. */
  protected showGift(gift: number, slots: number): void {
    this.floor.g_item.visible = s_gift.Ins.Query(gift).length > 0;
    item.SetGifts(gift, 'item', slots, this);
  }

  /** Shows the lowest power with which a player has passed the floor. */
  protected showRecord(icon: UIComponent): void {
    const record = ReportMgr.Ins.GetReportMapInfo(this.mapId);
    visible(icon, !!record?.idUser);
    this.floor.power.text = record?.idUser ? NumValFormate(record.battlePower) : strGet(NO_RECORD);
  }
}

registerView('FloorRow', FloorRow, floorParts);

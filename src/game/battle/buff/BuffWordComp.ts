/*
 * Shows one buff text over a role for a short time and then takes it away. Create stores the data,
 * starts the time limit and puts the view on a map layer; once the skin is there, OnCreate fills
 * the label and starts the animation. The animation's end or the time limit, whichever comes
 * first, leads to Release, which tells the role's buff manager and hands the view back to the
 * cache. A set role also marks the view as in use.
 */
import { CacheMgr, type ICacheAble } from '#core/base/CacheMgr';
import { strGet } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { IsBoss } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MapLayerName } from '#game/map/MapLayerName';
import { MapLayers } from '#game/map/MapLayers';
import { hexColour } from '#game/ui/common/hexColour';
import { Events } from '#platform/events/GameEvent';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { MapType } from '#wire/MapType';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleMgr } from '../role/RoleMgr';
import type { ActInfo_Buff_Word } from './BuffEffectMgr';

const parts = { txt: Label };

/** Names of the levels of a family of buffs. */
const LEVEL_NAMES = 10100300;

/** A word over a role: what a buff is, or does. */
export class BuffWordComp extends ComponentEx<typeof parts> implements ICacheAble {
  /** The key of the buff's looks, and what has happened to the buff: 1 if it was added. */
  nInfoID = 0;
  nRes = 0;
  private role?: MapRoleBase;
  private word: ActInfo_Buff_Word = {};
  private levStr = '';
  /** The colours of the skin, for words without their own. */
  private skinColours?: { readonly text: number; readonly stroke: number };
  private twG?: TweenGroup;
  private timeOut = 0;

  constructor() {
    super();
    this.touchEnabled = this.touchChildren = false;
  }

  Create(role: MapRoleBase, word: ActInfo_Buff_Word, level: number, key: number, result: number): void {
    this.role = role;
    this.word = word;
    this.nInfoID = key;
    this.nRes = result;
    // Ten ids per family: buffType 3 at level 2 reads string 10100300 + 30 + 2 = 10100332.
    if (word.lev) this.levStr = strGet(LEVEL_NAMES + 10 * (word.buffType ?? 0) + level);
    else this.levStr = word.isEudemon ? eudemonName(role.Camp) : '';
    // Runs from here and not from OnCreate, so a word whose skin never comes, or which has no
    // animation, still ends.
    this.timeOut = setTimeOut(this.Release, this, ZX_GLOBAL.BUFF_WORD_TOTAL_TIME);
    MapLayers.Ins.GetLayer(MapLayerName.Ground_F).addChild(this);
  }

  /** Called when the skin is there. */
  override OnCreate(): void {
    if (!this.role) return;
    const txt = this.ctr('txt', Label);
    if (!txt) {
      this.Release();
      return;
    }
    const { text = '', size = 24, textColor = '', stroke = 2, strokeColor = '', idTween = '', idTweenBoss } = this.word;
    Object.assign(txt, { text: this.levStr + text, size, stroke });
    // Taken once, before the next lines overwrite the label. A reused view would otherwise take
    // the last word's colours for the skin's.
    this.skinColours ??= { text: txt.textColor, stroke: txt.strokeColor };
    txt.textColor = hexColour(textColor, this.skinColours.text);
    txt.strokeColor = hexColour(strokeColor, this.skinColours.stroke);
    this.twG = this.ctr((this.isTallBoss && idTweenBoss) || idTween, TweenGroup);
    this.twG?.addEventListener(Events.COMPLETE, this.Release, this);
    this.PlayUITween(this.twG, 0);
    this.invalidateDisplayList();
  }

  private get isTallBoss(): boolean {
    return IsBoss(this.role?.CardType ?? 0) && BattleMgr.Ins.GetBtlMap()?.sk_activity_type === MapType.guildBoss;
  }

  protected override updateDisplayList(width: number, height: number): void {
    super.updateDisplayList(width, height);
    this.anchorOffsetX = width / 2;
    this.anchorOffsetY = height / 2;
    const { role, word } = this;
    if (!role) return;
    // An offYBoss of 0 falls back to offY, while an offY of 0 counts and puts the word at the
    // role's worldY. With neither, 0.5 applies: worldY 600 and a height of 200 give y = 500.
    const up = (this.isTallBoss && word.offYBoss) || (word.offY ?? 0.5);
    this.x = role.worldX;
    this.y = role.worldY - role.GetRoleHpH() * up;
  }

  Release(): void {
    if (!this.role) return;
    // Must come before the role is cleared. The manager finds the word's set by nRes and nInfoID,
    // so both must still be unchanged.
    this.role.BuffMgr.DelComp(this);
    this.role = undefined;
    this.twG?.removeEventListener(Events.COMPLETE, this.Release, this);
    this.twG = undefined;
    clearTimeOut(this.timeOut);
    // Leaving the screen stops its animation.
    this.parent?.removeChild(this);
    CacheMgr.Ins.Delete(this);
  }

  CAOnRelease(): void {
    // The skin's colours are kept, because the label still has those of the last word.
    this.word = {};
  }
}
registerView('BuffWordComp', BuffWordComp, parts, 'buffSkin');

/** The name of that side's eudemon, or nothing. */
function eudemonName(camp: number): string {
  const eudemon = RoleMgr.Ins.GetEudemon(camp);
  const battle = BattleMgr.Ins.GetBtlType();
  // Without a eudemon, a battle or a name the result is empty, and the word stands alone.
  return (eudemon && battle?.Data.Info.GetEudemonExtInfo(camp, eudemon.CampPos)?.GetName()) ?? '';
}

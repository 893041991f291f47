/*
 * Turns the caster's action layer and moves it down, while a mask on the role hides what sinks too
 * far. `Beg` uses the mask texture if it is loaded; otherwise it sets a rectangle for the meantime
 * and requests the texture, which `OnRCLoadedAsync` puts in its place. Release removes the mask
 * but leaves the layer as it lies; only `Stop` sets it upright.
 */
import { DataAsyncMgr, type IDataAsync } from '#core/res/DataAsyncMgr';
import { getScreenWidth } from '#core/scene/screenSize';
import { Bitmap } from '#platform/display/Bitmap';
import { Rectangle } from '#platform/display/geometry';
import { Texture } from '#platform/display/Texture';
import { resources } from '#platform/resource/ResourceManager';
import { ROLE_LAYERS } from '../../role/roleConst';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

/** The mask that shows only what is above the ground. */
const MASK = 'MB_png';
/** By how many pixels the mask reaches below the feet. */
const BELOW = 50;
/** `turn` and `sink` are multiplied by this. */
const UNIT = Math.PI / 180 / 100;

/** Tips the caster's figure over and sinks it into the ground, where it stays. */
export class SkillEvtRotateSkin extends ZXSkillEvtBase<'rotateSkin'> implements IDataAsync {
  private readonly picture = new Bitmap();
  private passed = 0;

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role } = this;
    if (!role) return false;
    this.passed = 0;
    const texture = resources.get(MASK, Texture);
    if (texture) this.SetImgMask(texture);
    else {
      // The rectangle is in the role's own coordinates. For a role at (300, 500) on the screen
      // with scale 1 it starts at (-300, -500) and is 500 high, so it ends at the role's origin.
      const [x, y] = [-role.scrX, -role.scrY];
      role.mask = new Rectangle(
        x / role.GetRelXScale(),
        y / role.GetRelYScale(),
        getScreenWidth() / role.GetRelXScale(),
        -y / role.GetRelYScale(),
      );
      DataAsyncMgr.Ins.GetRes(MASK, this);
    }
    return true;
  }

  private SetImgMask(texture: Texture): void {
    const { roleOwner: role, picture } = this;
    if (!role) return;
    picture.texture = texture;
    picture.x = -picture.width / 2;
    picture.y = BELOW - picture.height;
    // As a child of the role and not of the action layer, the mask stays put while the layer
    // sinks.
    role.addChild(picture);
    role.mask = picture;
  }

  OnRCLoadedAsync(resource: unknown): void {
    if (resource instanceof Texture) this.SetImgMask(resource);
  }

  override OnUpdate(dt: number): void {
    const body = this.roleOwner?.GetLayer(ROLE_LAYERS.action);
    const { turn, turnTime, sink, sinkTime, sinkFrom } = this.param;
    this.passed += dt;
    const isTurned = this.passed >= turnTime;
    const isSunk = this.passed >= sinkFrom + sinkTime;
    this.isEnd = !body || (isTurned && isSunk);
    if (!body) return;
    // A `turn` of 9 adds 9 * 1000 * `UNIT`, about 1.57, in 1000 ms. The update that reaches
    // `turnTime` adds nothing more.
    if (!isTurned) body.rotation += dt * turn * UNIT;
    if (!isSunk && this.passed >= sinkFrom) body.y += dt * sink * UNIT;
  }

  /** Whoever is interrupted stands upright again. */
  override Stop(): void {
    const body = this.roleOwner?.GetLayer(ROLE_LAYERS.action);
    if (body) body.rotation = body.y = 0;
  }

  override OnRelease(): void {
    // Withdraws the request, so that a texture that arrives late does not mask a role after the
    // step is over.
    DataAsyncMgr.Ins.DelCBObj(MASK, this);
    const { roleOwner: role, picture } = this;
    if (role) role.mask = role.GetLayer(ROLE_LAYERS.action).mask;
    picture.parent?.removeChild(picture);
    picture.texture = undefined;
    super.OnRelease();
  }
}

import { FrmEuiPath } from '#core/skin/skinFiles';
import { Events } from '#platform/events/GameEvent';
import type { Component } from '#platform/ui/Component';
import type { Skin } from '#platform/ui/skin/Skin';
import { skinOfView } from './views';
import { type Constructor, ZXSkinComp } from './ZXSkinComp';

/**
 * The common part of sub-views and list rows. They host their own skin, set themselves up whenever they are added to the stage, and release
 * everything when they leave it.
 */
export function StageView<B extends Constructor<Component>>(Base: B) {
  abstract class View extends ZXSkinComp(Base) {
    mCreatedTbl = false;
    mNeedDisPartAdded = false;
    mNeedDisPartRemoved = false;

    // biome-ignore lint/suspicious/noExplicitAny: what a mixin's constructor has to look like
    constructor(...args: any[]) {
      super(...args);
      this.addEventListener(Events.SKIN_COMPLETE, this.onSkinComplete, this);
    }

    /** Called when the skin is complete, to register listeners and set up lists. It can run several times for the same skin. */
    protected abstract createView(): void;

    $partAdded(_name: string, _part: unknown): void {}
    $partRemoved(_name: string, _part: unknown): void {}

    get curSkin(): Component | undefined {
      return this.skin ? this : undefined;
    }

    /** Sets the skin by its name. Views that declare a skin do this themselves. */
    set mySkin(name: string) {
      this.skinName = FrmEuiPath(name);
    }

    protected override addedToStage(): void {
      super.addedToStage();
      if (this.skin) this.setUpView();
      else this.dress();
    }

    /** Puts on the declared skin, unless the view has been given another one. */
    protected dress(): void {
      if (!this.skinName) this.mySkin = skinOfView(this.constructor);
    }

    protected override partRemoved(name: string, part: unknown): void {
      super.partRemoved(name, part);
      this.mCompMgr?.ForgetCtrl(part);
    }

    protected onSkinComplete(): void {
      if (this.skin && this.stage) this.setUpView();
    }

    private setUpView(): void {
      this.mCreatedTbl = this.mNeedDisPartAdded = true;
      this.initDeclaredLists();
      this.createView();
      this.DisPartedAdded();
    }

    /** Parts that were put off are reported when they are made. */
    override addLateParts(skin: Skin, names: readonly string[]): void {
      super.addLateParts(skin, names);
      if (this.stage && !this.mNeedDisPartAdded) for (const name of names) this.$partAdded(name, this.builtPart(name));
    }

    protected override removedFromStage(): void {
      super.removedFromStage();
      this.releaseCompMgr();
      this.mCreatedTbl = false;
      this.mNeedDisPartRemoved = true;
      this.DisPartedRemoved();
    }

    DisPartedAdded(): void {
      if (!this.mNeedDisPartAdded || !this.skin) return;
      this.mNeedDisPartAdded = false;
      for (const name of this.skin.skinParts) this.$partAdded(name, this.builtPart(name));
    }

    DisPartedRemoved(): void {
      if (!this.mNeedDisPartRemoved || !this.skin) return;
      this.mNeedDisPartRemoved = false;
      for (const name of this.skin.skinParts) this.$partRemoved(name, this.builtPart(name));
    }
  }
  return View;
}

/*
 * Lets the player open the god weapons once enough heroes qualify. Building the tab subscribes the
 * redraw to two card events and a separate handler to the unlocking attribute. A redraw asks
 * `unlockingHeroes` again and derives the figures, the count and the state of the button from that
 * one list. The button sends a request through the guard, and the changed attribute then plays an
 * animation whose end leads on to the tab with the weapons.
 */
import { Observer } from '#core/host/Observer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { s_card } from '#game/data/tables/s_card';
import type { CardInfo } from '#game/model/CardInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { partOf, setImage, setText } from '#game/ui/common/fill';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { wearSkin } from '#game/ui/common/wearSkin';
import { getWnd } from '#game/ui/getWnd';
import { BagTab } from '#game/ui/hero/list/heroLists';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { TabPanel } from './TabPanel';
import { UNLOCKING_HEROES, unlockingHeroes } from './weaponRules';

const ENOUGH = 0x0ec000;
const TOO_FEW = 0xff2b2b;

const parts = {
  model: each(Component, 0, UNLOCKING_HEROES - 1),
  nobody: each(Image, 0, UNLOCKING_HEROES - 1),
  desc: Label,
  btnActivate: Button,
  lev_ani: Group,
};

/** The god weapon tab of the hero bag until they are opened, which takes five great heroes. */
export class WndGodWeaponActive extends TabPanel<typeof parts> {
  /** A success is answered by a changed attribute, a refusal by an empty list of weapons. */
  private readonly guard = new RequestGuard(Evt.godWeaponsRead);

  /**
   * The request goes out only while the attribute is still 0, because `||` stops at a value that
   * is already set.
   */
  protected OnBind(): void {
    this.tap(
      this.ui.btnActivate,
      () => ZXComAttrMgr.Ins.Query(Attr.godWeaponsOpen, 0) || this.guard.send(MsgCommon.CreateUserGodWeaponReq()),
    );
  }

  protected OnBuild(): void {
    for (const event of [Evt.cardAdded, Evt.cardStarUpAnswered]) this.subscriptions.on(Observer, event, this.OnUpdateUI);
    this.subscriptions.on(AttrObser, Attr.godWeaponsOpen, this.OnUnlocked);
  }

  protected OnUpdateUI(): void {
    const { ui } = this;
    const cards = unlockingHeroes();
    // The places fill from the front: with 3 heroes for 5 places, models 0 to 2 are visible,
    // places 3 and 4 show nobody, and the text reads 3/5.
    for (const [n, model] of ui.model.entries()) {
      const card = cards.at(n);
      model.visible = !!card;
      ui.nobody[n].visible = !card;
      if (card) wearSkin(model, 'Artifact_Open_heroSkin', () => showUnlocker(model, card));
    }
    // The button asks for the exact number, not for at least that many. The colour of the count is
    // read back from the button, so it has to be set after this line.
    ui.btnActivate.enabled = cards.length === UNLOCKING_HEROES;
    ui.desc.text = `${cards.length}/${UNLOCKING_HEROES}`;
    ui.desc.textColor = ui.btnActivate.enabled ? ENOUGH : TOO_FEW;
  }

  protected OnEmpty(): void {
    this.guard.free();
    UIEffect.DelSeqAni(this.ui.lev_ani);
    for (const model of this.ui.model) UIEffect.DelModel(partOf(model, 'card_role'));
  }

  /**
   * The guard waits for a list of weapons, which a success does not bring, so it has to be freed
   * by hand here.
   */
  private OnUnlocked(): void {
    this.guard.free();
    playOnce(this.ui.lev_ani, 'slcf_sj', { action: 'd_show', onEnd: () => getWnd('WndHeroList').Open(BagTab.godWeapons) });
  }
}

function showUnlocker(model: Component, card: CardInfo): void {
  UIEffect.SetModel(partOf(model, 'card_role'), tmpMdParams.get().SetCardMP(card));
  setImage(model, 'camp', `ywbg091_${s_card.Ins.QueryCamp(card.idCardType)}_png`);
  setText(model, 'lev', `Lv.${card.CrystalLev}`);
}

registerView('WndGodWeaponActive', WndGodWeaponActive, parts, 'Artifact_OpenSkin');

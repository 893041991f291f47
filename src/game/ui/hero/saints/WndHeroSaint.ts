/*
 * Fills five slots with the heroes that count towards opening the saints and enables the button
 * once there are enough. The request goes out through a guard that waits for `Evt.saintsOpened`,
 * and `OnOpened` listens to the same event. After a success it plays the ascent and then opens the
 * hero bag at its saint tab.
 */
import { Observer } from '#core/host/Observer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { BagPanel } from '../common/BagPanel';
import { HeroFigure } from '../common/HeroFigure';
import { playAscent, showProgress } from '../common/helpers';
import { BagTab } from '../list/heroLists';
import { areSaintsOpen } from './saintRules';
import { NEEDED_TO_OPEN, ZxGodAreaMgr } from './ZxGodAreaMgr';

const parts = { model: each(HeroFigure, 0, 4), nobody: each(Group, 0, 4), desc: Label, btnActivate: Button, lev_ani: Group };

/** The saint tab of the hero bag as long as the saints are closed: the player opens them with five good heroes. */
export class WndHeroSaint extends BagPanel<typeof parts> {
  private readonly guard = new RequestGuard(Evt.saintsOpened);

  override OnCreate(): void {
    this.tap(this.ui.btnActivate, () => {
      if (!areSaintsOpen()) this.guard.send(MsgCommon.UserSaintSkinOpenReq());
    });
  }

  protected OnInit(): void {
    for (const event of [Evt.saintsChanged, Evt.cardAdded, Evt.cardStarUpAnswered]) this.subscriptions.on(Observer, event, this.OnUpdateUI);
    this.subscriptions.on(Observer, Evt.saintsOpened, this.OnOpened);
  }

  /**
   * Heroes fill the slots from the left: with 3 of them, figures 3 and 4 get undefined and their
   * `nobody` groups appear. The button needs exactly `NEEDED_TO_OPEN` heroes, so `openingHeroes`
   * must not return more.
   */
  protected OnUpdateUI(): void {
    const { ui } = this;
    const heroes = ZxGodAreaMgr.Ins.openingHeroes();
    for (const [n, figure] of ui.model.entries()) {
      figure.Show(heroes[n]);
      ui.nobody[n].visible = !heroes[n];
    }
    ui.btnActivate.enabled = heroes.length === NEEDED_TO_OPEN;
    showProgress(ui.desc, heroes.length, NEEDED_TO_OPEN);
  }

  /** A refused request ends with the same event, so this checks whether the saints are open. */
  private OnOpened(): void {
    // `isShown` is tested when the callback runs, not when the animation starts, so a player who
    // has left this tab meanwhile isn't pulled to the saint list.
    if (areSaintsOpen()) playAscent(this.ui.lev_ani, () => this.isShown && getWnd('WndHeroList').Open(BagTab.saints));
  }
}

registerView('WndHeroSaint', WndHeroSaint, parts, 'Saint_OpenSkin');

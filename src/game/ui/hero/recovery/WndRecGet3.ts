import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { canPayOne, ONE_KEY_STAR } from '../fusion/starUpRules';
import { ownHeroes } from '../picking/PickList';
import { showRaised } from './showRaised';
import { WndRecGet3Tbl } from './WndRecGet3Tbl';

const TITLE = 320000363;
const HINT = 320000364;

const parts = { title: Label, tips: Label, list: rows(WndRecGet3Tbl), g_cost: Group, btnYes: Button };

/** Confirms the one-key star-up of the fusion temple. */
export class WndRecGet3 extends UIBase<typeof parts> {
  static get Ins(): WndRecGet3 {
    return singleton(this);
  }

  private readonly mList = new ArrayCollection<{ cardType: number }>();
  /** The stars of all heroes when the player confirmed. */
  private stars: ReadonlyMap<number, number> = new Map();
  private isOneKey = false;
  private readonly guard = new RequestGuard(Evt.autoStarUpAnswered);

  /** One card type for each hero that will be made. */
  Open(cardTypes: readonly number[]): void {
    this.mList.source = cardTypes.map((cardType) => ({ cardType }));
    UIMgr.Ins.OpenWindow(WND.WndRecGet3);
  }

  /** Whether the player has ever confirmed. */
  GetIsOneKey(): boolean {
    return this.isOneKey;
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    this.AddObserver(Evt.autoStarUpAnswered, this.OnDone);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.title.text = strGet(TITLE);
    ui.tips.text = strGet(HINT);
    visible(ui.g_cost, false);
    MoveListFocus(ui.list, 0, 0);
  }

  override OnHideWindow(): void {
    this.OnNeverShown();
  }

  override OnNeverShown(): void {
    this.mList.removeAll();
    this.stars = new Map();
    getWnd('WndFusionTemple2').SetUpStarBtn(true);
  }

  ReloginClearData(): void {
    this.isOneKey = false;
  }

  private OnBtnYes(): void {
    const types = this.mList.source.map(({ cardType }) => cardType);
    if (this.guard.busy || !canPayOne(types, ONE_KEY_STAR)) return;
    this.isOneKey = true;
    this.stars = new Map(ownHeroes().map(({ idCard, u32Star }) => [idCard, u32Star]));
    this.guard.send(MsgT7VQ2.CreateCardAutoUpStar());
  }

  private OnDone(): void {
    showRaised(this.stars);
    this.SimpleClose();
  }
}

registerWindow('WndRecGet3', WndRecGet3, parts, { skin: 'Recovery_GetSkin', need_black: true, ani: true });

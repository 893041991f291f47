import type { UIBase } from '#core/window/UIBase';
import { PowerFormate } from '#game/data/text/numberTexts';
import { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { SetLeagueMedalIcon } from '#game/ui/family/league/leagueMedal';
import { showBond } from '../bonds/showBond';
import type { Enemy } from '../lineUp/modes';
import { type ShownCard, showEnemyGrid, typesOf } from '../lineUp/places';
import type { editorParts } from './editorParts';

const NO_ENEMY = -1;

/** An opponent of the cross-server arena, who comes with his line-up. */
export interface CSTarget {
  readonly id: number;
  readonly power: number;
  readonly medalLev: number;
  readonly arrCard: readonly { readonly pos: number; readonly card_type: number; readonly card_star: number; readonly card_lev: number }[];
}

/** The enemy's side in the formation editor, made anew each time that it opens. It slides into the place of the own side. */
export class EnemyPane {
  /** Whether the enemy's side is in view. */
  mTabEnemy = false;
  /** The id of the map or player whose line-up was asked for. */
  mTargetID = 0;
  private mEnemyForm = NO_ENEMY;

  /** `mCSTarget` brings his line-up along. For any other enemy the server is asked. */
  constructor(
    private readonly wnd: UIBase<typeof editorParts>,
    readonly mCSTarget?: CSTarget | PlayerInfo,
  ) {}

  /** The enemy's line-up; empty until the server has answered. */
  get lineUp(): { readonly cards: readonly ShownCard[]; readonly power: number; readonly medalLev: number } {
    const enemy = this.mCSTarget ?? ZXPlayerMgr.Ins.QueryPlayer(this.mTargetID, this.mEnemyForm, false);
    if (!enemy) return { cards: [], power: 0, medalLev: 0 };
    const cards =
      enemy instanceof PlayerInfo ? enemy.CardList : enemy.arrCard.map((card) => ({ ...card, star: card.card_star, lev: card.card_lev }));
    return { cards, power: enemy.power, medalLev: enemy.medalLev };
  }

  /** `enemy` is undefined if there is nobody, or if he has come with his line-up. */
  SlideIn(enemy?: Enemy): void {
    if (this.mTabEnemy) return;
    this.mTabEnemy = true;
    if (!this.mCSTarget) this.SendEnemyInfoReq(enemy);
    this.PartUI_Pos_Enemy();
    this.wnd.StopUITween(this.wnd.ui.EnemyToOwn);
    this.wnd.PlayUITween(this.wnd.ui.OwnToEnemy, 0);
  }

  SlideOut(): void {
    if (!this.mTabEnemy) return;
    this.mTabEnemy = false;
    this.wnd.StopUITween(this.wnd.ui.OwnToEnemy);
    this.wnd.PlayUITween(this.wnd.ui.EnemyToOwn, 0);
  }

  PartUI_Pos_Enemy(): void {
    const { ui } = this.wnd;
    const { cards, power, medalLev } = this.lineUp;
    showEnemyGrid(cards, ui.g_pos_enemy_, ui.enemy);
    showBond(ui.btnEnemyGay, typesOf(cards));
    ui.enemyPower.text = PowerFormate(power);
    SetLeagueMedalIcon(medalLev, ui.enemyJobIcon, ui.g_EnemyJob);
  }

  private SendEnemyInfoReq(enemy?: Enemy): void {
    this.mEnemyForm = enemy?.form ?? NO_ENEMY;
    if (!enemy) return;
    const { id, form, queryType, selector, param } = enemy;
    this.mTargetID = id;
    if (queryType !== undefined) MsgT7VQ2.CreateUserDetailInfoReq(id, form, queryType, selector, param).send();
  }
}

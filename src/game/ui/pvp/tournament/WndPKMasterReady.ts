/*
 * Shows the player's own match on the page layout that MatchPage provides. The getters give that
 * page its window, its match and the text for when there is none, and PartUI_State adds a line
 * about a defeat. New battles redraw the page, while a formation event makes it ask for the
 * player's details again.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { Heard } from '#game/msg/EventData';
import { IsMe } from '#game/ui/common/main/players';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Evt } from '#wire/Evt';
import { MATCH_SKIN, MatchPage, matchParts, type ShownMatch } from './MatchPage';
import { WndPKMasterRecord } from './WndPKMasterRecord';

const NOT_TAKING_PART = 320000120;
const NOT_BEGUN = 320000121;
const BEATEN_IN = 320000122;

const parts = { ...matchParts, btnBattleReocrd: Button, btnForm: Button };

/** The player's latest match. He is always shown on the left. */
export class WndPKMasterReady extends MatchPage<typeof parts> {
  static get Ins(): WndPKMasterReady {
    return singleton(this);
  }

  protected get window(): number {
    return WND.WndPKMasterReady;
  }

  /**
   * Puts the player first: if he is 9 and the battle has fighters 5 and 9, the result is [9, 5].
   * The copied idFighter1 and idFighter2 keep the server's order, so code that needs the sides as
   * shown must use `fighters`.
   */
  protected get match(): ShownMatch | undefined {
    const battle = this.data.GetMyReadyInfo();
    if (!battle) return undefined;
    const { idFighter1: first, idFighter2: second } = battle;
    return { ...battle, fighters: IsMe(first) ? [first, second] : [second, first] };
  }

  /**
   * Stored guesses show that matches have been drawn, so a player without a battle is then not
   * taking part. With no guesses, the tournament has not begun.
   */
  protected get noMatchText(): number {
    return this.data.GetAllGuessInfo().size ? NOT_TAKING_PART : NOT_BEGUN;
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnBattleReocrd, () => WndPKMasterRecord.Ins.OpenBattle());
    this.tap(this.ui.btnForm, () => this.OnBtnForm());
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.masterBattlesStored, this.OnUpdateUI);
    this.AddObserver(Evt.formationRead, this.OnFormSaved);
    // The skin has both groups, so this page must switch one on and the other off.
    visible(this.ui.g_ready, true);
    visible(this.ui.g_guess, false);
  }

  /**
   * The text is also set when there is no defeat, as it would otherwise remain from an earlier
   * match. An idWinner of 0 means undecided and does not count as lost.
   */
  protected PartUI_State(): void {
    const battle = this.data.GetMyReadyInfo();
    const isLost = !!battle?.idWinner && !IsMe(battle.idWinner);
    this.ui.tip_fail.text = isLost ? strFormat(BEATEN_IN, ZX_GLOBAL.PKMasterGetRoundName(battle.nRound)) : '';
  }

  /** Requests the player's details again. The ones in memory contain his old line-up. */
  private OnFormSaved({ data: form }: Heard<'formationRead'>): void {
    // Formations of other kinds are ignored. The first fighter is the player himself, thanks to
    // the order that `match` makes.
    if (form === this.data.eForm && this.match) this.data.askForPlayer(this.match.fighters[0]);
  }
}

registerWindow('WndPKMasterReady', WndPKMasterReady, parts, { skin: MATCH_SKIN });

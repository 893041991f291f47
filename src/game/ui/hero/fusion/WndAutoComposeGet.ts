/*
 * Lists triples of heroes as rows that start ticked, and on confirmation sends a star-up request
 * for each ticked row. Open fills the list before the window opens, and the rows write their ticks
 * into the same group objects that OnBtnYes later reads. Heroes whose requests went out are kept
 * in a map, and the answers are counted against its size. When the two match, the results are
 * shown and the window closes, which empties the shared state for the next opening.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { CardInfo } from '#game/model/CardInfo';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { showRaised } from '../recovery/showRaised';
import { AUTO_COMPOSE_STAR, canPayOne } from './starUpRules';
import { type ItemCardTypeGroup, WndAutoComposeGetTbl } from './WndAutoComposeGetTbl';
import { WndFusionTemple2 } from './WndFusionTemple2';

const FAILED = 21002287;
const NONE_CHOSEN = 22000052;

export const AUTO_COMPOSE_SHOW_MAX = 10;

const parts = { list: rows(WndAutoComposeGetTbl), btnYes: Button };

/** Confirms the automatic star-ups of the fusion temple, and sends one request for each. */
export class WndAutoComposeGet extends UIBase<typeof parts> {
  static get Ins(): WndAutoComposeGet {
    return singleton(this);
  }

  private readonly groups = new ArrayCollection<ItemCardTypeGroup>();
  /** The heroes for whom star-ups were requested, with their stars until then. From then on the window sends nothing more. */
  private readonly raised = new Map<number, number>();
  /**
   * Counts failed answers as well as good ones, since each request sent is expected to bring one.
   */
  private answers = 0;

  Open(triples: readonly (readonly CardInfo[])[]): void {
    if (!triples.length) return;
    // The cap is applied before incomplete triples are dropped, so 12 triples give at most 10
    // rows. A triple without a third hero gives no row.
    this.groups.source = triples.slice(0, AUTO_COMPOSE_SHOW_MAX).flatMap(([c1, c2, c3]) => (c3 ? [{ c1, c2, c3, sel: true }] : []));
    UIMgr.Ins.OpenWindow(WND.WndAutoComposeGet);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.groups;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    this.AddObserver(Evt.cardStarUpAnswered, this.OnAnswer);
    this.AddObserver(Evt.linkLost, this.SimpleClose);
    MoveListFocus(this.ui.list, 0, 0);
  }

  override OnHideWindow(): void {
    this.OnNeverShown();
  }

  /**
   * OnHideWindow delegates here, so both endings leave the singleton empty and the temple's
   * automatic star-up button enabled again.
   */
  override OnNeverShown(): void {
    this.groups.removeAll();
    this.raised.clear();
    this.answers = 0;
    WndFusionTemple2.Ins.OnUpdateUI();
    WndFusionTemple2.Ins.SetUpStarBtn(true);
  }

  private OnBtnYes(): void {
    // Blocks a second confirmation. If no request could be sent, the map is still empty and the
    // player may try again.
    if (this.raised.size) return;
    const chosen = this.groups.source.filter(({ sel }) => sel);
    const types = chosen.map(({ c1 }) => c1.idCardType);
    // An empty choice must be caught first, because canPayOne returns true for an empty list of
    // types.
    if (!chosen.length) errorTip_strGet(NONE_CHOSEN);
    else if (canPayOne(types, AUTO_COMPOSE_STAR))
      for (const { c1, c2, c3 } of chosen)
        if (Msgh5new.CreateUPSTARReq(c1.idCard, [c2.idCard, c3.idCard]).send()) this.raised.set(c1.idCard, c1.u32Star);
  }

  /** An answer that comes before the player has confirmed belongs to a star-up that was sent earlier. */
  private OnAnswer({ data: ok }: Heard<'cardStarUpAnswered'>): void {
    if (!this.raised.size) return;
    if (!ok) errorTip_strGet(FAILED);
    // With three requests sent, the first two answers stop here and the third goes on to show the
    // results.
    if (++this.answers !== this.raised.size) return;
    // The map has to be handed over before the window closes, because hiding clears it.
    showRaised(this.raised);
    this.SimpleClose();
  }
}

registerWindow('WndAutoComposeGet', WndAutoComposeGet, parts, DIALOG);

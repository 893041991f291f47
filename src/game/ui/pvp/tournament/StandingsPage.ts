import type { Ui } from '#core/ui/parts';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { Evt } from '#wire/Evt';
import { PKRankToStr } from '../arena/ZXPVP_PkData';
import type { hallParts } from '../guessing/hallParts';
import { ZXToptenzMgr } from '../rankings/ZXToptenzMgr';
import { MasterPage } from './MasterPage';
import type { RoundTime } from './schedule';

/** The base of the first tab, for both editions: the best players of the last tournament, and the player's own places. */
export abstract class StandingsPage<P extends typeof hallParts> extends MasterPage<P> {
  override get ui(): Ui<P> & Ui<typeof hallParts> {
    return super.ui as Ui<P> & Ui<typeof hallParts>;
  }

  protected abstract showHolders(): void;

  override OnCreateWindow(): void {
    this.tap(this.ui.btnForm, () => this.OnBtnForm());
  }

  override OnInit(): void {
    super.OnInit();
    for (const event of [Evt.masterStandingsStored, Evt.masterGuessFiguresStored, Evt.rankingArrived])
      this.AddObserver(event, this.PartUI_Pos);
  }

  override AskServer(): void {
    MsgT7VQ2.CreatePKMasterQueryPos(this.mTopType).send();
    // With any part of a ranking, the server also sends the player's own place.
    ZXToptenzMgr.Ins.UpdateData(this.mTopType, 0, 1);
  }

  override OnUpdateUI(): void {
    this.PartUI_Pos();
    this.PartUI_Round();
  }

  protected showRound({ name, step, left }: RoundTime): void {
    const { ui } = this;
    [ui.cur_round.text, ui.cur_state.text, ui.left_time.text] = [name, step, left];
  }

  private PartUI_Pos(): void {
    this.showHolders();
    this.ui.my_pos.text = PKRankToStr(ZXToptenzMgr.Ins.GetMyPos(this.mTopType));
    this.ui.my_history_pos.text = PKRankToStr(this.data.maxPos);
  }
}

import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_kata_task } from '#game/data/tables/s_kata_task';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { AttrObser } from '#game/msg/AttrObser';
import { cardOf, nextStarCost } from '#game/ui/kata/cards/cardRules';
import { E_KATA_PKG_TYPE, KATA_MAX_POS } from '#game/ui/kata/cards/KataInfo';
import { isTaskDone, tasksOf } from '#game/ui/kata/cards/positionTasks';
import { ZXKataMgr } from '#game/ui/kata/cards/ZXKataMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { ZXFlagBase } from '../ZXFlagBase';

enum Part {
  cards = 0,
  positions = 1,
}

/** The red dots of the kata cards: cards that can gain a star, and a position that can be opened. */
export class KataFlag extends ZXFlagBase {
  static get Ins(): KataFlag {
    return singleton(this);
  }

  /** The ids of the cards. */
  private readonly mStarUp = new Set<number>();
  /** The position; 0 for none. */
  private mCanOpenPos = 0;

  override Init(): boolean {
    AttrObser.addEventListener(Attr.flags, this.NotifyAll, this);
    Observer.addEventListener(Evt.kataCardsChanged, this.NotifyAchi, this);
    Observer.addEventListener(Evt.gameEntered, this.OnEnteredGame, this);
    this.OnNotifyToUpdate();
    return super.Init();
  }

  GetFlag(kataCard: number): boolean {
    return this.mStarUp.has(kataCard);
  }

  GetPos(position: number): boolean {
    return position > 0 && position === this.mCanOpenPos;
  }

  GetAllFlag(): boolean {
    return this.mCanOpenPos > 0 || this.mStarUp.size > 0;
  }

  OnEnteredGame(): void {
    for (const type of new Set(s_kata_task.Ins.QueryAll().map((task) => task.sk_achieve_type)))
      AchieveObserver.addEventListener(type, this.NotifyAchi, this);
  }

  NotifyKataInfo(): void {
    this.SetUpdateFlag(Part.cards);
    this.OnNotifyToUpdate();
  }

  NotifyAchi(): void {
    this.SetUpdateFlag(Part.positions);
    this.OnNotifyToUpdate();
  }

  NotifyAll(): void {
    this.SetUpdateFlagAll();
    this.OnNotifyToUpdate();
  }

  override DoUpdate(): void {
    if (this.TestUpdateFlag(Part.cards)) this.CheckKataInfo();
    if (this.TestUpdateFlag(Part.positions)) this.CheckPosAchi();
  }

  ReloginClearData(): void {
    this.mStarUp.clear();
    this.mCanOpenPos = 0;
  }

  /** Only stars that cost copies of the card count, not those that need a compound. */
  private CheckKataInfo(): void {
    const { Ins: store } = ZXKataMgr;
    this.mStarUp.clear();
    if (!store.GetIsOpen()) return;
    for (const record of store.records) {
      const card = cardOf(record);
      const cost = card && nextStarCost(card);
      if (cost?.sk_cost_self && store.GetSameKataInfo(record).length >= cost.sk_cost_num) this.mStarUp.add(record.kataCard);
    }
  }

  private CheckPosAchi(): void {
    const next = ZXKataMgr.Ins.GetMaxPos(E_KATA_PKG_TYPE.inpos) + 1;
    const canOpen = ZXKataMgr.Ins.GetIsOpen() && next <= KATA_MAX_POS && tasksOf(next).every(isTaskDone);
    this.mCanOpenPos = canOpen ? next : 0;
  }
}

import { ZXTimer } from '#core/base/ZXTimer';
import { singleton } from '#core/host/singleton';
import { s_soul } from '#game/data/tables/s_soul';
import { callsForCampDot } from '#game/ui/hero/souls/soulRules';
import { Events } from '#platform/events/GameEvent';
import { ZXFlagBase } from '../ZXFlagBase';

const RECHECK_MS = 30_000;

/** The red dot of the soul hall. The flag manager does not start it, so in the game it stays off. */
export class HeroSoulFlag extends ZXFlagBase {
  static get Ins(): HeroSoulFlag {
    return singleton(this);
  }

  private mFlag = false;
  private readonly mTimer_L1 = new ZXTimer(RECHECK_MS, 0);

  get GetFlag(): boolean {
    return this.mFlag;
  }

  override Init(): boolean {
    this.mTimer_L1.addEventListener(Events.TIMER, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    this.mFlag = Object.values(s_soul.Ins.QueryAllBaseItem()).some(({ sk_type }) => callsForCampDot(sk_type));
  }
}

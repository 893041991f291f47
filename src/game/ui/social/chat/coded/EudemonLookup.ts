import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';

const GONE = 420000008;

/** Shows the eudemon of any player. If the client does not know it, it is requested from the server first. */
export class EudemonLookup {
  static get Ins(): EudemonLookup {
    return singleton(this);
  }

  private readonly asking = new ClaimGuard(Evt.otherEudemonArrived, Evt.queriedEudemonGone);

  Show(idOwner: number, idEudemon: number): void {
    const open = () => ZXGoFuncMgr.Ins.OnGoFunc(Func.eudemonDetails, [], idEudemon);
    if (ZxEudemonMgr.Ins.GetEudemonByID(idEudemon, false)) {
      open();
      return;
    }
    // The answer is the eudemon's id, or true if it no longer exists.
    this.asking.send(MsgT7VQ2.CreateQueryEudemonsInfo(idOwner, idEudemon), (answer) => {
      if (answer === true) errorTip_strGet(GONE);
      else if (answer === idEudemon) open();
    });
  }

  /** If an answer is still to come, it will not open anything. */
  Cancel(): void {
    this.asking.free();
  }
}

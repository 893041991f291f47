import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';

const GONE = 420000008;

/** Shows anybody's eudemon: at once if the client holds it, else when the server has sent it. */
export class EudemonLookup {
  static get Ins(): EudemonLookup {
    return singleton(this);
  }

  private readonly asking = new RequestGuard(Evt.otherEudemonArrived, Evt.queriedEudemonGone);

  Show(idOwner: number, idEudemon: number): void {
    const open = () => ZXGoFuncMgr.Ins.OnGoFunc(Func.eudemonDetails, [], idEudemon);
    if (ZxEudemonMgr.Ins.GetEudemonByID(idEudemon, false)) {
      open();
      return;
    }
    // The answer is the id of the eudemon that has come, or true for one that is gone.
    this.asking.send(MsgT7VQ2.CreateQueryEudemonsInfo(idOwner, idEudemon), (answer: number | true) => {
      if (answer === true) errorTip_strGet(GONE);
      else if (answer === idEudemon) open();
    });
  }

  /** The answer that is on its way shall open nothing. */
  Cancel(): void {
    this.asking.free();
  }
}

import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { type GuessAndFightRecord, WndServerPKGuessRecord_tbl } from './WndServerPKGuessRecord_tbl';
import { ZXServerPKMgr } from './ZXServerPKMgr';

const TITLE = 320000106;

const parts = { title: Label, DataList: rows(WndServerPKGuessRecord_tbl), g_none: UIComponent };

/** The player's guesses of this week, the latest first. */
export class WndServerPKGuessRecord extends UIBase<typeof parts> {
  static get Ins(): WndServerPKGuessRecord {
    return singleton(this);
  }

  OpenGuess(): void {
    UIMgr.Ins.OpenWindow(WND.WndServerPKGuessRecord);
  }

  override OnInit(): void {
    this.AddObserver(Evt.serverPkGuessLogArrived, this.OnUpdateUI);
    MoveListFocus(this.ui.DataList, 0, 0);
  }

  override OnUpdateUI(): void {
    const model = ZXServerPKMgr.Ins;
    const records = model.GetPKGuessLogList().flatMap((guessLogInfo): GuessAndFightRecord[] => {
      if (!guessLogInfo.idWinner) return [{ guessLogInfo }];
      const matchInfo = model.GetGuessMatch(guessLogInfo.nRound);
      return matchInfo ? [{ guessLogInfo, matchInfo }] : [];
    });
    this.ui.title.text = strGet(TITLE);
    fillList(this.ui.DataList, records);
    visible(this.ui.g_none, !records.length);
  }
}

registerWindow('WndServerPKGuessRecord', WndServerPKGuessRecord, parts, { skin: 'ServerPKRecordSkin', need_black: true, ani: true });

import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { Step } from '../steps';
import { type PastGuess, PastGuessRow } from './PastGuessRow';

const TITLE = 320000106;

const parts = { title: Label, DataList: rows(PastGuessRow), g_none: UIComponent };

/** The player's guesses in earlier rounds, the latest first. */
export class WndServerBattleGuessRecord extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleGuessRecord {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndServerBattleGuessRecord);
  }

  override OnInit(): void {
    this.AddObserver(Evt.serverBattleGuessesChanged, this.OnUpdateUI);
    MoveListFocus(this.ui.DataList, 0, 0);
  }

  override OnUpdateUI(): void {
    const guesses = pastGuesses().sort((a, b) => b.group.nRound - a.group.nRound || a.group.idGroup - b.group.idGroup || a.idSvr - b.idSvr);
    this.ui.title.text = strGet(TITLE);
    fillList(this.ui.DataList, guesses);
    visible(this.ui.g_none, !guesses.length);
  }
}

function pastGuesses(): PastGuess[] {
  const model = ServerBattleMgr.Ins;
  const lastOver = model.GetStep() === Step.over ? model.GetRound() : model.GetRound() - 1;
  return [...model.GetUserGuessAll()].flatMap(([idGroup, stakes]) => {
    const group = model.GetGroupInfo(idGroup);
    if (!group?.idSvr1 || !group.idSvr2 || group.nRound > lastOver) return [];
    return [...stakes].flatMap(([idSvr, stake]) => (stake ? { group, idSvr, stake } : []));
  });
}

registerWindow('WndServerBattleGuessRecord', WndServerBattleGuessRecord, parts, { ...DIALOG, skin: 'ServerPKRecordSkin' });

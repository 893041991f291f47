import { strHtmlParse } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_godking_unlock_desc } from '#game/data/tables/s_godking_unlock_desc';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';

export const godKingParts = { gGodKingTemple: Group, btnGodKingTemple: Button, desc_godKing: each(Label, 0, 1) };

/** Shows which god king the player can unlock in a tower. `kind`: the tower's kind in `s_godking_unlock_desc`. */
export function showGodKingPanel(ui: Ui<typeof godKingParts>, kind: number, mapType: number): void {
  visible(ui.gGodKingTemple, FuncPreShow(Func.godKingTemple));
  MainCommon.setComponentGray(ui.btnGodKingTemple, !FuncOpen(Func.godKingTemple));
  const row = s_godking_unlock_desc.Ins.Query(kind, ZXActivityMapMgr.Ins.GetInfo(mapType)?.nCurMap ?? 0);
  for (const [n, text] of [row?.sk_unlock_desc1, row?.sk_unlock_desc2].entries()) {
    visible(ui.desc_godKing[n], !!row);
    ui.desc_godKing[n].textFlow = strHtmlParse(text ?? '');
  }
}

export const openGodKingTemple = (): void => getWnd('WndGodKingTemple').Open();

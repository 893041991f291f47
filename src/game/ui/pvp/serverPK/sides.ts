import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { type HeadParam, tmpHeadParam } from '#game/ui/common/HeadParam';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Image } from '#platform/ui/Image';
import { UIComponent } from '#platform/ui/UIComponent';
import { fighterParts, showFighter } from '../guessing/matchSides';
import type { ServerGuessLogUserInfo } from './records';
import { serverName, vacantName } from './words';

export const duellistParts = { ...fighterParts, win: Image, gPower: UIComponent };

/** Shows the head, the name and the power of one side. */
export function showDuellist(ui: Ui<typeof duellistParts>, player: PlayerInfo | undefined, idWinner: number): void {
  visible(ui.win, player?.id === idWinner);
  visible(ui.gPower, !!player);
  ui.head.visible = !!player;
  if (player) showFighter(ui, player, serverName(player.gs_id, player.name));
  else SetUserNameWithGrowthVip(ui.name, vacantName());
}

/** How a player in the list of guesses is shown. If there is no player on a side, the result has no face. */
export function loggedLookOf(player: ServerGuessLogUserInfo): { face?: HeadParam; name: string; growthVip: number } {
  const { idUser, szName, u32GsId, nLookface, nLookfaceFrame, growthVip } = player;
  if (!idUser) return { name: vacantName(), growthVip: 0 };
  const face = tmpHeadParam.get().SetPlayerID(idUser).SetCardType(nLookface).SetDecorate(nLookfaceFrame).SetTip(false);
  return { face, name: serverName(u32GsId, szName), growthVip };
}

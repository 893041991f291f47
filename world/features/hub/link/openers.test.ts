import { ConfirmInfo } from '#core/window/ConfirmInfo';
import { WndWxReconnect } from '#game/ui/hub/link/WndWxReconnect';
import { opener } from '#world/game/testing/road';

opener('WndReconnectConfirm', async (player) => {
  player.cutLink();
  await player.until(() => player.shows('WndReconnectConfirm'), 60_000);
});
opener('WndWxReconnect', () => WndWxReconnect.Ins.Open(new ConfirmInfo().SetBtnNum(1).SetContent('The link to the realm is lost. Go on?')));

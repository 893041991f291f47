import { RandRange } from '#core/base/random';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { getScreenHeight, getScreenWidth } from '#core/scene/screenSize';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { getWnd } from '#game/ui/getWnd';
import { Tween } from '#platform/tween/Tween';
import { Image } from '#platform/ui/Image';

const FEWEST = 14;
const MOST = 24;
const LEFT_OF_MIDDLE = 50;
const COIN_SIZE = 64;
/** Parts of `WndBattleInfo`, and the items whose icons fly to them. */
const TARGETS = [
  ['g_Vip', 999997],
  ['g_money', 101],
  ['g_emoney_bind', 102],
] as const;

interface Target {
  readonly itemType: number;
  readonly x: number;
  readonly y: number;
}

/** Coins appear in the middle of the screen, one after another, and fly to the amounts at its top. */
export function flyCoins(): void {
  const hud = getWnd('WndBattleInfo');
  const targets = TARGETS.flatMap(([name, itemType]) => {
    const control = hud.GetTouchCtrl(name);
    if (!control) return [];
    const { x, y } = control.localToGlobal(control.width / 2, control.height / 2);
    return [{ itemType, x, y }];
  });
  if (!targets.length) return;
  const count = RandRange(FEWEST, MOST);
  for (let i = 0; i < count; i++) launch(targets[RandRange(0, targets.length - 1)], i, count);
}

function launch(target: Target, i: number, count: number): void {
  const x = getScreenWidth() / 2 - LEFT_OF_MIDDLE + RandRange(0, 200);
  const y = getScreenHeight() / 2 - RandRange(0, 99);
  const scaled = (scale: number) => ({ scaleX: scale, scaleY: scale });
  const coin = Object.assign(new Image(), { x, y, width: COIN_SIZE, height: COIN_SIZE, touchEnabled: false, ...scaled(0.5) });
  coin.anchorOffsetX = coin.anchorOffsetY = COIN_SIZE / 2;
  coin.source = IconInfoMgr.Ins.QueryItem(target.itemType);
  Tween.get(coin)
    .wait(100 * i)
    .call(() => SceneMgr.Ins.GetLayer(SceneLayerName.Top1)?.addChildAt(coin, 0))
    .to({ y: y - 20, ...scaled(1) }, 100)
    .to(scaled(0.5), 200)
    .to({ x: x - 4, y: y + 10 }, 100)
    .wait(150 + 75 * (count - i))
    .to({ x: target.x, y: target.y }, 1000)
    .call(() => coin.parent?.removeChild(coin));
}

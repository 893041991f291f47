/*
 * Shows player heads and hero heads in the skins that the game uses for them. Player heads are
 * described by a HeadParam that is built up in a chain and handed to one helper, while hero heads
 * go straight to MainCommon with a star. The captions tell which setting differs from head to
 * head.
 */
import { HeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { MainCommon } from '#game/ui/common/MainCommon';
import { GameView } from '../game/GameView';
import { filled, named, tiles } from '../game/parts';
import { page } from '../page';

/**
 * The tip is switched off here for all players, so the callers need not do it. This changes the
 * HeadParam passed in, which is why each caller makes a new one.
 */
const player = (name: string, param: HeadParam) =>
  named(
    filled('playerheadSkin', (control) => head.SetHead(control, param.SetTip(false))),
    name,
  );

page('Heads', 'Players with level and frame, and heroes of a star.', (show) => {
  show(
    'Players',
    new GameView(320, () =>
      tiles(
        [
          player('Level 1', new HeadParam().SetCardType(101000).SetLev(1)),
          player('VIP 0', new HeadParam().SetCardType(100110).SetLev(24).SetSvip(0)),
          player('VIP 6', new HeadParam().SetCardType(101100).SetLev(51).SetSvip(6)),
          player('VIP 12', new HeadParam().SetCardType(101001).SetLev(88).SetSvip(12)),
          player('A moving frame', new HeadParam().SetCardType(101003).SetLev(99).SetSvip(15).SetDecorate(60128)),
          player('Nobody we know', new HeadParam().SetCardType(5).SetLev(7)),
        ],
        3,
        26,
      ),
    ),
  );
  // The last argument is the star modulo 8, so stars 1, 3, 5, 7, 9 and 11 pass 1, 3, 5, 7, 1 and
  // 3.
  show(
    'Any hero of a star',
    new GameView(320, () =>
      tiles(
        [1, 3, 5, 7, 9, 11].map((star) =>
          named(
            filled('roleheadSkin', (control) => MainCommon.SetCardHead(control, star, star % 8)),
            `Star ${star}`,
          ),
        ),
        3,
        26,
      ),
    ),
  );
});

import { expect } from 'vitest';
import { road } from '#world/game/testing/road';
import { giveTwoWeapons, openGodWeapon } from '../godWeapon/testing';

const RUBY = 600102;
const SECOND_RUBY = 600202;

road(
  'gems make a suit, and are raised in their slot and in the bag',
  { level: 45, items: { [RUBY]: 3, [SECOND_RUBY]: 4 }, prepare: giveTwoWeapons },
  async (player) => {
    const dots = () => [1, 2].map((slot) => player.shows('WndGodWeaponMain', `gflag${slot}`));
    await openGodWeapon(player, 0);
    expect([...dots(), player.shows('WndGodWeaponMain', 'flag1')]).toEqual([true, true, true]);
    for (const slot of ['g_gem1', 'g_gem2']) {
      await player.tap('WndGodWeaponMain', slot);
      await player.tap('WndGodWeaponGemChoose', 'list_gem', 0, 'btnSwitch');
    }
    expect(player.gains()).toEqual({ [RUBY]: -1, [SECOND_RUBY]: -1 });
    await player.until(() => !dots().includes(true));
    await player.picture('with a suit');
    await player.tap('WndGodWeaponMain', 'gemact1');
    await player.sees('WndTipGroupGem', /Damage \+2%/);
    await player.close('WndTipGroupGem');

    await player.tap('WndGodWeaponMain', 'g_gem1');
    await player.tap('WndTipGem', 'btnSwitch');
    expect([player.text('WndTipGem', 'artifact_name'), player.gains()]).toEqual(['Cut Ruby', { [RUBY]: -2 }]);
    await player.tap('WndTipGem', 'btnIdx0');
    expect([player.shows('WndGodWeaponMain', 'g_gem_group'), player.gains()]).toEqual([false, { [RUBY + 1]: 1 }]);

    await player.tap('WndGodWeaponMain', 'btnTab1');
    await player.picture('composing gems');
    await player.tap('WndGodWeaponMain', 'ComGodWeaponGemCompose', 'btnRedflag');
    await player.close('WndSoulStoneUpStarShow');
    expect(player.gains()).toEqual({ [SECOND_RUBY]: -3, [SECOND_RUBY + 1]: 1 });
    await player.until(() => !player.shows('WndGodWeaponMain', 'flag1'));
    await player.tap('WndGodWeaponMain', 'btnTab2');
    await player.tap('WndGodWeaponMain', 'ComGodWeaponGemBook', 'list_type', 2);
    expect(player.text('WndGodWeaponMain', 'preview_Attr1')).toBe('Health: 1100');
    await player.picture('the book');
  },
);

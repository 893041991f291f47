import { COMP_TYPE } from '#game/ui/forge/compound/COMP_TYPE';
import { isFullyGrown } from '#game/ui/forge/hearts/heartCompose';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { equipType, FIRST_GOD_STAR, LAST_EQUIP_STAR } from '#world/content/tables/equipment';
import { openForge } from '#world/features/forge/compound/testing';
import { rowOfPiece } from '#world/features/forge/equipment/pieces';
import { giveTwoWeapons, openGodWeapon } from '#world/features/forge/godWeapon/testing';
import { FIRST_HEART, HEART_QUALITIES } from '#world/features/forge/hearts/content';
import { heartsOf } from '#world/features/forge/hearts/rules';
import { inscriptions } from '#world/features/rune/inscriptions/things';
import { addRune } from '#world/features/rune/runes/runes';
import { addWornRune, pickRunes, tapRuneSlot } from '#world/features/rune/runes/testing';
import { GOLDEN_RUNE, runeOfQuality } from '#world/features/rune/runes/things';
import { openInVoid, piecesHeld } from '#world/features/rune/wicked/testing';
import { recipeType } from '#world/features/rune/wickedMaking/things';
import { addEquipment } from '#world/game/goods';
import { type Climbs, fill, offeredIn, reads, tap, tryTap, type Way } from './climbsKit';

const VOID_FORGE = 'WndWickedEquipMake';
const CROOK = recipeType(200, 3, 1);

const blade = (star: number) => equipType(star, 1, 1);

/** Three pieces make a better one, and five of the best become god equipment. */
const merge =
  (tab: COMP_TYPE, page: string): Way =>
  async (player, look) => {
    await player.closeAll();
    await openForge(player, tab);
    if (tab === COMP_TYPE.essense) await tryTap(player, page, 'btnAuto');
    look();
    await tryTap(player, page, 'btnCompound');
  };

export const climbsOfThings: Climbs = {
  'equipment by merging': {
    feature: 'forge/compound',
    start: {
      level: 60,
      prepare(actor) {
        actor.player.equipment = {};
        for (let i = 0; i < 60; i++) addEquipment(actor, blade(FIRST_GOD_STAR - 3));
      },
    },
    open: async () => {},
    ways: [merge(COMP_TYPE.equip, 'WndCompEquip'), merge(COMP_TYPE.essense, 'WndCompEssense')],
    isAtTop: ({ session }) =>
      Object.values(session.player.equipment).some((piece) => rowOfPiece(session, piece).sk_star === FIRST_GOD_STAR),
    staysUseful: true,
  },
  'god equipment': {
    feature: 'forge/equipment',
    start: {
      level: 60,
      prepare(actor) {
        for (let i = 0; i < 12; i++) addEquipment(actor, blade(FIRST_GOD_STAR - 1));
        addEquipment(actor, blade(FIRST_GOD_STAR), 1);
      },
    },
    async open(player) {
      await player.tap('WndBattle', 'btnBagNew');
      await player.tap('WndBagNew', /^(Gear|Equipment)$/);
    },
    ways: [
      async (player, look) => {
        await player.tap('WndBagNew', 'list', ({ TypeID }: { TypeID: number }) => TypeID >= blade(FIRST_GOD_STAR));
        await player.tap('WndTipGodEquip', 'btnForge');
        await fill(player, 'WndChoiceEquip', ['WndEquipForge', 'cost0']);
        look();
        await tryTap(player, 'WndEquipForge', 'btnForge');
      },
    ],
    isAtTop: ({ record }) => Object.values(record.equipment).some(({ TypeID }) => TypeID === blade(LAST_EQUIP_STAR)),
  },
  'a rune': {
    feature: 'rune/runeStars',
    start: {
      level: 60,
      prepare(actor) {
        addWornRune(actor, GOLDEN_RUNE, 1);
        for (let i = 0; i < 20; i++) addRune(actor, runeOfQuality(4));
      },
    },
    async open(player) {
      await tapRuneSlot(player, 1);
      await player.tap('WndTipRune', 'btnStar');
    },
    ways: [
      async (player, look) => {
        await tryTap(player, 'WndRuneStarUp', 'cost_item2');
        if (player.shows('WndRuneCompFilter')) await pickRunes(player, 0, 1);
        look();
        await tryTap(player, 'WndRuneStarUp', 'btnOk');
      },
    ],
    isAtTop: reads('WndRuneStarUp', /This rune has all its stars/),
  },
  'a god weapon': {
    feature: 'forge/godWeapon',
    start: { level: 60, prepare: giveTwoWeapons },
    async open(player) {
      await openGodWeapon(player, 0);
      await player.tap('WndGodWeaponMain', 'btnClose');
      await player.tap('WndHeroList', 'compGodWeaponList', 'gBtn2');
      await player.tap('WndHeroList', 'compGodWeaponList', 'DataList', 0);
    },
    ways: [tap('WndGodWeaponMain', 'btnActive0'), tap('WndGodWeaponMain', 'btnStar')],
    isAtTop: reads('WndGodWeaponMain', /At its highest star/),
  },
  'a gem': {
    feature: 'forge/gems',
    start: { level: 60, prepare: giveTwoWeapons },
    async open(player) {
      await openGodWeapon(player, 0);
      await player.tap('WndGodWeaponMain', 'g_gem1');
      await player.tap('WndGodWeaponGemChoose', 'list_gem', 0, 'btnSwitch');
      await player.tap('WndGodWeaponMain', 'g_gem1');
    },
    ways: [tap('WndTipGem', 'btnSwitch')],
    isAtTop: reads('WndTipGem', /Eternal/),
  },
  'the heart of a god weapon': {
    feature: 'forge/hearts',
    start: {
      level: 60,
      items: Object.fromEntries(HEART_QUALITIES.map((_, grade) => [FIRST_HEART + grade, 20])),
      prepare: giveTwoWeapons,
    },
    async open(player) {
      await openGodWeapon(player, 0);
      await player.tap('WndGodWeaponMain', 'btnTab3');
    },
    ways: [
      async (player, look) => {
        await player.tap('WndGodWeaponMain', 'ComGodWeaponHeartCompose', 'btnRedflag');
        await player.tap('WndGodWeaponHeartComposeMain', 'g_gem2');
        if (!player.shows('WndGodWeaponHeartSelection', 'list', -1)) return;
        await player.tap('WndGodWeaponHeartSelection', 'list', -1);
        if (player.shows('WndComposeConfirm')) await player.tap('WndComposeConfirm', 'Btn_Yes');
        await player.tap('WndGodWeaponHeartSelection', 'btnStar');
        look();
        await tryTap(player, 'WndGodWeaponHeartComposeMain', 'btnIdx');
      },
    ],
    isAtTop: ({ record }) => Object.values(heartsOf.of(record)).some((heart) => isFullyGrown(heart)),
  },
  'a recipe of the void forge': {
    feature: 'rune/wickedMaking',
    start: { veteran: true },
    open: (player) => openInVoid(player, 'btnEquip'),
    ways: [
      ...['', 'check_bind', 'check_unbind'].map(
        (kind): Way =>
          async (player, look) => {
            await player.tap(VOID_FORGE, 'make_pos1');
            await player.tap(VOID_FORGE, 'list_recipe', { sk_id: CROOK }, 'btn_rect');
            if (kind) await player.tap('WndWickedEquipPreview', kind);
            look();
            const [least, most] = ['min', 'max'].map((end) => Number(player.text('WndWickedEquipPreview', `equip_score_${end}`)));
            await player.tap('WndWickedEquipPreview', 'btnMake');
            await player.pass({ minutes: 2 });
            await player.tap(VOID_FORGE, 'make_pos1');
            const score = piecesHeld(player).at(-1)?.realScore ?? 0;
            if (score < least || score > most) throw new Error(`a score of ${score}, and not ${least} to ${most}`);
          },
      ),
      async (player, look) => {
        await player.tap(VOID_FORGE, 'make_pos1');
        await player.tap(VOID_FORGE, 'list_recipe', { sk_id: CROOK }, 'gift_rect');
        const gifts = 'WndWickedEquipRecipeRate';
        const row = player.items(gifts, 'list').findIndex((_, i) => player.shows(gifts, 'list', i, 'btnGet'));
        if (row >= 0) {
          look(offeredIn([gifts, 'list', row]));
          await player.tap(gifts, 'list', row, 'btnGet');
        }
        await player.close(gifts);
        await player.tap(VOID_FORGE, 'btnCloseRecipe');
      },
    ],
    isAtTop: () => !WickedEquipMgr.Ins.GetCurGift(CROOK),
    staysUseful: true,
  },
  'the inscriptions of a wicked piece': {
    feature: 'rune/inscriptions',
    start: { veteran: true },
    async open(player) {
      await player.tap('WndBattle', 'btnBagNew');
      await player.tap('WndBagNew', /^(Gear|Equipment)$/);
      await player.tap('WndBagNew', 'btnWickedEquipBag');
      await player.tap('WndBagNew', 'list', 0);
    },
    ways: inscriptions.slice(0, 5).map(({ type: TypeID }, slot) => async (player, look) => {
      await tryTap(player, 'WndTipWickedEquip', `g_ins${slot}`);
      if (!player.shows('WndInscriptionChoice')) return;
      await player.tap('WndInscriptionChoice', 'list', { TypeID }, 'sel_num');
      look();
      await player.tap('WndInscriptionChoice', 'btnYes');
      if (player.shows('WndConfirm2', 'Btn_Yes')) await player.confirm();
    }),
    isAtTop: (player) => piecesHeld(player).some(({ arrInscriptio }) => arrInscriptio.every(Boolean)),
  },
};
